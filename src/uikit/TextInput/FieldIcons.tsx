import { useEffect, useRef } from 'react';
import { View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { Icon } from '../Icon/Icon';
import type { IconName } from '../tokens/iconGlyphs';
import { useIntlMessage } from '../useIntlMessage';
import type { TextInputProps } from './TextInputProps';
import { DefaultPlaceholderColors } from './TextInputStates';
import type { FieldView } from './useFieldView';

type FieldIconsProps = TextInputProps & { view: FieldView };

// Extends the touch area of an icon on all sides but that of the text.
const REACH = 16;

/** The icon before the text. With an action it is a button, which also works while the field is disabled. */
export const LeftIcon = ({ view, ...props }: FieldIconsProps) =>
  props.leftIconName && (
    <FieldIcon
      view={view}
      name={props.leftIconName}
      color={props.leftIconColor}
      place={view.layout.leftIcon}
      onPress={props.leftIconAction}
      hitSlop={{ left: REACH, top: REACH, bottom: REACH }}
      labelIntlId={props.leftActionAccessibilityLabelIntlId}
    />
  );

/** If the button disappears while it has the focus, the field gets the focus. */
function useFocusReturn(isShown: boolean, focusField: () => void) {
  const isFocused = useRef(false);
  useEffect(() => {
    if (isShown || !isFocused.current) return;
    isFocused.current = false;
    focusField();
  });
  const setFocused = (focused: boolean) => () => {
    isFocused.current = focused;
  };
  return { onFocus: setFocused(true), onBlur: setFocused(false) };
}

/** The button after the text, such as one that clears it. */
export function ActionIcon({ view, focusField, ...props }: FieldIconsProps & { focusField(): void }) {
  const hint = useIntlMessage(props.placeholderIntlId, props.placeholderIntlValues);
  const isShown = view.hasText || !props.actionRequiresText;
  const focusHandlers = useFocusReturn(isShown, focusField);
  if (!props.actionIconName || !props.onActionPress || !isShown) return null;
  return (
    <FieldIcon
      view={view}
      name={props.actionIconName}
      color={props.actionIconColor}
      place={view.layout.action}
      onPress={props.onActionPress}
      disabled={view.state === 'disabled'}
      hitSlop={{ right: REACH, top: REACH, bottom: REACH }}
      labelIntlId={props.actionAccessibilityLabelIntlId}
      accessibilityHint={hint}
      {...focusHandlers}
    />
  );
}

interface FieldIconProps extends TouchableProps {
  view: FieldView;
  name: IconName;
  color?: string;
  place: { size: number; box: ViewStyle };
  labelIntlId?: MessageId;
}

/** Without `onPress`, a press on the icon counts as a press on the field. */
function FieldIcon({ view, name, color, place, labelIntlId, ...areaProps }: FieldIconProps) {
  const label = useIntlMessage(labelIntlId);
  const icon = (
    <Icon {...view.scaling} name={name} size={place.size} color={color ?? DefaultPlaceholderColors[view.state]} />
  );
  if (!areaProps.onPress) return <View style={place.box}>{icon}</View>;
  return (
    <View style={place.box}>
      <touchables.dimming {...areaProps} role="button" aria-label={label} activeOpacity={0.7} leavesFocus>
        {icon}
      </touchables.dimming>
    </View>
  );
}
