import { useEffect, useState } from "react";
import { useAppFrame } from "../app-frame/app-frame-context";

const MODAL = '[data-testid="qtro-modal-overlay"]';

const holdsModal = (node: Node) =>
  node instanceof Element && (node.matches(MODAL) || node.querySelector(MODAL) !== null);

/** Whether the panel shows its pin toggle. A dialog that opens hides it, and with it a panel that isn't pinned. */
export function usePinToggleVisibility() {
  const { isNavigationPinned, setUnpinnedNavigationVisibility } = useAppFrame();
  const [isVisible, setIsVisible] = useState(false);

  useEffect(() => {
    const hide = () => {
      setIsVisible(false);
      if (!isNavigationPinned) setUnpinnedNavigationVisibility(false);
    };
    if (document.querySelector(MODAL)) hide();
    const observer = new MutationObserver((changes) => {
      if (changes.some(({ addedNodes }) => [...addedNodes].some(holdsModal))) hide();
    });
    observer.observe(document.body, { childList: true, subtree: true });
    return () => observer.disconnect();
  }, [isNavigationPinned, setUnpinnedNavigationVisibility]);

  return { isVisible, setIsVisible };
}
