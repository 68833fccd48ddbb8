import { webCSS } from '@/platform/webCSS';
import type { FontTypeName } from '../tokens/FontTypes';
import { type ButtonSizeName, ButtonSizes } from './ButtonSizes';
import { forEachState } from './ButtonStates';
import { type ButtonStyleName, ButtonStyles } from './ButtonStyles';

const cursors = forEachState((state) =>
  webCSS({ cursor: state === 'pending' ? 'wait' : state === 'disabled' ? 'not-allowed' : 'pointer' }),
);

export const getButtonTypeFromSizeAndStyle = (size: ButtonSizeName, style: ButtonStyleName) =>
  forEachState((state) => ({ ...ButtonSizes[size], ...ButtonStyles[style][state], ...cursors[state] }));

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

export const ButtonFontTypes: Record<ButtonTypeName, FontTypeName> = {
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
