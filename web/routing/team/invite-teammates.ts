import { PersonAdd } from "@/icons/lib/PersonAdd";
import { track } from "@/services/analytics/analytics.instance";
import { type InvitationSource, ModalType, useAdminStore } from "@/stores/admin";
import { getTeamManagementPaths } from "./use-team-management-paths";

/** How every menu, list and search offers the invitation. */
export const INVITE_TEAMMATES = { name: "Invite teammates", icon: PersonAdd };

interface InvitationContext {
  source?: InvitationSource;
  /** Where the button is, if its clicks are counted. */
  placement?: string;
  /** How the invited developer is to install the chat widget. */
  installationMethod?: string;
}

/** Opens the invitation over any screen. */
export function inviteTeammates({ source, placement, installationMethod }: InvitationContext = {}): void {
  if (placement)
    track().inviteTeammatesModalOpened({
      placement,
      ...(installationMethod && { selected_installation_method: installationMethod }),
    });
  useAdminStore.getState().openModal(ModalType.InviteTeammates, {
    invitationSource: source,
    invitationDetails: installationMethod ? { selectedInstallationMethod: installationMethod } : null,
  });
}

/** Leads to the list of teammates with the invitation open. */
export const getInvitationPath = (source: InvitationSource): string =>
  `${getTeamManagementPaths().teammates}?${new URLSearchParams({ modal: ModalType.InviteTeammates, source })}`;
