/*
 * Opens the new ticket modal through the inbox store and reports the start to analytics, behind a
 * button that needs the permission to create tickets. The handler and the refusal text are
 * exported, so the options menu can offer the same action with the same explanation.
 */
import { Button } from "@/design-system/button/Button";
import { Add } from "@/icons/lib/Add";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

const PLACEMENT = "tickets_list_header";

export const CANT_CREATE_TICKETS = "You can't create tickets";

export function openNewTicket(): void {
  // `getState` reads the store outside React, so this works as a plain click handler and needs no
  // hook in its callers.
  const { openModal } = useInboxTicketsStore.getState();
  openModal({ type: TicketModalType.NewTicket, placement: PLACEMENT });
  track().manualTicketCreationStarted({ placement: PLACEMENT });
}

/** `compact` is an icon alone, for the list column's header. */
export function AddNewTicketButton({ compact = false }: { compact?: boolean }) {
  const canCreate = usePermission(Permission.CreateTickets);
  // The full button already shows these words, so only the icon needs them as a tooltip. Without
  // the permission, the refusal replaces the hint in both forms.
  const hint = compact ? "New ticket" : undefined;
  return (
    <Button
      kind={compact ? "plain" : "primary"}
      aria-label="New ticket"
      size="sm"
      icon={Add}
      disabled={!canCreate}
      tooltipContent={canCreate ? hint : CANT_CREATE_TICKETS}
      tooltipProps={{ placement: compact ? "bottom" : "right" }}
      onClick={openNewTicket}
    >
      {compact ? undefined : "New ticket"}
    </Button>
  );
}
