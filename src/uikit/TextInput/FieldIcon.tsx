import { type Insets, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { DimmingTouchable } from '../DimmingTouchable';
import { Icon } from '../Icon/Icon';
import type { IconName } from '../tokens/iconGlyphs';
import { useIntlMessage } from '../useIntlMessage';
import { DefaultPlaceholderColors } from './TextInputStates';
import type { FieldView } from './useFieldView';

interface FieldIconProps {
  view: FieldView;
  name: IconName;
  color?: string;
  place: { size: number; box: ViewStyle };
  /** Without one the icon is a mere sign, and a press on it is one on the field. */
  onPress?(): void;
  disabled?: boolean;
  hitSlop: Insets;
  labelIntlId?: MessageId;
  hint?: string;
}

/** A glyph at one end of a framed field. */
export function FieldIcon({ view, name, color, place, onPress, labelIntlId, hint, ...areaProps }: FieldIconProps) {
  const label = useIntlMessage(labelIntlId);
  const icon = (
    <Icon {...view.scaling} name={name} size={place.size} color={color ?? DefaultPlaceholderColors[view.state]} />
  );
  return (
    <View style={place.box}>
      {onPress ? (
        <DimmingTouchable
          {...areaProps}
          role="button"
          aria-label={label}
          accessibilityHint={hint}
          activeOpacity={0.7}
          onPress={onPress}
        >
          {icon}
        </DimmingTouchable>
      ) : (
        icon
      )}
    </View>
  );
}
