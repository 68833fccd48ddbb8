import { useDefaultTextProps } from './Text/defaultConfiguration';

export interface FontScaling {
  allowFontScaling?: boolean;
  maxFontSizeMultiplier?: number | null;
}

/** How a control's texts follow the system's font size: as its caller says, else as every text of the kit does. */
export function useFontScaling(given: FontScaling): FontScaling {
  const defaults = useDefaultTextProps();
  return {
    allowFontScaling: given.allowFontScaling ?? defaults.allowFontScaling,
    maxFontSizeMultiplier: given.maxFontSizeMultiplier ?? defaults.maxFontSizeMultiplier,
  };
}
