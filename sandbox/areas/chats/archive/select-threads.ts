/*
 * Picks the conversation threads that meet a set of optional filters. The filters are first turned
 * into a list of tests. Each thread in the wanted time range then becomes a candidate that carries
 * its chat, customer and participants, and it is kept when all the tests pass. The archive's own
 * selection runs the same search, then drops the threads that are still active or that the agent
 * may not see.
 */
import { mapValues } from "es-toolkit";
import { z } from "zod";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import { dateTime, integers, strings } from "../../../core/schemas";
import type { Workspace } from "../../../core/workspace";
import { getSaleTiming } from "../../stores/sale-timing";
import { canSeeChat, isTeammateId } from "../../team/teammates";
import { findCustomer, getThreads, type StoredChat, type StoredThread } from "../stored-chat";

export interface ThreadOfChat {
  chat: StoredChat;
  thread: StoredThread;
}

/**
 * What a test gets to look at. `selectThreads` works out the participant fields once per thread,
 * so that the tests can share them.
 */
interface Candidate extends ThreadOfChat {
  customer?: Customer;
  /** The agents and bots that took part in the thread. */
  agentIds: string[];
  /**
   * The part of `agentIds` that `isTeammateId` rejects; `hasPerson` is true when that leaves
   * anyone over.
   */
  aiAgentIds: string[];
  hasPerson: boolean;
}

/** The teammates and AI agents that took part, in the order of joining. Some may have left the business. */
export const getAgentIds = ({ chat, thread }: ThreadOfChat): string[] =>
  thread.user_ids.filter((id) => id !== findCustomer(chat)?.id);

type Test = (candidate: Candidate) => boolean;

/** A filter on a list of values, such as a thread's tags. A plain string asks for that one value. */
const valueFilter = z.union([
  z.string(),
  z
    .object({
      value: z.string(),
      values: z.array(z.unknown()),
      exclude_values: z.array(z.unknown()),
      exists: z.boolean(),
      require_every_value: z.boolean(),
    })
    .partial(),
]);

/**
 * The keys are checked in a fixed order. `value` settles the matter alone, so the other keys are
 * ignored beside it; without it, all the given conditions must hold. For a thread tagged "a" and
 * "b", `values` of "b" and "c" passes, but fails once `require_every_value` is set. A filter
 * object without keys passes for every thread.
 */
export function matchesValues(filter: z.output<typeof valueFilter>, values: readonly unknown[]): boolean {
  if (typeof filter === "string") return values.includes(filter);
  if (filter.value !== undefined) return values.includes(filter.value);
  const isIncluded = (value: unknown) => values.includes(value);
  // `>` binds tighter than `!==`, so this compares the flag with whether there are any values.
  // `exists: false` thus asks for an empty list.
  if (filter.exists !== undefined && filter.exists !== values.length > 0) return false;
  if (filter.exclude_values?.some(isIncluded)) return false;
  if (!filter.values) return true;
  // An empty `values` list passes with `require_every_value`, as `every` holds for no items, and
  // otherwise matches nothing, as `some` finds none.
  return filter.require_every_value ? filter.values.every(isIncluded) : filter.values.some(isIncluded);
}

/**
 * Only null and undefined count as missing. A property set to `false` or 0 stays a value, so
 * `exists: true` finds it.
 */
const toList = (value: unknown): unknown[] => (value === undefined || value === null ? [] : [value]);

/**
 * The keys double as filter names in `threadFilters` and `createValueTests`, so an entry added
 * here is both accepted in requests and applied.
 */
const VALUES = {
  agents: ({ agentIds }) => agentIds,
  ai_agents: ({ aiAgentIds }) => aiAgentIds,
  // A thread with a bot and a teammate has both types and is found under either; one that nobody
  // joined has none.
  agent_types: ({ aiAgentIds, hasPerson }) => [
    ...(aiAgentIds.length > 0 ? ["bot"] : []),
    ...(hasPerson ? ["agent"] : []),
  ],
  greetings: ({ thread }) => toList(thread.properties.routing?.greeting_id),
  ecommerce_sales: ({ chat, thread, customer }) => toList(getSaleTiming(customer, { chat, thread })),
  groups: ({ thread }) => thread.access.group_ids,
  tags: ({ thread }) => thread.tags,
  event_types: ({ thread }) => thread.events.map(({ type }) => type),
  customer_id: ({ chat }) => toList(findCustomer(chat)?.id),
  customer_email: ({ customer }) => toList(customer?.email),
  // The last visit counts only when there is no current one. A current visit without a country
  // does not fall back to it.
  customer_countries: ({ customer }) => toList((customer?.visit ?? customer?.last_visit)?.geolocation?.country_code),
  // Gives exactly one value: "assisted" for a bot with a teammate, "automated" for bots alone, and
  // "manual" without a bot, even if nobody joined.
  automation: ({ aiAgentIds, hasPerson }) => [
    aiAgentIds.length > 0 ? (hasPerson ? "assisted" : "automated") : "manual",
  ],
} satisfies Record<string, (candidate: Candidate) => readonly unknown[]>;

const VALUE_NAMES = Object.keys(VALUES) as (keyof typeof VALUES)[];

/** The filters that the archive and the reports share. Unknown ones are kept, since reports echo their request. */
export const threadFilters = z
  .looseObject({
    from: dateTime,
    to: dateTime,
    chat_ids: strings,
    thread_ids: strings,
    group_ids: integers,
    query: z.string(),
    properties: z.record(z.string(), z.record(z.string(), valueFilter)),
    ...mapValues(VALUES, () => valueFilter.nullable()),
  })
  .partial();
