import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { COMMAND_PRIORITY_HIGH, KEY_ESCAPE_COMMAND, KEY_TAB_COMMAND } from "lexical";
import { useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";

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
  const latest = useLatest({ binding, isEmpty: text === "" });

  // biome-ignore lint/correctness/useExhaustiveDependencies: it's the change of the text that counts.
  useEffect(() => {
    const { binding } = latest.current;
    if (binding && !binding.isAccepting) binding.onDismiss();
  }, [text, latest]);

  useEffect(() => {
    function handle(event: KeyboardEvent, isHandled: boolean | undefined): boolean {
      if (isHandled) event.preventDefault();
      return isHandled === true;
    }
    return mergeRegister(
      editor.registerCommand(
        KEY_TAB_COMMAND,
        (event) => {
          const { binding, isEmpty } = latest.current;
          return !event.shiftKey && isEmpty && handle(event, binding?.onAccept());
        },
        COMMAND_PRIORITY_HIGH,
      ),
      editor.registerCommand(
        KEY_ESCAPE_COMMAND,
        (event) => handle(event, latest.current.binding?.onDismiss()),
        COMMAND_PRIORITY_HIGH,
      ),
    );
  }, [editor, latest]);
}
