/*
 * Builds the colour tokens from the core scales as a tree whose leaves are `[light, dark]` tuples.
 * `resolvePairs` in SemanticColors.ts walks the tree and puts one string in place of each tuple:
 * `SemanticColors` takes the first entry, `StaticDarkColors` the second. It tells a leaf from a
 * group with `Array.isArray`, so groups must stay plain objects, which may nest, like
 * `special.bg`. `as const` keeps the leaves as two-element tuples; as plain `string[]` they would
 * not fit the `Tree` type. `staticColors` holds single colours, skips that step and is attached
 * under the name `static`.
 */
import { CoreColors } from './CoreColors';

/**
 * Single colours, used without a step. `brand` and `brandAlt` repeat theirs because a leaf needs
 * two entries even where the schemes agree. The names of the top-level groups become keys of
 * `Colors`, spread after the palette: a group named like a palette colour would replace it, and a
 * new name changes the count of 69 in tokens.test.ts. A token added inside a group does neither.
 * The light half of `special.scrim` is repeated as a literal in StaticDarkColors.ts and a test
 * compares the two, so they have to change together.
 */
const { white, black, brandGreen, brandGreenDark } = CoreColors;
/**
 * Scales with an `onLight` and an `onDark` side, indexed by step. A side isn't tied to one half of
 * a pair: `primaryInverted` has `onDark` first. The halves may also differ in step or scale, as
 * `tertiary` does with 9 and 10. Alpha scales let the surface below show through:
 * `sageAlpha.onLight[3]` is rgba(0, 45, 30, 0.07), while `sage.onLight[12]` is the opaque rgba(25,
 * 31, 28, 1). Active tokens use a higher step than the ones at rest: `actionPrimary` goes from 9
 * in `bg` to 10 in `bgActive`, `actionSecondary` from 3 to 5.
 */
const { green, greenAlpha, red, redAlpha, yellow, yellowAlpha, purple, purpleAlpha, sage, sageAlpha } = CoreColors;

