/*
 * Turns an object of filters into a list of tests and picks the threads that pass them all. The
 * filters are read once, before the first thread is looked at, so malformed input throws even when
 * the workspace has no chats. Each thread then becomes a `Candidate` with its customer and agents
 * worked out, which the tests share. A filter that is left out either adds no test or adds one
 * that lets everything through.
 */
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import {
  type Fields,
  getOptionalFlag,
  getOptionalNumbers,
  getOptionalObject,
  getOptionalText,
  getOptionalTexts,
  isFields,
} from "../../fields";
import { invalid } from "../../service-error";
import type { Workspace } from "../workspace.types";
import { findCustomer, getThreads, type StoredChat, type StoredThread } from "./stored-chat";

export interface ThreadOfChat {
  chat: StoredChat;
  thread: StoredThread;
}

/**
 * Facts about a thread that several tests need, worked out once per thread in `selectThreads`.
 */
interface Candidate extends ThreadOfChat {
  customer?: Customer;
  /** Who answered in the thread, bots among them. */
  agentIds: string[];
  hasAiAgent: boolean;
  hasPerson: boolean;
}

type Test = (candidate: Candidate) => boolean;

/**
 * Null counts as left out, just like undefined; anything else that isn't an array is refused.
 */
function getOptionalList(fields: Fields, name: string): unknown[] | undefined {
  const list = fields[name];
  if (list === undefined || list === null) return undefined;
  if (!Array.isArray(list)) throw invalid(`\`${name}\` must be a list`);
  return list;
}

/**
 * A wish about a list of values: some or all of them, none of them, or any at all. This is how archive and
 * reports ask for tags, agents, countries and the like.
 */
function matchesValues(wish: Fields, values: readonly unknown[]): boolean {
  // `exists: true` needs at least one value and `exists: false` needs none; without the flag,
  // either will do.
  const exists = getOptionalFlag(wish, "exists");
  if (exists !== undefined && exists !== values.length > 0) return false;
  // Exclusion goes before the wanted values: tags `a` and `b` fail a wish for `a` that excludes
  // `b`.
  if (getOptionalList(wish, "exclude_values")?.some((value) => values.includes(value))) return false;
  const wanted = getOptionalList(wish, "values");
  if (!wanted) return true;
  const isThere = (value: unknown) => values.includes(value);
  // Wanted `a` and `b` against a thread with only `a` passes, unless every value is required. An
  // empty `values` list matches nothing by `some` but everything by `every`.
  return getOptionalFlag(wish, "require_every_value") ? wanted.every(isThere) : wanted.some(isThere);
}

/**
 * An absent value has to become an empty list, because `[undefined]` has a length of 1 and would
 * satisfy `exists: true`.
 */
const toList = (value: unknown): unknown[] => (value === undefined || value === null ? [] : [value]);

const VALUES: Record<string, (candidate: Candidate) => readonly unknown[]> = {
  agents: ({ agentIds }) => agentIds,
  // False is turned into undefined so that the list is empty without a bot, which lets `exists`
  // ask for either case.
  ai_agents: ({ hasAiAgent }) => toList(hasAiAgent || undefined),
  groups: ({ thread }) => thread.access.group_ids,
  tags: ({ thread }) => thread.tags,
  event_types: ({ thread }) => thread.events.map(({ type }) => type),
  customer_id: ({ chat }) => toList(findCustomer(chat)?.id),
  customer_email: ({ customer }) => toList(customer?.email),
  // The visit under way takes precedence over the last one.
  customer_countries: ({ customer }) => toList((customer?.visit ?? customer?.last_visit)?.geolocation?.country_code),
  // A bot together with a person is "assisted" and a bot alone "automated". Everything else is
  // "manual", even a thread in which nobody answered.
  automation: ({ hasAiAgent, hasPerson }) => [hasAiAgent ? (hasPerson ? "assisted" : "automated") : "manual"],
};

