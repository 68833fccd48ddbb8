// Renders print jobs as receipts. Each letter gets a cell of fixed width, as on the printer, whatever font the browser has.
import { element, find, keepFresh, run } from '/sandbox/shared.js';

const REFRESH_MS = 1000;
const MAX_TICKETS = 100;
const SVG = 'http://www.w3.org/2000/svg';

/** By paper width in millimetres: the full width and the printable width, in dots (8 per millimetre). */
const PAPERS = { 80: { width: 640, reach: 576 }, 58: { width: 464, reach: 384 } };
/**
 * In dots: the height of one line of `feed`, and the unit of the margin above the first command.
 */
const LINE = 30;
/** Line height and ascent, relative to the height of a letter. */
const LEADING = 1.25;
const ASCENT = 0.95;
/** Width of a monospaced letter, relative to the font size. */
const ADVANCE = 0.602;

const draw = (tag, attributes, ...children) => {
  const made = document.createElementNS(SVG, tag);
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, value);
  made.append(...children);
  return made;
};

/** Chinese, Japanese and Korean characters and emoji take two cells. */
const isWide = (character) =>
  /[\u1100-\u115f\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\uff00-\uff60]|\p{Emoji_Presentation}/u.test(character);

/**
 * Splits text into what a reader sees as letters, so an emoji made of several code points is one
 * segment of two cells.
 */
const letters = new Intl.Segmenter('en', { granularity: 'grapheme' });
const toCells = (text) =>
  Array.from(letters.segment(text), ({ segment }) => ({ segment, width: isWide(segment) ? 2 : 1 }));
const widthOf = (cells) => cells.reduce((total, { width }) => total + width, 0);

/** Like the printer, wraps lines that are too long for the paper. */
const breakLine = (text, mostCells) => {
  // Starting with an empty line lets an empty text still take up one line. With room for 4 cells,
  // 'Soups' becomes 'Soup' and 's'; a wide letter that finds one cell left moves to the next line
  // whole.
  const lines = [[]];
  for (const cell of toCells(text)) {
    if (widthOf(lines.at(-1)) + cell.width > mostCells) lines.push([]);
    lines.at(-1).push(cell);
  }
  return lines;
};

/**
 * Notes the cell where each word starts, counting the blanks: in 'a  bc', 'a' is at 0 and 'bc' at
 * 3.
 */
const wordsOf = (cells) => {
  const words = [];
  let at = 0;
  let isInside = false;
  for (const { segment, width } of cells) {
    const isBlank = segment === ' ';
    if (!isBlank && !isInside) words.push({ at, text: '', width: 0 });
    if (!isBlank) {
      words.at(-1).text += segment;
      words.at(-1).width += width;
    }
    isInside = !isBlank;
    at += width;
  }
  return words;
};

const startOf = (align, free) => ({ left: 0, center: Math.floor(free / 2), right: free })[align];

const drawLine = (cells, { align, bold, underline, width: cell, height }, paper, y) => {
  // On 80 mm paper the margin is (640 − 576) / 2 = 32 dots. Centred 'Soup' at 12 dots a letter
  // leaves 576 − 48 = 528 free, so it starts at 32 + 264 = 296.
  const start = (paper.width - paper.reach) / 2 + startOf(align, paper.reach - widthOf(cells) * cell);
  // Each word has its own x and exact length, so a font with slightly different letter widths
  // can't push later words out of their cells.
  const words = wordsOf(cells).map(({ at, text, width }) =>
    draw('tspan', { x: start + at * cell, textLength: width * cell, lengthAdjust: 'spacingAndGlyphs' }, text),
  );
  return draw(
    'text',
    {
      y: y + height * ASCENT,
      'font-size': cell / ADVANCE,
      ...(bold && { 'font-weight': 700 }),
      ...(underline && { 'text-decoration': 'underline' }),
    },
    // The spaces are invisible here, but screen readers and copied text need them.
    ...words.flatMap((word, index) => (index === 0 ? [word] : [' ', word])),
  );
};

