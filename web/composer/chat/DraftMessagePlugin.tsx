import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { debounce } from "es-toolkit";
import { useEffect } from "react";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

/** Writing to storage with every letter would be felt while typing. */
const SAVE_DELAY = 300;

/** Keeps the unsent text of a thread, also through a visit elsewhere and a reload. */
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
      // A sent message must not come back as a draft, however soon the page goes away.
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
