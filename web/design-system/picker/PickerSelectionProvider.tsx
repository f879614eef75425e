/*
 * Turns the caller's options and selection into the context that the picker's list, rows and
 * triggers read. It owns the search phrase, while the selection stays with the caller, who hears
 * of changes through onSelect. Two lists are derived first, the selection completed with
 * nonRemovable options and the rows left by the search; both go into usePickerSelection, whose
 * result joins them in the context value.
 */
import { type ReactNode, type RefObject, useMemo, useRef, useState } from "react";
import { noop } from "@/foundation/async/noop";
import type { TooltipProps } from "../tooltip/tooltip.types";
import { type CustomFilterProps, filterOptions, filterOptionsCustom } from "./filter-options";
import type { PickerOption, PickerSelectHandler } from "./picker.types";
import { SELECT_ALL_KEY } from "./picker.types";
import { PickerSelectionContext } from "./picker-selection-context";
import { usePickerSelection } from "./use-picker-selection";

interface PickerSelectionProviderProps {
  options: PickerOption[];
  selected?: PickerOption[];
  onSelect?: PickerSelectHandler;
  /** Adds a row of this name that selects everything. */
  selectAllOptionText?: string;
  clearSearchAfterSelection?: boolean;
  /**
   * For a caller that needs the search field's element itself; otherwise the provider uses a ref
   * of its own.
   */
  inputRef?: RefObject<HTMLInputElement | null>;
  shouldSelectOnlyOneItem?: boolean;
  customFilterProps?: CustomFilterProps;
  optionTooltipAllowedPlacements?: TooltipProps["allowedPlacements"];
  children: ReactNode;
}

/**
 * One shared array, so that the default doesn't rerun the memo below at each render.
 */
const NONE: PickerOption[] = [];

/** Holds what every list of choices has in common: options, selection and search. */
export function PickerSelectionProvider({
  options,
  selected = NONE,
  onSelect = noop,
  selectAllOptionText,
  clearSearchAfterSelection = false,
  inputRef,
  shouldSelectOnlyOneItem = false,
  customFilterProps,
  optionTooltipAllowedPlacements,
  children,
}: PickerSelectionProviderProps) {
  const [searchPhrase, setSearchPhrase] = useState("");
  const ownInputRef = useRef<HTMLInputElement>(null);
  const searchRef = inputRef ?? ownInputRef;

  // A nonRemovable option counts as selected even if the caller leaves it out: with a nonRemovable
  // a and selected [b], the result is [a, b]. If none is missing, the caller's own array is
  // returned and keeps its identity.
  const effectiveSelection = useMemo(() => {
    const keys = new Set(selected.map(({ key }) => key));
    const missing = options.filter((option) => option.nonRemovable && !option.groupHeader && !keys.has(option.key));
    return missing.length > 0 ? [...missing, ...selected] : selected;
  }, [options, selected]);

  // Taken apart so that the memo depends on the single values. An object literal written in the
  // caller's JSX is new at each render and would otherwise filter again every time.
  const { single, hideIfExactMatch, alwaysShowAllOptions } = customFilterProps ?? {};
  const isCustom = customFilterProps !== undefined;
  const shown = useMemo(() => {
    const found = isCustom
      ? filterOptionsCustom(options, searchPhrase, { single, hideIfExactMatch, alwaysShowAllOptions })
      : filterOptions(options, searchPhrase);
    // Returns before the select-all row is added, so that a search without matches leaves no rows
    // at all.
    if (found.length === 0) return found;
    // Disabled in a copy, for the shown rows only; the caller's option objects stay unchanged.
    const rows = found.map((option) => (option.nonRemovable ? { ...option, disabled: true } : option));
    // The select-all row comes first and shifts the others: two matches give three rows, and the
    // first match has index 1.
    return selectAllOptionText ? [{ key: SELECT_ALL_KEY, name: selectAllOptionText }, ...rows] : rows;
  }, [options, searchPhrase, selectAllOptionText, isCustom, single, hideIfExactMatch, alwaysShowAllOptions]);

  const selection = usePickerSelection({
    options,
    shown,
    selected: effectiveSelection,
    onSelect,
    clearSearchAfterSelection,
    shouldSelectOnlyOneItem,
    inputRef: searchRef,
    clearSearch: () => setSearchPhrase(""),
  });
  return (
    <PickerSelectionContext
      value={{
        ...selection,
        options: shown,
        searchPhrase,
        handleOnFilter: setSearchPhrase,
        isSelectAll: (key) => key === SELECT_ALL_KEY,
        isSelectAllEnabled: Boolean(selectAllOptionText),
        inputRef: searchRef,
        optionTooltipAllowedPlacements,
      }}
    >
      {children}
    </PickerSelectionContext>
  );
}
