import { openApp } from './support/openApp';

const openGallery = async () => {
  const { page, sandbox, errors } = await openApp();
  await page.goto(`${sandbox.url}/?gallery`);
  await page.getByTestId('gallery').waitFor();
  return { page, errors };
};

test('the space bar switches every kind of control, and none that is disabled', async () => {
  const { page, errors } = await openGallery();
  for (const role of ['switch', 'checkbox', 'radio'] as const) {
    const control = page.getByRole(role, { name: 'try it' });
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
] as const)('a text cleared by %s leaves the focus in its field', async (_, way) => {
  const { page } = await openGallery();
  const field = page.getByTestId('TextInput.Regular.search');
  const clear = field.locator('../..').getByRole('button', { name: 'Close' });
  await field.focus();
  if (way === 'press') await clear.press('Enter');
  else await clear.click();
  expect(await field.inputValue()).toBe('');
  await page.keyboard.type('Pizza');
  expect(await field.inputValue()).toBe('Pizza');
});
