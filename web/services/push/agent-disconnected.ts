import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { logError } from "@/foundation/observability/log-error";
import type { SocketPush } from "../agent-chat/socket.types";
import { agentChatRtm } from "../realtime/agent-chat-rtm.instance";

export const AgentDisconnectedReason = {
  /** The connection has reached a server that doesn't serve this account. */
  MisdirectedConnection: "misdirected_connection",
  AccessTokenRevoked: "access_token_revoked",
  /** Somebody has signed the agent out from elsewhere. */
  AgentLoggedOutRemotely: "logged_out_remotely",
} as const;

const MISDIRECTION_DELAY = 5000;

export function handleAgentDisconnected(push: SocketPush<{ reason: string }>): void {
  const { reason } = push.payload;
  switch (reason) {
    case AgentDisconnectedReason.MisdirectedConnection:
      agentChatRtm().reconnect(MISDIRECTION_DELAY);
      break;
    case AgentDisconnectedReason.AccessTokenRevoked:
      eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url: "agent_disconnected" });
      // A page with unsaved changes stays. Its socket is still open, but no longer logged in.
      agentChatRtm().reconnect();
      break;
    case AgentDisconnectedReason.AgentLoggedOutRemotely:
      eventBus().emit(AppEvent.AUTH.LOGGED_OUT_REMOTELY);
      break;
    default:
      logError("Unhandled agent_disconnected reason", new Error(`Unknown agent_disconnected reason: ${reason}`), {
        extra: { push },
      });
  }
}
