import { AgentProfileLink } from "@/design-system/avatar/AgentProfileLink";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { useAiAgentProfilePath } from "@/services/ai-agents/agents/use-ai-agent-profile-path";
import type { TeamMember } from "./team-member";

/** The name of a member, which leads to the profile of a teammate or an AI agent. Other bots have none. */
export function MemberProfileLink({ member: { id, accountId, name } }: { member: TeamMember }) {
  const { teammateEdit } = useTeamManagementPaths();
  const aiAgentPath = useAiAgentProfilePath(id);
  return (
    <OverflowTooltipText text={name}>
      <AgentProfileLink href={accountId ? teammateEdit(accountId) : (aiAgentPath ?? undefined)}>
        {name}
      </AgentProfileLink>
    </OverflowTooltipText>
  );
}
