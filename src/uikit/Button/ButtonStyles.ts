/*
 * Holds the looks of all button types and turns the choices of a caller into finished styles.
 * Sizes, colours and cursors are combined into one table when the module loads, with an entry for
 * each type and state. `getComputedButtonStyles` takes the entries of one type, adds the font and
 * the caller's own styles, and splits the result into a part for the surface and a part for the
 * label. The state that `getButtonState` picks is then the key into both parts.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { webCSS } from '@/platform/webCSS';
import { Colors } from '@/uikit/tokens/Colors';
import { ElevationStyles } from '@/uikit/tokens/ElevationStyles';
import { type FontTypeName, FontTypes } from '@/uikit/tokens/FontTypes';

/** What each state of a button looks like: the colour of its surface, and of its label, icon and spinner. */
export const ButtonStyles = {
  Primary: {
    normal: { backgroundColor: Colors.bg.actionPrimary, color: Colors.static.content.keyLight },
    hovering: { backgroundColor: Colors.bgActive.actionPrimary, color: Colors.static.content.keyLight },
    pressed: { backgroundColor: Colors.bgActive.actionPrimary, color: Colors.static.content.keyLight },
    pending: { backgroundColor: Colors.bgActive.actionSecondary, color: Colors.content.actionSecondary },
    disabled: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.tertiary },
  },
  Secondary: {
    normal: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.primary },
    hovering: { backgroundColor: Colors.bgActive.neutralSecondary, color: Colors.content.primary },
    pressed: { backgroundColor: Colors.bgActive.neutralSecondary, color: Colors.content.primary },
    pending: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.actionPrimary },
    disabled: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.tertiary },
  },
  Danger: {
    normal: { backgroundColor: Colors.bg.dangerPrimary, color: Colors.static.content.keyLight },
    hovering: { backgroundColor: Colors.bgActive.dangerPrimary, color: Colors.static.content.keyLight },
    pressed: { backgroundColor: Colors.bgActive.dangerPrimary, color: Colors.static.content.keyLight },
    pending: { backgroundColor: Colors.bgActive.dangerSecondary, color: Colors.content.dangerSecondary },
    disabled: { backgroundColor: Colors.bgActive.neutralSecondary, color: Colors.content.tertiary },
  },
  Ghost: {
    normal: { backgroundColor: Colors.transparent, color: Colors.content.actionPrimary },
    hovering: { backgroundColor: Colors.transparent, color: Colors.contentActive.linkPrimary },
    pressed: { backgroundColor: Colors.bg.actionSecondary, color: Colors.content.actionPrimary },
    pending: { backgroundColor: Colors.transparent, color: Colors.content.actionPrimary },
    disabled: { backgroundColor: Colors.transparent, color: Colors.content.primary },
  },
  Floating: {
    normal: { backgroundColor: Colors.layer.floor2, color: Colors.content.primary, ...ElevationStyles.medium },
    hovering: { backgroundColor: Colors.layer.floor3, color: Colors.content.primary },
    pressed: { backgroundColor: Colors.layer.floor2, color: Colors.content.primary, ...ElevationStyles.extraSmall },
    pending: { backgroundColor: Colors.layer.floor2, color: Colors.content.actionSecondary, ...ElevationStyles.medium },
    disabled: { backgroundColor: Colors.layer.floor2, color: Colors.content.tertiary, ...ElevationStyles.medium },
  },
} as const;

type ButtonStyleName = keyof typeof ButtonStyles;

/**
 * The radius of 100 exceeds half the height of a usual button, which makes the ends fully round.
 */
