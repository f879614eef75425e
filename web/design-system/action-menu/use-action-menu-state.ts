/*
 * Keeps a menu's open state, whether hover opened it, and the reason it last closed. Requests go
 * through one function, which compares them with the current state and drops, parks or carries
 * them out. A request to open that arrives during loading is parked in a ref, and an effect
 * repeats it once loading ends.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import type { CloseHandler, CloseReason } from "./action-menu.types";

interface ActionMenuStateOptions {
  defaultOpen?: boolean;
  visible?: boolean;
  onOpen?: () => void;
  onClose?: CloseHandler;
  isSubmenu: boolean;
  loading: boolean;
}

export type ChangeRequest = (target?: boolean, event?: Event, reason?: CloseReason) => void;

export function useActionMenuState(options: ActionMenuStateOptions) {
  const { defaultOpen = false, visible, loading } = options;
  const [isOpenByItself, setIsOpenByItself] = useState(defaultOpen);
  const [openedViaHover, setOpenedViaHover] = useState(false);
  const closeReason = useRef<CloseReason>(undefined);
  /** The request that waits for a submenu's options. */
  const pendingOpen = useRef<{ reason?: CloseReason } | null>(null);
  // A given `visible` wins over the hook's own state: while it stays true, a request to close
  // calls `onClose` but the menu remains open.
  const isOpen = visible ?? isOpenByItself;
  const latest = useLatest({ ...options, isOpen });

  const requestChange = useCallback<ChangeRequest>(
    (target, event, reason) => {
      const { isOpen, isSubmenu, loading, onOpen, onClose } = latest.current;
      const willOpen = target ?? !isOpen;
      if (willOpen === isOpen) {
        // A click that asks an open menu to stay open turns a hover-opened menu into a clicked
        // one.
        if (isOpen && reason === "click") setOpenedViaHover(false);
        return;
      }
      if (willOpen && loading) {
        pendingOpen.current = { reason };
        return;
      }
      if (willOpen) {
        closeReason.current = undefined;
        setOpenedViaHover(reason === "hover");
        const focused = document.activeElement;
        // Keyboard focus doesn't stay behind in the parent while the pointer explores the submenu.
        if (isSubmenu && reason === "hover" && focused instanceof HTMLElement && focused.matches('[role^="menuitem"]'))
          focused.blur();
        onOpen?.();
      } else {
        pendingOpen.current = null;
        closeReason.current = reason;
        onClose?.(reason, event);
      }
      setIsOpenByItself(willOpen);
    },
    [latest],
  );

  useEffect(() => {
    const pending = pendingOpen.current;
    if (loading || !pending) return;
    pendingOpen.current = null;
    requestChange(true, undefined, pending.reason);
  }, [loading, requestChange]);

  // Asking a closed menu to close returns early and leaves a parked request in place, so dropping
  // that request takes this separate call.
  const cancelPendingOpen = useCallback(() => {
    pendingOpen.current = null;
  }, []);
  return { isOpen, openedViaHover, closeReason, requestChange, cancelPendingOpen };
}
