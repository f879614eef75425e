/*
 * Turns the bytes of an uploaded file into markdown, with one reader per file type in the table at
 * the end. Plain texts are only decoded, tables are rebuilt row by row, and Word files and slides
 * go through HTML first, which one shared converter translates. Some readers return a string and
 * others a promise, so callers have to await the result.
 */
import mammoth from "mammoth";
import { NodeHtmlMarkdown } from "node-html-markdown";
import { parse as parseTable } from "papaparse";
import { type Element, parse as parsePresentation, type Slide } from "pptxtojson/dist/index.js";
import { readPdf } from "./read-pdf";

/** Older programs save texts in the Western European encoding of Windows. */
function decode(content: Uint8Array): string {
  // FF FE is the byte order mark of UTF-16, little endian.
  if (content[0] === 0xff && content[1] === 0xfe) return new TextDecoder("utf-16le").decode(content);
  try {
    // `fatal` makes invalid bytes throw instead of turning into replacement characters; the
    // fallback below depends on it.
    return new TextDecoder("utf-8", { fatal: true }).decode(content);
  } catch {
    // Without `stream`, Node 20 takes it for Latin-1, which has no euro sign.
    return new TextDecoder("windows-1252").decode(content, { stream: true });
  }
}

const toMarkdown = (html: string): string => NodeHtmlMarkdown.translate(html.replaceAll("&nbsp;", " "));

function readTable(content: Uint8Array): string {
  // No delimiter is given, so the parser detects it, which lets CSV and TSV share this reader.
  const { data } = parseTable<string[]>(decode(content).trim(), { skipEmptyLines: "greedy" });
  const [head, ...rows] = data.map((cells) =>
    cells.map((cell) => cell.trim().replace(/\s+/g, " ").replaceAll("|", "\\|")),
  );
  if (!head) return "";
  return [head, head.map(() => "---"), ...rows].map((cells) => `| ${cells.join(" | ")} |`).join("\n");
}

const readWord = async (content: Uint8Array): Promise<string> =>
  toMarkdown((await mammoth.convertToHtml({ buffer: Buffer.from(content) })).value);

function toHtml(element: Element): string {
  if (element.type === "group") return element.elements.map(toHtml).join("");
  if (element.type !== "table") return "content" in element ? element.content : "";
  const rows = element.data.map((cells) => `<tr>${cells.map(({ text }) => `<td>${text}</td>`).join("")}</tr>`);
  return `<table>${rows.join("")}</table>`;
}

/** The first text of a slide is its title. */
function readSlide({ elements }: Slide): string {
  // Empty shapes are dropped first, or a picture could take the title's place.
  const [title = "", ...texts] = elements.map(toHtml).map(toMarkdown).filter(Boolean);
  return [`## ${title.replace(/\s+/g, " ")}`, ...texts].join("\n\n");
}

async function readPresentation(content: Uint8Array): Promise<string> {
  // The copy matters: a Node Buffer can be a view of a larger pool, whose `buffer` would include
  // foreign bytes.
  const { slides } = await parsePresentation(new Uint8Array(content).buffer);
  return slides.map(readSlide).join("\n\n");
}

/** Return what a file of their type says, as markdown. */
export const FILE_READERS: Record<string, (content: Uint8Array) => string | Promise<string>> = {
  TXT: decode,
  MD: decode,
  CSV: readTable,
  TSV: readTable,
  PDF: readPdf,
  DOCX: readWord,
  PPTX: readPresentation,
};
