import type { CustomerPushes } from "@/services/agent-chat/customer.types";
import type { ChatPushes, SocketPush } from "@/services/agent-chat/socket.types";
import type { TeamPushes } from "@/services/configuration/team-pushes.types";
import type { CustomerPropertyPushes } from "@/services/customer-data/customer-properties.types";
import type { RichMessagePostback } from "../agent-chat/sending/press-rich-message-button";
import type { CannedResponsePushes } from "../configuration/canned-responses/canned-responses.types";

/** Every push that the page knows, with its payload. */
export interface RtmPushes
  extends ChatPushes,
    CustomerPushes,
    TeamPushes,
    CannedResponsePushes,
    CustomerPropertyPushes {
  agent_disconnected: { reason: string };
  incoming_error: { error?: { type?: string; message?: string } };
  /** A customer has pressed a button of a message. */
  incoming_rich_message_postback: {
    user_id: string;
    chat_id: string;
    thread_id: string;
    event_id: string;
    postback: RichMessagePostback;
  };
}

export type RtmPushMessage<Name extends keyof RtmPushes> = SocketPush<RtmPushes[Name]>;
