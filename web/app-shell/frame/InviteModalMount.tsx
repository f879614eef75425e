/*
 * Shows the invitation dialog while the admin store names it as the current modal, and loads its
 * code on first use.
 */
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ModalType, useAdminStore } from "@/stores/admin";

const OpenInviteModal = lazyWithRetry(async () => (await import("@/team/invite/OpenInviteModal")).OpenInviteModal);

/** The one place that renders the invitation, which screens of every section can open. */
export function InviteModalMount() {
  // The selector returns a boolean, so a change between two other modals doesn't render this
  // component.
  const isOpen = useAdminStore((state) => state.currentModal === ModalType.InviteTeammates);
  const { closeModal } = useAdminStore.getState();
  return (
    isOpen && (
      <LazyDialog
        onClose={closeModal}
        errorMessage="Couldn't open the invitation. Check your connection and try again."
      >
        <OpenInviteModal />
      </LazyDialog>
    )
  );
}
