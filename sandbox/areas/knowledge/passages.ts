import { memoize } from "es-toolkit";
import type { Workspace } from "../../core/workspace";
import type { StoredHubSource, StoredLearnedSource } from "./knowledge.state";

/** Where an answer was found. */
export interface SourceReference {
  sourceId: string;
  type: "URL" | "FILE" | "ARTICLE" | "QUESTION_ANSWER";
  name: string;
  url?: string;
  /** Of a website's page or a file. */
  documentId?: string;
  fileType?: string;
}

export interface Passage {
  /** The nearest heading above the text. */
  heading: string;
  /** Without markup. */
  text: string;
  source: SourceReference;
}

/** The article editor separates its blocks with single line breaks, which in CommonMark continue a list's last item. */
const LINE_AFTER_LIST = /^( *(?:[-*+]|\d+[.)]) .*\n)(?! *(?:[-*+]|\d+[.)]) )(?=\S)/gm;

const TABLE = /^\|.*\|\n\|[ :|-]+\|(?:\n\|.*\|)*/gm;

const toCells = (row: string) =>
  row
    .slice(1, -1)
    .split(/(?<!\\)\|/)
    .map((cell) => cell.trim());

/** Makes a paragraph of each row, which names its cells: a row alone doesn't say what they are. */
function readTable(table: string): string {
  const [head = [], , ...rows] = table.split("\n").map(toCells);
  const nameCell = (cell: string, index: number) => (index && cell && head[index] ? `${head[index]}: ${cell}` : cell);
  return rows.map((cells) => cells.map(nameCell).filter(Boolean).join(", ")).join("\n\n");
}

const toPlainText = (markdown: string) =>
  markdown
    .replace(LINE_AFTER_LIST, "$1\n")
    .replace(/!?\[([^\]]*)\]\(([^)\s]+)(?:\s[^)]*)?\)/g, (_, label: string, url: string) =>
      label && label !== url ? `${label} (${url})` : url,
    )
    .replace(/^>\s?/gm, "")
    .replace(/(?<!\\)(\*\*|__|`|~~)/g, "")
    .replace(/\\([\\`*_{}[\]()#+.!|>-])/g, "$1")
    .trim();

/** Splits markdown into its paragraphs, and tables into their rows, each with the nearest heading above it. */
const split = memoize((content: string): { heading?: string; text: string }[] => {
  let heading: string | undefined;
  const paragraphs = content.replace(TABLE, readTable).split(/\n\s*\n|\n(?=#{1,6} )/);
  return paragraphs.flatMap((block) => {
    const [, title, rest = ""] = block.trim().match(/^#{1,6} +(.+)\n?([\s\S]*)$/) ?? [];
    if (title) heading = toPlainText(title);
    const text = toPlainText(title ? rest : block);
    return /\p{L}/u.test(text) ? [{ heading, text }] : [];
  });
});

const toPassages = (content: string, source: SourceReference): Passage[] =>
  split(content).map(({ heading = source.name, text }) => ({ heading, text, source }));

const readLearned = ({ id, source_type, file_type, documents }: StoredLearnedSource): Passage[] =>
  documents.flatMap(({ id: documentId, name, url, content }) =>
    toPassages(content, { sourceId: id, type: source_type, name, url, documentId, fileType: file_type }),
  );

function readWritten({ id, type, name, content, synchronized_at }: StoredHubSource): Passage[] {
  if (!synchronized_at) return [];
  if (type === "ARTICLE") return toPassages(content, { sourceId: id, type, name });
  const text = toPlainText(content.replace(TABLE, readTable));
  return [{ heading: name, text, source: { sourceId: id, type: "QUESTION_ANSWER", name } }];
}

/** Returns everything that the sources say. */
export function listPassages(
  { learnedSources, hubSources }: Pick<Workspace, "learnedSources" | "hubSources">,
  sourceIds: readonly string[],
): Passage[] {
  const isOwn = ({ id }: { id: string }) => sourceIds.includes(id);
  return [...hubSources.filter(isOwn).flatMap(readWritten), ...learnedSources.filter(isOwn).flatMap(readLearned)];
}
