/*
 * Offers to invite teammates, either as a plain button or as the single entry of a "more" menu.
 * Both forms share one label, one click handler and one disabled state.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";

interface InviteArticleMembersProps {
  className?: string;
  disabled?: boolean;
  /**
   * Falls back to "button". `className` lands on the button in that mode and on the menu in the
   * other.
   */
  mode?: "button" | "action-menu";
}

const LABEL = "Invite to edit";

/**
 * Needs nothing from the component, so it sits outside and stays the same function between
 * renders.
 */
const invite = () => inviteTeammates({ placement: "ai-agents" });

/** Invites a teammate who can work on the article too. */
export function InviteArticleMembers({ className, disabled = false, mode = "button" }: InviteArticleMembersProps) {
  const canManage = useCanManageAiAgents();
  const canInvite = useCanInviteTeammates();
  // Both permissions are needed: someone who can invite teammates but can't manage AI agents still
  // gets a disabled control.
  const isDisabled = disabled || !canManage || !canInvite;
  if (mode === "button")
    return (
      <Button size="sm" className={className} disabled={isDisabled} onClick={invite}>
        {LABEL}
      </Button>
    );
  // The trigger is disabled along with its entry, so the menu doesn't open onto an option that
  // can't be used.
  return (
    <ActionMenu
      className={className}
      placement="bottom-end"
      portal
      options={[{ key: "invite-to-edit", element: LABEL, disabled: isDisabled, onClick: invite }]}
      triggerRenderer={
        <Button kind="plain" size="sm" icon={MoreHoriz} aria-label="Open article actions menu" disabled={isDisabled} />
      }
    />
  );
}
