/*
 * Shows the bulk pickers as stacked fields in a popover, with a button that applies them. The
 * chosen values live in `bar`, so closing the popover without applying keeps them. It doesn't open
 * while a run is pending.
 */
import type { Placement } from "@floating-ui/react";
import { type ReactNode, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Popover } from "@/design-system/popover/Popover";
import { hasChosenValue } from "../bulk-values";
import type { BulkBar } from "../use-bulk-bar";
import { TicketBulkPickers } from "./TicketBulkPickers";
import styles from "./TicketBulkPickers.module.css";

interface BulkPickersPopoverProps {
  bar: BulkBar;
  placement: Placement;
  /** The trigger. */
  children: ReactNode;
}

/** The pickers as a small form, for where a row of them doesn't fit. */
export function BulkPickersPopover({ bar, placement, children }: BulkPickersPopoverProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Closes without waiting for the run, which reports through toasts. If tickets fail, the form
  // can be reopened with its values and applied again.
  function apply(): void {
    setIsOpen(false);
    bar.apply();
  }
  return (
    <Popover
      portal
      placement={placement}
      ariaLabel="Edit selected tickets"
      className={styles.panel}
      isVisible={isOpen}
      onOpen={() => setIsOpen(!bar.isPending)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={children}
    >
      <TicketBulkPickers {...bar} showLabels />
      <Button kind="primary" fullWidth disabled={bar.isPending || !hasChosenValue(bar.values)} onClick={apply}>
        Apply
      </Button>
    </Popover>
  );
}
