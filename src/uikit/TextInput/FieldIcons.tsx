import { type Insets, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { DimmingTouchable } from '../DimmingTouchable';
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

/** The button after the text, such as one that clears it. */
export function ActionIcon({ view, ...props }: FieldIconsProps) {
  const hint = useIntlMessage(props.placeholderIntlId, props.placeholderIntlValues);
  const isShown = view.hasText || !props.actionRequiresText;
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
      hint={hint}
    />
  );
}

interface FieldIconProps {
  view: FieldView;
  name: IconName;
  color?: string;
  place: { size: number; box: ViewStyle };
  /** Without one, a press on the icon is one on the field. */
  onPress?(): void;
  disabled?: boolean;
  hitSlop: Insets;
  labelIntlId?: MessageId;
  hint?: string;
}

function FieldIcon({ view, name, color, place, onPress, labelIntlId, hint, ...areaProps }: FieldIconProps) {
  const label = useIntlMessage(labelIntlId);
  const icon = (
    <Icon {...view.scaling} name={name} size={place.size} color={color ?? DefaultPlaceholderColors[view.state]} />
  );
  if (!onPress) return <View style={place.box}>{icon}</View>;
  return (
    <View style={place.box}>
      <DimmingTouchable
        {...areaProps}
        accessibilityRole="button"
        aria-label={label}
        accessibilityHint={hint}
        activeOpacity={0.7}
        onPress={onPress}
      >
        {icon}
      </DimmingTouchable>
    </View>
  );
}
