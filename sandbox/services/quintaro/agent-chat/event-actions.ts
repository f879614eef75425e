/*
 * Posts messages and other events into chats, and passes on typing, seen marks, multicasts and
 * property changes. An action first finds the chat through `findChat` or `findOwnChat`, so a
 * refused caller changes nothing, and then hands over to the workspace functions or
 * `state.pushes`. Only `multicast` looks up no chat and goes straight to the agents it is given.
 * The actions share `state`, and `send_event` also keeps a memory of answered requests for the
 * life of these actions.
 */
import { getChoice, getFlag, getObject, getOptionalText, getText, getTexts } from "../../../fields";
import { notFound } from "../../../service-error";
import { markSeen, postEvent, showTyping } from "../../../workspace/chats/events";
import { mergeProperties, readProperties } from "../../../workspace/chats/properties";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { findChat, findOwnChat, findThread } from "./find-chat";
import { readEvent } from "./read-event";

const REMEMBERED_REQUESTS = 10_000;

/** What is said in chats, and who sees and hears it. */
export function createEventActions(state: State): Actions {
  // A page that never got its answer sends again, perhaps over a new socket: the message must not come twice.
  const sent = new Map<string, string>();

  return {
    send_event(body, caller) {
      const { agent, cause } = caller;
      const chat = findOwnChat(state.workspace, body, caller);
      // The agent is part of the key, so equal request ids of two agents don't collide. Without a
      // `cause` there is no key, and each send counts as new.
      const key = cause && `${agent.id} ${cause.requestId}`;
      const known = key && sent.get(key);
      if (known) return { event_id: known };
      const event = postEvent(state, chat, readEvent(state.workspace, body.event, agent.id), cause);
      // Remembered only after `postEvent` has succeeded, so a send that threw can be tried again.
      if (key) sent.set(key, event.id);
      // A `Map` keeps insertion order, so the first key is the oldest. Each send adds at most one
      // entry, so dropping one is enough: at 10,001 the size goes back to 10,000.
      if (sent.size > REMEMBERED_REQUESTS) for (const oldest of [...sent.keys()].slice(0, 1)) sent.delete(oldest);
      return { event_id: event.id };
    },

    send_typing_indicator(body, caller) {
      const chat = findOwnChat(state.workspace, body, caller);
      const visibility = getChoice(body, "visibility", ["all", "agents"]);
      showTyping(state, chat, caller.agent.id, getFlag(body, "is_typing"), visibility);
    },

    multicast(body, { agent }) {
      const agentIds = getTexts(getObject(getObject(body, "recipients"), "agents"), "ids");
      const content = getObject(body, "content");
      state.pushes.send(
        "incoming_multicast",
        {
          author_id: agent.id,
          content: {
            agent_message_sneak_peek: true,
            is_typing: getFlag(content, "is_typing"),
            thread_id: getText(content, "thread_id"),
            message: getText(content, "message"),
          },
        },
        { agentIds },
      );
    },

    mark_events_as_seen(body, caller) {
      markSeen(state, findChat(state.workspace, body, caller), caller.agent.id, getText(body, "seen_up_to"));
    },

    update_event_properties(body, caller) {
      const chat = findChat(state.workspace, body, caller);
      const thread = findThread(chat, getOptionalText(body, "thread_id"));
      const event = thread.events.find(({ id }) => id === getText(body, "event_id"));
      if (!event) throw notFound("Event");
      const properties = readProperties(body);
      event.properties = mergeProperties(event.properties ?? {}, properties);
      // The push carries only the properties of this request, not the merged result.
      state.pushes.send(
        "event_properties_updated",
        { chat_id: chat.id, thread_id: thread.id, event_id: event.id, properties },
        { chatId: chat.id, cause: caller.cause },
      );
    },
  };
}
