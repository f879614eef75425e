import type { FloatingContext } from "@floating-ui/react";
import { type RefObject, useCallback, useEffect, useEffectEvent, useRef, useState } from "react";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { passMemoryTo, rememberFocus } from "../focus/focus-memory";
import { takesFocus } from "../focus/focus-successor";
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
  const [before] = useState(rememberFocus);
  /** What opens from the menu goes back to where the menu would. */
  const attachMenu = useCallback((menu: Element | null) => void (menu && passMemoryTo(menu, before)), [before]);

  const returnFocus = useEffectEvent(() => {
    if (closeReason.current === "hover" || closeReason.current === "safe-polygon") return;
    if (openedViaHover && !isSubmenu) return;
    // A click elsewhere, or a dialog opened from the menu, moves focus by itself.
    const focused = document.activeElement;
    const isTaken = closeReason.current === "outside-press" || !listRef.current?.contains(focused);
    if (focused !== document.body && isTaken) return;
    // The menu has been opened by whoever is writing.
    const [origin = null] = before.origins;
    if (!isSubmenu && isTypingTarget(origin) && takesFocus(origin)) return before.restoreCaret();
    const trigger = triggerRef.current;
    // Firefox would move a trigger near the edge to the middle.
    (trigger?.querySelector<HTMLElement>("button:enabled") ?? trigger)?.focus({ preventScroll: true });
  });
  useEffect(() => {
    if (isOpen) {
      Object.assign(before, rememberFocus());
    } else if (wasOpen.current) returnFocus();
    wasOpen.current = isOpen;
  }, [isOpen, before]);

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
  return attachMenu;
}
