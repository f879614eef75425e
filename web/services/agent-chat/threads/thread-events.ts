import { notifyManager, skipToken, useQuery } from "@tanstack/react-query";
import { isEqual } from "es-toolkit";
import { useMemo } from "react";
import { useMappedEntities } from "@/foundation/query/hooks";
import { hashQueryKey, queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { ChatEvent } from "../chat.types";
import { chatsKeys } from "../chats/chats.keys";

/*
 * A thread can have ten thousand events. Its cache entry holds only their ids, and each event has its own entry, so a
 * new message neither touches nor re-renders the others.
 */

const NO_IDS: string[] = [];

const isEvent = (event: ChatEvent | undefined): event is ChatEvent => event !== undefined;

export function readThreadEventIds(chatId: string, threadId: string): string[] {
  return readEntityData<string[]>(queryClient(), chatsKeys.getThreadEvents(chatId, threadId)) ?? NO_IDS;
}

export function readThreadEvent(chatId: string, threadId: string, eventId: string): ChatEvent | undefined {
  return readEntityData<ChatEvent>(queryClient(), chatsKeys.getThreadEvent(chatId, threadId, eventId));
}

/** The cached events of the ids, by default of all. */
export function readThreadEvents(
  chatId: string,
  threadId: string,
  ids: readonly string[] = readThreadEventIds(chatId, threadId),
): ChatEvent[] {
  return ids.map((id) => readThreadEvent(chatId, threadId, id)).filter(isEvent);
}

// Without structural sharing, which would copy and compare every id for each message.
const getIdsOptions = (chatId: string, threadId: string) => ({
  queryKey: chatsKeys.getThreadEvents(chatId, threadId),
  structuralSharing: false,
});

function writeIds(chatId: string, threadId: string, ids: string[]): void {
  const client = queryClient();
  client.getQueryCache().build(client, getIdsOptions(chatId, threadId)).setData(ids, { manual: true });
}

function writeEvents(chatId: string, threadId: string, events: ChatEvent[]): void {
  const client = queryClient();
  const cache = client.getQueryCache();
  // Resolve the options once for all events: `setQueryData` spends most of its time resolving defaults.
  const options = client.defaultQueryOptions({ queryKey: chatsKeys.getThreadEvents(chatId, threadId) });
  notifyManager.batch(() => {
    for (const event of events) {
      const queryKey = chatsKeys.getThreadEvent(chatId, threadId, event.id);
      const queryHash = hashQueryKey(queryKey);
      const query =
        cache.get<ChatEvent>(queryHash) ?? cache.build(client, { ...options, queryKey, queryHash, initialData: event });
      if (!isEqual(query.state.data, event)) query.setData(event, { manual: true });
    }
  });
}

function addEvent(chatId: string, threadId: string, event: ChatEvent, findPlace: (ids: string[]) => number): void {
  const ids = readThreadEventIds(chatId, threadId);
  const isListed = readThreadEvent(chatId, threadId, event.id) !== undefined && ids.includes(event.id);
  writeEvents(chatId, threadId, [event]);
  if (!isListed) writeIds(chatId, threadId, ids.toSpliced(findPlace(ids), 0, event.id));
}

/** Appends an event to its thread, or updates it if a response has already added it. */
export const appendThreadEvent = (chatId: string, threadId: string, event: ChatEvent): void =>
  addEvent(chatId, threadId, event, (ids) => ids.length);

/** Inserts a pushed event. Pushes can arrive out of order, so it is placed after all older events. */
export function insertThreadEvent(chatId: string, threadId: string, event: ChatEvent): void {
  const time = Date.parse(event.created_at);
  const isLater = (id: string) => Date.parse(readThreadEvent(chatId, threadId, id)?.created_at ?? "") > time;
  addEvent(chatId, threadId, event, (ids) => ids.findLastIndex((id) => !isLater(id)) + 1);
}

/** Caches the events of a response. Events pushed after the response was generated are kept at the end. */
export function setThreadEvents(chatId: string, threadId: string, events: ChatEvent[]): void {
  const ids = new Set(events.map((event) => event.id));
  const cachedIds = readThreadEventIds(chatId, threadId);
  const newest = Date.parse(events.at(-1)?.created_at ?? "") || 0;
  const missing = readThreadEvents(
    chatId,
    threadId,
    cachedIds.filter((id) => !ids.has(id)),
  );
  for (const event of missing) if (Date.parse(event.created_at) >= newest) ids.add(event.id);

  notifyManager.batch(() => {
    writeEvents(chatId, threadId, events);
    if (!isEqual(cachedIds, [...ids])) writeIds(chatId, threadId, [...ids]);
  });
}

export function updateThreadEvent(
  chatId: string,
  threadId: string,
  eventId: string,
  update: (event: ChatEvent) => ChatEvent,
): void {
  const event = readThreadEvent(chatId, threadId, eventId);
  if (event) writeEvents(chatId, threadId, [update(event)]);
}

/** The ids of a thread's events, oldest first; none before the thread has been loaded. */
export function useThreadEventIds(chatId: string, threadId: string): string[] {
  return useQuery<string[]>({ ...getIdsOptions(chatId, threadId), queryFn: skipToken }).data ?? NO_IDS;
}

/** A thread's events, oldest first: all of them, or only so many of the newest. */
export function useThreadEvents(chatId: string, threadId: string, newest?: number): ChatEvent[] {
  const ids = useThreadEventIds(chatId, threadId);
  const events = useMappedEntities<ChatEvent, ChatEvent | undefined>(
    newest === undefined ? ids : ids.slice(-newest),
    (id) => chatsKeys.getThreadEvent(chatId, threadId, id),
    (event) => event,
    [chatId, threadId],
  );
  return useMemo(() => events.filter(isEvent), [events]);
}
