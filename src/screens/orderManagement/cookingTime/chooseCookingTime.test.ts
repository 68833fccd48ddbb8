/*
 * Checks how the chosen cooking time develops as offers change and staff tap. Each case folds its
 * steps through chooseCookingTime, feeding every result into the next step, as the hook does
 * between renders.
 */
import { type ChosenCookingTime, type CookingTimeOffer, chooseCookingTime } from './useCookingTime';

/**
 * The suggestion of 750 lies 150 from both 600 and 900, so the default offer also tests the tie.
 */
const offer = (changes: Partial<CookingTimeOffer> = {}): CookingTimeOffer => ({
  orderId: 'a',
  durations: [600, 900, 1200],
  suggestedDuration: 750,
  ...changes,
});
/**
 * Has the shape that the hook stores on a tap.
 */
const tap = (duration: number, orderId = 'a') => ({ orderId, duration, isTapped: true });

// Each case is a sequence of offers to the panel and taps by staff.
test.each<[string, (CookingTimeOffer | ChosenCookingTime)[], number | undefined]>([
  ['the time nearest to the suggestion, the shorter of two', [offer()], 600],
  ['nothing without a suggestion', [offer({ suggestedDuration: 0 })], undefined],
  ['the time nearest to a new suggestion', [offer(), offer({ suggestedDuration: 1000 })], 900],
  ['the previous time once there is no suggestion', [offer(), offer({ suggestedDuration: 0 })], 600],
  [
    'a tapped time after a refetch with a new suggestion',
    [offer(), tap(1200), offer({ suggestedDuration: 900 })],
    1200,
  ],
  ['a tapped time after an offer without times', [offer(), tap(1200), offer({ durations: [] }), offer()], 1200],
  [
    'the suggestion once the tapped time is no longer offered',
    [offer(), tap(1200), offer({ durations: [600, 900] }), offer()],
    600,
  ],
  ['the suggestion when the tap was for another order', [offer(), tap(1200), offer({ orderId: 'b' }), offer()], 600],
  ['nothing for an order without times', [offer(), tap(1200), offer({ orderId: 'b', durations: [] })], undefined],
])('chosen in the end: %s', (_case, steps, expected) => {
  // Only a tap carries isTapped. It replaces the previous choice outright, while an offer is
  // weighed against it.
  const chosen = steps.reduce<ChosenCookingTime | undefined>(
    (previous, step) => ('isTapped' in step ? step : chooseCookingTime(previous, step)),
    undefined,
  );
  expect(chosen?.duration).toBe(expected);
});

// The hook sets its state during a render whenever the object differs, so an equal but new object
// each time would make it render without end.
test('an unchanged offer returns the same object, which prevents a render', () => {
  const chosen = chooseCookingTime(undefined, offer());
  expect(chooseCookingTime(chosen, offer())).toBe(chosen);
});