/** Every colour token as a pair: its value in the light scheme, then in the dark one. */
export const schemePairs = {
  layer: {
    floor0: [white, black],
    floor0Grouped: [sage.onLight[3], black],
    floor1: [white, sage.onDark[1]],
    floor2: [white, sage.onDark[2]],
    floor3: [white, sage.onDark[3]],
    surface: [sageAlpha.onLight[3], sageAlpha.onDark[3]],
    surfaceInnerShadow: [white, sageAlpha.onDark[2]],
  },
  content: {
    primary: [sage.onLight[12], sage.onDark[12]],
    secondary: [sageAlpha.onLight[11], sageAlpha.onDark[11]],
    tertiary: [sageAlpha.onLight[9], sageAlpha.onDark[10]],
    actionPrimary: [greenAlpha.onLight[11], greenAlpha.onDark[11]],
    actionSecondary: [greenAlpha.onLight[9], greenAlpha.onDark[9]],
    dangerPrimary: [redAlpha.onLight[11], red.onDark[11]],
    dangerSecondary: [redAlpha.onLight[9], redAlpha.onDark[9]],
    warningPrimary: [yellow.onLight[11], yellow.onDark[11]],
    warningSecondary: [yellow.onLight[11], yellow.onDark[9]],
    positivePrimary: [greenAlpha.onLight[11], greenAlpha.onDark[11]],
    positiveSecondary: [greenAlpha.onLight[9], greenAlpha.onDark[9]],
    promoPrimary: [purpleAlpha.onLight[11], purpleAlpha.onDark[11]],
    promoSecondary: [purpleAlpha.onLight[9], purpleAlpha.onDark[9]],
    linkPrimary: [greenAlpha.onLight[11], greenAlpha.onDark[11]],
    linkSecondary: [greenAlpha.onLight[9], greenAlpha.onDark[9]],
    primaryInverted: [sageAlpha.onDark[12], sage.onLight[12]],
    secondaryInverted: [sageAlpha.onDark[11], sageAlpha.onLight[11]],
    actionPrimaryInverted: [green.onDark[11], greenAlpha.onLight[11]],
  },
  bg: {
    neutralPrimary: [sage.onDark[1], sage.onLight[1]],
    neutralSecondary: [sageAlpha.onLight[3], sageAlpha.onDark[3]],
    neutralSecondaryHard: [sageAlpha.onLight[6], sageAlpha.onDark[6]],
    actionPrimary: [green.onLight[9], green.onDark[9]],
    actionSecondary: [greenAlpha.onLight[3], greenAlpha.onDark[3]],
    dangerPrimary: [red.onLight[9], red.onDark[9]],
    dangerSecondary: [redAlpha.onLight[3], redAlpha.onDark[3]],
    warningPrimary: [yellow.onLight[9], yellow.onDark[9]],
    warningSecondary: [yellowAlpha.onLight[3], yellowAlpha.onDark[3]],
    positivePrimary: [green.onLight[9], green.onDark[9]],
    positiveSecondary: [greenAlpha.onLight[3], greenAlpha.onDark[3]],
    promoPrimary: [purple.onLight[9], purple.onDark[9]],
    promoSecondary: [purpleAlpha.onLight[3], purpleAlpha.onDark[3]],
    warningSecondaryHard: [yellowAlpha.onLight[4], yellowAlpha.onDark[4]],
  },
  special: {
    bg: {
      disabled: [sageAlpha.onLight[3], sageAlpha.onDark[3]],
      zebra: [sageAlpha.onLight[2], sageAlpha.onDark[2]],
    },
    nulled: ['rgba(0, 0, 0, 0)', 'rgba(0, 0, 0, 0)'],
    scrim: ['rgba(0, 0, 0, 0.28)', 'rgba(0, 0, 0, 0.48)'],
    brand: [brandGreen, brandGreen],
    brandAlt: [brandGreenDark, brandGreenDark],
  },
  border: {
    neutralPrimary: [sageAlpha.onLight[9], sageAlpha.onDark[9]],
    neutralSecondary: [sageAlpha.onLight[6], sageAlpha.onDark[6]],
    separator: [sageAlpha.onLight[3], sageAlpha.onDark[3]],
    actionPrimary: [green.onLight[9], green.onDark[9]],
    actionSecondary: [greenAlpha.onLight[6], greenAlpha.onDark[6]],
    dangerPrimary: [red.onLight[9], red.onDark[9]],
    dangerSecondary: [redAlpha.onLight[6], redAlpha.onDark[6]],
    warningPrimary: [yellow.onLight[9], yellow.onDark[9]],
    warningSecondary: [yellowAlpha.onLight[6], yellowAlpha.onDark[6]],
    positivePrimary: [green.onLight[9], green.onDark[9]],
    positiveSecondary: [greenAlpha.onLight[6], greenAlpha.onDark[6]],
    promoPrimary: [purple.onLight[9], purple.onDark[9]],
    promoSecondary: [purpleAlpha.onLight[6], purpleAlpha.onDark[6]],
  },
  bgActive: {
    neutralPrimary: [sage.onDark[2], sage.onLight[2]],
    neutralSecondary: [sageAlpha.onLight[5], sageAlpha.onDark[5]],
    neutralSecondaryHard: [sageAlpha.onLight[8], sageAlpha.onDark[8]],
    actionPrimary: [green.onLight[10], green.onDark[10]],
    actionSecondary: [greenAlpha.onLight[5], greenAlpha.onDark[5]],
    dangerPrimary: [red.onLight[10], red.onDark[10]],
    dangerSecondary: [redAlpha.onLight[5], redAlpha.onDark[5]],
    warningPrimary: [yellow.onLight[10], yellow.onDark[10]],
    warningSecondary: [yellowAlpha.onLight[5], yellowAlpha.onDark[5]],
    positivePrimary: [green.onLight[10], green.onDark[10]],
    positiveSecondary: [greenAlpha.onLight[5], greenAlpha.onDark[5]],
    promoPrimary: [purple.onLight[10], purple.onDark[10]],
    promoSecondary: [purpleAlpha.onLight[5], purpleAlpha.onDark[5]],
    warningSecondaryHard: [yellowAlpha.onLight[5], yellowAlpha.onDark[5]],
  },
  borderActive: {
    neutralPrimary: [sageAlpha.onLight[10], sageAlpha.onDark[10]],
    neutralSecondary: [sageAlpha.onLight[8], sageAlpha.onDark[8]],
    actionPrimary: [green.onLight[10], green.onDark[10]],
    dangerPrimary: [red.onLight[10], red.onDark[10]],
  },
  contentActive: {
    linkPrimary: [green.onLight[12], green.onDark[12]],
    actionPrimaryInverted: [green.onDark[12], green.onLight[12]],
  },
  tarvplus: {
    bg: {
      actionPrimary: [brandGreenDark, green.onDark[4]],
    },
  },
} as const;

/** Colours of surfaces that look the same in both schemes. */
export const staticColors = {
  content: {
    keyDark: black,
    primaryDark: sage.onLight[12],
    secondaryDark: sageAlpha.onLight[11],
    tertiaryDark: sageAlpha.onLight[9],
    keyLight: white,
    primaryLight: sage.onDark[12],
    secondaryLight: sageAlpha.onDark[11],
    tertiaryLight: sageAlpha.onDark[9],
  },
  bg: {
    keyLight: white,
    neutralSecondaryLight: sageAlpha.onDark[3],
    keyDark: black,
    keySecondaryDark: sageAlpha.onLight[3],
    neutralPrimaryDark: sage.onDark[3],
  },
  bgActive: {
    keyLight: sage.onLight[2],
  },
} as const;
