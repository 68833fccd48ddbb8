/**
 * Holds four sample menus as plain data, from which the menus of kitchens are written. The texts
 * also act as keys: dishes refer to option groups by name, and `alcohol` refers to dishes by name.
 * The compiler doesn't check these references, so a renamed dish or group has to be changed
 * wherever it occurs. A kitchen plan selects a menu by its key in `CUISINES`.
 */
type PricedName = [name: string, price: number];
type GroupName = string;

/** The names and prices of a menu; `writeMenu` adds ids and the other fields. */
export interface Cuisine {
  /**
   * Also used as the locale of the kitchen's own name, not just of the menu.
   */
  locale: string;
  groups: Record<GroupName, PricedName[]>;
  /**
   * The third entry names the groups a dish offers: 'Margherita' has 'Crust' and 'Extras', while
   * 'Lasagne' has none.
   */
  categories: Record<string, [name: string, price: number, groups?: GroupName[]][]>;
  /** Names of the dishes that contain alcohol. */
  alcohol?: string[];
}

/**
 * A price of 0, as for 'Thin crust', makes an option free.
 */
const pizzeria: Cuisine = {
  locale: 'en-US',
  groups: {
    Extras: [
      ['Extra cheese', 1.5],
      ['Olives', 0.8],
      ['Jalapeños', 0.8],
      ['Prosciutto', 2.2],
    ],
    Crust: [
      ['Thin crust', 0],
      ['Gluten-free crust', 2],
    ],
  },
  categories: {
    Pizza: [
      ['Margherita', 9.5, ['Crust', 'Extras']],
      ['Quattro formaggi', 12.9, ['Crust', 'Extras']],
      ['Diavola', 12.5, ['Crust', 'Extras']],
      ['Mushroom and truffle', 13.9, ['Crust', 'Extras']],
      ['Calzone with ham, ricotta, spinach and a soft egg', 13.5, ['Extras']],
    ],
    Pasta: [
      ['Spaghetti carbonara', 11.9],
      ['Penne all’arrabbiata', 10.5],
      ['Lasagne', 12.2],
    ],
    'Salads and sides': [
      ['Caesar salad', 8.9],
      ['Garlic bread', 4.2],
      ['Fries', 3.9],
    ],
    Drinks: [
      ['Lemonade 0.5 l', 3.2],
      ['Sparkling water 0.33 l', 2.1],
      ['House red 0.75 l', 14.9],
    ],
  },
  alcohol: ['House red 0.75 l'],
};

/**
 * Some names mix Japanese and English, though the menu has a single English locale.
 */
const sushiBar: Cuisine = {
  locale: 'en-US',
  groups: {
    Sauces: [
      ['Soy sauce', 0],
      ['Spicy mayo', 0.7],
      ['Unagi sauce', 0.7],
    ],
  },
  categories: {
    Rolls: [
      ['サーモン巻き Salmon roll', 8.4, ['Sauces']],
      ['California roll', 9.2, ['Sauces']],
      ['Dragon roll', 13.8, ['Sauces']],
    ],
    Bowls: [
      ['Poke bowl with tuna', 12.6, ['Sauces']],
      ['鶏そば Chicken ramen', 11.4],
      ['Edamame', 4.5],
    ],
    Drinks: [
      ['Green tea', 2.5],
      ['梅酒 Plum wine', 6.9],
    ],
  },
  alcohol: ['梅酒 Plum wine'],
};

const khinkaliHouse: Cuisine = {
  locale: 'ka-GE',
  groups: {
    სოუსები: [
      ['ტყემალი', 1],
      ['აჯიკა', 1],
    ],
  },
  categories: {
    ხინკალი: [
      ['ხინკალი ქალაქური', 9.9, ['სოუსები']],
      ['ხინკალი სოკოთი', 9.4, ['სოუსები']],
    ],
    ხაჭაპური: [
      ['აჭარული ხაჭაპური', 11.5],
      ['იმერული ხაჭაპური', 9.8],
    ],
    სასმელები: [
      ['ტარხუნა', 2.9],
      ['საფერავი 0.75 ლ', 17.5],
    ],
  },
  alcohol: ['საფერავი 0.75 ლ'],
};

/**
 * The comma in 'Ρετσίνα 0,5 l' is part of the name, so the entry in `alcohol` has to be written
 * the same way.
 */
const grill: Cuisine = {
  locale: 'el-GR',
  groups: {
    Έξτρα: [
      ['Φέτα', 1.2],
      ['Τζατζίκι', 0.9],
    ],
  },
  categories: {
    Σουβλάκια: [
      ['Σουβλάκι κοτόπουλο', 4.8, ['Έξτρα']],
      ['Γύρος χοιρινός σε πίτα', 5.2, ['Έξτρα']],
    ],
    Μερίδες: [
      ['Μουσακάς', 11.9],
      ['Χωριάτικη σαλάτα', 8.7],
    ],
    Ποτά: [
      ['Λεμονάδα', 2.8],
      ['Ρετσίνα 0,5 l', 8.5],
    ],
  },
  alcohol: ['Ρετσίνα 0,5 l'],
};

/**
 * A new menu can be used in plans once it is added here, because `CuisineName` is derived from
 * these keys.
 */
export const CUISINES = { pizzeria, sushiBar, khinkaliHouse, grill };
export type CuisineName = keyof typeof CUISINES;
