import { countBy, uniq } from "es-toolkit";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import type { Workspace } from "../../../core/workspace";
import type { ChatCaller } from "../../../services/quintaro";
import {
  getAgentIds,
  selectArchivedThreads,
  type ThreadFilters,
  type ThreadOfChat,
} from "../../chats/archive/select-threads";
import { findCustomer } from "../../chats/stored-chat";
import { isTeammateId } from "../../team/teammates";
import { percentage, secondsBetween } from "../arithmetic";

export type ReportViewer = ChatCaller & { workspace: Workspace };

/** No customer wrote the example chat of a new workspace, so no figure counts it. */
export const isFromCustomer = ({ chat }: ThreadOfChat): boolean => !isSampleChat(chat);

/** Reports count exactly the threads that the viewer's archive lists for the same filters, but for the example chat. */
export const selectChats = ({ workspace, agent }: ReportViewer, filters: ThreadFilters): ThreadOfChat[] =>
  selectArchivedThreads(workspace, agent.id, filters).filter(isFromCustomer);

export const MISSED_CHATS: ThreadFilters = { properties: { routing: { unreplied: { values: [true] } } } };

export const getStartTime = ({ thread }: ThreadOfChat) => thread.created_at;

export function countRatings(threads: ThreadOfChat[]) {
  const scores = threads.map(({ thread }) => thread.properties.rating?.score);
  const [good, bad] = [scores.filter((score) => score === 1).length, scores.filter((score) => score === 0).length];
  return { good, bad, csat: percentage(good, good + bad, 1) };
}

export const countTags = (threads: ThreadOfChat[]) =>
  countBy(
    threads.flatMap(({ thread }) => thread.tags),
    (tag) => tag,
  );

/** The present teammates, and former ones who took part in these chats. */
export const listTeammateIds = ({ agents }: Workspace, threads: ThreadOfChat[]): string[] =>
  uniq([...agents.map(({ id }) => id), ...threads.flatMap(getAgentIds).filter(isTeammateId)]);

export const listMessages = ({ thread }: ThreadOfChat): ChatEvent[] =>
  thread.events.filter(({ type, visibility }) => type === "message" && visibility !== "agents");

/** In seconds. */
export const getDuration = ({ thread }: ThreadOfChat): number =>
  secondsBetween(thread.created_at, thread.events.at(-1)?.created_at ?? thread.created_at);

/** The seconds from the agents' first message to their last. */
export function getChattingDuration(item: ThreadOfChat): number {
  const customerId = findCustomer(item.chat)?.id;
  const messages = listMessages(item).filter(({ author_id }) => author_id !== customerId);
  const [first, last] = [messages[0], messages.at(-1)];
  return first && last ? secondsBetween(first.created_at, last.created_at) : 0;
}

export interface ChatResponse {
  agentId: string;
  /** Since the customer's first unanswered message. */
  seconds: number;
}

/** Every reply to a waiting customer, in order. */
export function listResponses(item: ThreadOfChat): ChatResponse[] {
  const customerId = findCustomer(item.chat)?.id;
  const responses: ChatResponse[] = [];
  let askedAt: string | undefined;
  for (const { author_id = "", created_at } of listMessages(item)) {
    if (author_id === customerId) {
      askedAt ??= created_at;
    } else if (askedAt) {
      responses.push({ agentId: author_id, seconds: secondsBetween(askedAt, created_at) });
      askedAt = undefined;
    }
  }
  return responses;
}

export const listResponseTimes = (threads: ThreadOfChat[]): number[] =>
  threads.flatMap(listResponses).map(({ seconds }) => seconds);

export const listFirstResponseTimes = (threads: ThreadOfChat[]): number[] =>
  threads.flatMap((item) => listResponses(item)[0]?.seconds ?? []);

export const wasQueued = ({ thread }: ThreadOfChat): boolean => Boolean(thread.queues_duration);
