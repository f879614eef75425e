/*
 * Watches the editor for a slash query at the caret and shows a CommandMenu for it. Each editor
 * update goes through evaluate, which reads the query, compares it with the open one and stores
 * the outcome with the caret's rectangle. openSlashMenuCommand reaches the same path by writing a
 * slash first. Picking an item replaces the slash and the query with a chip, then closes the menu
 * and focuses the text.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import {
  $createTextNode,
  $getNodeByKey,
  $getRoot,
  $getSelection,
  $isRangeSelection,
  $isTextNode,
  COMMAND_PRIORITY_LOW,
  HISTORIC_TAG,
  HISTORY_PUSH_TAG,
  type LexicalEditor,
} from "lexical";
import { useCallback, useEffect, useRef, useState } from "react";
import { $readText } from "@/design-system/rich-text/text-form";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { $createCommandChip } from "../CommandChipNode";
import { openSlashMenuCommand } from "../composer-commands";
import { NARROW_COMPOSER } from "../narrow-composer";
import { $containsTriggerChip } from "../register-prompt-text";
import { useSkillKind } from "../SkillKindProvider";
import type { SkillChip } from "../skill-chip";
import { CommandMenu } from "./CommandMenu";
import { readSlashQuery, type SlashQuery, trackSlashQuery } from "./slash-query";

/**
 * Matches a slash at the very end that starts the text or follows whitespace: "Then /" fits,
 * "and/" doesn't.
 */
const EMPTY_QUERY = /(^|\s)\/$/;

/**
 * The query together with what was true of the editor when it was last evaluated or measured.
 */
interface OpenMenu extends SlashQuery {
  hasTrigger: boolean;
  rect: DOMRect | undefined;
}

/** Returns the slash and what follows it up to the caret. */
function $findSlashQuery(): SlashQuery | null {
  const selection = $getSelection();
  // A selected range has no single caret to read back from, so it gives no query.
  if (!$isRangeSelection(selection) || !selection.isCollapsed()) return null;
  const { anchor } = selection;
  const node = anchor.getNode();
  // Reads just the caret's own text node, so a query can't reach across a chip or into a
  // neighbouring node.
  return $isTextNode(node) ? readSlashQuery(node.getKey(), node.getTextContent().slice(0, anchor.offset)) : null;
}

function measureCaret(editor: LexicalEditor): DOMRect | undefined {
  const selection = editor.getRootElement()?.ownerDocument.getSelection();
  // Without a range in the document's selection there is no place for the menu.
  return selection?.rangeCount ? selection.getRangeAt(0).getBoundingClientRect() : undefined;
}

const hasFocus = (editor: LexicalEditor) => editor.getRootElement()?.contains(document.activeElement) === true;

/** Follows what is typed after a slash, and returns the menu that it opens. */
function useSlashMenu(isEnabled: boolean): [menu: OpenMenu | null, close: () => void] {
  const [editor] = useLexicalComposerContext();
  const [menu, setMenu] = useState<OpenMenu | null>(null);
  // Holds the same query as the state, but can be read at once. The listeners below see the latest
  // value without being registered again for each change.
  const open = useRef<SlashQuery | null>(null);

  const show = useCallback(
    (next: SlashQuery | null) => {
      open.current = next;
      // Measures again on every call, so showing the same query a second time still updates the
      // rectangle.
      setMenu(
        next && { ...next, hasTrigger: editor.getEditorState().read($containsTriggerChip), rect: measureCaret(editor) },
      );
    },
    [editor],
  );

  useEffect(() => {
    // While disabled nothing listens. Switching from enabled to disabled runs the cleanup, which
    // also closes an open menu.
    if (!isEnabled) return;
    let frame = 0;
    const measure = () => open.current && show(open.current);

    function evaluate(isTyped: boolean): void {
      const found = editor.getEditorState().read($findSlashQuery);
      // A new query needs the focus in the editor, so text set from outside opens nothing. An open
      // one is still followed without the focus.
      const next = open.current || hasFocus(editor) ? trackSlashQuery(open.current, found, isTyped) : null;
      // Most updates have nothing to do with a slash, and this spares them a render.
      if (!next && !open.current) return;
      show(next);
      // The caret has its place only after the layout.
      cancelAnimationFrame(frame);
      // Shows the menu now and measures once more in the next frame. A pending frame is cancelled
      // first, so quick typing leaves one measurement.
      frame = requestAnimationFrame(measure);
    }

    function $openAtEnd(): boolean {
      const text = $readText();
      const end = $getRoot().selectEnd();
      // "Then" gets " /", while "Then " and an empty text get "/". A text that already ends in an
      // open slash gets nothing, and evaluate is still called as if it had been typed.
      if (!EMPTY_QUERY.test(text)) end.insertNodes([$createTextNode(/\S$/.test(text) ? " /" : "/")]);
      // A slash counts only where the focus is.
      queueMicrotask(() => editor.focus(() => evaluate(true)));
      return true;
    }

    window.addEventListener("resize", measure);
    // An update counts as typing when it changed a leaf and didn't come from undo or redo. The
    // cleanup removes the listeners, cancels the waiting frame and closes the menu, so nothing
    // measures an editor that is gone.
    return mergeRegister(
      editor.registerUpdateListener(({ dirtyLeaves, tags }) =>
        evaluate(dirtyLeaves.size > 0 && !tags.has(HISTORIC_TAG)),
      ),
      editor.registerCommand(openSlashMenuCommand, $openAtEnd, COMMAND_PRIORITY_LOW),
      () => window.removeEventListener("resize", measure),
      () => cancelAnimationFrame(frame),
      () => show(null),
    );
  }, [editor, isEnabled, show]);

  return [menu, () => show(null)];
}

/** A slash opens the command menu, and the picked item takes the place of the slash and its query. */
export function SlashCommandPlugin() {
  const [editor] = useLexicalComposerContext();
  const allowTrigger = useSkillKind() === SkillModeKind.Workspace;
  // The slash menu is switched off where the narrow layout applies.
  const [menu, close] = useSlashMenu(!useMediaQuery(NARROW_COMPOSER));
  // Without a measured caret the menu isn't rendered, though its query stays tracked.
  if (!menu?.rect) return null;

  const { nodeKey, start, query, hasTrigger, rect } = menu;
  function insert(chip: SkillChip): void {
    editor.update(
      () => {
        const node = $getNodeByKey(nodeKey);
        // The extra 1 stands for the slash: in "Then /sla" the start is 5 and the query has 3
        // letters, so 5 to 9 is selected and replaced. The space after the chip lets typing go on.
        // If the node is gone, nothing is inserted.
        if ($isTextNode(node))
          node.select(start, start + 1 + query.length).insertNodes([$createCommandChip(chip), $createTextNode(" ")]);
      },
      { tag: HISTORY_PUSH_TAG },
    );
    // Closes without waiting for the update, so the menu is gone even when no chip could be
    // inserted.
    close();
    editor.focus();
  }
  return (
    <CommandMenu
      referenceRect={rect}
      editorElement={editor.getRootElement()}
      intent={{ type: "insert", hasTrigger, allowTrigger }}
      query={query}
      onSelect={insert}
      onClose={close}
    />
  );
}
