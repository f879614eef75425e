/*
 * Explains an empty list of AI agent chats. The solved and sold views return early with a fixed
 * sentence, while the active view looks for a reason in the state from `useEmptyStateAiAgent`, and
 * may offer to turn the agent on.
 */
import { useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ReportIllustration } from "@/design-system/illustration/ReportIllustration";
import { AiAgent } from "@/icons/lib/AiAgent";
import { AiAgentAvatar } from "@/people/AiAgentAvatar";
import { useEmptyStateAiAgent } from "./use-empty-state-ai-agent";

export type AiAgentView = "active" | "solved" | "sold";

/** The empty state of an AI agent's list: what will appear here, or why nothing does. */
export function AiAgentEmptyState({ view, title }: { view: AiAgentView; title: string }) {
  const state = useEmptyStateAiAgent({ agentId: useParams().agentId });
  const { agent, isAiAgentEnabled } = state;
  // Without a single known agent the texts speak of all of them.
  const subject = agent ? agent.name : "your AI Agents";

  if (view !== "active") {
    // For "sold" and an agent called Nova this gives "Chats with Nova that end in an order will
    // appear here."
    const outcome = view === "solved" ? `solved by ${subject}` : `with ${subject} that end in an order`;
    return (
      <EmptyState
        illustration={<ReportIllustration />}
        title={title}
        description={`Chats ${outcome} will appear here.`}
      />
    );
  }

  // The order of the checks sets the priority: being turned off is reported before missing
  // knowledge, since adding knowledge wouldn't bring chats to an agent that is off.
  function describe(): string {
    if (!isAiAgentEnabled)
      return `${agent ? `${agent.name} is` : "Your AI Agents are"} turned off, so new chats go to your team.`;
    if (!state.hasSources) {
      const advice = state.canManageAiAgent ? "Add knowledge" : "Ask an admin to add knowledge";
      return `${advice} so that ${subject} can answer your customers' questions.`;
    }
    return `Chats handled by ${subject} will appear here as they happen.`;
  }
  // The button needs one particular agent as well as the permission, so with several agents turned
  // off the text says so but no button appears.
  return (
    <EmptyState
      icon={agent ? <AiAgentAvatar agent={agent} size="xl" /> : <Icon source={AiAgent} />}
      title={title}
      description={describe()}
      actions={
        !isAiAgentEnabled &&
        state.canEnableAiAgent && (
          <Button kind="primary" loading={state.isEnabling} onClick={state.handleEnableAiAgent}>
            Turn on AI Agent
          </Button>
        )
      }
    />
  );
}
