import type { FloatingContext, UseInteractionsReturn } from "@floating-ui/react";
import { type CSSProperties, createContext, type RefObject, useContext } from "react";

export interface PickerFloating extends UseInteractionsReturn {
  isPickerOpen: boolean;
  setPickerVisibility: (isOpen: boolean) => void;
  refs: FloatingContext["refs"];
  floatingStyles: CSSProperties;
  context: FloatingContext;
  nodeId: string | undefined;
  /** The rendered rows, by index. */
  listRef: RefObject<(HTMLElement | null)[]>;
  footerRef: RefObject<HTMLButtonElement | null>;
  /** The row that the keyboard is at, while focus itself stays in the trigger or search field. */
  activeIndex: number | null;
  setActiveIndex: (index: number | null) => void;
  /** Off while focus is elsewhere in the list, as in its footer. */
  setVirtualFocusEnabled: (isEnabled: boolean) => void;
  /** Enter is held on the active row. */
  isActiveItemPressed: boolean;
  maxHeight: number;
}

export const PickerFloatingContext = createContext<PickerFloating | null>(null);

export function usePickerFloatingContext(): PickerFloating {
  const floating = useContext(PickerFloatingContext);
  if (!floating) throw new Error("This belongs into a PickerFloatingRoot.");
  return floating;
}
