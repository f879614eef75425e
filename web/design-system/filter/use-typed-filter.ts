import { isEqual } from "es-toolkit";
import { type KeyboardEvent, useState } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { afterPress } from "../form/after-press";
import type { FilterCallbacks } from "./filter.types";

interface TypedFilterOptions<Value> extends FilterCallbacks<Value> {
  /** The applied value. */
  initialValue: Value;
  isEmpty: (value: Value) => boolean;
  /** Whether a value that isn't empty can be applied. */
  isValid?: (value: Value) => boolean;
}

/** The value of an editor in which the user types. It is applied when the user is done with it. */
export function useTypedFilter<Value>({
  initialValue,
  isOpen = false,
  isEmpty,
  isValid = () => true,
  onApply,
  onRemove,
  onCancel,
}: TypedFilterOptions<Value>) {
  const [value, setValue] = useState(initialValue);
  // A closed editor follows the applied value, which segments and browser history can also change.
  if (!isOpen && !isEqual(value, initialValue)) setValue(initialValue);
  const canApply = !isEqual(value, initialValue) && isValid(value);

  function commit(): boolean {
    if (isEmpty(value)) onRemove?.({ keepPopoverOpen: true });
    else if (canApply) onApply?.(value, true);
    else return false;
    return true;
  }
  function cancel() {
    setValue(initialValue);
    onCancel?.();
  }
  function handleKeyDown(event: KeyboardEvent) {
    if (event.key === KeyboardKeys.Esc) {
      event.preventDefault();
      event.stopPropagation();
      cancel();
    } else if (event.key === KeyboardKeys.Enter && !isComposing(event) && commit()) event.preventDefault();
  }
  function handleClose() {
    if (isEmpty(value)) onRemove?.();
    else if (canApply) onApply?.(value);
    else cancel();
  }
  return { value, setValue, handleKeyDown, handleBlur: () => isOpen && afterPress(commit), handleClose };
}
