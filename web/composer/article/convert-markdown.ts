import type { EditorState } from "lexical";
import { exportEditorMarkdown } from "@/design-system/rich-text/editor-markdown";

const converted = new WeakMap<EditorState, string>();

/** The article as markdown. An article can be long, so each state is converted once. */
export function convertToMarkdown(state: EditorState): string {
  const markdown = converted.get(state) ?? state.read(exportEditorMarkdown);
  converted.set(state, markdown);
  return markdown;
}
