export interface ReceiptOptions {
  locale?: string;
  /** The account is a group of kitchens: the receipt tells for which of them the order is. */
  isDarkKitchen: boolean;
  isPrintingCategoryNamesEnabled?: boolean;
  isOptionPrefixEnabled?: boolean;
  isServiceReceiptLabelEnabled?: boolean;
}
