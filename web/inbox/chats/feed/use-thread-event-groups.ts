/*
 * Turns a thread's events and its pending ones into the groups that a feed shows. Each grouping
 * gets the groups of the last committed render as its second input; an effect stores them in a ref
 * after the commit, so the next pass can compare with what is on screen.
 */
import { useEffect, useMemo, useRef } from "react";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import type { PendingEvent } from "@/stores/inbox-chats/inbox-chats.types";
import { type EventGroup, getFeedEvents, groupItems, toPendingItem } from "./event-groups";

/**
 * One shared array, since a fresh `[]` as the default would change the memo's dependency on every
 * render and regroup the feed.
 */
const NONE: readonly PendingEvent[] = [];

interface ThreadEvents {
  events: readonly ChatEvent[];
  /** Always shown last, however old, since a failed message still needs attention. */
  pendingEvents?: readonly PendingEvent[];
  isSampleChat?: boolean;
}

export function useThreadEventGroups({
  events,
  pendingEvents = NONE,
  isSampleChat = false,
}: ThreadEvents): EventGroup[] {
  const feedEvents = useMemo(() => getFeedEvents(events, { isSample: isSampleChat }), [events, isSampleChat]);
  const rendered = useRef<EventGroup[]>([]);
  const groups = useMemo(() => {
    const agentId = getCurrentAgentEmail() ?? "";
    return groupItems(
      [...feedEvents, ...pendingEvents.map((entry) => toPendingItem(entry, agentId))],
      rendered.current,
    );
  }, [feedEvents, pendingEvents]);
  useEffect(() => {
    rendered.current = groups;
  }, [groups]);
  return groups;
}
