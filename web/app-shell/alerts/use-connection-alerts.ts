/*
 * Turns the state of the chat connection into a fixed list of alerts, where visibility alone
 * changes. The state "none" matches no entry and hides them all. These alerts have no close
 * button; they go when the state changes.
 */
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import type { GlobalAlert } from "./global-alert";
import { useChatConnectionState } from "./use-chat-connection-state";

/**
 * `as const` keeps the states and kinds as literal types, which the comparison and the alert type
 * rely on.
 */
const ALERTS = [
  { state: "healthy", id: "rtm-status-healthy", kind: "success", content: "Chat connection restored." },
  {
    state: "struggling",
    id: "rtm-status-struggling",
    kind: "warning",
    content: "Chat connection lost. Reconnecting...",
  },
  { state: "struggling_long", id: "rtm-status-struggling-long", kind: "warning", content: "Can't connect to chat." },
  { state: "closed", id: "rtm-status-closed", kind: "warning", content: "Can't connect to chat." },
] as const;

/** One alert for each state of the chat connection; at most one of them is visible. */
export function useConnectionAlerts(): GlobalAlert[] {
  const { state, isReconnecting } = useChatConnectionState();
  const supportChat = useWidgetState();
  const actions = {
    primaryCta: { label: "Reconnect", loading: isReconnecting, onClick: () => agentChatRtm().reconnect() },
    secondaryCta: supportChat ? { label: "Contact support", onClick: () => toggleChatWidget(supportChat) } : undefined,
  };
  // `state` is taken out so that it doesn't end up in the alert. Spreading false adds nothing, so
  // a short outage offers no buttons.
  return ALERTS.map(({ state: alertState, ...alert }) => ({
    ...alert,
    isVisible: state === alertState,
    ...((alertState === "struggling_long" || alertState === "closed") && actions),
  }));
}
