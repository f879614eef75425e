/*
 * Shows the form for creating a team that the actions name as open, and loads its code on demand.
 */
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { TeamManagementCreateActions } from "./use-team-management-create-actions";

/**
 * The keys are the values of `openedCreateModal`. Built once at module level, each component keeps
 * its identity, so a render doesn't remount an open form.
 */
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

  return (
    <LazyDialog onClose={handleCloseCreateModal} errorMessage="Couldn't open the form. Try again.">
      <Modal onClose={handleCloseCreateModal} />
    </LazyDialog>
  );
}
