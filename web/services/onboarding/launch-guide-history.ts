import { difference, isPlainObject, union } from "es-toolkit";
import type { StoreRecord } from "../user-configuration/store.types";

/** What is remembered of an AI agent's launch guide. */
export const LaunchGuideCompletionEvent = {
  Knowledge: "knowledge",
  AcceptingChats: "accepting_chats",
  Channels: "channels",
  GuideSuccessShown: "guide_success_shown",
  CreateAiAgentIntroSeen: "create_ai_agent_intro_seen",
  KnowledgeReopened: "knowledge_reopened",
  AcceptingChatsReopened: "accepting_chats_reopened",
  ChannelsReopened: "channels_reopened",
} as const;
export type LaunchGuideCompletionEvent = (typeof LaunchGuideCompletionEvent)[keyof typeof LaunchGuideCompletionEvent];

/** The steps that a launch guide waits for, in their order. */
export const LAUNCH_GUIDE_STEPS = ["knowledge", "accepting-chats", "channels"] as const;
export type LaunchGuideStepId = (typeof LAUNCH_GUIDE_STEPS)[number];

/** A completed step keeps its event for good; the other one says that it has become incomplete since. */
export const LAUNCH_GUIDE_STEP_EVENTS: Record<
  LaunchGuideStepId,
  Record<"completed" | "reopened", LaunchGuideCompletionEvent>
> = {
  knowledge: {
    completed: LaunchGuideCompletionEvent.Knowledge,
    reopened: LaunchGuideCompletionEvent.KnowledgeReopened,
  },
  "accepting-chats": {
    completed: LaunchGuideCompletionEvent.AcceptingChats,
    reopened: LaunchGuideCompletionEvent.AcceptingChatsReopened,
  },
  channels: {
    completed: LaunchGuideCompletionEvent.Channels,
    reopened: LaunchGuideCompletionEvent.ChannelsReopened,
  },
};

/** The events of each AI agent, by its id. */
export type LaunchGuideCompletionHistory = Record<string, LaunchGuideCompletionEvent[]>;

const EVENTS: unknown[] = Object.values(LaunchGuideCompletionEvent);
const isEvent = (event: unknown): event is LaunchGuideCompletionEvent => EVENTS.includes(event);

export function normalizeLaunchGuideHistory(value: unknown): LaunchGuideCompletionHistory {
  if (!isPlainObject(value)) return {};
  const entries = Object.entries(value).flatMap(([agentId, events]): [string, LaunchGuideCompletionEvent[]][] =>
    Array.isArray(events) ? [[agentId, union(events.filter(isEvent), [])]] : [],
  );
  return Object.fromEntries(entries);
}

export const getLaunchGuideEvents = (
  history: LaunchGuideCompletionHistory,
  agentId: string,
): LaunchGuideCompletionEvent[] => (Object.hasOwn(history, agentId) ? history[agentId] : undefined) ?? [];

export const addLaunchGuideEvents = (
  history: LaunchGuideCompletionHistory,
  agentId: string,
  events: readonly LaunchGuideCompletionEvent[],
): LaunchGuideCompletionHistory => ({
  ...history,
  [agentId]: union(getLaunchGuideEvents(history, agentId), events),
});

/** Returns the same history if it holds none of the events. */
export function removeLaunchGuideEvents(
  history: LaunchGuideCompletionHistory,
  agentId: string,
  events: readonly LaunchGuideCompletionEvent[],
): LaunchGuideCompletionHistory {
  const known = getLaunchGuideEvents(history, agentId);
  const left = difference(known, events);
  return left.length === known.length ? history : { ...history, [agentId]: left };
}

interface HistoryAddress {
  clientId: string;
  keyId: string;
}

const readHistories = ({ data }: StoreRecord, { clientId, keyId }: HistoryAddress) =>
  (data.find(({ client_id }) => client_id === clientId)?.values ?? [])
    .filter(({ key_id }) => key_id === keyId)
    .map(({ creator_id, value }) => ({ creatorId: creator_id, history: normalizeLaunchGuideHistory(value) }));

/** What everybody's records say together: a step that one teammate has completed is complete for all. */
export const readMergedLaunchGuideHistory = (
  store: StoreRecord,
  address: HistoryAddress,
): LaunchGuideCompletionHistory =>
  readHistories(store, address)
    .flatMap(({ history }) => Object.entries(history))
    .reduce<LaunchGuideCompletionHistory>(
      (merged, [agentId, events]) => addLaunchGuideEvents(merged, agentId, events),
      {},
    );

/** One person's own record, the only one that they write. */
export const readOwnLaunchGuideHistory = (
  store: StoreRecord,
  address: HistoryAddress,
  creatorId: string,
): LaunchGuideCompletionHistory =>
  readHistories(store, address).find((entry) => entry.creatorId === creatorId)?.history ?? {};
