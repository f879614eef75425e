import { useEffect, useRef } from "react";
import { takeComposerFocusRequest } from "@/stores/composer-focus";

/** For what is shown where the agent can't write: it takes the focus that the composer would take. */
export function useComposerPlace(conversationId: string) {
  const ref = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // The page has to settle first, or the list that was clicked takes the focus back.
    const timer = setTimeout(() => ref.current && takeComposerFocusRequest(conversationId) && ref.current.focus());
    return () => clearTimeout(timer);
  }, [conversationId]);
  return { ref, tabIndex: -1 };
}
