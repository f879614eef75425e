/*
 * Combines the viewer's rights to create teams, the right to invite and the currently open create
 * dialog into one memoized object for the navigation. The rights are derived from permissions,
 * whereas the open dialog is local state that the returned callbacks change.
 */
import { useMemo, useState } from "react";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { Permission } from "@/services/permissions/permissions";
import { useAvailableProductsAndRoles } from "@/services/permissions/use-available-products-and-roles";
import { usePermissionResolver } from "@/services/permissions/use-permission";

export type CreateModalKind = "create-chatting-team" | "create-ticketing-team";
export type TeamSectionActionKind = "menu" | "chatting" | "ticketing" | null;

function getTeamCreateRights(has: (permission: Permission) => boolean) {
  const [hasChats, hasTickets] = [has(Permission.MessagingModuleAccess), has(Permission.TicketingModuleAccess)];
  const canCreateChattingTeam = hasChats && has(Permission.ManageChattingTeams);
  const canCreateTicketingTeam = hasTickets && has(Permission.ManageTicketingTeams);
  let teamSectionActionKind: TeamSectionActionKind = null;
  // The menu depends on having both products, not both rights: with chats, tickets and only the
  // chatting right the result is "menu", while without tickets it is "chatting". Null means
  // neither kind may be created.
  if (canCreateChattingTeam) teamSectionActionKind = hasTickets ? "menu" : "chatting";
  else if (canCreateTicketingTeam) teamSectionActionKind = hasChats ? "menu" : "ticketing";
  return { canCreateChattingTeam, canCreateTicketingTeam, teamSectionActionKind };
}

/** What the navigation of teammates and teams offers to create, and which of its modals is open. */
export function useTeamManagementCreateActions() {
  const { resolver } = usePermissionResolver();
  const { canInviteTeammates } = useAvailableProductsAndRoles();
  // A single value for both dialogs, so opening one replaces the other and they can't be open
  // together.
  const [openedCreateModal, openCreateModal] = useState<CreateModalKind | null>(null);
  // The object keeps its identity until a dependency changes. The state setter isn't listed
  // because React keeps it stable.
  return useMemo(
    () => ({
      ...getTeamCreateRights(resolver),
      canInviteTeammates,
      openedCreateModal,
      openCreateChattingTeam: () => openCreateModal("create-chatting-team"),
      openCreateTicketingTeam: () => openCreateModal("create-ticketing-team"),
      // The application's frame renders this modal, because other sections open it too.
      handleOpenInviteTeammateModal: () => inviteTeammates(),
      handleCloseCreateModal: () => openCreateModal(null),
    }),
    [resolver, canInviteTeammates, openedCreateModal],
  );
}
export type TeamManagementCreateActions = ReturnType<typeof useTeamManagementCreateActions>;
