import type { ChatPushes, SocketPush } from "@/services/agent-chat/socket.types";

/** Every push that the page knows, with its payload. */
export interface RtmPushes extends ChatPushes {
  agent_disconnected: { reason: string };
  incoming_rich_message_postback: Record<string, unknown>;
}

export type RtmPushMessage<Name extends keyof RtmPushes> = SocketPush<RtmPushes[Name]>;
