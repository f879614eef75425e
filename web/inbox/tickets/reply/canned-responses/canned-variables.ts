import { isElement, mapNodes } from "@/conversation/ticket-text/rich-text-document";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";

/** By the name that stands between the double braces, as in `{{requesterName}}`. */
export type VariableValues = Record<string, string | undefined>;

/** A variable without a value stays in the text. */
export const fillText = (text: string, values: VariableValues): string =>
  text.replace(/\{\{(\w+)\}\}/g, (variable, name: string) => (Object.hasOwn(values, name) && values[name]) || variable);

export const fillDocument = (document: RichTextDocument, values: VariableValues): RichTextDocument =>
  mapNodes(document, (node) => {
    if (!isElement(node)) return { ...node, text: fillText(node.text, values) };
    return node.type === "textVariable" ? { text: fillText(node.content ?? "", values) } : node;
  });
