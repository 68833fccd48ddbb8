/*
 * Drags across the page in ten equal steps, so that the app sees a movement and not a single jump.
 * Mouse and finger follow the same points, and differ in the events they send.
 */
import type { Page } from 'playwright-core';

interface Point {
  x: number;
  y: number;
}

const STEPS = 10;

/**
 * Leaves out the start, where the press already happens. From x = 0 to x = 100 it gives 10, 20 and
 * so on up to 100.
 */
const listSteps = (from: Point, to: Point): Point[] =>
  Array.from({ length: STEPS }, (_, step) => {
    const share = (step + 1) / STEPS;
    return { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
  });

/** Drags by mouse or by touch. When start and end are the same point, it is a tap. */
export const drags = {
  async mouse(page: Page, from: Point, to: Point) {
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    for (const { x, y } of listSteps(from, to)) await page.mouse.move(x, y);
    await page.mouse.up();
  },
  async finger(page: Page, from: Point, to: Point) {
    // Playwright's touchscreen offers only taps, so the touches go through Chromium's own
    // protocol.
    const finger = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', from);
    for (const point of listSteps(from, to)) await touch('touchMove', point);
    // Names no points, because no finger is left on the screen.
    await touch('touchEnd');
  },
};
