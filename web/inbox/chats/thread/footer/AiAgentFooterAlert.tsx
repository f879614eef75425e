/*
 * Suggests an AI agent while a customer waits unanswered. The chat's type decides first whether
 * the offer is considered, then the workspace's AI agent state, the agent's permission and an
 * earlier dismissal can each suppress it. The alert itself only reports clicks and passes them on,
 * so its wording, target and dismissal come from the caller.
 */
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useAiAgentState } from "@/services/ai-agents/agents/use-ai-agent-state";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { useChatFooterAiAgentAlertStore } from "@/stores/dismissible-alerts";
import styles from "./ChatFooterBar.module.css";

interface AiAgentFooterAlertProps {
  description: string;
  navigationPath: string;
  /** For analytics. */
  placement: string;
  onDismiss: () => void;
}

/**
 * Holds no dismissed state: closing it tracks the event and calls onDismiss, and the caller has to
 * stop rendering it.
 */
export function AiAgentFooterAlert({ description, navigationPath, placement, onDismiss }: AiAgentFooterAlertProps) {
  const navigate = useNavigate();
  return (
    <Alert
      className={styles["footer-alert"]}
      data-testid="chat-footer-ai-agent-alert"
      secondaryButton={{
        children: "Try AI Agent",
        onClick() {
          // Tracked before navigating, since the move may unmount this alert.
          track().setupAiAgentClicked({ placement });
          void navigate(navigationPath);
        },
      }}
      onClose={() => {
        track().chatsAiAgentBannerDismissed();
        onDismiss();
      }}
    >
      {description}
    </Alert>
  );
}

function SetupOffer() {
  const { isKnown, isAiAgentOn } = useAiAgentState();
  const canManageAiAgents = useCanManageAiAgents();
  const { isDismissed, dismiss } = useChatFooterAiAgentAlertStore();
  // Until the state is known nothing is shown. Otherwise the offer could flash up in a workspace
  // whose AI agent is already on.
  if (!isKnown || isAiAgentOn || isDismissed || !canManageAiAgents) return null;
  return (
    <AiAgentFooterAlert
      description="Customers don't have to wait for a free teammate. Let an AI Agent answer them at once."
      navigationPath={getAiAgentPaths().section}
      placement="chat_footer"
      onDismiss={dismiss}
    />
  );
}

/** Where a customer waits for an agent, offers an AI agent to a workspace that has none at work. */
export function WaitingChatAlert({ chat }: { chat: ChatSummary }) {
  // The offer is a separate component, so its hooks run only for queued and unassigned chats. For
  // other types the result is false, which React renders as nothing.
  const type = getChatType(chat);
  return (type === ChatType.Queued || type === ChatType.Unassigned) && <SetupOffer />;
}
