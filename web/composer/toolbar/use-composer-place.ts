import { useEffect, useLayoutEffect, useRef } from "react";
import { holdComposerFocus, passComposerFocusOn } from "@/stores/composer-focus";

/**
 * For what is shown where the agent can't write: it takes the focus that the composer would take, and leaves it to the
 * one that replaces it, as when a chat has just become the agent's own.
 */
export function useComposerPlace(conversationId: string) {
  const ref = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // The page has to settle first, or the list that was clicked takes the focus back.
    const timer = setTimeout(() => ref.current && holdComposerFocus(conversationId, ref.current));
    return () => clearTimeout(timer);
  }, [conversationId]);
  useLayoutEffect(() => {
    const place = ref.current;
    return () => {
      if (place?.contains(document.activeElement)) passComposerFocusOn(conversationId);
    };
  }, [conversationId]);
  return { ref, tabIndex: -1 };
}
