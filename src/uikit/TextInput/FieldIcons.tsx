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

// A finger may miss an icon by this much, but not towards the text.
const REACH = 16;

/** A sign before the text, or a button that stays one while the field is disabled. */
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

/** A button that goes away while the keyboard's focus is on it hands it to the field. */
function useFocusReturn(isShown: boolean, focusField: () => void) {
  const isFocused = useRef(false);
  useEffect(() => {
    if (isShown || !isFocused.current) return;
    isFocused.current = false;
    focusField();
  });
  const note = (focused: boolean) => () => {
    isFocused.current = focused;
  };
  return { onFocus: note(true), onBlur: note(false) };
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

/** Without `onPress`, a press on the icon is one on the field. */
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
