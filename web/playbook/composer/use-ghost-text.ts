import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { COMMAND_PRIORITY_HIGH, KEY_ESCAPE_COMMAND, KEY_TAB_COMMAND } from "lexical";
import { useEffect, useEffectEvent } from "react";

/** A prompt that is only previewed in the composer. */
export interface GhostTextBinding {
  ghostText?: string;
  isAccepting: boolean;
  isLeaving: boolean;
  /** Both return whether there was something to do. */
  onAccept: () => boolean;
  onDismiss: () => boolean;
}

/** Accepts the ghost text with Tab, and dismisses it with Escape or by typing. */
export function useGhostText(binding: GhostTextBinding | undefined, text: string): void {
  const [editor] = useLexicalComposerContext();

  const dismissTyped = useEffectEvent(() => {
    if (binding && !binding.isAccepting) binding.onDismiss();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it's the change of the text that counts.
  useEffect(() => dismissTyped(), [text]);

  const handleKey = useEffectEvent((event: KeyboardEvent): boolean => {
    const isTab = event.key === "Tab";
    if (isTab && (event.shiftKey || text !== "")) return false;
    const isHandled = isTab ? binding?.onAccept() : binding?.onDismiss();
    if (isHandled) event.preventDefault();
    return isHandled === true;
  });
  useEffect(
    () =>
      mergeRegister(
        editor.registerCommand(KEY_TAB_COMMAND, (event) => handleKey(event), COMMAND_PRIORITY_HIGH),
        editor.registerCommand(KEY_ESCAPE_COMMAND, (event) => handleKey(event), COMMAND_PRIORITY_HIGH),
      ),
    [editor],
  );
}
