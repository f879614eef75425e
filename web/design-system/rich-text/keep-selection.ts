import type { LexicalEditor } from "lexical";
import type { MouseEvent } from "react";

/** For a toolbar beside the text. A press on it leaves the caret where it is, or brings it back from another field. */
export const keepSelection = (editor: LexicalEditor) => (event: MouseEvent) => {
  event.preventDefault();
  if (!event.currentTarget.parentElement?.contains(document.activeElement)) editor.focus();
};
