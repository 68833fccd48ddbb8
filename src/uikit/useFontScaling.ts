import { useDefaultTextProps } from './Text/defaultConfiguration';

export interface FontScaling {
  allowFontScaling?: boolean;
  maxFontSizeMultiplier?: number | null;
}

/** The font scaling for the texts of a control: the given props, with the kit's defaults as fallback. */
export function useFontScaling(given: FontScaling): FontScaling {
  const defaults = useDefaultTextProps();
  return {
    allowFontScaling: given.allowFontScaling ?? defaults.allowFontScaling,
    maxFontSizeMultiplier: given.maxFontSizeMultiplier ?? defaults.maxFontSizeMultiplier,
  };
}
