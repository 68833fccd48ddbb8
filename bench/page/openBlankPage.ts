import type { Kitchen } from '../Kitchen';

/** A page of the same address with nothing on it. */
export const openBlankPage = async ({ page, sandbox }: Kitchen) => {
  const blank = await page.context().newPage();
  const url = `${sandbox.url}/blank`;
  await blank.route(url, (route) => route.fulfill({ contentType: 'text/html', body: '<!doctype html>' }));
  await blank.goto(url);
  return blank;
};