const printText = (command, paper, y) => {
  // A final line break ends the line and doesn't add one: 'Soup\n' is one line, 'Soup\n\n' is two.
  const lines = command.text.replace(/\n$/, '').split('\n');
  // Letters 12 dots wide give 576 / 12 = 48 cells on 80 mm paper.
  const broken = lines.flatMap((line) => breakLine(line, Math.round(paper.reach / command.width)));
  const height = command.height * LEADING;
  return {
    drawn: broken.map((cells, index) => drawLine(cells, command, paper, y + index * height)),
    height: broken.length * height,
  };
};

const printImage = ({ align, width, height, name, png }, paper, y) => {
  const x = (paper.width - paper.reach) / 2 + startOf(align, paper.reach - width);
  // An image comes either with its data in the job or by name, in which case the sandbox serves
  // it.
  const href = png ? `data:image/png;base64,${png}` : `/sandbox/printers/${encodeURIComponent(name)}.png`;
  return { drawn: [draw('image', { x, y, width, height, href, preserveAspectRatio: 'none' })], height };
};

/**
 * Keyed by the type of command. Each function returns its elements and the height they use, which
 * moves the next command down.
 */
const printers = {
  feed: ({ lines }) => ({ drawn: [], height: lines * LINE }),
  text: printText,
  image: printImage,
};

const drawPaper = ({ commands, paper_width }) => {
  const paper = PAPERS[paper_width];
  const sheet = draw('svg', {});
  let y = 1.5 * LINE;
  for (const command of commands) {
    const { drawn, height } = printers[command.type](command, paper, y);
    sheet.append(...drawn);
    y += height;
  }
  // Set after the loop, because only then is `y` the full height of the receipt.
  sheet.setAttribute('viewBox', `0 0 ${paper.width} ${y}`);
  sheet.style.width = `calc(${paper.width} * var(--dot))`;
  return sheet;
};

const drawJob = (job) => {
  const title = element('h2', `${job.printer}, ${new Date(job.at).toLocaleTimeString()}`);
  const ticket = element('li');
  // A failed job gets a ticket with the reason, but no receipt.
  if (job.problem) {
    ticket.className = 'failed';
    ticket.append(element('strong', `Not printed: ${job.problem}`), title);
    return ticket;
  }
  const paper = element('div', '', [drawPaper(job)]);
  paper.className = 'paper';
  ticket.className = 'ticket';
  ticket.append(paper, title);
  return ticket;
};

/**
 * The number of the newest job shown; `refresh` asks only for later ones. While it is 0, jobs
 * count as the first look and aren't marked as new.
 */
let lastNumber = 0;

const showJobs = (jobs) => {
  const rail = find('#rail');
  const isFirstLook = lastNumber === 0;
  // Jobs arrive oldest first, so prepending puts the newest on top, and the tickets removed at the
  // end are the oldest.
  for (const job of jobs) {
    const ticket = drawJob(job);
    ticket.classList.toggle('new', !isFirstLook);
    rail.prepend(ticket);
    lastNumber = job.number;
  }
  while (rail.childElementCount > MAX_TICKETS) rail.lastElementChild.remove();
};

let known = [];

const showPrinter = () => {
  const { target, status, delay_ms } = find('#printer').elements;
  const printer = known.find((one) => one.target === target.value);
  status.value = printer.status;
  delay_ms.value = printer.delay_ms;
};

const refresh = async () => showJobs(await run('readPrintJobs', { after: lastNumber }));

const changePrinter = async ({ target: field }) => {
  const { target, status, delay_ms } = find('#printer').elements;
  // Choosing another printer must not send the form, which still holds the settings of the
  // previous one; it only loads the settings of the new one.
  if (field !== target) {
    await run('setPrinter', { target: target.value, status: status.value, delay_ms: Number(delay_ms.value) });
  }
  known = await run('readPrinters');
  showPrinter();
};

const say = (text) => {
  find('#notice').textContent = text;
};

const refreshOrSay = async () => {
  try {
    await refresh();
    say('');
  } catch {
    say('The sandbox does not answer');
    // A restarted sandbox numbers its jobs from 1 again.
    lastNumber = 0;
    find('#rail').replaceChildren();
  }
};

const start = async () => {
  known = await run('readPrinters');
  find('#printer').elements.target.append(...known.map(({ name, target }) => new Option(name, target)));
  showPrinter();
  find('#printer').addEventListener('change', (event) => changePrinter(event).catch((error) => say(error.message)));
  await keepFresh(refreshOrSay, REFRESH_MS);
};

start().catch((error) => say(error.message));
