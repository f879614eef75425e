import { isEmptyFilterValue } from "./is-empty-filter-value";
import { useFilterDisclosure } from "./use-filter-disclosure";

interface FilterPopoverStateOptions {
  value: unknown;
  onClosedWithoutValue: () => void;
  startCollapsed?: boolean;
}

/** Opens a newly added filter, and reports when it is closed without ever getting a value. */
export function useFilterPopoverState({
  value,
  onClosedWithoutValue,
  startCollapsed = false,
}: FilterPopoverStateOptions) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure(!startCollapsed);
  function close() {
    setClose();
    if (isEmptyFilterValue(value)) onClosedWithoutValue();
  }
  // `dismiss` closes after a choice, which `value` doesn't hold yet.
  return { isVisible: isOpen, open: setOpen, close, dismiss: setClose };
}
