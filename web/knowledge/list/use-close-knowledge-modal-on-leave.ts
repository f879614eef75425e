import { useEffect, useRef } from "react";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";

/** Closes the open dialog once the knowledge pages are left for good. */
export function useCloseKnowledgeModalOnLeave(): void {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      // React may run the effect again at once, without an unmount.
      queueMicrotask(() => {
        if (!isMounted.current) useKnowledgeHubStore.getState().closeModal();
      });
    };
  }, []);
}
