/*
 * Asks for confirmation, deletes the ticket view that was open when the modal mounted, and then
 * leads to the general ticket list. The view is held in state from the first render, so the name
 * in the text and the ID in the request stay the same throughout.
 */
import { useEffect, useState } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { Delete } from "@/icons/lib/Delete";
import { track } from "@/services/analytics/analytics.instance";
import { useDeleteView } from "@/services/fernholt/views/views.update";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { isSharedView } from "./use-save-ticket-view";
import { useTicketView } from "./use-ticket-view";

export function DeleteViewModal() {
  const closeModal = useInboxTicketsStore((state) => state.closeModal);
  const navigate = useNavigate();
  const { mutateAsync: deleteView } = useDeleteView();
  // The view leaves the cache before the modal closes.
  const [view] = useState(useTicketView().view);
  // Without a view there's nothing to confirm. Rendering null alone would leave the modal open in
  // the store, so the effect closes it there too.
  useEffect(() => {
    if (!view) closeModal();
  }, [view, closeModal]);
  if (!view) return null;

  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete view?"
      confirmLabel="Delete view"
      successMessage="View deleted."
      errorMessage="View not deleted."
      onConfirm={() => {
        // Sent before the request, so it counts confirmed deletions, including those that then
        // fail.
        track().viewDeleted({
          location: "tickets",
          is_shared: isSharedView(view),
          filters_applied: Object.keys(view.filters),
        });
        // The returned promise tells the modal how the deletion went.
        return deleteView({ viewID: view.ID });
      }}
      onDone={() => {
        closeModal();
        // Replacing the history entry keeps Back from returning to the deleted view's address.
        void navigate(TICKETS_PATH, { replace: true });
      }}
      onClose={closeModal}
    >
      This will permanently delete the <strong>"{view.name}"</strong> view.
    </ConfirmModal>
  );
}
