/**
 * Names the report categories and holds their texts. The keys of the titles define the category
 * type, so a new category starts here, and the compiler then demands a placeholder for it.
 * 'generic' has a title but isn't among the offered categories.
 */
export const categoryTitles = {
  generic: 'Report a bug',
  technicalUI: 'Technical/UI',
  uiTranslationTypo: 'UI Translation/Typo',
  menuTranslationTypo: 'Menu Translation/Misconfig',
  productFeedback: 'Product feedback',
  forCustomerSupport: 'For customer support',
  logsForEngineers: 'Logs for engineers',
};

/** What a report is about. */
export type IssueCategoryName = keyof typeof categoryTitles;

/** The categories that users can choose, in display order. */
export const offeredCategories = [
  'technicalUI',
  'uiTranslationTypo',
  'menuTranslationTypo',
  'productFeedback',
  'forCustomerSupport',
  'logsForEngineers',
] as const satisfies IssueCategoryName[];

/**
 * The one for 'forCustomerSupport' is never displayed by the form, which shows a fixed text
 * instead of the field.
 */
export const categoryPlaceholders: Record<IssueCategoryName, string> = {
  generic: 'I see this, but I expected...',
  technicalUI: 'I see this, but I was expecting...',
  uiTranslationTypo: 'My suggested text is...',
  menuTranslationTypo: 'My suggested text is...',
  productFeedback: 'My feedback is...',
  forCustomerSupport: '',
  logsForEngineers: 'Optional comment',
};
