import type { PropsWithChildren } from 'react';
import { type Role, View } from 'react-native';
import { FontScalingView } from '../FontScalingView/FontScalingView';
import type { FontTypeName } from '../tokens/FontTypes';
import { BinarySwitchArea, type BinarySwitchProps } from './BinarySwitchArea';

export interface LineSizedSwitchProps extends BinarySwitchProps {
  /** The text style of the label that the control stands beside; null for none. */
  fontType?: FontTypeName | null;
  maxFontSizeMultiplier?: number;
}

/** A small control, centred on the first line of the label beside it. */
export function LineSizedSwitch(props: PropsWithChildren<LineSizedSwitchProps> & { role: Role }) {
  const { fontType, maxFontSizeMultiplier, style, ...areaProps } = props;
  const area = <BinarySwitchArea reach={12} {...areaProps} />;
  return (
    <View style={style}>
      {fontType === null ? (
        area
      ) : (
        <FontScalingView fontType={fontType} maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {area}
        </FontScalingView>
      )}
    </View>
  );
}
