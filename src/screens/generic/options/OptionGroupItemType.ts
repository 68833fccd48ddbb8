/** The sign at the side of an option. */
export const OptionGroupItemType = { RADIO_BUTTON: 0, CHEVRON: 1, CHECKBOX: 2 } as const;
export type OptionGroupItemType = (typeof OptionGroupItemType)[keyof typeof OptionGroupItemType];
