/*
 * Tries the controls of the UI kit on the gallery page, where they work without a kitchen or
 * orders. Each test opens a fresh gallery, uses a control by mouse, finger or keyboard, and checks
 * its state or the line of news that the gallery prints about its callbacks. Several controls are
 * debounced or animated, so the tests wait for a text or condition, or pause before the next step.
 * The news can depend on earlier steps, which makes the order within a test important.
 */
import { drags } from './support/drags';
import { BOTH_SIZES, LANDSCAPE, openApp, PORTRAIT } from './support/openApp';

/** Opens the page that shows all controls of the UI kit. */
const openGallery = async (viewport = LANDSCAPE) => {
  const { page, sandbox, errors } = await openApp(viewport);
  await page.goto(`${sandbox.url}/?gallery`);
  await page.getByTestId('gallery').waitFor();
  return { page, errors };
};

test('the space bar toggles switches, checkboxes and radio buttons unless they are disabled', async () => {
  const { page, errors } = await openGallery();
  for (const role of ['switch', 'checkbox', 'radio'] as const) {
    const control = page.getByRole(role, { name: 'try it' });
    // The first state is read rather than assumed, so the test only demands that the space bar
    // changes it.
    const isOn = await control.isChecked();
    await control.press('Space');
    expect(await control.isChecked()).toBe(!isOn);
    const disabled = page.getByRole(role, { name: 'off, disabled' });
    await disabled.press('Space');
    expect(await disabled.isChecked()).toBe(false);
  }
  expect(errors).toEqual([]);
});

test.each([
  ['a click', 'click'],
  ['the keyboard', 'press'],
] as const)('clearing a text by %s leaves the focus in its field', async (_, way) => {
  const { page } = await openGallery();
  const field = page.getByTestId('TextInput.Regular.search');
  const clear = field.locator('../..').getByRole('button', { name: 'Close' });
  await field.focus();
  // Both ways can take the focus to the button, with press() focusing it explicitly. The control
  // has to hand it back to the field.
  if (way === 'press') await clear.press('Enter');
  else await clear.click();
  expect(await field.inputValue()).toBe('');
  // These keys go to whatever has the focus, so the text only ends up in the field if the focus is
  // there.
  await page.keyboard.type('Pizza');
  expect(await field.inputValue()).toBe('Pizza');
});

test('the search is debounced, and a pending search is dropped when the text is cleared or cancelled', async () => {
  const { page, errors } = await openGallery();
  const field = page.getByTestId('SearchInput.live');
  const row = field.locator('..');
  const expectNews = (text: string) => page.getByText(`Searched for ${text}`, { exact: true }).waitFor();
  const isFocused = () => field.evaluate((element) => element === document.activeElement);

  // A click anywhere on the row focuses the field.
  await row.click({ position: { x: 300, y: 50 } });
  // With 30 ms between the keys, the text is still changing while the debounce runs.
  await page.keyboard.type('Soup', { delay: 30 });
  await expectNews('Soup');
  // This letter starts a new search, which is still pending when the text is cleared right after
  // it.
  await page.keyboard.type('s');
  await row.getByRole('button', { name: 'Close' }).click();
  await expectNews('nothing: cleared');
  expect([await field.inputValue(), await isFocused()]).toEqual(['', true]);

  await page.keyboard.type('Pizza');
  await row.getByRole('button', { name: 'Cancel' }).click();
  await expectNews('nothing: cancelled');
  // Cancelling empties the field like clearing does, but it also takes the focus away.
  expect([await field.inputValue(), await isFocused()]).toEqual(['', false]);
  // Gives the search for "Pizza" time to run if it wasn't dropped. In that case its news would
  // replace the text checked next.
  await page.waitForTimeout(400);
  await expectNews('nothing: cancelled');
  expect(errors).toEqual([]);
});

