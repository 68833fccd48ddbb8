/**
 * Gives every button size the same centred, rounded row, so that sizes differ only in padding,
 * from 8 to 16.
 */
const size = (padding: number) =>
  ({ borderRadius: 100, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', padding }) as const;

export const ButtonSizes = {
  Small: size(12),
  Regular: size(16),
  FloatingSmall: size(8),
  FloatingRegular: size(16),
};

export type ButtonSizeName = keyof typeof ButtonSizes;
