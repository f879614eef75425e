import type { Editor, Operation } from "slate";
import { HistoryEditor } from "slate-history";
import { UNDO_MERGE_DELAY } from "../editor/undo-merge-delay";
import { ensureSelection } from "./editor-commands";

/** What wasn't typed, such as a canned response or a pasted text. */
const isInserted = (operation: Operation): boolean =>
  operation.type === "insert_node" || (operation.type === "insert_text" && operation.text.length > 1);

/**
 * A pause ends an undo step, and an inserted text is one of its own. Slate alone would take back a whole paragraph, since
 * it was typed in a row.
 */
export function withUndoSteps(editor: Editor): Editor {
  const { apply, undo, redo } = editor;
  let lastTyped = 0;
  editor.apply = (operation) => {
    if (operation.type !== "insert_text" && operation.type !== "remove_text") return apply(operation);
    const hasPaused = Date.now() - lastTyped > UNDO_MERGE_DELAY;
    lastTyped = Date.now();
    const lastStep = editor.history.undos.at(-1)?.operations ?? [];
    const isNewStep = hasPaused || isInserted(operation) || lastStep.some(isInserted);
    // What one key or command changes stays one step.
    if (isNewStep && editor.operations.length === 0) HistoryEditor.withNewBatch(editor, () => apply(operation));
    else apply(operation);
  };
  // Slate restores no selection where there is none, and Safari then writes nothing.
  editor.undo = () => {
    undo();
    ensureSelection(editor);
  };
  editor.redo = () => {
    redo();
    ensureSelection(editor);
  };
  return editor;
}
