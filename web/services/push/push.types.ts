/*
 * Maps the name of each push to the type of its payload, merging the maps of several services with
 * a few entries of its own. Handlers name their push and get the matching payload type.
 */
import type { CustomerPushes } from "../agent-chat/customer.types";
import type { RichMessagePostback } from "../agent-chat/sending/press-rich-message-button";
import type { ChatPushes, SocketPush } from "../agent-chat/socket.types";
import type { CannedResponsePushes } from "../configuration/canned-responses/canned-responses.types";
import type { TeamPushes } from "../configuration/team-pushes.types";
import type { CustomerPropertyPushes } from "../customer-data/customer-properties.types";

/** Every push that the page knows, with its payload. */
export interface RtmPushes
  extends ChatPushes,
    CustomerPushes,
    TeamPushes,
    CannedResponsePushes,
    CustomerPropertyPushes {
  agent_disconnected: { reason: string };
  /**
   * Each level is optional, so readers must allow for a missing error, type or message.
   */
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

/**
 * A union of names gives the union of their payloads, so one handler can serve several pushes.
 */
export type RtmPushMessage<Name extends keyof RtmPushes> = SocketPush<RtmPushes[Name]>;
