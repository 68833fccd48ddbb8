import { Colors } from '@/uikit/tokens/Colors';

/** The look of a button that is the lesser way on from a form. */
export const linkButton = {
  type: 'Ghost',
  fontType: 'BodyLAccent',
  contentStyle: { color: Colors.content.actionPrimary },
  style: { marginTop: 16 },
} as const;
