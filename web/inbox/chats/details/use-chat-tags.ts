/*
 * Supplies the tag card with the tags a chat may get and with predictions for its conversation.
 * The first hook filters the tags by team, sorts them by usage once and keeps that order in the
 * inbox store, where later renders find it. The second watches the thread's events and fills a
 * query cache entry, to which the card is subscribed.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { sortBy, union } from "es-toolkit";
import { useEffect, useMemo, useRef } from "react";
import { ALL_TEAMS_GROUP, type TagOption } from "@/conversation/tags/tag-options";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import { autotagsClient } from "@/services/ai-agents/autotags/autotags.instance";
import { autotagsKeys } from "@/services/ai-agents/autotags/autotags.keys";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import { tagUsageQuery } from "@/services/reports/tag-usage.get";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";

const GENERAL_TEAM = 0;

/** The tags that a chat's teams may use: most used first, in an order that stays as it is once it is known. */
export function useAvailableChatTags(teamIds: readonly number[] | undefined) {
  const { data: tags, isLoadingError, refetch } = chatTagsQuery.useQuery({});
  // Sorting makes teams [3, 1] and [1, 3] share the key "1,3" and thus one stored order. As a
  // string it is also a steady dependency, whatever array the caller passes.
  const teamKey = teamIds?.toSorted((a, b) => a - b).join(",");
  const storedOrder = useInboxChatsStore((store) => store.getChatTags(teamKey ?? ""));
  // Usage serves only to create the order, so it isn't requested once one is stored.
  const usage = tagUsageQuery.useQuery(undefined, { enabled: !storedOrder, retryOnMount: false }).data?.summary;

  const options = useMemo(() => {
    const ids = [GENERAL_TEAM, ...(teamKey ? teamKey.split(",").map(Number) : [])];
    const available = new Map<string, TagOption>();
    for (const { name, group_ids } of tags ?? []) {
      // The general team leads `ids`, so a tag with groups [3, 0] is listed under all teams, not
      // under team 3.
      const teamId = ids.find((id) => group_ids.includes(id));
      if (teamId === undefined) continue;
      const groupName = teamId === GENERAL_TEAM ? ALL_TEAMS_GROUP : groupQuery.read(String(teamId))?.name;
      available.set(name, { key: name, element: name, groupName });
    }
    // The stored order leads, new tags follow at the end, and stored names that are no longer
    // available drop out: stored [b, a] with available [a, c] gives [a, c].
    return union(storedOrder ?? [], [...available.keys()]).flatMap((name) => available.get(name) ?? []);
  }, [tags, teamKey, storedOrder]);

  useEffect(() => {
    // Waits until teams, tags and usage are all known. A stored order is never replaced here, as
    // that would move tags around while an agent picks one.
    if (storedOrder || !usage || teamKey === undefined || options.length === 0) return;
    // Negated counts sort downwards: with a used 2 times and b 5 times, b comes first. Unused tags
    // count as 0 and go last.
    const order = sortBy(options, [({ key }) => -(usage[key] ?? 0)]).map(({ key }) => key);
    useInboxChatsStore.getState().setChatTags(teamKey, order);
  }, [storedOrder, usage, teamKey, options]);

  // `isLoadingError` means that the first load failed. A failed refetch keeps the tags and raises
  // no error here.
  return { options, isLoaded: tags !== undefined, isError: isLoadingError, refetch };
}

const PREDICTION_INTERVAL = 30_000;
/** Keeps the request small in very long threads. */
const PREDICTED_EVENTS = 200;

/** The tags that fit the conversation. New messages in it ask again, but at most once in 30 seconds. */
export function useTagPredictions({ chatId, threadId }: ThreadRef): string[] | undefined {
  const events = useThreadEvents(chatId, threadId, PREDICTED_EVENTS);
  // Time 0 lets the first request through. A ref suffices, since nothing on screen depends on it.
  const lastRequest = useRef({ threadId, time: 0 });
  // Only subscribes: `skipToken` prevents fetching from here, and the effect below fills the same
  // key.
  const { data } = useQuery<string[]>({
    queryKey: autotagsKeys.getPredictions(threadId),
    queryFn: skipToken,
    gcTime: PREDICTION_INTERVAL,
  });
  useEffect(() => {
    const last = lastRequest.current;
    // Another thread asks at once. In the same one, messages at 0, 10 and 31 seconds lead to
    // requests at 0 and 31; the one at 10 sets no timer.
    if (last.threadId === threadId && Date.now() - last.time <= PREDICTION_INTERVAL) return;
    const message = events.flatMap((event) => (isMessage(event) && event.text) || []).join(" ");
    // Returns before the time is recorded, so the first text to arrive needn't wait out the
    // interval.
    if (!message) return;
    // Recorded before the request, so a failed one counts towards the interval too. A remounted
    // card starts with a new ref, but `staleTime` then still prevents a repeat within 30 seconds
    // of a success.
    lastRequest.current = { threadId, time: Date.now() };
    // A failure only means that there are no suggestions.
    void queryClient().prefetchQuery({
      queryKey: autotagsKeys.getPredictions(threadId),
      queryFn: async () => (await unwrap(autotagsClient().predict({ thread_id: threadId, message }))).predictions,
      staleTime: PREDICTION_INTERVAL,
      gcTime: PREDICTION_INTERVAL,
    });
  }, [events, threadId]);
  return data;
}
