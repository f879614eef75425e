import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ModalType, useAdminStore } from "@/stores/admin";

const OpenInviteModal = lazyWithRetry(async () => (await import("@/team/invite/OpenInviteModal")).OpenInviteModal);

function handleError(error: unknown): void {
  logError("Failed to open the invitation:", error);
  showToast({ kind: "error", content: "Couldn't open the invitation. Check your connection and try again." });
  useAdminStore.getState().closeModal();
}

/** The one place that renders the invitation, which screens of every section can open. */
export function InviteModalMount() {
  const isOpen = useAdminStore((state) => state.currentModal === ModalType.InviteTeammates);
  return (
    isOpen && (
      <ContentBoundary onError={handleError}>
        <OpenInviteModal />
      </ContentBoundary>
    )
  );
}
