import { type FloatingTreeType, useFloatingTree } from "@floating-ui/react";
import { useEffect, useEffectEvent } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";

/** The dialogs in the page, oldest first. */
const dialogs: object[] = [];

function hasOpenLayer(tree: FloatingTreeType | null, nodeId: string | undefined): boolean {
  const nodes = tree?.nodesRef.current ?? [];
  return nodes.some((node) => node.parentId === nodeId && (node.context?.open || hasOpenLayer(tree, node.id)));
}

/** Escape belongs to the topmost dialog, and first to whatever list, menu or panel was opened from it. */
export function useEscapeToDismiss(nodeId: string | undefined, onEscape: (() => void) | undefined): void {
  const tree = useFloatingTree();
  const handleEscape = useEffectEvent(() => onEscape?.());
  useEffect(() => {
    const dialog = {};
    let isMeant = false;
    // Decide in the capture phase, before any handler closes the inner layer.
    const onKeyDownCapture = (event: KeyboardEvent) => {
      isMeant =
        event.key === "Escape" && dialogs.at(-1) === dialog && !isComposing(event) && !hasOpenLayer(tree, nodeId);
    };
    const onKeyDown = (event: KeyboardEvent) => {
      if (isMeant && !event.defaultPrevented) handleEscape();
      isMeant = false;
    };
    dialogs.push(dialog);
    document.addEventListener("keydown", onKeyDownCapture, true);
    document.addEventListener("keydown", onKeyDown);
    return () => {
      dialogs.splice(dialogs.indexOf(dialog), 1);
      document.removeEventListener("keydown", onKeyDownCapture, true);
      document.removeEventListener("keydown", onKeyDown);
    };
  }, [tree, nodeId]);
}
