/*
 * Shows the one modal held in the tickets store, and empties that slot when the host unmounts. A
 * single switch maps the modal's type to its component, and both rendering and the unmount
 * clean-up go through it. The lazy wrapper around the modal deals with code that fails to load.
 */
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { type TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/**
 * The modules export their components by name, so each loader picks that one out after the import.
 */
const SaveViewModal = lazyWithRetry(async () => (await import("./views/SaveViewModal")).SaveViewModal);
const DeleteViewModal = lazyWithRetry(async () => (await import("./views/DeleteViewModal")).DeleteViewModal);
const DeleteTicketsModal = lazyWithRetry(async () => (await import("./dialogs/DeleteTicketsModal")).DeleteTicketsModal);
const MarkAsSpamModal = lazyWithRetry(async () => (await import("./dialogs/MarkAsSpamModal")).MarkAsSpamModal);
const MergeTicketsLoader = lazyWithRetry(async () => (await import("./merge/MergeTicketsLoader")).MergeTicketsLoader);

/**
 * Also called outside rendering, on unmount, so it reads the store through `getState` and must not
 * use hooks.
 */
function renderModal(modal: TicketModal) {
  const { closeModal } = useInboxTicketsStore.getState();
  switch (modal.type) {
    case TicketModalType.SaveView:
      return <SaveViewModal viewId={modal.viewId} />;
    case TicketModalType.DeleteView:
      return <DeleteViewModal />;
    case TicketModalType.DeleteTickets:
      return <DeleteTicketsModal ticketIDs={modal.ticketIDs} onSuccess={modal.onSuccess} onClose={closeModal} />;
    case TicketModalType.MarkAsSpam:
      return <MarkAsSpamModal {...modal} onClose={closeModal} />;
    case TicketModalType.MergeTickets:
      return <MergeTicketsLoader masterTicketID={modal.masterTicketID} onClose={closeModal} />;
    // Null marks a type that this host doesn't handle, which the unmount effect relies on.
    default:
      return null;
  }
}

/** Renders the modal of the store's modal slot. Each modal's code loads when it first opens. */
export function TicketsModalsHost() {
  const modal = useInboxTicketsStore((state) => state.currentModal);
  // The browser's back button can leave a modal open, and it must not reappear on the next visit.
  useUnmountEffect(() => {
    // Read afresh, so that the effect sees the modal open at unmount rather than one from an
    // earlier render.
    const { currentModal, closeModal } = useInboxTicketsStore.getState();
    // Creates the element only to learn whether the modal belongs to this host; a modal of another
    // type is left open.
    if (currentModal && renderModal(currentModal)) closeModal();
  });
  return modal && <LazyDialog onClose={useInboxTicketsStore.getState().closeModal}>{renderModal(modal)}</LazyDialog>;
}
