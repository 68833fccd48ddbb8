import type { ReactNode } from 'react';

const LONGEST_WORD = 200;
const BREAK = '\u200B';
/** An accent or a vowel sign stays with its letter, and an emoji in one piece. */
const TOO_LONG = new RegExp(`\\S{${LONGEST_WORD}}(?:\\p{M}|\\u200D\\S)*`, 'gu');

/**
 * The screen stands still for seconds while it looks for line ends in a word of thousands of letters. It gets some that
 * nobody sees. Nothing is left out: Chinese, Japanese and Thai write whole notes without a blank.
 */
export const breakLongWords = (content: ReactNode) =>
  typeof content === 'string' && content.length > LONGEST_WORD ? content.replace(TOO_LONG, `$&${BREAK}`) : content;
