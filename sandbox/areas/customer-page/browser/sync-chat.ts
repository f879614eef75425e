import { isEqual, pick } from "es-toolkit";
import { quintaroChatId } from "@/widget/store/ids";
import type { ChatProperties, EventInput, WidgetEvent } from "@/widget/store/records.types";
import type { WidgetStore } from "@/widget/store/widget-store";
import type { AiDraft } from "../../ai-agents/ai-replies";
import type { ThreadEvent, WidgetSession } from "../widget-session.types";
import { restoreOpening } from "./local-events";
import { toWidgetEvent } from "./widget-events";

/** Shows the replies that the AI agent has begun to write, and removes those that it has given up. */
function syncAiDrafts(store: WidgetStore, drafts: AiDraft[], thread: string | undefined): void {
  for (const { id, properties } of store.getEvents(quintaroChatId)) {
    if (properties.isStreamingPreview && !drafts.some((draft) => draft.id === id))
      store.removeEvent(quintaroChatId, id);
  }
  for (const { id, authorId: author, text } of drafts) {
    const shown = store.getEvent(quintaroChatId, id);
    if (text === (shown?.properties.text ?? "")) continue;
    const properties = { text, formatting: "commonmark", isStreamingPreview: true } as const;
    if (shown) store.updateEvent(quintaroChatId, id, { properties });
    else store.addEvent(quintaroChatId, { id, type: "message", author, thread, properties });
  }
}

/** The posted message takes over its draft's row, so that the reveal continues. */
function finishAiDraft(store: WidgetStore, draft: WidgetEvent, { id, serverTimestamp, properties }: EventInput): void {
  store.setEventServerId(quintaroChatId, draft.id, id);
  store.updateEvent(quintaroChatId, draft.id, {
    serverTimestamp,
    properties: { ...properties, isStreamingPreview: false },
  });
  // The customer saw the draft before the message had its time.
  if (draft.seen && serverTimestamp)
    store.emit("mark_events_seen", { chatId: quintaroChatId, seenUpTo: serverTimestamp });
}

/** Adds the event, or updates the one that the widget has for it. Returns whether it is news from an agent. */
function syncEvent(store: WidgetStore, event: ThreadEvent, session: WidgetSession): boolean {
  const input = toWidgetEvent(event, session);
  if (!input) return false;
  const sent =
    event.type === "message" && event.custom_id ? store.getEvent(quintaroChatId, event.custom_id) : undefined;
  if (sent?.own && !sent.serverId) store.setEventServerId(quintaroChatId, sent.id, event.id);
  if (sent?.properties.isStreamingPreview) {
    finishAiDraft(store, sent, input);
    return true;
  }

  // Its response may have been lost with the page that sent it, while the upload drawer came along to this one.
  if (event.type === "file" && event.custom_id && store.hasEvent(quintaroChatId, event.custom_id))
    store.removeEvent(quintaroChatId, event.custom_id);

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

  const firstOfThread = chat?.hasEarlier ? undefined : chat?.events.find((event) => event.thread_id === chat.threadId);
  const sync = (event: ThreadEvent) => {
    if (event === firstOfThread && !store.hasEventByServerId(quintaroChatId, event.id))
      restoreOpening(store, session, Date.parse(event.created_at));
    return syncEvent(store, event, session);
  };
  const hasNews = chat?.events.map(sync).includes(true) ?? false;
  const active = chat?.active ?? false;
  const drafts = active ? (chat?.aiDrafts ?? []) : [];
  syncAiDrafts(store, drafts, chat?.threadId);
  const wasThinking = current.properties.agentActivity?.mode === "thinking";
  const properties: ChatProperties = {
    ...getChatProperties(session, current.properties),
    ...((hasNews || !active || wasThinking) && { agentActivity: null }),
    // A transcript from before the end lacks the rest, so the visitor may ask for it again.
    ...(current.active && !active && { transcriptSentTo: null }),
    ...(drafts.some(({ text }) => !text) && { agentActivity: { mode: "thinking" } }),
  };
  if (active !== current.active || !isEqual(current.properties, { ...current.properties, ...properties })) {
    store.updateChat(quintaroChatId, { active, properties });
  }
  return hasNews;
}
