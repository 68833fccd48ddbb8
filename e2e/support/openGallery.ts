import { LANDSCAPE, openApp } from './openApp';

/** The kit's controls on one page. */
export const openGallery = async (viewport = LANDSCAPE) => {
  const { page, sandbox, errors } = await openApp(viewport);
  await page.goto(`${sandbox.url}/?gallery`);
  await page.getByTestId('gallery').waitFor();
  return { page, errors };
};
