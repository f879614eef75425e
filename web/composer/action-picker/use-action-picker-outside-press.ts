/*
 * Calls back on a press outside the list, the flyout and the editor while the picker is open.
 */
import type { RefObject } from "react";
import { useClickOutside } from "@/foundation/react/use-click-outside";

interface OutsidePressOptions {
  isOpen: boolean;
  popoverRef: RefObject<HTMLElement | null>;
  flyoutRef: RefObject<HTMLElement | null>;
  getRootElement: () => HTMLElement | null;
  onOutsidePress: () => void;
}

export function useActionPickerOutsidePress(options: OutsidePressOptions): void {
  const { isOpen, popoverRef, flyoutRef, getRootElement, onOutsidePress } = options;
  // The editor's element comes from a getter, so it is wrapped as a ref on each render.
  useClickOutside([popoverRef, flyoutRef, { current: getRootElement() }], onOutsidePress, isOpen);
}
