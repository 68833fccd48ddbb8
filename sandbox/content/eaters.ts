/*
 * Draws the names, notes and addresses of made-up customers from the caller's dice, so the same
 * seed and the same order of calls give the same customer. The texts mix several scripts, and very
 * short with very long ones.
 */
import type { OwnDeliveryInfo } from '../../src/api/contract/records/order';
import type { Dice } from './dice';

type Address = Omit<OwnDeliveryInfo, 'phone_number'>;

/**
 * `as const` keeps the list a tuple, whose first element `pick` requires.
 */
const NAMES = [
  'Ann B.',
  'Jüri K.',
  'Олена П.',
  'Γιάννης Μ.',
  'გიორგი ბ.',
  'Łukasz W.',
  'Əli H.',
  'Žofia Š.',
  'Maximiliana-Josephine v. H.',
  'Ib',
] as const;

const ORDER_NOTES = [
  'No cutlery, please',
  'Palun helista enne tulekut',
  'Будь ласка, без цибулі. У дитини алергія!',
  'Χωρίς κρεμμύδι, παρακαλώ',
  'We are five hungry people and one of us is allergic to nuts: please pack everything with nuts on its own and write on the box what is in it. Thank you!',
] as const;

const ITEM_NOTES = ['Well done', 'Extra spicy 🌶️', 'Без майонезу', 'Sauce on the side'] as const;

const ADDRESSES: [Address, ...Address[]] = [
  { address: 'Main 1', delivery_address_second_line: 'Flat 4', note: 'Ring twice', lat: 59.43, lng: 24.75 },
  { address: 'Kalamaja 17', lat: 59.445, lng: 24.735 },
  {
    address: 'Pärnu mnt 142a',
    delivery_address_second_line: '3rd floor, office 312',
    note: 'Code 1945#',
    lat: 59.4,
    lng: 24.72,
  },
];

export const nameOfEater = (dice: Dice) => dice.pick(NAMES);
/**
 * The second number is drawn only if there is a note, so the outcome shifts whatever is drawn
 * afterwards.
 */
export const orderNote = (dice: Dice) => (dice.isOneIn(3) ? dice.pick(ORDER_NOTES) : undefined);
export const itemNote = (dice: Dice) => (dice.isOneIn(5) ? dice.pick(ITEM_NOTES) : undefined);
export const addressOfEater = (dice: Dice) => dice.pick(ADDRESSES);
