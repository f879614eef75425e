/*
 * Renders the bulk toolbar of the column list: a checkbox for all tickets, the count, an edit
 * popover, a menu of quick actions and a button that clears the selection. The selection comes
 * from the column's context and is handed to `useBulkBar`, which supplies the pickers, the quick
 * actions and the pending state. A callback given to that hook takes tickets out of the list when
 * the new values no longer fit its filters.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Close } from "@/icons/lib/Close";
import { Edit } from "@/icons/lib/Edit";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { removeTicketsUntilRefetch } from "@/services/fernholt/tickets/tickets.list";
import { useTicketFilters } from "../filters/use-ticket-filters";
import styles from "./BulkActions.module.css";
import { ticketsLeaveListAfterBulkUpdate } from "./bulk-values";
import { useColumnBulkSelection } from "./ColumnBulkSelection";
import { BulkPickersPopover } from "./pickers/BulkPickersPopover";
import { useBulkBar } from "./use-bulk-bar";

/** Takes the place of the column list's toolbar while tickets are selected. */
export function TicketColumnBulkActions({ maxWidth }: { maxWidth: number | undefined }) {
  const selection = useColumnBulkSelection();
  const { selectedIds, availableCount, selectAll, clearSelection } = selection;
  const { filters } = useTicketFilters();
  // The callback receives the updated IDs and the values applied to them.
  const bar = useBulkBar(selection, (ids, values) => {
    // With a filter on one status, for example, a bulk change to another can mean the tickets no
    // longer belong here. They are hidden only until the next fetch, which then decides what the
    // list holds.
    if (ticketsLeaveListAfterBulkUpdate(values, filters)) removeTicketsUntilRefetch(ids);
  });
  // Compared with the number of tickets available for selection: 3 selected of 3 gives a full
  // check mark, 2 of 3 the indeterminate one.
  const areAllSelected = selectedIds.length === availableCount;
  // The label names what a click will do, and serves as both the tooltip and the accessible name.
  const selectAllLabel = areAllSelected ? "Deselect all" : "Select all";

  // The pickers and quick actions are disabled while an update is pending, but the selection can
  // still be changed or cleared. The pickers and the menu are left out altogether when the bar has
  // none to offer.
  return (
    <fieldset className={styles.panel} style={{ maxWidth }} aria-label="Bulk actions">
      <Tooltip
        portal
        kind="invert"
        placement="top"
        hoverOnDelay={800}
        triggerClassName={styles["select-all"]}
        triggerRenderer={
          <Checkbox
            aria-label={selectAllLabel}
            checked={areAllSelected}
            indeterminate={!areAllSelected}
            onChange={areAllSelected ? clearSelection : selectAll}
          />
        }
      >
        {selectAllLabel}
      </Tooltip>
      <Text size="sm" bold role="status" className={styles.count}>
        {selectedIds.length} selected
      </Text>
      {bar.hasPickers && (
        <BulkPickersPopover bar={bar} placement="bottom-end">
          <Button kind="plain" size="xs-tall-icon" icon={Edit} disabled={bar.isPending}>
            Edit
          </Button>
        </BulkPickersPopover>
      )}
      {bar.quickActions.length > 0 && (
        <ActionMenu
          portal
          placement="bottom-end"
          options={bar.quickActions.map((action) => ({
            key: action.label,
            kind: action.kind,
            disabled: bar.isPending,
            element: <ListItem leftNode={<Icon source={action.icon} size="small" />}>{action.label}</ListItem>,
            // The menu is only a different look for the actions: they run through the same bar as
            // the table's buttons.
            onClick: () => bar.runQuickAction(action),
          }))}
          triggerRenderer={
            <Button
              kind="plain"
              size="xs-tall-icon"
              icon={MoreHoriz}
              aria-label="More bulk actions"
              disabled={bar.isPending}
            />
          }
        />
      )}
      <Button kind="plain" size="xs-tall-icon" icon={Close} aria-label="Clear selection" onClick={clearSelection} />
    </fieldset>
  );
}
