import type { Basket, OrderItem } from '@/api/contract/records/order';

const NO_CATEGORY = '???';

interface ReceiptCategory {
  name: string;
  items: OrderItem[];
}

/** The dishes as the kitchen cooks them: by category, each where its first dish stands in the basket. */
export const getCategories = (basket?: Basket): ReceiptCategory[] => {
  const categories = new Map<string, OrderItem[]>();
  for (const item of basket?.items ?? []) {
    const name = item.category_name?.value || NO_CATEGORY;
    categories.set(name, [...(categories.get(name) ?? []), item]);
  }
  return Array.from(categories, ([name, items]) => ({ name, items }));
};
