import { maxBy, sumBy, uniq } from "es-toolkit";
import { extractTextItems } from "unpdf";

/** As shares of the size of the text. */
const PARAGRAPH_GAP = 1.45;
const HEADING_SIZE = 1.15;

/** Returns a PDF's text as markdown. The file only says where each piece of text is, and in which size. */
export async function readPdf(content: Uint8Array): Promise<string> {
  const { items: pages } = await extractTextItems(content);
  const items = pages.flat().filter(({ str }) => str);
  const countLetters = (size: number) => sumBy(items, ({ fontSize, str }) => (fontSize === size ? str.length : 0));
  const usualSize = maxBy(uniq(items.map(({ fontSize }) => fontSize)), countLetters) ?? 0;
  let text = "";
  for (const page of pages) {
    let lineY: number | undefined;
    let wasHeading = false;
    for (const { str, y, fontSize } of page) {
      if (!str) continue;
      const gap = lineY === undefined ? Number.POSITIVE_INFINITY : Math.abs(lineY - y);
      const isHeading = fontSize > usualSize * HEADING_SIZE;
      if (gap > fontSize * PARAGRAPH_GAP || (gap > 1 && isHeading !== wasHeading))
        text += isHeading ? "\n\n## " : "\n\n";
      else if (gap > 1) text += "\n";
      text += str;
      lineY = y;
      wasHeading = isHeading;
    }
  }
  return text
    .trim()
    .replace(/(?<=\p{Ll})-\n(?=\p{Ll})/gu, "")
    .replace(/(?<!\n)\n(?!\n)/g, " ");
}
