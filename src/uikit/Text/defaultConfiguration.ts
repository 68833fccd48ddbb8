import type { TextProps } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';

/** The style of texts without a type. Their size is the system's default. */
export const DefaultTextStyle = {
  color: Colors.content.primary,
  fontFamily: FontTypes.BodyMRegular.fontFamily,
};

/** Undefined, so that selected text is highlighted in the system's own colour. */
export const getTextSelectionColor = (): string | undefined => undefined;

interface DefaultConfiguration {
  /** Default props of all texts and text fields of the kit, such as a limit of font scaling. */
  textProps: Omit<TextProps, 'style' | 'children'>;
}

let configuration: DefaultConfiguration = { textProps: {} };

export const getDefaultConfiguration = () => configuration;

/** Replaces the given members completely. Components apply the change at their next render. */
export function setDefaultConfiguration(changes: Partial<DefaultConfiguration>) {
  configuration = { ...configuration, ...changes };
}

export const useDefaultTextProps = () => configuration.textProps;
