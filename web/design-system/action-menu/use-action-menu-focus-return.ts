import type { FloatingContext } from "@floating-ui/react";
import { type RefObject, useEffect, useEffectEvent, useRef } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { type FocusMemory, rememberFocus } from "../focus/focus-return";
import type { CloseReason } from "./action-menu.types";

interface FocusReturnOptions {
  triggerRef: RefObject<HTMLElement | null>;
  listRef: RefObject<HTMLElement | null>;
  isOpen: boolean;
  openedViaHover: boolean;
  isSubmenu: boolean;
  closeReason: RefObject<CloseReason | undefined>;
  requestChange: FloatingContext["onOpenChange"];
}

/** Gives focus back when the menu closes, and closes a submenu whose item the pointer has left behind. */
export function useActionMenuFocusReturn({
  triggerRef,
  listRef,
  isOpen,
  openedViaHover,
  isSubmenu,
  closeReason,
  requestChange,
}: FocusReturnOptions) {
  const wasOpen = useRef(false);
  const before = useRef<FocusMemory>(undefined);

  const returnFocus = useEffectEvent(() => {
    if (closeReason.current === "hover" || closeReason.current === "safe-polygon") return;
    if (openedViaHover && !isSubmenu) return;
    // A click elsewhere, or a dialog opened from the menu, moves focus by itself.
    const focused = document.activeElement;
    const isTaken = closeReason.current === "outside-press" || !listRef.current?.contains(focused);
    if (focused !== document.body && isTaken) return;
    // The menu has been opened by whoever is writing.
    const [origin = null] = before.current?.origins ?? [];
    if (!isSubmenu && origin?.isConnected && isTypingTarget(origin)) return before.current?.giveBack();
    const trigger = triggerRef.current;
    // Firefox would move a trigger near the edge to the middle.
    (trigger?.querySelector<HTMLElement>("button:enabled") ?? trigger)?.focus({ preventScroll: true });
  });
  useEffect(() => {
    if (isOpen) before.current = rememberFocus();
    else if (wasOpen.current) returnFocus();
    wasOpen.current = isOpen;
  }, [isOpen]);

  useEffect(() => {
    const parentMenu = triggerRef.current?.closest('[role="menu"]');
    if (!isSubmenu || !isOpen || openedViaHover || !parentMenu) return;
    const onPointerMove = (event: Event) => {
      if (event.target instanceof Node && !triggerRef.current?.contains(event.target))
        requestChange(false, event, "hover");
    };
    parentMenu.addEventListener("pointermove", onPointerMove);
    return () => parentMenu.removeEventListener("pointermove", onPointerMove);
  }, [isSubmenu, isOpen, openedViaHover, triggerRef, requestChange]);
}
