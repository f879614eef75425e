import type { Editor } from "slate";
import { HistoryEditor } from "slate-history";
import { UNDO_MERGE_DELAY } from "../editor/undo-merge-delay";

/** A pause ends an undo step. Slate alone would take back a whole paragraph, since it was typed in a row. */
export function withUndoSteps(editor: Editor): Editor {
  const { apply } = editor;
  let lastTyped = 0;
  editor.apply = (operation) => {
    if (operation.type !== "insert_text" && operation.type !== "remove_text") return apply(operation);
    const hasPaused = Date.now() - lastTyped > UNDO_MERGE_DELAY;
    lastTyped = Date.now();
    // What one key or command changes stays one step.
    if (hasPaused && editor.operations.length === 0) HistoryEditor.withNewBatch(editor, () => apply(operation));
    else apply(operation);
  };
  return editor;
}