export type ThreadFilters = z.output<typeof threadFilters>;

/**
 * A filter set to null counts as not given. The others become one test each, which reads the
 * candidate's values under the same name.
 */
const createValueTests = (filters: ThreadFilters): Test[] =>
  VALUE_NAMES.flatMap((name): Test[] => {
    const filter = filters[name];
    return filter === undefined || filter === null
      ? []
      : [(candidate) => matchesValues(filter, VALUES[name](candidate))];
  });

/** Whether the agents missed the customer's message. It is neither for a thread that never reached an agent. */
function isUnreplied({ thread, agentIds }: Candidate): boolean | undefined {
  // Events that only agents see are left out, so an internal note does not pass for a reply.
  const events = thread.events.filter(({ visibility }) => visibility !== "agents");
  // `toList` turns undefined into an empty list, so these threads match neither `true` nor
  // `false`, but do match `exists: false`.
  if (agentIds.length === 0 || !events.some(({ type }) => type === "message")) return undefined;
  // Any visible event by a participant counts as a reply, not just a message.
  return !events.some(({ author_id = "" }) => agentIds.includes(author_id));
}

/** A thread has the properties of its chat too, and some that follow from its course. */
function getProperty(candidate: Candidate, namespace: string, name: string): unknown {
  const { chat, thread } = candidate;
  // The two computed properties come before the stored ones and would hide a stored value of the
  // same name.
  if (namespace === "routing" && name === "unreplied") return isUnreplied(candidate);
  if (namespace === "routing" && name === "group_status_at_start") {
    return thread.properties.routing?.continuous ? "offline" : "online";
  }
  // `??` passes over null and undefined only, so a thread's own `false` or 0 still wins over the
  // chat's value.
  return thread.properties[namespace]?.[name] ?? chat.properties[namespace]?.[name];
}

/**
 * Makes one test per namespace and name. The comparison is strict: `unreplied` yields a boolean,
 * so it has to be asked for as `values: [true]`, because the string "true" does not equal it.
 */
const createPropertyTests = ({ properties = {} }: ThreadFilters): Test[] =>
  Object.entries(properties).flatMap(([namespace, filters]) =>
    Object.entries(filters).map(
      ([name, filter]): Test =>
        (candidate) =>
          matchesValues(filter, toList(getProperty(candidate, namespace, name))),
    ),
  );

export const getEventText = (event: ChatEvent): string => ("text" in event ? event.text : "");

/**
 * A missing filter lets every thread through, whereas an empty id list is still a filter and lets
 * none through.
 */
function createTests(filters: ThreadFilters): Test[] {
  const { chat_ids: chatIds, thread_ids: threadIds, group_ids: teamIds } = filters;
  const query = filters.query?.trim().toLowerCase();
  // Names, emails and event texts match on any part, but the customer's id only in full. The query
  // " Ann " becomes "ann" and finds "Joanne". Events for agents only are searched as well.
  const hasQuery = (text: string | undefined) => !query || text?.toLowerCase().includes(query);
  return [
    ({ chat }) => !chatIds || chatIds.includes(chat.id),
    ({ thread }) => !threadIds || threadIds.includes(thread.id),
    ({ thread }) => !teamIds || thread.access.group_ids.some((id) => teamIds.includes(id)),
    ({ thread, customer }) =>
      !query ||
      customer?.id.toLowerCase() === query ||
      [customer?.name, customer?.email].some(hasQuery) ||
      thread.events.some((event) => hasQuery(getEventText(event))),
    ...createPropertyTests(filters),
    ...createValueTests(filters),
  ];
}

/** The threads that meet every one of the filters, newest first. */
export function selectThreads({ chats, customers }: Workspace, filters: ThreadFilters): ThreadOfChat[] {
  const tests = createTests(filters);
  // A missing bound becomes infinite, so the comparison below needs no special case. Both bounds
  // are inclusive.
  const from = filters.from ? Date.parse(filters.from) : Number.NEGATIVE_INFINITY;
  const to = filters.to ? Date.parse(filters.to) : Number.POSITIVE_INFINITY;
  const selected: { time: number; item: ThreadOfChat }[] = [];
  for (const chat of chats.values()) {
    for (const thread of getThreads(chat)) {
      // The range comes first, since it rules out most of a long history.
      const time = Date.parse(thread.created_at);
      if (time < from || time > to) continue;
      const customer = customers.get(findCustomer(chat)?.id ?? "");
      const agentIds = getAgentIds({ chat, thread });
      const aiAgentIds = agentIds.filter((id) => !isTeammateId(id));
      const candidate = {
        chat,
        thread,
        customer,
        agentIds,
        aiAgentIds,
        hasPerson: aiAgentIds.length < agentIds.length,
      };
      // `every` stops at the first test that fails, so the cheap id checks at the head of the list
      // can spare a thread the text search.
      if (tests.every((test) => test(candidate))) selected.push({ time, item: { chat, thread } });
    }
  }
  return selected.sort((a, b) => b.time - a.time).map(({ item }) => item);
}

/** The closed threads that meet the filters and that the agent may see, newest first. */
export const selectArchivedThreads = (workspace: Workspace, agentId: string, filters: ThreadFilters): ThreadOfChat[] =>
  selectThreads(workspace, filters).filter(
    ({ chat, thread }) => !thread.active && canSeeChat(workspace, agentId, chat),
  );
