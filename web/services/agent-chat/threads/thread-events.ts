import { skipToken, useQuery } from "@tanstack/react-query";
import { isEqual } from "es-toolkit";
import { useCallback, useMemo } from "react";
import { patchQuery, setQuery } from "@/foundation/query/cache-writes";
import { useStableArray } from "@/foundation/query/hooks";
import { queryClient } from "@/foundation/query/query-client.instance";
import { readEntityData } from "@/foundation/query/read-entity-data";
import type { ChatEvent } from "../chat.types";
import { patchArchivedEvents } from "../chats/archives";
import { chatsKeys } from "../chats/chats.keys";

/*
 * A thread can have ten thousand events, so they share one cache entry: an array, oldest first. An event keeps its
 * identity until it changes itself, which lets memoized rows skip rendering.
 */

const NO_EVENTS: ChatEvent[] = [];

/** Without structural sharing, which would compare every event for each new message. */
const getOptions = (chatId: string, threadId: string) => ({
  queryKey: chatsKeys.getThreadEvents(chatId, threadId),
  structuralSharing: false,
});

/** Creates the thread's entry if it is missing, and returns its key. */
function prepareEntry(chatId: string, threadId: string) {
  const client = queryClient();
  const query = client.getQueryCache().build<ChatEvent[]>(client, getOptions(chatId, threadId));
  if (!query.state.data) query.setData(NO_EVENTS, { manual: true });
  return query.queryKey;
}

const readAll = (chatId: string, threadId: string): ChatEvent[] =>
  readEntityData<ChatEvent[]>(queryClient(), chatsKeys.getThreadEvents(chatId, threadId)) ?? NO_EVENTS;

const idsByEvents = new WeakMap<ChatEvent[], string[]>();

function getIds(events: ChatEvent[]): string[] {
  const ids = idsByEvents.get(events) ?? events.map((event) => event.id);
  idsByEvents.set(events, ids);
  return ids;
}

export const readThreadEventIds = (chatId: string, threadId: string): string[] => getIds(readAll(chatId, threadId));

export function readThreadEvent(chatId: string, threadId: string, eventId: string): ChatEvent | undefined {
  return readAll(chatId, threadId).findLast((event) => event.id === eventId);
}

/** The cached events, oldest first: all of them, or those with the given ids. */
export function readThreadEvents(chatId: string, threadId: string, ids?: readonly string[]): ChatEvent[] {
  const events = readAll(chatId, threadId);
  if (!ids) return events;
  const wanted = new Set(ids);
  return events.filter((event) => wanted.has(event.id));
}

/** Patches a thread's events where they are cached, in the chat and in the archive. */
function patchEvents(chatId: string, threadId: string, patch: (events: ChatEvent[]) => ChatEvent[]): void {
  patchQuery(chatsKeys.getThreadEvents(chatId, threadId), patch);
  patchArchivedEvents(threadId, patch);
}

/** Undefined when the thread doesn't have the event. */
function withUpdate(events: ChatEvent[], id: string, update: (event: ChatEvent) => ChatEvent): ChatEvent[] | undefined {
  const at = events.findLastIndex((event) => event.id === id);
  const cached = events[at];
  if (!cached) return undefined;
  const updated = update(cached);
  return isEqual(cached, updated) ? events : events.with(at, updated);
}

function addEvent(chatId: string, threadId: string, event: ChatEvent, findPlace: (events: ChatEvent[]) => number) {
  prepareEntry(chatId, threadId);
  patchEvents(
    chatId,
    threadId,
    (events) => withUpdate(events, event.id, () => event) ?? events.toSpliced(findPlace(events), 0, event),
  );
}

/** By the ids of the messages that were added before the service had named their thread. */
const assumedThreadIds = new Map<string, string>();

/**
 * Adds a message that has just been sent to the end of the thread it was written in. If the chat has restarted
 * meanwhile, it moves to the new thread as soon as a push or a response brings it there.
 */
export function appendThreadEvent(chatId: string, threadId: string, event: ChatEvent): void {
  assumedThreadIds.set(event.id, threadId);
  addEvent(chatId, threadId, event, (events) => events.length);
}

function confirmThread(chatId: string, threadId: string, eventId: string): void {
  const assumedId = assumedThreadIds.get(eventId);
  if (!assumedId) return;
  assumedThreadIds.delete(eventId);
  if (assumedId === threadId) return;
  patchEvents(chatId, assumedId, (events) => events.filter(({ id }) => id !== eventId));
}

/** Adds an event that was pushed. Pushes can overtake each other, so it is placed by its time. */
export function insertThreadEvent(chatId: string, threadId: string, event: ChatEvent): void {
  confirmThread(chatId, threadId, event.id);
  const time = Date.parse(event.created_at);
  const isLater = (other: ChatEvent) => Date.parse(other.created_at) > time;
  addEvent(chatId, threadId, event, (events) => events.findLastIndex((other) => !isLater(other)) + 1);
}

function mergeEvents(cached: ChatEvent[], incoming: ChatEvent[]): ChatEvent[] {
  if (cached.length === 0) return incoming;
  const unmatched = new Map(cached.map((event) => [event.id, event]));
  const merged = incoming.map((event) => {
    const known = unmatched.get(event.id);
    unmatched.delete(event.id);
    return known && isEqual(known, event) ? known : event;
  });
  const newest = Date.parse(incoming.at(-1)?.created_at ?? "") || 0;
  for (const event of unmatched.values()) if (Date.parse(event.created_at) >= newest) merged.push(event);
  return merged.length === cached.length && merged.every((event, at) => event === cached[at]) ? cached : merged;
}

/** Caches the events of a response. Newer ones, which pushes have brought, stay at the end. */
export function setThreadEvents(chatId: string, threadId: string, events: ChatEvent[]): void {
  if (assumedThreadIds.size > 0) for (const { id } of events) confirmThread(chatId, threadId, id);
  setQuery(prepareEntry(chatId, threadId), events, mergeEvents);
}

/** The update must be idempotent: it is applied again to a response that is in flight. */
export function updateThreadEvent(
  chatId: string,
  threadId: string,
  eventId: string,
  update: (event: ChatEvent) => ChatEvent,
): void {
  patchEvents(chatId, threadId, (events) => withUpdate(events, eventId, update) ?? events);
}

function useSelection<Item>(chatId: string, threadId: string, select: (events: ChatEvent[]) => Item[]): Item[] {
  const { data = NO_EVENTS } = useQuery<ChatEvent[]>({ ...getOptions(chatId, threadId), queryFn: skipToken });
  return useStableArray(useMemo(() => select(data), [select, data])) as Item[];
}

/** The ids of a thread's events, oldest first; none before the thread has been loaded. */
export const useThreadEventIds = (chatId: string, threadId: string): string[] => useSelection(chatId, threadId, getIds);

/** A thread's events, oldest first: all of them, or only so many of the newest. */
export function useThreadEvents(chatId: string, threadId: string, newest = Number.POSITIVE_INFINITY): ChatEvent[] {
  const select = useCallback((events: ChatEvent[]) => events.slice(Math.max(0, events.length - newest)), [newest]);
  return useSelection(chatId, threadId, select);
}
