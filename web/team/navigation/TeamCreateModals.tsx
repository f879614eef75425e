import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { TeamManagementCreateActions } from "./use-team-management-create-actions";

const MODALS = {
  "create-chatting-team": lazyWithRetry(
    async () => (await import("../teams/create/NewChattingTeamModal")).NewChattingTeamModal,
  ),
  "create-ticketing-team": lazyWithRetry(
    async () => (await import("../teams/create/NewTicketingTeamModal")).NewTicketingTeamModal,
  ),
};

export function TeamCreateModals({
  actions: { openedCreateModal, handleCloseCreateModal },
}: {
  actions: TeamManagementCreateActions;
}) {
  if (!openedCreateModal) return null;
  const Modal = MODALS[openedCreateModal];

  function handleError(error: unknown): void {
    logError("Failed to load the new team form:", error);
    showToast({ kind: "error", content: "Couldn't open the form. Try again." });
    handleCloseCreateModal();
  }

  return (
    <ContentBoundary onError={handleError}>
      <Modal onClose={handleCloseCreateModal} />
    </ContentBoundary>
  );
}
