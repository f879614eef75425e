/*
 * Works out the next selection for each action and hands it to the parent through `onSelect`,
 * without storing it. Every handler starts from the `selected` of the current render, so a second
 * call before the parent has passed the first result back starts from the old list again. A
 * changed count also scrolls the input into view.
 */
import { type RefObject, useEffect, useMemo, useRef } from "react";
import type { PickerOption, PickerSelectHandler } from "./picker.types";
import { isRealOption, SELECT_ALL_KEY } from "./picker.types";

interface PickerSelectionOptions {
  options: PickerOption[];
  /** The rows that the search leaves. "Select all" takes only these. */
  shown: PickerOption[];
  selected: PickerOption[];
  onSelect: PickerSelectHandler;
  clearSearchAfterSelection: boolean;
  shouldSelectOnlyOneItem: boolean;
  inputRef: RefObject<HTMLInputElement | null>;
  clearSearch: () => void;
}

/** Selection handlers for a controlled list: a change only shows once the parent passes it back in `selected`. */
export function usePickerSelection({
  options,
  shown,
  selected,
  onSelect,
  clearSearchAfterSelection,
  shouldSelectOnlyOneItem,
  inputRef,
  clearSearch,
}: PickerSelectionOptions) {
  // Options are compared by key, so the parent may pass new objects for the same options.
  const selectedKeys = useMemo(() => new Set(selected.map(({ key }) => key)), [selected]);
  const isKeySelected = (key: string) => selectedKeys.has(key);

  // Headers, the "select all" row and disabled options are never missing, so they can't keep
  // "select all" from being checked.
  const isMissing = (option: PickerOption) => isRealOption(option) && !option.disabled && !isKeySelected(option.key);
  const areAllSelected = !shown.some(isMissing);

  const count = selected.length;
  const lastCount = useRef(count);
  useEffect(() => {
    // Skips the first render, where both counts are equal, and a selection that has become empty.
    if (count > 0 && count !== lastCount.current)
      inputRef.current?.scrollIntoView({ block: "nearest", behavior: "smooth" });
    lastCount.current = count;
  }, [count, inputRef]);

  // `onNone` is what an emptied selection is reported as: null after "select all" or clearing, an
  // empty array after a single option.
  function report(selection: PickerOption[], onNone: PickerOption[] | null) {
    onSelect(selection.length > 0 ? selection : onNone);
  }

  function toggleAll() {
    const keys = new Set(shown.map(({ key }) => key));
    // Keeps what the search hides and what can't be removed. With A and B selected and B and C
    // shown, the first toggle reports A, B, C, and the next one only A.
    const others = selected.filter(({ key, nonRemovable }) => nonRemovable || !keys.has(key));
    report(areAllSelected ? others : [...selected, ...shown.filter(isMissing)], null);
  }

  function handleSelect(key: string, onAfterSelect?: () => void) {
    if (key === SELECT_ALL_KEY) {
      toggleAll();
      onAfterSelect?.();
      return;
    }
    const option = options.find((candidate) => candidate.key === key);
    // Leaving here also skips clearing the search and `onAfterSelect`.
    if (!option || option.disabled || (option.nonRemovable && isKeySelected(key) && !shouldSelectOnlyOneItem)) return;
    if (shouldSelectOnlyOneItem) report([option], []);
    else if (isKeySelected(key))
      report(
        selected.filter((item) => item.key !== key),
        [],
      );
    else report([...selected, option], []);
    if (clearSearchAfterSelection) clearSearch();
    onAfterSelect?.();
  }

  function handleItemRemove(key: string) {
    if (selected.find((item) => item.key === key)?.nonRemovable) return;
    if (shouldSelectOnlyOneItem) handleSelect(key);
    else
      report(
        selected.filter((item) => item.key !== key),
        [],
      );
  }

  function handleClear(onAfterClear?: () => void) {
    // Options that can't be removed survive, so null is reported only when there are none.
    report(
      selected.filter(({ nonRemovable }) => nonRemovable),
      null,
    );
    onAfterClear?.();
  }

  const isSelected = ({ key }: PickerOption) => (key === SELECT_ALL_KEY ? areAllSelected : isKeySelected(key));
  return { selected, isSelected, handleSelect, handleItemRemove, handleClear };
}
