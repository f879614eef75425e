/** How much of each a text may have. The time that a parser takes grows with the square of them, or faster. */
const MAX = { depth: 50, items: 1000, lines: 2000, marks: 1000, cells: 5000 };

/**
 * What may begin or end emphasis, code, a link, a comment or a character reference. Underscores inside words, as in URLs,
 * don't.
 */
const MARK = /[*~[\]`]|<[!?]|(?<!\w)_|_(?!\w)|&\w+;/g;
/** Opens a quote or a list item at the start of a line, or behind another one. */
const OPENING = /[ \t]*(?:>|([-+*]|\d{1,9}[.)])(?=[ \t]))/y;

function countOpenings(line: string) {
  const count = { depth: 0, items: 0 };
  OPENING.lastIndex = 0;
  for (let match = OPENING.exec(line); match && count.depth <= MAX.depth; match = OPENING.exec(line)) {
    count.depth++;
    if (match[1]) count.items++;
  }
  return count;
}

/**
 * Whether Markdown from outside can be parsed without blocking the page. Show any other text as it is: nobody writes
 * that many marks to be read.
 */
export function isParsableMarkdown(text: string): boolean {
  let items = 0;
  let block = { lines: 0, marks: 0, columns: 0 };
  for (const line of text.split("\n")) {
    const opened = countOpenings(line);
    items += opened.items;
    if (opened.items > 0 || !line.trim()) block = { lines: 0, marks: 0, columns: 0 };
    block.lines++;
    block.marks += line.match(MARK)?.length ?? 0;
    // A table gets as many cells in every row as its first one has.
    block.columns = Math.max(block.columns, line.split("|").length - 1);
    if (opened.depth > MAX.depth || items > MAX.items) return false;
    if (block.lines > MAX.lines || block.marks > MAX.marks || block.columns * block.lines > MAX.cells) return false;
  }
  return true;
}
