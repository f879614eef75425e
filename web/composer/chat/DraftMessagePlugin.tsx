import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { debounce } from "es-toolkit";
import { useEffect } from "react";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/** Writing to storage on every keystroke would slow down typing. */
const SAVE_DELAY = 300;

/** Persists a thread's draft across navigation and reloads. */
export function DraftMessagePlugin({ threadId }: { threadId: string }) {
  const [editor] = useLexicalComposerContext();

  useEffect(() => {
    const save = debounce(
      (text: string) => useInboxChatsStore.getState().setDraftMessage(threadId, text.trim() ? text : ""),
      SAVE_DELAY,
    );
    const flush = () => save.flush();
    const stopListening = editor.registerTextContentListener((text) => {
      save(text);
      // Flush now, so that a sent message can't return as a draft if the page closes.
      if (!text) save.flush();
    });
    window.addEventListener("pagehide", flush);
    return () => {
      stopListening();
      window.removeEventListener("pagehide", flush);
      flush();
    };
  }, [editor, threadId]);

  return null;
}