const size = (padding: number) =>
  ({ borderRadius: 100, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', padding }) as const;

const ButtonSizes = {
  Small: size(12),
  Regular: size(16),
  FloatingSmall: size(8),
  FloatingRegular: size(16),
};

type ButtonSizeName = keyof typeof ButtonSizes;

/**
 * Each value equals its key, so the type derived from the keys also fits the values. A new state
 * must be added to `forEachState` and to every entry of `ButtonStyles` as well, or the types no
 * longer match.
 */
const ButtonStates = {
  normal: 'normal',
  pressed: 'pressed',
  disabled: 'disabled',
  pending: 'pending',
  hovering: 'hovering',
} as const;

export type ButtonState = keyof typeof ButtonStates;

/** A record with one value for each state. */
const forEachState = <T>(make: (state: ButtonState) => T): Record<ButtonState, T> => ({
  normal: make('normal'),
  pressed: make('pressed'),
  disabled: make('disabled'),
  pending: make('pending'),
  hovering: make('hovering'),
});

interface ButtonFlags {
  isPressed: boolean;
  isDisabled: boolean;
  isPending: boolean;
  isHovering: boolean;
}

/**
 * The checks go from strongest to weakest. With `isPending` and `isPressed` both set the result is
 * pending, so a press on a waiting button doesn't change its look.
 */
export function getButtonState({ isPressed, isDisabled, isPending, isHovering }: ButtonFlags): ButtonState {
  if (isDisabled) return ButtonStates.disabled;
  if (isPending) return ButtonStates.pending;
  if (isHovering) return ButtonStates.hovering;
  return isPressed ? ButtonStates.pressed : ButtonStates.normal;
}

/** A press is shown at once; all other changes of state are animated. */
export const ButtonInstantTransitions = [{ from: ButtonStates.normal, to: ButtonStates.pressed }] as const;

/** How a button shows a press: by dimming, by the system's own feedback, or by fading between the colours of its states. */
export const ButtonAnimationType = { opacity: 'opacity', native: 'native', tarv: 'tarv' } as const;

export type ButtonAnimationTypeName = keyof typeof ButtonAnimationType;

/**
 * A disabled or pending button differs in its cursor too. The key `cursor` is not among the label
 * keys, so it ends up on the surface.
 */
const cursors = forEachState((state) =>
  webCSS({ cursor: state === 'pending' ? 'wait' : state === 'disabled' ? 'not-allowed' : 'pointer' }),
);

/**
 * Merges three sources for each state. Size and colours share no keys, so a type's padding is the
 * same in all its states: 12 for `PrimarySmall` and 16 for `Primary`, whatever the colour.
 */
const getButtonTypeFromSizeAndStyle = (size: ButtonSizeName, style: ButtonStyleName) =>
  forEachState((state) => ({ ...ButtonSizes[size], ...ButtonStyles[style][state], ...cursors[state] }));

/**
 * The keys are the values that callers pass as `type`. Adding one also requires an entry in
 * `ButtonFontTypes`, which is typed to have one for each key.
 */
export const ButtonTypes = {
  PrimarySmall: getButtonTypeFromSizeAndStyle('Small', 'Primary'),
  Primary: getButtonTypeFromSizeAndStyle('Regular', 'Primary'),
  SecondarySmall: getButtonTypeFromSizeAndStyle('Small', 'Secondary'),
  Secondary: getButtonTypeFromSizeAndStyle('Regular', 'Secondary'),
  DangerSmall: getButtonTypeFromSizeAndStyle('Small', 'Danger'),
  Danger: getButtonTypeFromSizeAndStyle('Regular', 'Danger'),
  GhostSmall: getButtonTypeFromSizeAndStyle('Small', 'Ghost'),
  Ghost: getButtonTypeFromSizeAndStyle('Regular', 'Ghost'),
  FloatingSmall: getButtonTypeFromSizeAndStyle('FloatingSmall', 'Floating'),
  Floating: getButtonTypeFromSizeAndStyle('FloatingRegular', 'Floating'),
};

export type ButtonTypeName = keyof typeof ButtonTypes;

/**
 * The default font of each type, used only where the caller names none. The small filled and ghost
 * buttons use a smaller text than their regular versions, while both floating ones share the same.
 */
const ButtonFontTypes: Record<ButtonTypeName, FontTypeName> = {
  PrimarySmall: 'BodyMAccent',
  Primary: 'BodyLAccent',
  SecondarySmall: 'BodyMAccent',
  Secondary: 'BodyLAccent',
  DangerSmall: 'BodyMAccent',
  Danger: 'BodyLAccent',
  GhostSmall: 'BodyMAccent',
  Ghost: 'BodyLAccent',
  FloatingSmall: 'BodyMRegular',
  Floating: 'BodyMRegular',
};

/** These properties style the label, all others the surface around it. */
const ExclusiveTextStyleKeys = [
  'color',
  'fontFamily',
  'fontSize',
  'fontStyle',
  'fontWeight',
  'letterSpacing',
  'lineHeight',
  'textAlign',
  'textDecorationLine',
  'textDecorationStyle',
  'textDecorationColor',
  'textShadowColor',
  'textShadowOffset',
  'textShadowRadius',
  'textTransform',
] as const satisfies (keyof TextStyle)[];

/**
 * Typed as a set of plain strings because `Object.entries` returns its keys as strings.
 */
const labelKeys = new Set<string>(ExclusiveTextStyleKeys);

/** A common style for the surface and the label, which is split by `ExclusiveTextStyleKeys`. */
export type ButtonContentStyle = StyleProp<TextStyle>;

export type ContainerStyles = Record<ButtonState, ViewStyle>;
/**
 * The text part of the split, with the same keys as `ContainerStyles`, so one state selects a
 * matching pair.
 */
export type LabelStyles = Record<ButtonState, TextStyle>;

/**
 * Computes the styles for all states at once, because a fade needs those of the state it leaves as
 * well as those of the state it enters. The surface comes first in the returned pair and the label
 * second.
 */
export function getComputedButtonStyles(
  type: ButtonTypeName,
  fontType?: FontTypeName,
  fontTypes?: Partial<Record<ButtonState, FontTypeName>>,
  contentStyle?: ButtonContentStyle,
  contentStyles?: Partial<Record<ButtonState, ButtonContentStyle>>,
): [ContainerStyles, LabelStyles] {
  // Later spreads win: the type, then the font, then `contentStyle`, then the style for the single
  // state. On `Primary`, a `contentStyle` with padding 4 and font size 20 replaces the padding of
  // 16 in every state, and the size of the font. For the font, the entry for the state comes
  // before `fontType`, and that before the default: with only `pressed` set to `HeadingS`, the
  // other states keep `BodyLAccent`. Missing styles add nothing, but a key that is present with
  // the value undefined still overrides.
  const styles = forEachState((state) =>
    Object.entries({
      ...ButtonTypes[type][state],
      ...FontTypes[fontTypes?.[state] ?? fontType ?? ButtonFontTypes[type]],
      ...StyleSheet.flatten(contentStyle),
      ...StyleSheet.flatten(contentStyles?.[state]),
    }),
  );
  // Each key lands in exactly one of the two parts, since it either is a label key or isn't. A
  // text property missing from `ExclusiveTextStyleKeys` would go to the surface and not reach the
  // label.
  const pickStyles = (isLabel: boolean) =>
    forEachState((state) => Object.fromEntries(styles[state].filter(([key]) => labelKeys.has(key) === isLabel)));
  return [pickStyles(false), pickStyles(true)];
}
