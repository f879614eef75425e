import type { LexicalEditor } from "lexical";

/** The frame around the editor and its toolbar, which pickers float above. */
export const getMessageBoxElement = (editor: LexicalEditor): HTMLElement | null =>
  editor.getRootElement()?.closest("section") ?? null;
