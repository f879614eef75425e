import { idFrom } from "../../core/ids";
import type { StoredDocument, StoredLearnedSource } from "./knowledge.state";

const SEPARATORS: Record<string, string> = { CSV: ",", TSV: "\t" };
const READABLE_TYPES = ["TXT", "MD", ...Object.keys(SEPARATORS)];

export const getFileType = (name: string) => name.slice(name.lastIndexOf(".") + 1).toUpperCase();

/** Returns the file's text, or undefined for formats that need a program to be read. */
export const readFileText = async (file: File): Promise<string | undefined> =>
  READABLE_TYPES.includes(getFileType(file.name)) ? await file.text() : undefined;

function toTable(text: string, separator: string): string {
  const [head = [], ...rows] = text
    .trim()
    .split(/\r?\n/)
    .map((line) => line.split(separator).map((cell) => cell.trim().replaceAll("|", "\\|")));
  return [head, head.map(() => "---"), ...rows].map((cells) => `| ${cells.join(" | ")} |`).join("\n");
}

/** Returns the one document that a file consists of, or none if it can't be read. */
export function readFile({ id, name, file_type = "", text }: StoredLearnedSource): StoredDocument[] {
  if (!text?.trim()) return [];
  const separator = SEPARATORS[file_type];
  const content = separator ? toTable(text, separator) : text;
  return [{ id: idFrom(`document ${id}`), category: "File", name, content }];
}
