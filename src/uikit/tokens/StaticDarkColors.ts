import { resolvePairs } from './SemanticColors';
import { schemePairs } from './schemePairs';

const { tarvplus: _, ...dark } = resolvePairs(schemePairs, (_light, color) => color);

/** The dark scheme's colours, for content on dark surfaces in any scheme. */
export const StaticDarkColors = {
  ...dark,
  content: { ...dark.content, actionSecondaryAlternative: dark.content.actionSecondary },
  // The same on light and dark surfaces.
  special: { ...dark.special, scrim: 'rgba(0, 0, 0, 0.28)' },
};
