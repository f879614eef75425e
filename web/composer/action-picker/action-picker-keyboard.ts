import { createContext, useContext } from "react";
import { type PickerKeyHandler, type RegisterKey, registerPickerKey, usePickerKeys } from "../picker/picker-keys";

/** The action picker's link to the editor, which keeps the focus while the picker is open. */
export interface ActionPickerKeyboard {
  registerKey: RegisterKey;
  getRootElement: () => HTMLElement | null;
}

/** Works with any editor. Keep the result stable between renders. */
export function createActionPickerKeyboard(getRootElement: () => HTMLElement | null): ActionPickerKeyboard {
  const isInScope = ({ target }: KeyboardEvent) =>
    target instanceof Element && Boolean(getRootElement()?.contains(target) || target.closest("[data-picker-layer]"));
  return {
    getRootElement,
    registerKey: (key, handler) => registerPickerKey(key, (event) => isInScope(event) && handler(event)),
  };
}

export const ActionPickerKeyboardContext = createContext<ActionPickerKeyboard | null>(null);

export function useActionPickerKeyboard(): ActionPickerKeyboard {
  const keyboard = useContext(ActionPickerKeyboardContext);
  if (!keyboard) throw new Error("The action picker must be inside ActionPickerKeyboardContext.");
  return keyboard;
}

export function useActionPickerKeys(handlers: Record<string, PickerKeyHandler>, enabled: boolean): void {
  usePickerKeys(handlers, enabled, useActionPickerKeyboard().registerKey);
}
