import { type ChosenCookingTime, type CookingTimeOffer, chooseCookingTime } from './useCookingTime';

const offer = (changes: Partial<CookingTimeOffer> = {}): CookingTimeOffer => ({
  orderId: 'a',
  durations: [600, 900, 1200],
  suggestedDuration: 750,
  ...changes,
});
const tap = (duration: number, orderId = 'a') => ({ orderId, duration, isTapped: true });

// What the panel is given, and what staff tap, one after another.
test.each<[string, (CookingTimeOffer | ChosenCookingTime)[], number | undefined]>([
  ['nearest to the suggestion, of two the earlier', [offer()], 600],
  ['none without a suggestion', [offer({ suggestedDuration: 0 })], undefined],
  ['a new suggestion', [offer(), offer({ suggestedDuration: 1000 })], 900],
  ['the last suggestion, once there is none', [offer(), offer({ suggestedDuration: 0 })], 600],
  [
    'a tapped time after a refetch with a new suggestion',
    [offer(), tap(1200), offer({ suggestedDuration: 900 })],
    1200,
  ],
  ['a tapped time while no times could be had', [offer(), tap(1200), offer({ durations: [] }), offer()], 1200],
  ['no tapped time that was withdrawn', [offer(), tap(1200), offer({ durations: [600, 900] }), offer()], 600],
  ['no time tapped for another order', [offer(), tap(1200), offer({ orderId: 'b' }), offer()], 600],
  ['none for an order without times', [offer(), tap(1200), offer({ orderId: 'b', durations: [] })], undefined],
])('stays chosen: %s', (_case, steps, expected) => {
  const chosen = steps.reduce<ChosenCookingTime | undefined>(
    (previous, step) => ('isTapped' in step ? step : chooseCookingTime(previous, step)),
    undefined,
  );
  expect(chosen?.duration).toBe(expected);
});

test('an offer that changes nothing draws nothing anew', () => {
  const chosen = chooseCookingTime(undefined, offer());
  expect(chooseCookingTime(chosen, offer())).toBe(chosen);
});
