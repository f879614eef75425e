/*
 * Routes pushes from the agent chat connection to the handlers that apply them. A table maps the
 * name of a push to one or more handlers, the dispatcher looks the name up, and a runner calls
 * them in turn. Handlers of one push wait for each other, but separate pushes don't: a new one can
 * start while an earlier one is still awaiting something. An error in a handler is logged and goes
 * no further, so neither the remaining handlers nor the caller notice it.
 */
import { logError } from "@/foundation/observability/log-error";
import type { SocketPush } from "../agent-chat/socket.types";
import { handleAgentDisconnected } from "./agent-disconnected";
import {
  handleAgentApproved,
  handleAgentCreated,
  handleAgentDeleted,
  handleAgentSuspended,
  handleAgentUnsuspended,
  handleAgentUpdated,
  handleRoutingStatusSet,
  refreshTeammates,
  renameAccount,
} from "./agent-pushes";
import { handleChatAccessUpdated } from "./chat-access";
import { handleChatDeactivated } from "./chat-deactivated";
import { handleUserAddedToChat, handleUserRemovedFromChat } from "./chat-users-pushes";
import {
  handleCustomerLeft,
  handleCustomerPageUpdated,
  handleCustomerPropertiesUpdated,
  handleCustomerUpdated,
  handleIncomingCustomer,
  handleIncomingCustomers,
  handleOrderCreated,
  handleSegmentMembershipsUpdated,
  handleTicketCreated,
  handleTicketDeleted,
  refreshTicketsOfCustomer,
} from "./customer-pushes";
import { handleIncomingChat } from "./incoming-chat";
import { handleIncomingEvent } from "./incoming-event";
import type { RtmPushes } from "./push.types";
import {
  handleCannedResponseChanged,
  handleCannedResponseDeleted,
  handleCustomerFieldChanged,
  handleCustomerFieldDeleted,
  refreshSegmentsSoon,
} from "./settings-pushes";
import {
  applyGroupAgentPriorities,
  handleBotCreated,
  handleBotDeleted,
  handleBotUpdated,
  handleGroupCreated,
  handleGroupDeleted,
  handleGroupsStatusUpdated,
  handleGroupUpdated,
  removeMembers,
} from "./team-pushes";
import {
  handleChatTransferred,
  handleEventPropertiesDeleted,
  handleEventPropertiesUpdated,
  handleEventsMarkedAsSeen,
  handleQueuePositionsUpdated,
  handleRichMessagePostback,
  handleThreadPropertiesDeleted,
  handleThreadPropertiesUpdated,
  handleThreadSummarySet,
  handleThreadTagged,
  handleThreadUntagged,
} from "./thread-pushes";
import { handleIncomingMulticast, handleIncomingSneakPeek, handleIncomingTypingIndicator } from "./typing-pushes";

/**
 * A handler may finish at once or return a promise, and the runner awaits both alike. A handler
 * that starts work without returning its promise isn't waited for, and errors from that work don't
 * reach the runner.
 */
type PushHandler<Payload> = (push: SocketPush<Payload>) => void | Promise<void>;
/**
 * Requires an entry for every name in RtmPushes, with handlers that accept its payload. Adding a
 * push to that type therefore fails type checking until the table below has a list for it.
 */
type PushHandlers = { [Name in keyof RtmPushes]: PushHandler<RtmPushes[Name]>[] };

/**
 * Copes with a payload that has no error at all: the destructuring falls back to an empty object
 * and the report reads "Agent chat error: unknown". The message travels as extra data, so the
 * error's own text varies only by type.
 */
function reportIncomingError({ payload }: SocketPush<RtmPushes["incoming_error"]>): void {
  const { type, message } = payload.error ?? {};
  logError("The agent chat reports an error", new Error(`Agent chat error: ${type ?? "unknown"}`), {
    extra: { message },
  });
}

