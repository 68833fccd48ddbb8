import { Colors } from '../tokens/Colors';
import type { BinarySwitchState } from './BinarySwitchState';

const { bg, border, special } = Colors;
const disabled = { borderColor: special.nulled, backgroundColor: special.bg.disabled };

/** Border and fill that the check box and the radio button share. */
export const frameStyles = {
  checkedEnabled: { borderColor: bg.actionPrimary, backgroundColor: bg.actionPrimary },
  checkedDisabled: disabled,
  uncheckedEnabled: { borderColor: border.neutralPrimary, backgroundColor: special.nulled },
  uncheckedDisabled: disabled,
} satisfies Record<BinarySwitchState, object>;
