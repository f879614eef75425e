/** What opens a quote or a list item. */
const OPENING = String.raw`(?:>|(?:[-+*]|\d{1,9}[.)])(?=[ \t]))`;

/** What a parser has to look at. Several in a row act as one, and underscores inside a word don't act at all. */
const MARKS = [
  // A line, with the list item that it begins.
  String.raw`(?:\r?\n|\r)(?:[-+*]|\d{1,9}[.)])?`,
  String.raw`(?<![^\s>])${OPENING}`,
  // Emphasis and code.
  "[*~`]+",
  String.raw`(?<!\w)_+|_+(?!\w)`,
  // Links, HTML and character references.
  String.raw`\](?:\(\w+:\/\/)?|:\/\/|www\.|[@<]|&#?\w+;`,
];
const MARK = new RegExp(MARKS.join("|"), "g");

/** The time that parsers take grows with the square of the marks. The worst texts with this many take 0.2 s. */
const MAX_MARKS = 2500;

/**
 * A line inside 25 quotes and lists: a parser works through all of them again for every line behind it. Two blanks or a
 * tab can nest a list in another one. A row of dashes alone is a rule.
 */
const NESTED_LINE = new RegExp(String.raw`^(?![-* \t]*$)(?: {2}|\t| ?${OPENING}){25}[ \t]*${OPENING}`, "m");

/**
 * Whether Markdown from outside can be parsed without blocking the page. Show any other text as it is: nobody writes
 * that many marks to be read.
 */
export const isParsableMarkdown = (text: string, maxMarks = MAX_MARKS): boolean =>
  (text.match(MARK)?.length ?? 0) <= maxMarks && !NESTED_LINE.test(text);
