const NOON = Date.UTC(2026, 6, 6, 12, 0, 30);

beforeEach(() => jest.useFakeTimers({ now: NOON }));

afterEach(() => {
  TarvAdjustedDate.reset();
  jest.useRealTimers();
});

/** Sets the clock as if the device ran that many seconds ahead of the platform. */
const runAhead = (seconds: number) => TarvAdjustedDate.checkAndUpdate(NOON / 1000, NOON / 1000 - seconds);

it('follows the device clock until a difference is found', () => {
  expect([TarvAdjustedDate.now(), TarvAdjustedDate.nowLocal(), new TarvAdjustedDate().getTime()]).toEqual([
    NOON,
    NOON,
    NOON,
  ]);
  expect(new TarvAdjustedDate().toString()).toBe(new Date(NOON).toString());
  expect(TarvAdjustedDate.isAdjusted()).toBe(false);
});

it.each([
  ['600 s behind: corrected', -600, 600_000],
  ['301 s ahead: corrected', 301, -301_000],
  ['300 s ahead: tolerated', 300, 0],
])('a device %s', (_case, seconds, offset) => {
  runAhead(seconds);
  expect(TarvAdjustedDate.now()).toBe(NOON + offset);
  expect(TarvAdjustedDate.adjustTimeForTimezone(TarvAdjustedDate.now())).toBe(NOON);
  expect(TarvAdjustedDate.nowLocalSeconds()).toBe(NOON / 1000);
});

it('keeps a correction until the corrected clock drifts, then replaces it', () => {
  runAhead(600);
  runAhead(800);
  expect(TarvAdjustedDate.offset).toBe(-600_000);
  runAhead(2);
  expect([TarvAdjustedDate.offset, TarvAdjustedDate.timezeonOffsetSeconds]).toEqual([-2000, 2]);
  TarvAdjustedDate.reset();
  expect(TarvAdjustedDate.isAdjusted()).toBe(false);
});

it("shows the device's hour, day and texts, and keeps the corrected minute and instant", () => {
  const device = new Date(NOON);
  runAhead(-36 * 3600 - 600);
  const now = new TarvAdjustedDate();
  expect([now.getHours(), now.getDay(), now.getDate()]).toEqual([device.getHours(), device.getDay(), device.getDate()]);
  expect([now.toISOString(), now.toLocaleTimeString()]).toEqual([device.toISOString(), device.toLocaleTimeString()]);
  expect(now.getMinutes()).toBe((device.getMinutes() + 10) % 60);
  expect(now.getTime()).toBe(TarvAdjustedDate.now());
});

it('sets the time of day that the display shows', () => {
  runAhead(-600);
  const date = new TarvAdjustedDate();
  date.setHours(9, 30, 0, 0);
  const shown = date.adjustTimeForTimezone();
  expect([shown.getHours(), shown.getMinutes(), shown.getSeconds()]).toEqual([9, 30, 0]);
});

it.each([
  ['a device reading', NOON - 5000, NOON - 5000 + 600_000],
  ['a text', '2026-07-06T10:00:00Z', Date.UTC(2026, 6, 6, 10, 10)],
  ['an unreadable text', 'soon', Number.NaN],
  ['a date value, which means now', new Date(0), NOON + 600_000],
])('is made from %s', (_case, value, instant) => {
  runAhead(-600);
  expect(new TarvAdjustedDate(value).getTime()).toBe(instant);
});

it('rounds the display offset down to whole seconds', () => {
  TarvAdjustedDate.setTimezoneOffset(-1500);
  expect(TarvAdjustedDate.adjustTimeForTimezoneSeconds(10)).toBe(8);
});
