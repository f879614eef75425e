/** How much of each a text may have. The time that a parser takes grows with the square of them, or faster. */
const MAX = { depth: 50, quotes: 200, lines: 2000, marks: 1000, cells: 5000, elements: 5000 };

/** How many characters a long text has at least for each of these. */
const LEAST_LENGTH = { line: 10, opening: 24, mark: 3 };
/** Up to this many, the text's length doesn't matter. */
const FEW = 300;

/** What may begin or end emphasis, code, a link, a URL, a tag, an escape or a character reference. */
const MARK = /[*_~[\]`<&\\!@:]/g;
/** Opens a quote or a list item at the start of a line, or behind another one. */
const OPENING = /([ \t]*)(?:>|([-+*]|\d{1,9}[.)])(?=[ \t]))/y;
const TAG = /<\/?[a-z]/gi;

function countOpenings(line: string) {
  const count = { depth: 0, items: 0, quotes: 0 };
  OPENING.lastIndex = 0;
  for (let match = OPENING.exec(line); match && count.depth <= MAX.depth; match = OPENING.exec(line)) {
    const [, indentation = "", item] = match;
    // Two blanks or a tab can nest a list in another one.
    count.depth += 1 + Math.floor(indentation.replaceAll("\t", "  ").length / 2);
    count[item ? "items" : "quotes"]++;
  }
  return count;
}

/** Unclosed tags are opened again in every element and every block behind them. */
function hasManyElements(text: string, lines: number): boolean {
  const tags = text.match(TAG)?.length ?? 0;
  return tags * (tags + lines) > MAX.elements;
}

/**
 * Whether Markdown from outside can be parsed without blocking the page. Show any other text as it is: nobody writes
 * that many marks to be read.
 */
export function isParsableMarkdown(text: string, { ignoresHtml = false } = {}): boolean {
  const isDense = (count: number, leastLength: number) => count > FEW && count * leastLength > text.length;
  const lines = text.split(/\r\n?|\n/);
  if (isDense(lines.length, LEAST_LENGTH.line)) return false;
  if (!ignoresHtml && hasManyElements(text, lines.length)) return false;

  const total = { openings: 0, quotes: 0, marks: 0 };
  let block = { lines: 0, marks: 0, columns: 0 };
  let quotesAbove = 0;
  for (const line of lines) {
    const opened = countOpenings(line);
    const marks = line.match(MARK)?.length ?? 0;
    total.openings += opened.items + opened.quotes;
    total.quotes += Math.max(0, opened.quotes - quotesAbove);
    total.marks += marks;
    quotesAbove = opened.quotes;
    if (opened.items > 0 || !line.trim()) block = { lines: 0, marks: 0, columns: 0 };
    block.lines++;
    block.marks += marks;
    // A table gets as many cells in every row as its first one has.
    block.columns = Math.max(block.columns, line.split("|").length - 1);
    if (opened.depth > MAX.depth || total.quotes > MAX.quotes) return false;
    if (block.lines > MAX.lines || block.marks > MAX.marks || block.columns * block.lines > MAX.cells) return false;
  }
  return !isDense(total.openings, LEAST_LENGTH.opening) && !isDense(total.marks, LEAST_LENGTH.mark);
}
