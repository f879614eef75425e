/** Longer than any name, and still laid out at once. */
export const MAX_NAME_LENGTH = 200;
/** More than any preview shows. */
export const MAX_PREVIEW_LENGTH = 1000;

/** For a name that somebody else has chosen, which may be of any length. */
export function cutName(name: string): string;
export function cutName(name: string | null | undefined): string | undefined;
export function cutName(name: string | null | undefined): string | undefined {
  return name?.slice(0, MAX_NAME_LENGTH);
}

/** Shorter texts are laid out at once, whatever they hold. */
const LONG = 1000;

/** No script puts more marks on a letter. */
const STACKED_MARKS = /(\p{M}{8})\p{M}+/gu;
const MANY_TABS = /(\t{20})\t+/g;
/** Far more letters than any word has, in the scripts that join them. */
const JOINED_LETTERS = /[\p{Script=Arabic}\p{Script=Syriac}\p{Script=Nko}\p{Script=Mongolian}]{100}/gu;
/** More letters than a phrase has, in the scripts whose words a browser has to tell apart by a dictionary. */
const UNSPACED_LETTERS = /[\p{Script=Thai}\p{Script=Lao}\p{Script=Khmer}\p{Script=Myanmar}]{500}\p{M}*/gu;

const RTL_LETTERS =
  "\\u0590-\\u065F\\u066E-\\u06EF\\u06FA-\\u08FF\\uFB1D-\\uFEFC\\u{10800}-\\u{10FFF}\\u{1E800}-\\u{1EFFF}";
/** Right-to-left words, and the numbers that may stand among them. */
const DIRECTION_CHANGES = new RegExp(
  `[${RTL_LETTERS}\\p{Bidi_Control}][${RTL_LETTERS}\\s\\p{M}\\p{P}\\p{S}\\u200B-\\u200D]*|\\p{Nd}+`,
  "gu",
);
const RTL = new RegExp(`[${RTL_LETTERS}\\p{Bidi_Control}]`, "u");
const MAX_CHANGES_IN_PART = 1000;
const LONGEST_LINE = 1000;

/** Whether some of it is read from right to left. Without that, numbers don't change the direction. */
export const hasRtlLetters = (text: string): boolean => RTL.test(text);

export const countDirectionChanges = (text: string): number => text.match(DIRECTION_CHANGES)?.length ?? 0;

/**
 * The parts of a text that are to be rendered in a block each, since laying out a block takes the square of the changes
 * of direction in it. They end with a line where there is one, or else with a word, so that a URL stays whole.
 */
export function splitForLayout(text: string): string[] {
  if (!hasRtlLetters(text)) return [text];
  const parts: string[] = [];
  let start = 0;
  let changes = 0;
  for (const { index } of text.matchAll(DIRECTION_CHANGES)) {
    if (index < start || ++changes % MAX_CHANGES_IN_PART > 0) continue;
    const nextLine = text.indexOf("\n", index) + 1 || text.length;
    const word = Math.max(text.lastIndexOf(" ", index), text.lastIndexOf("\n", index)) + 1;
    const end = nextLine - index < LONGEST_LINE ? nextLine : word > start ? word : index;
    parts.push(text.slice(start, end));
    start = end;
  }
  return [...parts, text.slice(start)];
}

export const cutStackedMarks = (text: string): string => text.replace(STACKED_MARKS, "$1");

/**
 * A text by somebody else in a form that a browser can lay out without blocking the page. Its time grows with the square
 * of some runs of characters: these are cut, and endless words get places to wrap. A part of a text needs the `length` of
 * the whole.
 */
export function easeLayout(text: string, length = text.length): string {
  if (length < LONG) return text;
  return cutStackedMarks(text)
    .replace(MANY_TABS, "$1")
    .replace(JOINED_LETTERS, "$&\u200B")
    .replace(UNSPACED_LETTERS, "$&\u200B");
}
