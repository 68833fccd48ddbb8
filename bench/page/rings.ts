/** Runs in the page: marks every sound when it begins to be heard, and keeps it where it can be found. */
export const markSounds = () => {
  const { play } = HTMLMediaElement.prototype;
  HTMLMediaElement.prototype.play = function (this: HTMLMediaElement) {
    document.documentElement.append(this);
    this.addEventListener('playing', () => performance.mark('sound'), { once: true });
    return play.call(this);
  };
};

export interface OrderRequest {
  url: string;
  headers: Record<string, string>;
  body: string;
  sound: string;
}

/** Runs in a blank page: fetches an order, writes a line, plays the sound. No app can do with less. */
export const ringBarely = async ({ url, headers, body, sound }: OrderRequest) => {
  const started = performance.now();
  await (await fetch(url, { method: 'POST', headers, body })).json();
  document.body.append('New order');
  const ring = new Audio(sound);
  const heard = new Promise<number>((resolve) => {
    ring.addEventListener('playing', () => resolve(performance.now() - started));
  });
  void ring.play();
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  return { alert: performance.now() - started, sound: await heard };
};
