import { lazy } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { type TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { reportModalFailure } from "./report-modal-failure";

const SaveViewModal = lazy(async () => ({ default: (await import("./views/SaveViewModal")).SaveViewModal }));
const DeleteViewModal = lazy(async () => ({ default: (await import("./views/DeleteViewModal")).DeleteViewModal }));

function renderModal(modal: TicketModal) {
  switch (modal.type) {
    case TicketModalType.SaveView:
      return <SaveViewModal viewId={modal.viewId} />;
    case TicketModalType.DeleteView:
      return <DeleteViewModal />;
    default:
      return null;
  }
}

const handleFailure = (error: unknown) => reportModalFailure(error, useInboxTicketsStore.getState().closeModal);

/** Renders the modal of the store's modal slot. Each modal's code loads when it first opens. */
export function TicketsModalsHost() {
  const modal = useInboxTicketsStore((state) => state.currentModal);
  // A view's modal acts on the list on screen, so it must not reappear over another one.
  useUnmountEffect(() => {
    const { currentModal, closeModal } = useInboxTicketsStore.getState();
    if (currentModal?.type === TicketModalType.SaveView || currentModal?.type === TicketModalType.DeleteView)
      closeModal();
  });
  return modal && <ContentBoundary onError={handleFailure}>{renderModal(modal)}</ContentBoundary>;
}
