/*
 * Joins the selection, the picker values and the bulk runs into one object for a bulk bar. The
 * folders of the selected tickets decide what is offered. Applying values or moving tickets starts
 * a run, and `finish` deselects the tickets once none of them failed. Deleting goes through a
 * dialog instead.
 */
import { useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { getCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { type BulkQuickAction, getTicketBulkConfig } from "./bulk-config";
import { type PickerChangeHandler, type TicketBulkValues, withPickerValue } from "./bulk-values";
import { useTicketBulkActions } from "./use-ticket-bulk-actions";
import type { TicketBulkSelection } from "./use-ticket-bulk-selection";

export type BulkBar = ReturnType<typeof useBulkBar>;

/** What the bulk bars of both layouts do. After a failure the selection and the values stay, for another try. */
export function useBulkBar(
  { selectedIds, deselect, clearSelection }: TicketBulkSelection,
  onUpdated?: (ticketIDs: string[], values: TicketBulkValues) => void,
) {
  // A ticket that isn't cached counts as one in the Tickets folder.
  const { hasPickers, quickActions } = getTicketBulkConfig(
    selectedIds.map((id) => getCachedTicket(id)?.silo ?? TicketSilo.Tickets),
  );
  // Decides only about the action without a `targetSilo`. Moves are offered regardless.
  const canDelete = usePermission(Permission.DeleteTickets);
  const { applyActions, moveToSilo, isPending } = useTicketBulkActions();
  const [values, setValues] = useState<TicketBulkValues>({});
  const onPickerChange: PickerChangeHandler = (key, value) => setValues((old) => withPickerValue(old, key, value));

  async function finish(run: Promise<string[]>): Promise<void> {
    try {
      const failedIDs = await run;
      // Throwing sends a partial failure down the same path as a rejected run: it is logged, and
      // `deselect` is skipped.
      if (failedIDs.length > 0) throw new Error(`${failedIDs.length} of ${selectedIds.length} tickets failed`);
      deselect(selectedIds);
    } catch (error) {
      logError("Bulk action error:", error);
    }
  }

  return {
    hasPickers,
    quickActions: quickActions.filter(({ targetSilo }) => targetSilo || canDelete),
    isPending,
    values,
    onPickerChange,
    // `values` are those of the moment of the click, so `onUpdated` gets what was really sent.
    apply: () => void finish(applyActions(values, selectedIds, (ids) => onUpdated?.(ids, values))),
    runQuickAction({ targetSilo }: BulkQuickAction): void {
      const { openModal } = useInboxTicketsStore.getState();
      // The dialog does the deleting, so the selection is cleared only when it reports success.
      if (targetSilo) void finish(moveToSilo(targetSilo, selectedIds));
      else openModal({ type: TicketModalType.DeleteTickets, ticketIDs: selectedIds, onSuccess: clearSelection });
    },
  };
}
