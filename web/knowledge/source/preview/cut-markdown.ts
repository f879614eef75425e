import { minBy } from "es-toolkit";

/** Opens or closes a block of code. */
const FENCE = /^ {0,3}(`{3,}(?!.*`)|~{3,})(.*)/;
const HEADING = /^#{1,6}[ \t]/;
/** Behind an empty line, the list or the code above goes on. */
const CONTINUATION = /^(?:[ \t]|(?:[-+*]|\d{1,9}[.)])[ \t]|$)/;
/** Starts a bullet, or the definition of a link. */
const ITEM = /^(?:[-+*][ \t]|\[[^\]]+\]:)/;

/** The URL of a link. */
const DEFINITION = /^ {0,3}\[([^\]\n]+)\]:.*/gm;
const REFERENCE = /^ {0,3}\[[^\]\n]+\]:|\[([^[\]]+)\]/gm;

const normalizeLabel = (label: string) => label.trim().replace(/\s+/g, " ").toLowerCase();

/** The lines, with whether each is inside a block of code. */
export function readLines(markdown: string) {
  let fence = "";
  return markdown.split(/\r\n?|\n/).map((text) => {
    const isCode = fence !== "";
    const [, mark = "", rest = ""] = FENCE.exec(text) ?? [];
    if (!isCode) fence = mark;
    else if (mark.startsWith(fence) && !rest.trim()) fence = "";
    return { text, isCode };
  });
}

/**
 * Cuts a long document into parts that fit, each with the definitions that it refers to. Code and tables stay whole, and
 * lists do unless one is too long by itself. What can't be cut is returned as it is.
 */
export function cutMarkdown(markdown: string, fits: (part: string) => boolean): string[] {
  if (fits(markdown)) return [markdown];
  const lines = readLines(markdown);

  const definitions = new Map<string, string>();
  const prose = lines.map(({ text, isCode }) => (isCode ? "" : text)).join("\n");
  for (const [definition, name = ""] of prose.matchAll(DEFINITION)) {
    const label = normalizeLabel(name);
    if (!definitions.has(label)) definitions.set(label, definition);
  }
  const addDefinitions = (part: string) => {
    const labels = [...part.matchAll(REFERENCE)].map(([, label = ""]) => normalizeLabel(label));
    return [part, ...[...new Set(labels)].flatMap((label) => definitions.get(label) ?? [])].join("\n\n");
  };

  const findStarts = (isStart: (text: string, above: string) => boolean) =>
    lines.flatMap(({ text, isCode }, at) => (!isCode && isStart(text, lines[at - 1]?.text ?? "") ? at : []));
  const blocks = findStarts((text, above) => HEADING.test(text) || (!above.trim() && !CONTINUATION.test(text)));
  const items = findStarts((text) => ITEM.test(text));

  function cut(start: number, end: number, starts: { blocks: number[]; items: number[] }): string[] {
    const part = lines
      .slice(start, end)
      .map(({ text }) => text)
      .join("\n");
    const complete = fits(part) && addDefinitions(part);
    if (complete && fits(complete)) return [complete];
    const isInside = (at: number) => at > start && at < end;
    const inside = { blocks: starts.blocks.filter(isInside), items: starts.items.filter(isInside) };
    const middle = minBy(inside.blocks.length > 0 ? inside.blocks : inside.items, (at) =>
      Math.abs(at - (start + end) / 2),
    );
    return middle === undefined ? [part] : [...cut(start, middle, inside), ...cut(middle, end, inside)];
  }
  return cut(0, lines.length, { blocks, items });
}
