/*
 * Draws the middle part of a framed field: the native input and, when there is a label, a
 * placeholder lying over it. The label is worked out once and serves both as the accessible name
 * of the input and as the visible placeholder. The margins, fonts, colours and focus come from the
 * `view` that the caller computed, so nothing here keeps state. The remaining props go on to the
 * input after those of the frame have been taken out.
 */
import { StyleSheet, View } from 'react-native';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import { PlainTextInput } from '@/uikit/PlainTextInput/PlainTextInput';
import { Text } from '@/uikit/Text/Text';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { getPlaceholderState, type PlaceholderTypeName } from './PlaceholderStates';
import type { FrameProps, TextInputProps } from './TextInputProps';
import { DefaultPlaceholderColors, DefaultTextInputValueColors } from './TextInputStates';
import type { FieldView } from './useFieldView';

interface PlaceholderProps {
  view: FieldView;
  /**
   * Passed separately because `view` doesn't contain it, although `getPlaceholderState` needs
   * both.
   */
  placeholderType: PlaceholderTypeName;
  children: string;
}

/** Placed over the field, but lets touches through. Hidden from screen readers, because it is already the field's label. */
const Placeholder = ({ view, placeholderType, children }: PlaceholderProps) => (
  <View style={styles.layer} aria-hidden>
    <AnimationInjector
      animationState={getPlaceholderState({ ...view, placeholderType })}
      animationStyles={view.layout.placeholder}
    >
      <Text
        {...view.scaling}
        animated
        ellipsizeMode="tail"
        color={DefaultPlaceholderColors[view.state]}
        style={styles.text}
      >
        {children}
      </Text>
    </AnimationInjector>
  </View>
);

/** The field inside its frame, with its placeholder over it. */
export function FieldText({ view, ...props }: TextInputProps & { view: FieldView }) {
  const { placeholder, placeholderIntlId, placeholderIntlValues, placeholderType = 'animated', ...fieldProps } = props;
  const message = useIntlMessage(placeholderIntlId, placeholderIntlValues);
  // The translated message wins, and the plain `placeholder` is used if the message is null or
  // undefined. An empty message isn't replaced.
  const label = message ?? placeholder;
  // The order of the props of the input matters. A caller's own `aria-label` comes later than the
  // placeholder and replaces it, while `fontType` and `style` come last, so the caller's `style`,
  // meant for the whole control, never reaches the input.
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

/**
 * Takes the props out in four steps, each passing its rest to the next. A prop added to
 * `FrameProps` has to be named here too, otherwise it ends up on the input.
 */
function withoutFrameProps<Props extends FrameProps>(props: Props) {
  const { size, placeholderType, error, errorText, errorIntlId, errorIntlValues, ...withIcons } = props;
  const { leftIconName, leftIconColor, leftIconAction, leftActionAccessibilityLabelIntlId, ...withAction } = withIcons;
  const { actionIconName, actionIconColor, onActionPress, actionRequiresText, ...withLabel } = withAction;
  const { actionAccessibilityLabelIntlId, ...fieldProps } = withLabel;
  return fieldProps;
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  layer: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  text: { fontFamily: FontTypes.BodyXSRegular.fontFamily, fontVariant: ['tabular-nums'] },
});
