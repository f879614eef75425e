import { errorMonitoring } from "@/foundation/observability/observability.instance";
import type { SocketPush } from "@/services/agent-chat/socket.types";
import { handleAgentDisconnected } from "./agent-disconnected";
import { handleChatAccessUpdated } from "./chat-access";
import { handleChatDeactivated } from "./chat-deactivated";
import { handleUserAddedToChat, handleUserRemovedFromChat } from "./chat-users-pushes";
import { handleIncomingChat } from "./incoming-chat";
import { handleIncomingEvent } from "./incoming-event";
import type { RtmPushes } from "./push.types";
import {
  handleChatTransferred,
  handleEventPropertiesUpdated,
  handleEventsMarkedAsSeen,
  handleQueuePositionsUpdated,
  handleThreadPropertiesDeleted,
  handleThreadPropertiesUpdated,
  handleThreadSummarySet,
  handleThreadTagged,
  handleThreadUntagged,
} from "./thread-pushes";
import { handleIncomingMulticast, handleIncomingSneakPeek, handleIncomingTypingIndicator } from "./typing-pushes";

type PushHandler<Payload> = (push: SocketPush<Payload>) => void | Promise<void>;
type PushHandlers = { [Name in keyof RtmPushes]?: PushHandler<RtmPushes[Name]>[] };

/** Who acts on each push, in this order. */
const HANDLERS: PushHandlers = {
  agent_disconnected: [handleAgentDisconnected],
  chat_access_updated: [handleChatAccessUpdated],
  chat_deactivated: [handleChatDeactivated],
  chat_transferred: [handleChatTransferred],
  event_properties_updated: [handleEventPropertiesUpdated],
  events_marked_as_seen: [handleEventsMarkedAsSeen],
  incoming_chat: [handleIncomingChat],
  incoming_event: [handleIncomingEvent],
  incoming_multicast: [handleIncomingMulticast],
  // A customer has pressed a button of a message; what it leads to comes as an event.
  incoming_rich_message_postback: [],
  incoming_sneak_peek: [handleIncomingSneakPeek],
  incoming_typing_indicator: [handleIncomingTypingIndicator],
  queue_positions_updated: [handleQueuePositionsUpdated],
  thread_properties_deleted: [handleThreadPropertiesDeleted],
  thread_properties_updated: [handleThreadPropertiesUpdated],
  thread_summary_set: [handleThreadSummarySet],
  thread_tagged: [handleThreadTagged],
  thread_untagged: [handleThreadUntagged],
  user_added_to_chat: [handleUserAddedToChat],
  user_removed_from_chat: [handleUserRemovedFromChat],
};

async function run(handler: PushHandler<never>, push: SocketPush): Promise<void> {
  try {
    await handler(push as SocketPush<never>);
  } catch (error) {
    console.error(`Failed to handle the push ${push.action}`, error);
    errorMonitoring.captureException(error, { extra: { action: push.action } });
  }
}

/** Turns a push into changes of the caches, sounds and notifications. Never fails. */
export function dispatchRtmPush(push: SocketPush): void {
  const handlers = Object.hasOwn(HANDLERS, push.action) ? HANDLERS[push.action as keyof RtmPushes] : undefined;
  if (!handlers) console.warn(`Unhandled push action: ${push.action}`);
  for (const handler of handlers ?? []) void run(handler, push);
}
