/*
 * Drives the bug reporter of the gallery page in a browser: the first test sends a report with a
 * picture that was drawn on, in both window sizes, and the second moves the report button around.
 * The picture is made in the page as base64, handed to the file chooser as a buffer, drawn on with
 * the mouse, and read back from the sandbox in the end, where the colour of its middle tells
 * whether the stroke was kept. The steps of a test share one page and one sandbox, so their order
 * matters.
 */
import type { Page } from 'playwright-core';
import { BOTH_SIZES, openApp, PORTRAIT } from './support/openApp';

/** A white PNG of 400 × 200 pixels. */
const makePicture = (page: Page) =>
  page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 200 });
    const context = canvas.getContext('2d');
    if (context) context.fillStyle = 'white';
    context?.fillRect(0, 0, 400, 200);
    // A data URL has the form "data:image/png;base64,…". Only the part after the comma is base64
    // that Buffer.from can decode.
    return canvas.toDataURL('image/png').split(',')[1] ?? '';
  });

const pickPicture = async (page: Page, buffer: Buffer) => {
  // The wait has to start before the click. If the click were awaited first, the chooser could
  // open before anybody listens for it.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Add a picture' }).click(),
  ]);
  await chooser.setFiles({ name: 'photo.png', mimeType: 'image/png', buffer });
};

/**
 * Draws a horizontal stroke of 100 pixels through the middle of the canvas, which is the point
 * where lookAt takes its sample.
 */
const drawAcross = async (page: Page) => {
  const canvas = page.getByRole('img', { name: 'Picture to draw on' });
  // The canvas gets the picture's size once the picture is loaded.
  await page.locator('canvas[width="400"]').waitFor();
  // The box is in window coordinates, like those of page.mouse. It is null when the canvas isn't
  // visible.
  const box = await canvas.boundingBox();
  if (!box) throw new Error('There is nothing to draw on');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x - 50, y);
  await page.mouse.down();
  await page.mouse.move(x + 50, y, { steps: 5 });
  await page.mouse.up();
};

/** Reads the size of a picture, and whether its middle is red. Throws when the browser can't open it. */
const lookAt = (page: Page, address: string) =>
  page.evaluate((source) => {
    const image = Object.assign(new Image(), { src: source });
    // decode() rejects for data that is no readable picture, and that rejection makes the whole
    // evaluate call throw.
    return image.decode().then(() => {
      const { naturalWidth: width, naturalHeight: height } = image;
      const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d');
      context?.drawImage(image, 0, 0);
      const pixel = context?.getImageData(width / 2, height / 2, 1, 1).data;
      // White has a green value of 255, so it fails the second condition. Without a pixel the
      // fallbacks are 0 and 255, which also count as not red.
      return { width, height, isRed: (pixel?.[0] ?? 0) > 200 && (pixel?.[1] ?? 255) < 100 };
    });
  }, address);

test.each(BOTH_SIZES)('in %s a report is sent with a picture and the drawing on it', async (_, viewport) => {
  const { page, sandbox, errors } = await openApp(viewport);
  await page.goto(`${sandbox.url}/?gallery`);

  await page.getByRole('button', { name: 'Report a bug' }).click();
  const reporter = page.getByTestId('bugReporter');
  const send = () => reporter.getByRole('button', { name: 'Send report' }).click();
  await reporter.getByRole('button', { name: 'Continue' }).click();
  await reporter.getByText('Not available: a page can').waitFor();
  // The first attempt has no description yet, so the reporter must ask for one instead of sending.
  await send();
  await reporter.getByText('Please add a description').waitFor();
  await reporter.getByRole('textbox').fill('The bell is silent');
  // A HEIC file, which the browser can't decode.
  await pickPicture(page, Buffer.from('ftypheic'));
  await reporter.getByText('This picture cannot be opened').waitFor();
  // A refused file must not stay attached, and an attached one would have a button to remove it.
  expect(await reporter.getByRole('button', { name: 'Remove' }).count()).toBe(0);
  await pickPicture(page, Buffer.from(await makePicture(page), 'base64'));
  await drawAcross(page);
  await page.getByText('SAVE').click();

  // When the backend refuses the report, nothing of it is lost.
  sandbox.operator.addReportFault({ backend: 'service_desk', http_status: 400 });
  await send();
  await reporter.getByText('The report could not be sent').waitFor();
  sandbox.operator.clearReportFaults();
  // Nothing is filled in again before this second attempt, so the text and the picture checked
  // below must have survived the refusal.
  await send();
  await reporter.getByText(/^Sent: /).waitFor();

  const [report] = sandbox.operator.readReports();
  expect(report?.description).toContain('The bell is silent');
  expect(report?.files.map(({ type }) => type)).toEqual(['image/png', 'application/json']);
  // The size must still be that of the picked picture, not the size at which it was shown for
  // drawing.
  expect(await lookAt(page, `${sandbox.url}/sandbox/reports/1/0`)).toEqual({ width: 400, height: 200, isRed: true });
  expect(errors).toEqual([]);
});

const dragBy = async (page: Page, x: number, y: number) => {
  const bubble = page.getByRole('button', { name: 'Report a bug' });
  const box = await bubble.boundingBox();
  if (!box) throw new Error('There is no report button');
  // The button is grabbed 24 pixels in from its top left corner. The pointer then travels exactly
  // x and y from there, so both distances are relative.
  await page.mouse.move(box.x + 24, box.y + 24);
  await page.mouse.down();
  await page.mouse.move(box.x + 24 + x, box.y + 24 + y, { steps: 10 });
  await page.mouse.up();
};

test('the report button keeps its place after it was moved by mouse and by arrow keys', async () => {
  const { page, sandbox, errors } = await openApp();
  await page.goto(`${sandbox.url}/?gallery`);
  const bubble = page.getByRole('button', { name: 'Report a bug' });
  const findBubble = async () => {
    const box = await bubble.boundingBox();
    return box && [Math.round(box.x), Math.round(box.y)];
  };
  expect(await findBubble()).toEqual([1216, 76]);

  await dragBy(page, -200, 100);
  await bubble.press('ArrowDown');
  // A drag ends with the mouse button released over the report button, which must not count as a
  // click that opens the reporter.
  expect(await page.getByTestId('bugReporter').count()).toBe(0);
  const place = await findBubble();
  // The drag should bring the left edge from 1216 to about 1016. The limit of 1100 leaves some
  // room but excludes a button that didn't move.
  expect(place?.[0]).toBeLessThan(1100);
  await page.reload();
  expect(await findBubble()).toEqual(place);

  // In portrait, that place would be outside of the window.
  await page.setViewportSize(PORTRAIT);
  // A trial click waits until the button could be clicked but doesn't click, so the reporter stays
  // closed.
  await bubble.click({ trial: true });
  expect(errors).toEqual([]);
});
