/*
 * Shows whether the agent accepts chats and, below it, a warning about its knowledge sources. The
 * warning is mounted only when the launch guide is not shown, so the two don't report the same gap
 * side by side.
 */
import { Alert } from "@/design-system/alert/Alert";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import { AcceptChatsStatus } from "../profile/status/AcceptChatsStatus";
import styles from "./AiAgentOverview.module.css";

function HealthAlerts({ agentId }: { agentId: string }) {
  const { hasAtLeastOneUsableSource, hasAnyFailedSource } = useAiAgentSources({ agentId });
  const canManage = useCanManageAiAgents();
  // No usable source outweighs a failed one. One usable and one failed source give "couldn't be
  // updated"; a failed source alone gives "no knowledge to answer from"; usable sources without a
  // failure give no alert.
  if (hasAtLeastOneUsableSource && !hasAnyFailedSource) return null;
  return (
    <Alert kind="warning" className={styles.overview__alert}>
      {hasAtLeastOneUsableSource
        ? "Some knowledge sources couldn't be updated."
        : `Your AI Agent has no knowledge to answer from. ${canManage ? "Add" : "Ask an admin to add"} a source to get it going.`}
    </Alert>
  );
}

/** Whether the agent takes chats. The launch guide tells what is missing for as long as it is shown. */
export function OverviewStatus({ agentId }: { agentId: string }) {
  // While the guide is shown `HealthAlerts` isn't rendered at all, so its hooks don't run either.
  const { shouldShow: isGuideShown } = useLaunchGuideVisibility(agentId);
  return (
    <>
      <AcceptChatsStatus compact />
      {!isGuideShown && <HealthAlerts agentId={agentId} />}
    </>
  );
}
