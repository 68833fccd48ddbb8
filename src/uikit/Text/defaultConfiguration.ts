import type { TextProps } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';

/** A text without a named style keeps the system's size in this face. */
export const DefaultTextStyle = {
  color: Colors.content.primary,
  fontFamily: FontTypes.BodyMRegular.fontFamily,
};

/** No colour of our own: selected text is highlighted as the system does it. */
export const getTextSelectionColor = (): string | undefined => undefined;

interface DefaultConfiguration {
  /** Base properties of every text and text field of the kit, such as a limit of font scaling. */
  textProps: Omit<TextProps, 'style' | 'children'>;
}

let configuration: DefaultConfiguration = { textProps: {} };

export const getDefaultConfiguration = () => configuration;

/** Replaces the given members whole. A component takes the change over when it is next drawn. */
export function setDefaultConfiguration(changes: Partial<DefaultConfiguration>) {
  configuration = { ...configuration, ...changes };
}

export const useDefaultTextProps = () => configuration.textProps;
