export type BinarySwitchState = 'checkedEnabled' | 'checkedDisabled' | 'uncheckedEnabled' | 'uncheckedDisabled';

export interface BinarySwitchCondition {
  value?: boolean;
  disabled?: boolean;
}

/** What a control with two values looks like: its style tables are keyed by this. */
export const getBinarySwitchState = ({ value, disabled }: BinarySwitchCondition): BinarySwitchState =>
  `${value ? 'checked' : 'unchecked'}${disabled ? 'Disabled' : 'Enabled'}`;