/** The handlers of each push, in the order they run. */
const HANDLERS: PushHandlers = {
  agent_approved: [handleAgentApproved, refreshTeammates],
  agent_created: [handleAgentCreated, refreshTeammates],
  agent_deleted: [handleAgentDeleted],
  agent_disconnected: [handleAgentDisconnected],
  agent_suspended: [handleAgentSuspended],
  agent_unsuspended: [handleAgentUnsuspended],
  agent_updated: [handleAgentUpdated, renameAccount],
  bot_created: [handleBotCreated],
  bot_deleted: [handleBotDeleted],
  bot_updated: [handleBotUpdated],
  canned_response_created: [handleCannedResponseChanged],
  canned_response_deleted: [handleCannedResponseDeleted],
  canned_response_updated: [handleCannedResponseChanged],
  chat_access_updated: [handleChatAccessUpdated],
  chat_deactivated: [handleChatDeactivated],
  chat_transferred: [handleChatTransferred],
  customer_left: [handleCustomerLeft],
  customer_page_updated: [handleCustomerPageUpdated],
  customer_properties_values_updated: [handleCustomerPropertiesUpdated],
  customer_property_definition_created: [handleCustomerFieldChanged, refreshSegmentsSoon],
  customer_property_definition_deleted: [handleCustomerFieldDeleted],
  customer_property_definition_updated: [handleCustomerFieldChanged],
  customer_updated: [handleCustomerUpdated],
  event_properties_deleted: [handleEventPropertiesDeleted],
  event_properties_updated: [handleEventPropertiesUpdated],
  events_marked_as_seen: [handleEventsMarkedAsSeen],
  group_created: [handleGroupCreated, applyGroupAgentPriorities],
  group_deleted: [handleGroupDeleted, removeMembers],
  group_updated: [handleGroupUpdated, applyGroupAgentPriorities],
  groups_status_updated: [handleGroupsStatusUpdated],
  incoming_chat: [handleIncomingChat],
  incoming_customer: [handleIncomingCustomer],
  incoming_customers: [handleIncomingCustomers],
  incoming_error: [reportIncomingError],
  incoming_event: [handleIncomingEvent],
  incoming_multicast: [handleIncomingMulticast],
  incoming_rich_message_postback: [handleRichMessagePostback],
  incoming_sneak_peek: [handleIncomingSneakPeek],
  incoming_typing_indicator: [handleIncomingTypingIndicator],
  order_created: [handleOrderCreated],
  queue_positions_updated: [handleQueuePositionsUpdated],
  routing_status_set: [handleRoutingStatusSet],
  segment_memberships_updated: [handleSegmentMembershipsUpdated],
  thread_properties_deleted: [handleThreadPropertiesDeleted],
  thread_properties_updated: [handleThreadPropertiesUpdated],
  thread_summary_set: [handleThreadSummarySet],
  thread_tagged: [handleThreadTagged],
  thread_untagged: [handleThreadUntagged],
  ticket_created: [handleTicketCreated, refreshTicketsOfCustomer],
  ticket_deleted: [handleTicketDeleted, refreshTicketsOfCustomer],
  user_added_to_chat: [handleUserAddedToChat],
  user_removed_from_chat: [handleUserRemovedFromChat],
};

/** Runs handlers sequentially, since a later one may change what an earlier one wrote. */
async function run(handlers: PushHandler<never>[], push: SocketPush): Promise<void> {
  // The first handler starts before dispatchRtmPush returns, and the next ones only after an
  // await. For ticket_created the profile has its ticket right away, while the refresh of the
  // ticket lists follows a moment later.
  for (const handler of handlers) {
    // Sits inside the loop so that a failing handler doesn't keep the later ones from running.
    // Those must therefore cope with an earlier write that didn't happen.
    try {
      // Once the name is looked up at run time, the compiler can't tie it to a payload any more.
      // The cast bridges that gap, and the match between the two rests on the type of the table.
      // The payload itself isn't checked here.
      await handler(push as SocketPush<never>);
    } catch (error) {
      logError(`Failed to handle the push ${push.action}`, error, { extra: { action: push.action } });
    }
  }
}

/** Turns a push into changes of the caches, sounds and notifications. Never fails. */
export function dispatchRtmPush(push: SocketPush): void {
  // Looks only at the table's own keys, so an action named "constructor" or "toString" counts as
  // unhandled instead of finding something inherited from Object.
  const handlers = Object.hasOwn(HANDLERS, push.action) ? HANDLERS[push.action as keyof RtmPushes] : undefined;
  // The promise can be dropped because the runner catches what handlers throw or reject with. An
  // unknown action is only a warning, so a push the app has no use for doesn't disturb the others.
  if (handlers) void run(handlers, push);
  else console.warn(`Unhandled push action: ${push.action}`);
}
