import { Button } from "@/design-system/button/Button";
import { PersonAdd } from "@/icons/lib/PersonAdd";
import { track } from "@/services/analytics/analytics.instance";
import { InvitationSource, ModalType, useAdminStore } from "@/stores/admin";

function openInvitation(): void {
  track().inviteTeammatesModalOpened({ placement: "reports_navigation" });
  useAdminStore.getState().openModal(ModalType.InviteTeammates, { invitationSource: InvitationSource.Reports });
}

export const InviteTeammatesEntry = () => (
  <Button kind="plain" size="sm" icon={PersonAdd} onClick={openInvitation}>
    Invite teammates
  </Button>
);
