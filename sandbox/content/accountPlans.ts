import type { AccountPlan } from './openAccount';
import type { KitchenPlan } from './openKitchen';

const sushi: KitchenPlan = { name: 'Sakura Bowl', icon: 'Sushi', cuisine: 'sushiBar', hasDrivers: false };
const khinkali: KitchenPlan = { name: 'ხინკლის სახლი', icon: 'Dumpling', cuisine: 'khinkaliHouse', hasDrivers: false };
const grill: KitchenPlan = { name: 'Το Ψητοπωλείο', icon: 'Skewered', cuisine: 'grill', hasDrivers: true };
const pizza = (name: string, hasDrivers = false): KitchenPlan => ({
  name,
  icon: 'Pizza',
  cuisine: 'pizzeria',
  hasDrivers,
});

/** The accounts whose logins are printed at the start. */
export const DEMO_ACCOUNTS: AccountPlan[] = [
  { username: 'restaurant', kitchens: [pizza('Corner Oven')] },
  { username: 'kitchens', kitchens: [sushi, khinkali, grill], groupName: 'Harbour Kitchens' },
];

/** Accounts that are created at their first sign-in, so that clients running in parallel can have one each. */
export const planByName = (username: string): AccountPlan | null => {
  const [, kind, name] = /^(test|group|drivers)-([\w-]{1,40})$/.exec(username) ?? [];
  if (kind === 'test') return { username, kitchens: [pizza(`Test Kitchen ${name}`)] };
  if (kind === 'drivers') return { username, kitchens: [pizza(`Test Drivers ${name}`, true)] };
  return kind === 'group' ? { username, kitchens: [sushi, khinkali, grill], groupName: `Test Group ${name}` } : null;
};
