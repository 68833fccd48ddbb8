import type { ReactNode } from 'react';

const LONGEST_WORD = 200;
const TOO_LONG = new RegExp(`(\\S{${LONGEST_WORD}})\\S+`, 'gu');

/** Nobody reads a word of thousands of letters, and the screen stands still for seconds while it looks for line ends. */
export const cutLongWords = (content: ReactNode) =>
  typeof content === 'string' && content.length > LONGEST_WORD ? content.replace(TOO_LONG, '$1…') : content;
