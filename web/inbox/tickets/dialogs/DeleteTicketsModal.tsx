/*
 * Asks for confirmation and deletes one ticket directly or several in bulk. `ConfirmModal`
 * receives `deleteTickets` to run and `handleDone` for afterwards; the first leaves the IDs that
 * failed in a ref, from which the second decides whether to leave the open ticket, and whether to
 * close or offer a retry.
 */
import { useRef, useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { countOf } from "@/foundation/format/numbers";
import { useLatest } from "@/foundation/react/use-latest";
import { Delete } from "@/icons/lib/Delete";
import { useDeleteTicket } from "@/services/fernholt/tickets/tickets.delete";
import { useTicketBulkActions } from "../bulk/use-ticket-bulk-actions";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "../views/use-ticket-view";

interface DeleteTicketsModalProps {
  ticketIDs: string[];
  onClose: () => void;
  onSuccess?: () => void;
}

/** Deletes tickets for good. After a partial failure it stays open for the tickets that are left. */
export function DeleteTicketsModal({ ticketIDs, onClose, onSuccess }: DeleteTicketsModalProps) {
  // Starts as the prop and then shrinks to the failed tickets, so a retry doesn't repeat finished
  // deletions.
  const [ids, setIds] = useState(ticketIDs);
  // A ref, because `handleDone` must see the result at once, without waiting for a render.
  const failedIds = useRef<string[]>([]);
  const { mutateAsync: deleteTicket } = useDeleteTicket();
  const { bulkDelete } = useTicketBulkActions();
  const { navigateToTicketList } = useTicketNavigation();
  // The agent may open another ticket during the deletion, so the route is read when it is done.
  const route = useLatest({ ticketID: useOpenTicketId(), view: useTicketView().viewParam });

  async function deleteTickets(): Promise<void> {
    const [ticketID] = ids;
    // Deleting a single ticket never writes to the ref, so a retry would otherwise still see the
    // earlier failure.
    failedIds.current = [];
    if (ticketID && ids.length === 1) await deleteTicket({ ticketID });
    else failedIds.current = await bulkDelete(ids);
  }

  function handleDone(): void {
    const { ticketID, view } = route.current;
    // If A is deleted and B fails, an open A gives way to the list while an open B stays.
    if (ticketID && ids.includes(ticketID) && !failedIds.current.includes(ticketID)) {
      navigateToTicketList(view, { preserveParams: true, replace: true });
    }
    if (failedIds.current.length > 0) {
      setIds(failedIds.current);
      return;
    }
    onClose();
    onSuccess?.();
  }

  const subject = ids.length === 1 ? "ticket" : countOf(ids.length, "ticket");
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title={`Delete ${subject}`}
      confirmLabel="Delete forever?"
      errorMessage="Couldn't delete ticket."
      onConfirm={deleteTickets}
      onDone={handleDone}
      onClose={onClose}
    >
      You're about to delete {subject} forever, and it cannot be undone.
      <br />
      Are you sure you want to delete {ids.length === 1 ? "it" : "them"}?
    </ConfirmModal>
  );
}
