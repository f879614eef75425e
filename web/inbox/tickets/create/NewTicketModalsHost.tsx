/*
 * Shows whichever of the two ticket creation dialogs the store's modal slot asks for, loading its
 * code on first use. Both dialogs close through the store, and one follows the other when the type
 * in the slot changes.
 */
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { type TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

const NewTicketFormModal = lazyWithRetry(async () => (await import("./NewTicketFormModal")).NewTicketFormModal);
const TicketCreatedModal = lazyWithRetry(async () => (await import("./TicketCreatedModal")).TicketCreatedModal);

/**
 * Gives null for a modal of another type, so this host neither renders nor closes it.
 */
const getOwnModal = ({ currentModal: modal }: { currentModal: TicketModal | null }) =>
  modal?.type === TicketModalType.NewTicket || modal?.type === TicketModalType.NewTicketSuccess ? modal : null;

function close(): void {
  // Reads the store at the time of the call: on unmount the slot may already hold someone else's
  // modal, which has to stay open.
  const store = useInboxTicketsStore.getState();
  if (getOwnModal(store)) store.closeModal();
}

/** Renders "Create new ticket" and "Ticket created" for the store's modal slot. */
export function NewTicketModalsHost() {
  const modal = useInboxTicketsStore(getOwnModal);
  useUnmountEffect(close);
  if (!modal) return null;
  return (
    <LazyDialog onClose={close}>
      {modal.type === TicketModalType.NewTicket ? (
        <NewTicketFormModal modal={modal} onClose={close} />
      ) : (
        <TicketCreatedModal modal={modal} onClose={close} />
      )}
    </LazyDialog>
  );
}
