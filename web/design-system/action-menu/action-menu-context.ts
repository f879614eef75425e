/*
 * Connects the items to the menu that contains them: selection and reachable key come down, focus
 * and clicks go up. Outside a menu, an item still renders, with handlers that do nothing.
 */
import { createContext, type MouseEvent, useContext } from "react";
import { noop } from "@/foundation/async/noop";
import type { ActionMenuOption } from "./action-menu.types";

interface ActionMenuContextValue {
  selectedOptions?: readonly string[];
  /** The option that Tab reaches. */
  reachableKey?: string;
  onItemFocus: (key: string) => void;
  onItemClick: (option: ActionMenuOption, event: MouseEvent<HTMLElement>) => void;
}

export const ActionMenuContext = createContext<ActionMenuContextValue>({ onItemFocus: noop, onItemClick: noop });

export function useActionMenu(): ActionMenuContextValue {
  return useContext(ActionMenuContext);
}
