/*
 * Renders a button whose click calls `inviteTeammates` with a fixed source and placement, so the
 * click event isn't passed on as an argument.
 */
import { Button } from "@/design-system/button/Button";
import { INVITE_TEAMMATES, inviteTeammates } from "@/routing/team/invite-teammates";
import { InvitationSource } from "@/stores/admin";

const invite = () => inviteTeammates({ source: InvitationSource.Reports, placement: "reports_navigation" });

export const InviteTeammatesEntry = () => (
  <Button kind="plain" size="sm" icon={INVITE_TEAMMATES.icon} onClick={invite}>
    {INVITE_TEAMMATES.name}
  </Button>
);
