import { isEqual } from "es-toolkit";
import {
  $createRangeSelection,
  $getRoot,
  $getSelection,
  $isRangeSelection,
  $setSelection,
  CLEAR_HISTORY_COMMAND,
  type EditorState,
  HISTORY_MERGE_TAG,
  HISTORY_PUSH_TAG,
  type LexicalEditor,
  SKIP_DOM_SELECTION_TAG,
} from "lexical";
import { Editor, Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import type { RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { hasEditorFocus } from "../../editor/editor-text";
import { $toDocument, $toNodes } from "./node-conversion";
import { toFormat, toMarks } from "./text-format";
import { $setPoint, $toPosition, fromModelPoint, toModelPoint } from "./text-position";

const FROM_MODEL_TAG = "from-model";

function $loadDocument(model: Editor): void {
  $getRoot()
    .clear()
    .append(...$toNodes(model.children));
}

export function $loadSelection(model: Editor): void {
  if (!model.selection) {
    $setSelection(null);
    return;
  }
  const selection = $createRangeSelection();
  $setPoint(selection.anchor, fromModelPoint(model, model.selection.anchor));
  $setPoint(selection.focus, fromModelPoint(model, model.selection.focus));
  selection.format = toFormat(Editor.marks(model) ?? {});
  $setSelection(selection);
}

/** Replaces only the blocks that differ, so that ranges held in the others stay valid. */
function writeBlocks(model: Editor, blocks: RichTextNode[]): void {
  Editor.withoutNormalizing(model, () => {
    model.selection = null;
    for (const [index, node] of blocks.entries()) {
      const old = model.children[index];
      if (isEqual(old, node)) continue;
      if (old) model.apply({ type: "remove_node", path: [index], node: old });
      model.apply({ type: "insert_node", path: [index], node });
    }
    for (const node of model.children.slice(blocks.length))
      model.apply({ type: "remove_node", path: [blocks.length], node });
  });
}

function $writeSelection(model: Editor): void {
  const selection = $getSelection();
  // The model keeps its selection while a menu has the focus.
  if (!$isRangeSelection(selection)) return;
  const [anchor, focus] = [selection.anchor, selection.focus].map((point) => toModelPoint(model, $toPosition(point)));
  if (anchor && focus) Transforms.select(model, { anchor, focus });
  model.marks = selection.isCollapsed() ? toMarks(selection.format) : null;
}

/**
 * Keeps the node editor and the composer's document model equal, in text and selection. The draft, sending, the
 * signature, canned responses and the AI tools all work on the model, so they are the same for both engines.
 */
export function registerModelSync(editor: LexicalEditor, model: Editor): () => void {
  const getSnapshot = () => ({ children: model.children, selection: model.selection, history: model.history });
  let synced = getSnapshot();

  function writeToModel(state: EditorState, hasNewContent: boolean): void {
    HistoryEditor.withoutSaving(model, () =>
      state.read(() => {
        if (hasNewContent) writeBlocks(model, $toDocument($getRoot().getChildren()));
        $writeSelection(model);
      }),
    );
    synced = getSnapshot();
    // New marks at the caret are no operation, but the toolbar shows them.
    if (model.operations.length === 0) onChange();
  }

  function readFromModel(): void {
    const previous = synced;
    synced = getSnapshot();
    const hasNewContent = synced.children !== previous.children;
    if (!hasNewContent && synced.selection === previous.selection) return;
    // The node editor owns the undo history; the model's only says whether this change is a step in it.
    const tag = [FROM_MODEL_TAG, model.history.undos.splice(0).length > 0 ? HISTORY_PUSH_TAG : HISTORY_MERGE_TAG];
    if (!hasEditorFocus(editor)) tag.push(SKIP_DOM_SELECTION_TAG);
    if (synced.history !== previous.history) editor.dispatchCommand(CLEAR_HISTORY_COMMAND, undefined);
    editor.update(
      () => {
        if (hasNewContent) $loadDocument(model);
        $loadSelection(model);
      },
      { tag, discrete: true },
    );
  }

  const { onChange } = model;
  model.onChange = (options) => {
    readFromModel();
    onChange(options);
  };
  const unregister = editor.registerUpdateListener(({ editorState, dirtyElements, dirtyLeaves, tags }) => {
    if (!tags.has(FROM_MODEL_TAG)) writeToModel(editorState, dirtyElements.size + dirtyLeaves.size > 0);
  });
  // The model may have changed since the editor was created.
  editor.update(() => $loadDocument(model), { tag: [FROM_MODEL_TAG, HISTORY_MERGE_TAG] });
  return () => {
    unregister();
    model.onChange = onChange;
  };
}
