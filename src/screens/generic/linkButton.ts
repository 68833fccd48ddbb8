import { Colors } from '@/uikit/tokens/Colors';

/** Properties of a secondary button below a form, which looks like a link. */
export const linkButton = {
  type: 'Ghost',
  fontType: 'BodyLAccent',
  contentStyle: { color: Colors.content.actionPrimary },
  style: { marginTop: 16 },
} as const;
