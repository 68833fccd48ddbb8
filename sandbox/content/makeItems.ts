/*
 * Turns a menu into random order items with options, amounts, discounts and notes. The same dice
 * run through all steps, so a seed and a menu always give the same items, and adding or moving a
 * draw changes those after it.
 */
import type { OrderItem } from '../../src/api/contract/records/order';
import { euros, sumOf } from '../rules/prices';
import type { Category, Dish, MenuOption, OptionGroup } from '../state/Menu';
import type { Dice } from './dice';
import { itemNote } from './eaters';

const DISCOUNT_PERCENT = 10;

const optionItem = ({ id, name, price }: MenuOption, itemId: number): OrderItem => ({
  user_basket_item_id: itemId,
  menu_item_id: id,
  name,
  amount: 1,
  unit_item_price: euros(price),
  total_item_price: euros(price),
  options: [],
});

/**
 * Each option is drawn on its own with a chance of one in the group's size, so a group can give
 * none or several. A group with one option always gives it.
 */
const chooseOptions = (groups: OptionGroup[], dice: Dice) =>
  groups.flatMap(({ options }) => options.filter(() => dice.isOneIn(options.length)));

/**
 * A price of 20 becomes 18, with 20 as `original_price`.
 */
const reduced = (price: number, isReduced: boolean) =>
  isReduced
    ? {
        ...euros((price * (100 - DISCOUNT_PERCENT)) / 100),
        original_price: euros(price),
        discount_percent: DISCOUNT_PERCENT,
      }
    : euros(price);

const dishItem = (category: Category, dish: Dish, itemId: number, dice: Dice): OrderItem => {
  // A dish with id 7010 numbers its options 7011, 7012 and so on, so nine fit before the next
  // dish.
  const options = chooseOptions(dish.optionGroups, dice).map((option, index) => optionItem(option, itemId + index + 1));
  const amount = dice.isOneIn(3) ? dice.between(2, 4) : 1;
  const isReduced = dice.isOneIn(6);
  const note = itemNote(dice);
  // Options count once per portion: 2 × (9.5 + 1.5) = 22. The unit price below leaves them out.
  const full = amount * (dish.price + sumOf(options.map((option) => option.total_item_price)).value);
  return {
    user_basket_item_id: itemId,
    menu_item_id: dish.id,
    name: dish.name,
    category_name: category.name,
    amount,
    unit_item_price: reduced(dish.price, isReduced),
    total_item_price: reduced(full, isReduced),
    ...(note !== undefined && { user_note: note }),
    options,
  };
};

/** Random dishes of the menu. They contain alcohol only with `hasAlcohol`. */
export const makeItems = (
  menu: Category[],
  count: number,
  hasAlcohol: boolean,
  firstItemId: number,
  dice: Dice,
): OrderItem[] => {
  const all = menu.flatMap((category) => category.dishes.map((dish) => ({ category, dish })));
  // `pick` needs a list that can't be empty, hence the separate first dish.
  const [firstFood, ...otherFood] = all.filter(({ dish }) => !dish.hasAlcohol);
  if (!firstFood) return [];
  const chosen = Array.from({ length: count }, () => dice.pick([firstFood, ...otherFood]));
  // The drink comes on top of `count`, so 3 can give 4 items. It is the menu's first alcoholic
  // dish, not a random one.
  const drink = hasAlcohol ? all.filter(({ dish }) => dish.hasAlcohol).slice(0, 1) : [];
  // Steps of ten, because a dish's options take the ids after its own.
  return [...chosen, ...drink].map(({ category, dish }, index) =>
    dishItem(category, dish, firstItemId + index * 10, dice),
  );
};
