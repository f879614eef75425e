/*
 * Asks for confirmation, then deletes one attachment of a ticket event and invalidates the ticket,
 * so that the thread can show the attachment as deleted. The confirm dialog runs the deletion and
 * gets its promise, from which it tells success from failure.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { unwrap } from "@/foundation/http/api-client";
import { Delete } from "@/icons/lib/Delete";
import { invalidateTicket } from "@/services/fernholt/tickets/tickets.get";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";

interface DeleteTicketAttachmentModalProps {
  ticketID: string;
  eventID: string;
  attachmentIndex: number;
  onClose: () => void;
}

export function DeleteTicketAttachmentModal(props: DeleteTicketAttachmentModalProps) {
  const { ticketID, eventID, attachmentIndex, onClose } = props;

  // A failed request must reject here: the dialog then shows its error message and stays open for
  // another try. Catching the error would make the failure look like a success.
  async function deleteAttachment(): Promise<void> {
    // A deleted attachment stays in the list, so the index goes on meaning the same one.
    await unwrap(ticketsClient().deleteAttachment(ticketID, eventID, String(attachmentIndex)));
    // Not awaited, so the dialog needn't wait for the ticket to be read again.
    void invalidateTicket(ticketID);
  }

  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete attachment for your team?"
      confirmLabel="Delete attachment"
      successMessage="Attachment deleted."
      errorMessage="Failed to delete attachment."
      data-testid="delete-ticket-attachment-modal"
      onConfirm={deleteAttachment}
      onClose={onClose}
    >
      This removes the attachment from this ticket only.
      <br />
      It will still be available to the customer.
    </ConfirmModal>
  );
}
