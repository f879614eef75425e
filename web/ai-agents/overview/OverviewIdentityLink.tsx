/*
 * Renders an agent's avatar and name as one link to its profile. The agent comes from a suspense
 * query, so there is no loading branch here and a Suspense boundary has to stand above.
 */
import { Link } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Edit } from "@/icons/lib/Edit";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { getAiAgentProfilePath } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import styles from "./AiAgentOverview.module.css";

export function OverviewIdentityLink({ agentId }: { agentId: string }) {
  // Decides only whether the edit icon shows; the link leads to the profile for everybody.
  const canManage = useCanManageAiAgents();
  // `enabled` becomes the status on the avatar, so an agent that is turned off reads as
  // "unavailable".
  const { name, avatar, enabled } = aiAgentQuery.useSuspenseQuery(agentId).data;
  return (
    <Link to={getAiAgentProfilePath(agentId)} aria-label={`Open AI Agent profile: ${name}`} className={styles.identity}>
      <Avatar
        type="image"
        size="sm"
        src={getAiAgentAvatarUrl(avatar)}
        text={name}
        alt={name}
        status={enabled ? "available" : "unavailable"}
      />
      <Heading as="h1" size="sm">
        {name}
      </Heading>
      {canManage && <Icon source={Edit} size="small" />}
    </Link>
  );
}
