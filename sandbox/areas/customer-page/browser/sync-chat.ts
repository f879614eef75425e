import { isEqual, pick } from "es-toolkit";
import { quintaroChatId } from "@/widget/store/ids";
import type { ChatProperties } from "@/widget/store/records.types";
import type { WidgetStore } from "@/widget/store/widget-store";
import type { ThreadEvent, WidgetSession } from "../widget-session.types";
import { toWidgetEvent } from "./widget-events";

/** Adds the event, or updates the one that the widget has for it. Returns whether it is news from an agent. */
function syncEvent(store: WidgetStore, event: ThreadEvent, session: WidgetSession): boolean {
  const input = toWidgetEvent(event, session);
  if (!input) return false;
  const sent =
    event.type === "message" && event.custom_id ? store.getEvent(quintaroChatId, event.custom_id) : undefined;
  if (sent?.own && !sent.serverId) store.setEventServerId(quintaroChatId, sent.id, event.id);

  const known = store.getEventByServerId(quintaroChatId, event.id);
  if (!known) return !store.addEvent(quintaroChatId, input)?.own && !input.seen;
  const { thread, serverTimestamp, properties } = input;
  const fields = { thread, serverTimestamp, seen: known.seen || input.seen, delivered: true, failed: false };
  const isCurrent =
    isEqual(known, { ...known, ...fields }) && (known.properties.reaction ?? null) === properties.reaction;
  if (!isCurrent)
    store.updateEvent(quintaroChatId, known.id, { ...fields, properties: pick(properties, ["reaction"]) });
  return false;
}

function getChatProperties({ chat, settings }: WidgetSession, current: ChatProperties): ChatProperties {
  if (!chat) return { currentAgent: settings.greeter?.id ?? null };
  const { active, threadId, queue, rating, assigneeId, hasEarlier } = chat;
  return {
    ended: !active && !current.startChatAgainPending,
    lastThread: threadId,
    queued: queue !== undefined,
    queue: queue ? { position: queue.position, waitingTime: Math.ceil(queue.wait_time / 60) } : null,
    // An ended chat keeps the agent who led it.
    currentAgent: assigneeId ?? (active ? null : (chat.users.findLast(({ type }) => type === "agent")?.id ?? null)),
    rate: rating?.score === undefined ? null : rating.score ? "good" : "bad",
    rateComment: rating?.comment ?? null,
    hasMoreHistory: current.hasMoreHistory ?? hasEarlier,
    ...(active && { startChatAgainPending: false }),
    ...(threadId !== current.lastThread && { previousThread: current.lastThread, transcriptSentTo: null }),
  };
}

/** Brings the widget's main chat in line with the session. Returns whether an agent's message has arrived. */
export function syncChat(store: WidgetStore, session: WidgetSession): boolean {
  const { chat } = session;
  const current = store.getChat(quintaroChatId);
  if (!current) return false;
  if (chat && !current.serverId) store.setChatServerId(quintaroChatId, chat.id);

  const hasNews = chat?.events.map((event) => syncEvent(store, event, session)).includes(true) ?? false;
  const active = chat?.active ?? false;
  const properties = {
    ...getChatProperties(session, current.properties),
    ...((hasNews || !active) && { agentActivity: null }),
  };
  if (active !== current.active || !isEqual(current.properties, { ...current.properties, ...properties })) {
    store.updateChat(quintaroChatId, { active, properties });
  }
  return hasNews;
}
