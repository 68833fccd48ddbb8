import type { Page } from 'playwright-core';

/** Runs in the page: adds each played `audio` element to the document, so that tests can find it. */
export const showSounds = () => {
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function (this: HTMLMediaElement) {
    document.documentElement.append(this);
    return play.call(this);
  };
};

const isSounding = () =>
  [...document.querySelectorAll<HTMLAudioElement>('audio[loop]')].some(
    ({ paused, currentTime }) => !paused && currentTime > 0,
  );

export const waitForRing = (page: Page) => page.waitForFunction(isSounding);

export const waitForSilence = (page: Page) =>
  page.waitForFunction(() => [...document.querySelectorAll('audio')].every(({ paused }) => paused));
