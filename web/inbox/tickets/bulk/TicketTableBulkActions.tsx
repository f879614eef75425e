/*
 * Renders the bulk bar of the ticket table from a selection passed in as a prop. `useBulkBar`
 * supplies the state and the actions, and the pickers appear in two layouts that share it: laid
 * out in the bar with an "Apply" button, or behind a popover.
 */
import { Button } from "@/design-system/button/Button";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./BulkActions.module.css";
import { hasChosenValue } from "./bulk-values";
import { BulkPickersPopover } from "./pickers/BulkPickersPopover";
import { TicketBulkPickers } from "./pickers/TicketBulkPickers";
import { useBulkBar } from "./use-bulk-bar";
import type { TicketBulkSelection } from "./use-ticket-bulk-selection";

/**
 * A constant outside the component, shared by the tooltips of all icon-only buttons.
 */
const TOOLTIP = { kind: "invert", portal: true, offsetMainAxis: 20 } as const;

/** Takes the place of the table's header while rows are selected. */
export function TicketTableBulkActions({ selection }: { selection: TicketBulkSelection }) {
  // No callback is passed here, unlike in the column list, so this component takes no rows out
  // itself.
  const bar = useBulkBar(selection);
  // Both picker layouts are in the markup at once, each with its own class. "Apply" stays disabled
  // until a value is chosen. An icon-only action gets its label as accessible name and tooltip,
  // since it shows no text.
  return (
    <fieldset className={styles["ticket-bulk-actions__container"]} aria-label="Bulk actions">
      {bar.hasPickers && (
        <>
          <div className={styles["ticket-bulk-actions__desktop"]}>
            <TicketBulkPickers {...bar} />
            <Button
              kind="secondary"
              size="sm"
              disabled={bar.isPending || !hasChosenValue(bar.values)}
              onClick={bar.apply}
            >
              Apply
            </Button>
            <div className={styles.divider} />
          </div>
          <div className={styles["ticket-bulk-actions__mobile"]}>
            <BulkPickersPopover bar={bar} placement="bottom-start">
              <Button kind="plain" size="sm" icon={ChevronDown} iconPosition="right" disabled={bar.isPending}>
                Apply actions
              </Button>
            </BulkPickersPopover>
          </div>
        </>
      )}
      {bar.quickActions.map((action) => (
        <Button
          key={action.label}
          kind="plain"
          size="sm"
          icon={action.icon}
          disabled={bar.isPending}
          onClick={() => bar.runQuickAction(action)}
          {...(action.iconOnly && { "aria-label": action.label, tooltipContent: action.label, tooltipProps: TOOLTIP })}
        >
          {action.iconOnly ? undefined : action.label}
        </Button>
      ))}
    </fieldset>
  );
}
