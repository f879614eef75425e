/*
 * Joins a filter chip to the popover that edits its value. The open state is the parent's
 * `isPopoverVisible` when that is given, and local state otherwise. A click on the chip and a
 * close of the popover both go through `change`, which updates the local state and tells the
 * parent. The chip and the popover get the same `isOpen`, so they can't disagree.
 */
import { type CSSProperties, type ReactNode, useState } from "react";
import { Popover } from "../popover/Popover";
import { FilterTag, type FilterTagProps } from "./FilterTag";

interface FilterProps
  extends Pick<
    FilterTagProps,
    | "label"
    | "filterName"
    | "tooltipContent"
    | "tooltipMode"
    | "tooltipPlacement"
    | "size"
    | "icon"
    | "mode"
    | "onRemove"
    | "value"
    | "onChevronLeftClick"
    | "onChevronRightClick"
    | "isChevronLeftDisabled"
    | "isChevronRightDisabled"
    | "kind"
    | "totalOptions"
    | "hasError"
    | "readOnly"
  > {
  popoverContent: ReactNode;
  /** Controls the popover's visibility. */
  isPopoverVisible?: boolean;
  onPopoverOpen?: () => void;
  onPopoverClose?: () => void;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

const OFF = { enabled: false };

/** A chip that opens the editor of its value. */
export function Filter({
  popoverContent,
  isPopoverVisible,
  onPopoverOpen,
  onPopoverClose,
  kind = "primary",
  onRemove,
  id,
  className,
  style,
  "data-testid": testId,
  ...chip
}: FilterProps) {
  const [isOpenByItself, setIsOpenByItself] = useState(false);
  // An explicit false from the parent wins over local state: after a click the popover stays
  // closed until the parent passes true.
  const isOpen = isPopoverVisible ?? isOpenByItself;

  function change(willOpen: boolean) {
    // Kept up to date even when the parent is in control, which then only hears of the request
    // through the callbacks.
    setIsOpenByItself(willOpen);
    if (willOpen) onPopoverOpen?.();
    else onPopoverClose?.();
  }
  return (
    <Popover
      portal
      {...{ id, className, style }}
      data-testid={testId}
      placement="bottom-start"
      ariaLabel={`${chip.filterName ?? chip.label} filter options`}
      isVisible={isOpen}
      onClose={() => change(false)}
      // The chip holds buttons that don't open it.
      useClickHookProps={OFF}
      triggerRenderer={
        <FilterTag
          {...chip}
          kind={kind === "secondary" && onRemove ? "secondary" : "primary"}
          onRemove={onRemove}
          isOpen={isOpen}
          onClick={() => change(!isOpen)}
        />
      }
    >
      {popoverContent}
    </Popover>
  );
}
