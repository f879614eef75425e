const BLANK = "&#(?:0*(?:9|10|13|32|160)|[xX]0*(?:9|[aA]|[dD]|20|[aA]0));";
const EMPHASIS = new RegExp(String.raw`(\*{1,3}|_{1,3})((?:${BLANK})*)([\s\S]*?)((?:${BLANK})*)\1`, "g");

const decode = (blanks: string) =>
  blanks.replace(/&#([xX]?)([\da-fA-F]+);/g, (_, hexadecimal: string, digits: string) =>
    String.fromCodePoint(Number.parseInt(digits, hexadecimal ? 16 : 10)),
  );

/** Markdown emphasis can't start or end with whitespace, so entity-encoded spaces are moved outside it. */
export function normalizeEncodedEmphasis(markdown: string): string {
  return markdown.replace(EMPHASIS, (whole, marker: string, before: string, text: string, after: string) => {
    if (!before && !after) return whole;
    const inner = text.trim() ? `${marker}${text}${marker}` : text;
    return decode(before) + inner + decode(after);
  });
}
