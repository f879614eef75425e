import type { CustomerPushes } from "@/services/agent-chat/customer.types";
import type { ChatPushes, SocketPush } from "@/services/agent-chat/socket.types";
import type { TeamPushes } from "@/services/configuration/team-pushes.types";

/** Every push that the page knows, with its payload. */
export interface RtmPushes extends ChatPushes, CustomerPushes, TeamPushes {
  agent_disconnected: { reason: string };
  incoming_error: { error?: { type?: string; message?: string } };
  incoming_rich_message_postback: object;
  canned_response_created: object;
  canned_response_updated: object;
  canned_response_deleted: object;
  customer_property_definition_created: object;
  customer_property_definition_updated: object;
  customer_property_definition_deleted: object;
}

export type RtmPushMessage<Name extends keyof RtmPushes> = SocketPush<RtmPushes[Name]>;
