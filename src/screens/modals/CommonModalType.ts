/** The form in which a shared modal shows. "Auto" lets the modal choose. */
export const CommonModalType = { Auto: 0, Dialog: 1, BottomSheet: 2 } as const;
export type CommonModalType = (typeof CommonModalType)[keyof typeof CommonModalType];
