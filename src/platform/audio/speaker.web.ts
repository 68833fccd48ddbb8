/** Two samples. Without a touch, playing them shows whether sound is blocked. */
const SILENCE = 'data:audio/wav;base64,UklGRiYAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQIAAACAgA==';

// Browsers block sound until the first click, touch or key press. A touch counts when the finger lifts, not at "pointerdown".
const TOUCHES = ['pointerup', 'click', 'keydown'] as const;

/**
 * Plays all sounds of the page. In Safari, an element can only sound by itself after it was played during a touch. With a single
 * element, one touch is enough, also for sounds that are loaded later.
 */
const element = new window.Audio(SILENCE);

export interface Sound {
  url: string;
  onFailure(error: Error): void;
}

let current: Sound | undefined;

const listeners = new Set<(isBlocked: boolean) => void>();
let isBlocked = false;

const setBlocked = (isNowBlocked: boolean) => {
  if (isBlocked === isNowBlocked) return;
  isBlocked = isNowBlocked;
  for (const listener of listeners) listener(isBlocked);
};

const start = async () => {
  try {
    await element.play();
    setBlocked(false);
  } catch (error) {
    const reason = error instanceof DOMException ? error.name : '';
    // The sound was stopped or replaced while it was starting.
    if (reason === 'AbortError') return;
    if (reason !== 'NotAllowedError') throw error;
    setBlocked(true);
  }
};

/** Plays what the element should be playing, or silence. Errors are reported to `onFailure`. */
const tryToStart = () => void start().catch(() => {});

for (const touch of TOUCHES) document.addEventListener(touch, () => isBlocked && tryToStart(), true);
tryToStart();

export const speaker = {
  /** Replaces the sound that is playing. If sound is blocked, it starts with the next touch. */
  play(sound: Sound, loop: boolean) {
    current = sound;
    element.src = sound.url;
    element.loop = loop;
    element.onerror = () => sound.onFailure(new Error(element.error?.message));
    return start();
  },
  stop(sound: Sound) {
    if (sound !== current) return;
    current = undefined;
    Object.assign(element, { src: SILENCE, loop: false });
  },
  subscribeToBlock(listener: (isBlocked: boolean) => void) {
    listeners.add(listener);
    listener(isBlocked);
    return () => listeners.delete(listener);
  },
};
