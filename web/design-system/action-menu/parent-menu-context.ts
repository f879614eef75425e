/*
 * Lets a submenu close the menus above it and learn whether they stay open on a click.
 */
import { createContext, useContext } from "react";
import { noop } from "@/foundation/async/noop";

interface ParentMenu {
  /** Closes the menu and all its ancestors. */
  closeAll: (event: Event) => void;
  keepsOpen: boolean;
}

export const ParentMenuContext = createContext<ParentMenu>({ closeAll: noop, keepsOpen: false });

export function useParentMenu(): ParentMenu {
  return useContext(ParentMenuContext);
}
