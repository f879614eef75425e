/*
 * Listens for openChipMenuCommand and shows a CommandMenu at the clicked chip. The request is kept
 * in state, and the menu is open exactly as long as there is one. Picking an item swaps the node
 * by its key, closes the menu and returns the focus to the editor.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $getNodeByKey, COMMAND_PRIORITY_LOW, HISTORY_PUSH_TAG } from "lexical";
import { useEffect, useState } from "react";
import { $createCommandChip, $isCommandChip } from "../CommandChipNode";
import { type ChipMenuRequest, openChipMenuCommand } from "../composer-commands";
import type { SkillChip } from "../skill-chip";
import { CommandMenu } from "./CommandMenu";

/** A click on a chip offers to exchange it for another one of its kind. */
export function ChipReplacePlugin() {
  const [editor] = useLexicalComposerContext();
  const [request, setRequest] = useState<ChipMenuRequest | null>(null);
  useEffect(
    () =>
      editor.registerCommand(
        openChipMenuCommand,
        (next) => {
          // A later request replaces the current one, so two chip menus can't be open together.
          setRequest(next);
          return true;
        },
        COMMAND_PRIORITY_LOW,
      ),
    [editor],
  );
  if (!request) return null;

  const { nodeKey, rect, payload, icon } = request;
  function replace(chip: SkillChip): void {
    editor.update(
      () => {
        // The chip may have been deleted since the click, so the key is looked up again and its
        // type checked. The caret then goes to the start of what follows the new chip, and the
        // history tag makes the exchange an undo step of its own.
        const node = $getNodeByKey(nodeKey);
        if ($isCommandChip(node)) node.replace($createCommandChip(chip)).selectNext(0, 0);
      },
      { tag: HISTORY_PUSH_TAG },
    );
    setRequest(null);
    editor.focus();
  }
  // The key gives another chip a fresh menu, without the kind or row chosen for the previous one.
  return (
    <CommandMenu
      key={nodeKey}
      referenceRect={rect}
      editorElement={editor.getRootElement()}
      intent={{
        type: "replace",
        kind: payload.kind === "trigger" ? "trigger" : "task",
        provider: payload.provider,
        icon,
      }}
      onSelect={replace}
      onClose={() => setRequest(null)}
    />
  );
}
