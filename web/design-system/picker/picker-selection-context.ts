/*
 * Shares the selection, the search phrase and their handlers among the parts of a picker. The
 * context starts as null, and the hook turns a missing provider into an error, so its callers get
 * a complete selection and need no null check.
 */
import { createContext, type RefObject, useContext } from "react";
import type { TooltipProps } from "../tooltip/tooltip.types";
import type { PickerOption } from "./picker.types";

type AfterHandler = () => void;

export interface PickerSelection {
  selected: PickerOption[];
  /** What the list shows: filtered, and with the row that selects all. */
  options: PickerOption[];
  searchPhrase: string;
  handleOnFilter: (phrase: string) => void;
  handleSelect: (key: string, onAfterSelect?: AfterHandler) => void;
  handleItemRemove: (key: string) => void;
  handleClear: (onAfterClear?: AfterHandler) => void;
  isSelected: (option: PickerOption) => boolean;
  isSelectAll: (key: string) => boolean;
  isSelectAllEnabled: boolean;
  inputRef: RefObject<HTMLInputElement | null>;
  optionTooltipAllowedPlacements?: TooltipProps["allowedPlacements"];
}

export const PickerSelectionContext = createContext<PickerSelection | null>(null);

export function usePickerSelectionContext(): PickerSelection {
  // Null can only mean that no provider is above, since the type of a provided selection excludes
  // it otherwise.
  const selection = useContext(PickerSelectionContext);
  if (!selection) throw new Error("This belongs into a PickerSelectionProvider.");
  return selection;
}
