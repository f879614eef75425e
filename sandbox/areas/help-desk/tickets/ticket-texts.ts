import { isFields } from "../../../core/schemas";

/** The words of an editor's document, a line for each of its blocks. */
export function getDocumentText(document: unknown): string {
  if (!Array.isArray(document)) return "";
  const readNode = (node: unknown): string => {
    if (!isFields(node)) return "";
    if (typeof node.text === "string") return node.text;
    return Array.isArray(node.children) ? node.children.map(readNode).join("") : "";
  };
  return document.map(readNode).join("\n");
}

const ESCAPES: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };

export const toHtml = (text: string): string =>
  text
    .replace(/[&<>"]/g, (character) => ESCAPES[character] ?? character)
    .split("\n")
    .map((line) => `<p>${line || "<br>"}</p>`)
    .join("");
