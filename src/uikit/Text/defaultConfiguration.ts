import type { TextProps } from 'react-native';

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
