import { uniq } from "es-toolkit";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Workspace } from "../../core/workspace";
import type { GreetingDisplay } from "../campaigns/campaigns.state";
import { getThreads } from "../chats/stored-chat";
import { ONGOING } from "../team/routing-status";
import { listDays } from "./calendar";
import type { StatusPeriod } from "./history.types";
import { addPastTickets } from "./past-tickets";
import { addPastVisits } from "./past-visits";
import { TOPICS } from "./topics";

const RECENT_CONTACTS = 200;
/** An older history would lack too much of today. */
const MAX_AGE = 60 * MS_PER_MINUTE;
const HOURS_ONLINE = 3 * 60 * MS_PER_MINUTE;

/** Returns a workspace with the sample's teams and campaigns, and no records but those of the history. */
function generate(sample: Workspace, now: number): Workspace {
  const past: Workspace = {
    ...sample,
    chats: new Map(),
    customers: new Map(),
    helpDesk: { ...sample.helpDesk, tickets: new Map() },
    greetingDisplays: [],
    siteVisits: [],
    statusPeriods: [],
  };
  let contacts: Customer[] = [];
  for (const day of listDays(now)) {
    const periods = day.statusPeriods.filter(({ from }) => from < now);
    past.statusPeriods.push(...periods.map((period) => ({ ...period, to: Math.min(period.to, now) })));
    addPastTickets(past, day, contacts, now);
    const newcomers = addPastVisits(past, day, now);
    contacts = [...contacts, ...newcomers.filter(({ email }) => email)].slice(-RECENT_CONTACTS);
  }
  return past;
}

/** Copies plain data, several times faster than `structuredClone`, which also copies the strings. */
function copy<Value>(value: Value): Value {
  if (typeof value !== "object" || value === null) return value;
  if (Array.isArray(value)) return value.map(copy) as Value;
  const result = { ...value };
  for (const key in result) result[key] = copy(result[key]);
  return result;
}

function copyInto<Item>(target: Map<string, Item>, source: Map<string, Item>): void {
  for (const [id, item] of source) target.set(id, copy(item));
}

/** A display for each chat that started from a campaign. */
const listAcceptedDisplays = ({ chats }: Workspace): GreetingDisplay[] =>
  [...chats.values()].flatMap(getThreads).flatMap(({ id, created_at, properties }) => {
    const greetingId = properties.routing?.greeting_id;
    return typeof greetingId === "number" ? { greetingId, at: created_at, interaction: "message", threadId: id } : [];
  });

/** The current statuses. Outside their shifts, teammates who are online have been so for some hours. */
const listOngoingPeriods = ({ routingStatuses }: Workspace, past: StatusPeriod[], now: number): StatusPeriod[] =>
  [...routingStatuses].flatMap(([agentId, status]) => {
    const lastEnd = past.findLast((period) => period.agentId === agentId)?.to ?? 0;
    return status === "offline" ? [] : { agentId, status, from: Math.max(lastEnd, now - HOURS_ONLINE), to: ONGOING };
  });

let shared: { past: Workspace; generatedAt: number } | undefined;

/**
 * Adds a year of the shop's business as ordinary records of the workspace. The history is generated on first use and
 * shared between resets: each workspace gets its own copies of the records that requests can change.
 */
export function addHistory(workspace: Workspace, now: number): void {
  if (!shared || now - shared.generatedAt > MAX_AGE) shared = { past: generate(workspace, now), generatedAt: now };
  const { past } = shared;
  const { license, tickets } = workspace.helpDesk;
  // The small sample's displays lead to no chats, so they are replaced.
  workspace.greetingDisplays = [...past.greetingDisplays, ...listAcceptedDisplays(workspace)];
  copyInto(workspace.chats, past.chats);
  copyInto(workspace.customers, past.customers);
  copyInto(tickets, past.helpDesk.tickets);
  license.availableSources = uniq([...tickets.values()].map(({ source }) => source.detailedSource));
  workspace.siteVisits = [...past.siteVisits];
  workspace.statusPeriods = [...past.statusPeriods, ...listOngoingPeriods(workspace, past.statusPeriods, now)];
  workspace.chatTopics = TOPICS.map(([{ id, name, description }]) => ({ id, name, description }));
}
