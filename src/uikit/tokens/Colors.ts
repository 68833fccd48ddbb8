import { SemanticColors } from './SemanticColors';
import { TextColors } from './TextColors';
import { TransparentColors } from './TransparentColors';

/** Every colour of the app, by name: the flat palette, the transparent set and the tokens by role. */
export const Colors = { ...TextColors, ...TransparentColors, ...SemanticColors };
