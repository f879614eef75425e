import { useEffect, useState } from "react";
import { createFrameBatch } from "../async/frame-batch";
import { isModalOpen } from "./guard-shortcut-handler";

/** Whether a dialog covers the page. Looks once a frame at most, however much the page changes. */
export function useIsModalOpen(enabled: boolean): boolean {
  const [isOpen, setIsOpen] = useState(false);
  useEffect(() => {
    if (!enabled) return;
    const check = () => setIsOpen(isModalOpen());
    check();
    const batch = createFrameBatch(check);
    const observer = new MutationObserver(batch.request);
    observer.observe(document.body, {
      childList: true,
      subtree: true,
      attributes: true,
      attributeFilter: ["aria-modal", "role"],
    });
    return () => {
      observer.disconnect();
      batch.cancel();
    };
  }, [enabled]);
  return enabled && isOpen;
}