test.each([
  ['the mouse', drags.mouse, LANDSCAPE],
  ['a finger', drags.finger, PORTRAIT],
])('the sliding button needs a full drag by %s', async (_, drag, viewport) => {
  const { page, errors } = await openGallery(viewport);
  const button = page.getByTestId('SlidingButton.live');
  await button.scrollIntoViewIfNeeded();
  const box = await button.getByTestId('uikit.testID.SlidingButton.cursorAnimatedView').boundingBox();
  if (!box) throw new Error('The cursor is not there');
  const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  // Every drag starts from the cursor's place measured above and only changes x. The pauses
  // between the drags give the cursor time to return there.
  const slide = (distance: number) => drag(page, start, { ...start, x: start.x + distance });
  const expectNews = (...news: string[]) => page.getByText(`Last news: ${news.join(', ')}`, { exact: true }).waitFor();
  /** The vibration patterns that the page requested. */
  const ticks: unknown[] = [];
  // The exposed function runs in the test process, so patterns from the page end up in the array
  // here. It then replaces navigator.vibrate, which would leave nothing to check.
  await page.exposeFunction('noteTick', (pattern: unknown) => ticks.push(pattern));
  await page.evaluate(() => Object.assign(navigator, { vibrate: Reflect.get(window, 'noteTick') }));

  // Touching without moving must neither confirm nor be reported as a failed attempt.
  await slide(0);
  await expectNews('none');
  await page.waitForTimeout(400);
  await slide(100);
  await expectNews('not confirmed');
  await page.waitForTimeout(400);
  await slide(200);
  await expectNews('not confirmed', 'confirmed', 'at rest');
  // A pattern alternates between vibration and pause in milliseconds, so the first one is 20 on,
  // 60 off and 20 on. The three drags so far led to two requests, and the touch without movement
  // to none.
  expect(ticks).toEqual([[20, 60, 20], [10]]);

  // The button stays confirmed until it is reset, and still reports touches.
  await slide(200);
  // The drags by 0, 100, 200 and again 200 pixels make four touches.
  await page.getByText('Touched 4 times, let go 4 times').waitFor();
  await page.getByTestId('SlidingButton.reset').click();
  // Enter confirms without any drag. By then the oldest entry, "not confirmed", has dropped out of
  // the news.
  await button.press('Enter');
  await expectNews('confirmed', 'at rest', 'confirmed');
  expect(errors).toEqual([]);
});

test.each(BOTH_SIZES)('the sticky header appears and disappears with scrolling in %s', async (_, viewport) => {
  const { page, errors } = await openGallery(viewport);
  const part = (name: string) => page.getByTestId(`StickyHeader.strips.${name}`);
  const notice = part('bottom').getByText('Notice');
  const hide = part('hidable').getByText('Hide');
  /** A hidden strip is inert, so that the keyboard can't reach it. */
  const expectAway = (name: string) => part(name).locator('[inert]').waitFor({ state: 'attached' });
  /** A hidden bar lets touches through to the elements below it. */
  const expectBarTouched = async (isTouched: boolean) => {
    const bar = await part('view').elementHandle();
    // Repeats the check until it holds, as the bar may still be moving. The bar is scrolled into
    // view each time, because elementFromPoint finds nothing outside of the window.
    await page.waitForFunction(
      ({ element, wanted }) => {
        if (!element) return false;
        element.scrollIntoView({ block: 'center' });
        const { x, y, width, height } = element.getBoundingClientRect();
        return element.contains(document.elementFromPoint(x + width / 2, y + height / 2)) === wanted;
      },
      { element: bar, wanted: isTouched },
    );
  };
  const scroll = async (distance: number) => {
    // The wheel acts on what is under the pointer, so the pointer must be over the screen first.
    await part('screen').hover();
    await page.mouse.wheel(0, distance);
  };

  await expectAway('bottom');
  await expectBarTouched(false);

  await scroll(100);
  await notice.click();
  await expectBarTouched(true);
  // After 100 pixels only the bottom strip is there. The hidable one needs the next 100.
  await expectAway('hidable');
  await scroll(100);
  await hide.click();
  await expectAway('hidable');
  // A click on the notice brings back the strip that "Hide" has just put away. The trial click
  // then proves that it can be reached, without hiding it again.
  await notice.click();
  await hide.click({ trial: true });

  // Goes back by the sum of both scrolls, to the top, where everything must be as it was at the
  // start.
  await scroll(-200);
  await expectAway('hidable');
  await expectAway('bottom');
  await expectBarTouched(false);
  expect(errors).toEqual([]);
});
