import type { Basket, OrderItem } from '@/api/contract/records/order';
import { getDiscountPercentLabel, getShowDishDiscountInline, getTotalItemPrice } from '@/orderEngine/prices';
import { getTabulatedString } from '@/printing/textLayout';

const NO_CATEGORY = '???';

interface ReceiptCategory {
  name: string;
  items: OrderItem[];
}

/** Groups the dishes by category. The categories are in the order of their first dishes in the basket. */
export const getCategories = (basket?: Basket): ReceiptCategory[] => {
  const categories = new Map<string, OrderItem[]>();
  for (const item of basket?.items ?? []) {
    const name = item.category_name?.value || NO_CATEGORY;
    categories.set(name, [...(categories.get(name) ?? []), item]);
  }
  return Array.from(categories, ([name, items]) => ({ name, items }));
};

const DISH_GAP = 4;
const OPTION_GAP = 2;

const getDiscountLabel = ({ unit_item_price }: OrderItem, isCappedDiscountOrder: boolean) => {
  const percent = unit_item_price.discount_percent;
  return percent && !isCappedDiscountOrder ? getDiscountPercentLabel(percent) : '';
};

const joinWords = (...words: string[]) => words.filter(Boolean).join(' ');

const toTimes = (amount: number | undefined) => `${amount ?? '?'} x `;

/** The line between a dish and its options, with the dish's discount at the end. */
const getSeparator = (indent: string, discount: string, width: number) => {
  const end = discount && ` ${discount}`;
  return `${indent.padEnd(width - end.length, '-')}${end}`;
};

/** The lines of a dish: its name and price, then its options, indented below it. */
export const getItemStrings = (
  item: OrderItem,
  charactersPerLine: number,
  optionPrefix: string | null,
  isCappedDiscountOrder: boolean,
): string[] => {
  const amount = toTimes(item.amount);
  const indent = ' '.repeat(amount.length - 2);
  const discount = getDiscountLabel(item, isCappedDiscountOrder);
  const isInline = !isCappedDiscountOrder && getShowDishDiscountInline(item);
  const price = getTotalItemPrice(item, { isCappedDiscountOrder });

  const alignRight = (text: string) => getTabulatedString('', '', text, charactersPerLine, DISH_GAP);
  const formatOption = (option: OrderItem) => {
    const times = option.amount === undefined || option.amount > 1 ? toTimes(option.amount) : '';
    const start = `${indent}${optionPrefix ? `${optionPrefix} ` : ''}${times}`;
    const name = joinWords(option.name.value, getDiscountLabel(option, isCappedDiscountOrder));
    return getTabulatedString(start, name, '', charactersPerLine, OPTION_GAP);
  };

  const name = joinWords(item.name.value, isInline ? discount : '');
  const lines = [getTabulatedString(amount, name, price.price_str, charactersPerLine, DISH_GAP)];
  if (price.price_str_secondary_currency) lines.push(alignRight(price.price_str_secondary_currency));
  if (item.options.length > 0) {
    lines.push(getSeparator(indent, isInline ? '' : discount, charactersPerLine), ...item.options.map(formatOption));
  } else if (discount) {
    lines.push(alignRight(discount));
  }
  return lines;
};