/** A single text stands for a wish for that one value. */
function readWish(name: string, value: unknown): Fields {
  if (typeof value === "string") return { values: [value] };
  if (!isFields(value)) throw invalid(`\`${name}\` must be an object`);
  // `{ value: "x" }` is a short form too; other keys beside a textual `value` are then ignored.
  return typeof value.value === "string" ? { values: [value.value] } : value;
}

const createValueTests = (filters: Fields): Test[] =>
  Object.entries(VALUES).flatMap(([name, getValues]) => {
    if (filters[name] === undefined || filters[name] === null) return [];
    const wish = readWish(name, filters[name]);
    return [(candidate) => matchesValues(wish, getValues(candidate))];
  });

/** Properties are asked for by namespace and name. */
const createPropertyTests = (properties: Fields): Test[] =>
  Object.entries(properties).flatMap(([namespace, names]) => {
    if (!isFields(names)) throw invalid("`properties` must hold wishes by namespace and name");
    return Object.entries(names).map(([name, value]): Test => {
      const wish = readWish(name, value);
      // A missing namespace or name gives an empty list, so `exists: false` finds threads without
      // the property.
      return ({ thread }) => matchesValues(wish, toList(thread.properties[namespace]?.[name]));
    });
  });

function readTime(fields: Fields, name: string): number | undefined {
  const text = getOptionalText(fields, name);
  if (text === undefined) return undefined;
  const time = Date.parse(text);
  if (Number.isNaN(time)) throw invalid(`\`${name}\` must be a time`);
  return time;
}

export const getEventText = (event: ChatEvent): string => ("text" in event ? event.text : "");

const createTests = (filters: Fields): Test[] => {
  // Infinite bounds stand in for missing ones, so the comparison below needs no special case. Both
  // ends are inclusive.
  const from = readTime(filters, "from") ?? Number.NEGATIVE_INFINITY;
  const to = readTime(filters, "to") ?? Number.POSITIVE_INFINITY;
  const chatIds = getOptionalTexts(filters, "chat_ids");
  const threadIds = getOptionalTexts(filters, "thread_ids");
  const teamIds = getOptionalNumbers(filters, "group_ids");
  // A query of nothing but spaces trims down to an empty text, which counts as no query.
  const query = getOptionalText(filters, "query")?.trim().toLowerCase();
  const hasQuery = (text: string | undefined) => !query || text?.toLowerCase().includes(query);
  return [
    ({ thread }) => Date.parse(thread.created_at) >= from && Date.parse(thread.created_at) <= to,
    ({ chat }) => !chatIds || chatIds.includes(chat.id),
    ({ thread }) => !threadIds || threadIds.includes(thread.id),
    ({ thread }) => !teamIds || thread.access.group_ids.some((id) => teamIds.includes(id)),
    ({ thread, customer }) =>
      !query ||
      [customer?.name, customer?.email].some(hasQuery) ||
      thread.events.some((event) => hasQuery(getEventText(event))),
    ...createPropertyTests(getOptionalObject(filters, "properties") ?? {}),
    ...createValueTests(filters),
  ];
};

/** The threads that meet every one of the filters, newest first. */
export function selectThreads({ agents, bots, chats, customers }: Workspace, filters: Fields): ThreadOfChat[] {
  const tests = createTests(filters);
  const [people, botIds] = [new Set(agents.map(({ id }) => id)), new Set(bots.map(({ id }) => id))];
  return [...chats.values()]
    .flatMap((chat) => {
      const customer = customers.get(findCustomer(chat)?.id ?? "");
      return getThreads(chat).flatMap((thread) => {
        // Ids that belong to neither an agent nor a bot drop out here.
        const agentIds = thread.user_ids.filter((id) => people.has(id) || botIds.has(id));
        const hasAiAgent = agentIds.some((id) => botIds.has(id));
        const hasPerson = agentIds.some((id) => people.has(id));
        const candidate = { chat, thread, customer, agentIds, hasAiAgent, hasPerson };
        return tests.every((test) => test(candidate)) ? { chat, thread } : [];
      });
    })
    .sort((a, b) => b.thread.created_at.localeCompare(a.thread.created_at));
}
