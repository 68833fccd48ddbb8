/*
 * Binds four printing settings to switches, each made from a selector that reads the setting and
 * an action that writes it. The components hold no link to one another: whoever shows them passes
 * isDisabled to those that depend on printing.
 */
import {
  selectIsAutomaticPrintingEnabledInSettings,
  selectIsCategoryNamePrintingEnabledInSettings,
  selectIsOptionPrefixEnabledInSettings,
  selectIsPrintingEnabledInSettings,
  setAutomaticPrintingEnabledInSettingsAction,
  setCategoryNamePrintingEnabledInSettingsAction,
  setOptionPrefixEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
} from '@/rdx/printer/slice';
import { createSettingToggle } from '../createSettingToggle';

const labels = $tk.screens.PrinterDiscovery;
const ids = $tid.screens.PrinterScreen;

/**
 * The switch that the others depend on. It must stay enabled while printing is off, or printing
 * couldn't be turned on again here.
 */
export const PrinterDiscoveryToggle = createSettingToggle(
  { select: selectIsPrintingEnabledInSettings, set: setPrintingEnabledInSettingsAction },
  { intlId: labels.enable, testID: ids.toggle, shouldWrapText: true },
);

/**
 * The selector and the action must belong to the same setting; otherwise a press would change one
 * value and show another.
 */
export const AutomaticPrintingToggle = createSettingToggle(
  { select: selectIsAutomaticPrintingEnabledInSettings, set: setAutomaticPrintingEnabledInSettingsAction },
  { intlId: labels.enableAutomaticPrinting, testID: ids.automaticPrinting, shouldWrapText: true },
);

export const CategoryNamePrintingToggle = createSettingToggle(
  { select: selectIsCategoryNamePrintingEnabledInSettings, set: setCategoryNamePrintingEnabledInSettingsAction },
  { intlId: labels.enableCategoryPrinting, testID: ids.categoryNamePrinting, shouldWrapText: true },
);

/**
 * The label has a prefix placeholder, filled with '>'.
 */
export const OptionPrefixToggle = createSettingToggle(
  { select: selectIsOptionPrefixEnabledInSettings, set: setOptionPrefixEnabledInSettingsAction },
  { intlId: labels.enableOptionPrefix, intlValues: { prefix: '>' }, testID: ids.optionPrefix, shouldWrapText: true },
);
