/*
 * Reports the topics of the workspace with figures and example chats for each. The selected chats
 * are grouped by the topic id in their insights, then every topic with chats is measured as a
 * whole and per bucket. The list of buckets is made once, so all topics share the same period
 * keys.
 */
import { groupBy } from "es-toolkit";
import type { ChatTopicsResult, RelatedChat } from "@/services/reports/chat-topics.get";
import { wire } from "../../../core/endpoint";
import type { Workspace } from "../../../core/workspace";
import { report } from "../../../services/quintaro";
import type { ThreadOfChat } from "../../chats/archive/select-threads";
import { summarize } from "../../chats/archive/summarize";
import { findCustomer } from "../../chats/stored-chat";
import { average } from "../arithmetic";
import { groupByBucket, listBuckets } from "../buckets";
import { reportQuery } from "../report-query";
import { echo } from "../series";
import { countRatings, countTags, getDuration, getStartTime, selectChats } from "./chat-figures";

const MAX_EXAMPLES = 12;

/**
 * An unknown customer leaves the visitor's fields undefined, and the chat is still listed. The
 * country comes from the current visit if there is one, else from the last.
 */
function toRelatedChat(workspace: Workspace, item: ThreadOfChat): RelatedChat {
  const { name, email, visit, last_visit } = workspace.customers.get(findCustomer(item.chat)?.id ?? "") ?? {};
  return {
    thread_id: item.thread.id,
    chat_details: {
      visitor: { name, email, country_code: (visit ?? last_visit)?.geolocation?.country_code },
      creation_date: item.thread.created_at,
      summary: summarize(workspace, item).content?.summary_bullets ?? [],
    },
  };
}

export const endpoints = [
  report("chats/chat_topics", {
    body: reportQuery,
    response: wire<ChatTopicsResult>(),
    handle(request) {
      const { workspace, body } = request;
      const buckets = listBuckets(body);
      // A thread without a topic falls under the key "undefined" and is not reported unless a
      // topic has that id, so the counts can add up to less than the selection.
      const byTopic = groupBy(selectChats(request, body.filters), ({ thread }) =>
        String(thread.properties.insights?.topic_id),
      );
      // The workspace's list sets the order of the topics, and one without chats is dropped.
      const topics = workspace.chatTopics.flatMap((topic) => {
        const threads = byTopic[topic.id];
        if (!threads) return [];
        const getThreads = groupByBucket(buckets, threads, getStartTime);
        const metrics = {
          count: threads.length,
          ratings: countRatings(threads),
          average_chat_duration: average(threads.map(getDuration)),
          tags: countTags(threads),
          chats_count_per_period: Object.fromEntries(buckets.map((bucket) => [bucket.key, getThreads(bucket).length])),
        };
        // The examples are the first 12 in the order of the selection, while the metrics cover all
        // threads.
        const examples = threads.slice(0, MAX_EXAMPLES).map((item) => toRelatedChat(workspace, item));
        return { ...topic, metrics, example_thread_ids: examples };
      });
      return { request: echo(body), topics };
    },
  }),
];
