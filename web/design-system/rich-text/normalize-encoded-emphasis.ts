/**
 * Scans for emphasis markers, pairs a marker with its next occurrence and rewrites the span
 * between them; the text around the spans is copied as it stands. Blanks at either end of a span
 * are cut off, decoded and put outside the markers, so `**&#32;bold&#32;**` becomes ` **bold** `.
 * Markdown in which no blank touches a marker is returned unchanged.
 */
const BLANK = "&#(?:0*(?:9|10|13|32|160)|[xX]0*(?:9|[aA]|[dD]|20|[aA]0));";
const BLANK_BESIDE_MARKER = new RegExp(`[*_]${BLANK}|${BLANK}[*_]`);
const LEADING_BLANKS = new RegExp(`^(?:${BLANK})*`);
const SOLE_BLANK = new RegExp(`^${BLANK}$`);
/**
 * Longest first, or `**` would be read as an empty pair of `*`.
 */
const MARKERS = ["***", "**", "*", "___", "__", "_"];

const decode = (blanks: string) =>
  blanks.replace(/&#([xX]?)([\da-fA-F]+);/g, (_, hexadecimal: string, digits: string) =>
    String.fromCodePoint(Number.parseInt(digits, hexadecimal ? 16 : 10)),
  );

/** Where the blanks at the end begin. */
function findTrailingBlanks(text: string): number {
  // Steps back one entity at a time: in `a&#32;&#9;` the end moves from 10 to 6 to 1.
  let end = text.length;
  for (;;) {
    const start = text.lastIndexOf("&", end - 1);
    if (start === -1 || !SOLE_BLANK.test(text.slice(start, end))) return end;
    end = start;
  }
}

function normalizeEmphasis(marker: string, content: string): string {
  const [before = ""] = LEADING_BLANKS.exec(content) ?? [];
  const rest = content.slice(before.length);
  const end = findTrailingBlanks(rest);
  const text = rest.slice(0, end);
  // A span of blanks alone loses its markers: `**&#32;**` becomes one space, while an empty `****`
  // stays.
  const inner = text.trim() || !(before || end < rest.length) ? marker + text + marker : text;
  return decode(before) + inner + decode(rest.slice(end));
}

/**
 * Markdown emphasis can't start or end with whitespace, so entity-encoded spaces are moved outside it. Every character is
 * looked at a few times only, however many markers have no partner.
 */
export function normalizeEncodedEmphasis(markdown: string): string {
  if (!BLANK_BESIDE_MARKER.test(markdown)) return markdown;
  const unpaired = new Set<string>();
  let normalized = "";
  let done = 0;
  for (const { index } of markdown.matchAll(/[*_]/g)) {
    if (index < done) continue;
    for (const marker of MARKERS) {
      if (unpaired.has(marker) || !markdown.startsWith(marker, index)) continue;
      const start = index + marker.length;
      const end = markdown.indexOf(marker, start);
      if (end === -1) {
        // Later searches start further right, so they would find no partner either.
        unpaired.add(marker);
        continue;
      }
      normalized += markdown.slice(done, index) + normalizeEmphasis(marker, markdown.slice(start, end));
      done = end + marker.length;
      break;
    }
  }
  return normalized + markdown.slice(done);
}
