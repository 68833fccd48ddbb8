import { StyleSheet, View } from 'react-native';
import { PlainTextInput } from '../PlainTextInput/PlainTextInput';
import { useIntlMessage } from '../useIntlMessage';
import { Placeholder } from './Placeholder';
import type { FrameProps, TextInputProps } from './TextInputProps';
import { DefaultTextInputValueColors } from './TextInputStates';
import type { FieldView } from './useFieldView';

/** The field inside its frame, with its placeholder over it. */
export function FieldText({ view, ...props }: TextInputProps & { view: FieldView }) {
  const { placeholder, placeholderIntlId, placeholderIntlValues, placeholderType = 'animated', ...fieldProps } = props;
  const message = useIntlMessage(placeholderIntlId, placeholderIntlValues);
  const label = message ?? placeholder;
  return (
    <View style={styles.area}>
      <PlainTextInput
        aria-label={label}
        aria-disabled={view.state === 'disabled'}
        {...withoutFrameProps(fieldProps)}
        fontType={view.layout.valueFontTypeName}
        style={[view.layout.value[placeholderType], { color: DefaultTextInputValueColors[view.state] }]}
      />
      {label && (placeholderType === 'animated' || !view.hasText) && (
        <Placeholder view={view} placeholderType={placeholderType}>
          {label}
        </Placeholder>
      )}
    </View>
  );
}

function withoutFrameProps<Props extends FrameProps>(props: Props) {
  const { size, placeholderType, error, errorText, errorIntlId, errorIntlValues, ...withIcons } = props;
  const { leftIconName, leftIconColor, leftIconAction, leftActionAccessibilityLabelIntlId, ...withAction } = withIcons;
  const { actionIconName, actionIconColor, onActionPress, actionRequiresText, ...withLabel } = withAction;
  const { actionAccessibilityLabelIntlId, ...fieldProps } = withLabel;
  return fieldProps;
}

const styles = StyleSheet.create({ area: { flex: 1 } });
