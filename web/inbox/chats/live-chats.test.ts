/*
 * Checks how readLiveChats sorts cached chats into the agent's lists, in which order, and which
 * count as unseen. Tests put sample summaries into the query cache with list, may then change a
 * summary or the store, and read the result outside of React. The cache and the store are shared,
 * so both are reset before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatSummary, ChatUser, Thread } from "@/services/agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, addChatsPage } from "@/services/agent-chat/chats/chat-lists";
import { updateChatSummary } from "@/services/agent-chat/chats/chat-summaries";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ME, sampleAgent, sampleMessage, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { readLiveChats } from "./live-chats";

vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
// The agent belongs to team 1, which is also the default team of sampleChat. Chats given team 2
// are therefore out of the agent's reach.
vi.mock(import("@/services/configuration/groups/get-user-group-ids"), () => ({ getUserGroupIds: () => ["1"] }));

const OTHER = "eve@shop.example";
const PINNED = { routing: { pinned: true, continuous: true } };
/**
 * Position and wait time are the same for all, so queued_at is what can tell queued chats apart.
 */
const queuedAt = (time: string): Partial<Thread> => ({ queue: { position: 1, wait_time: 5, queued_at: time } });

/**
 * What sets a sample apart from an unassigned chat of team 1. An agent given as a string becomes a
 * sample agent with that id.
 */
interface Sample {
  customer?: Partial<ChatUser>;
  agent?: string | ChatUser;
  thread?: Partial<Thread>;
  writtenAt?: string;
  team?: number;
}

function sampleChat(
  id: string,
  { customer, agent, thread, writtenAt = "2026-03-01T10:00:00Z", team = 1 }: Sample,
): ChatSummary {
  const event = sampleMessage("e1", { created_at: writtenAt });
  const assignee = typeof agent === "string" ? sampleAgent(agent) : agent;
  const users = [sampleUser(customer), ...(assignee ? [assignee] : [])];
  return sampleSummary(id, {
    users,
    access: { group_ids: [team] },
    last_thread_summary: sampleThread(`${id}-t`, thread),
    last_event_per_type: { message: { event, thread_id: `${id}-t`, thread_created_at: writtenAt } },
  });
}

/**
 * Adds the samples as one page of a request's results, in the order of the object's keys.
 */
function list(chats: Record<string, Sample>, request = ACTIVE_CHATS_REQUEST): void {
  const chats_summary = Object.entries(chats).map(([id, sample]) => sampleChat(id, sample));
  addChatsPage(request, { chats_summary, found_chats: chats_summary.length });
}

beforeEach(() => {
  queryClient().clear();
  useInboxChatsStore.setState(useInboxChatsStore.getInitialState());
});

// The arrays have to match in full, so a chat that lands in a list where it doesn't belong fails
// the test. Both chats of team 2 without an agent, "other team" and the two in potential transfer
// are expected in none of the lists.
test("sorts the chats into the agent's lists", () => {
  list({
    mine: { agent: ME },
    idle: { agent: ME, thread: { properties: { routing: { idle: true } } } },
    queued: { thread: queuedAt("2026-03-01T10:00:00Z") },
    "queued elsewhere": { thread: queuedAt("2026-03-01T10:00:00Z"), team: 2 },
    waiting: { thread: { properties: PINNED } },
    "of another team": { thread: { properties: PINNED }, team: 2 },
    leaving: { thread: { properties: PINNED } },
    "between two assignees": {},
    supervised: { agent: OTHER },
    team: { agent: OTHER },
    "other team": { agent: OTHER, team: 2 },
  });
  // A closed chat comes from the request for unassigned chats, and its pinned thread keeps it
  // among them.
  list({ closed: { thread: { active: false, properties: PINNED } } }, getUnassignedChatsRequest());
  useInboxChatsStore.setState({ chatsInPotentialTransfer: ["leaving", "between two assignees"] });
  // The agent's presence with visibility "agents" is what makes this chat supervised; until then
  // it has the same makeup as "team".
  updateChatSummary("supervised", (summary) => ({
    ...summary,
    users: [...summary.users, sampleAgent(ME, { visibility: "agents" })],
  }));

  const chats = readLiveChats();
  expect(chats).toMatchObject({
    my: ["mine", "idle"],
    queued: ["queued"],
    unassigned: ["waiting", "closed"],
    supervised: ["supervised"],
    activeMy: ["mine"],
    idleMy: ["idle"],
    team: ["team"],
  });
});

test("a chat closed by an agent is on nobody's list", () => {
  // Differs from the closed chat in the test above by not being pinned.
  const thread = { active: false, properties: { routing: { pinned: false } } };
  list({ archived: { thread } });
  expect(readLiveChats().unassigned).toEqual([]);
});

test("sorts by newest message and by longest wait, unless reversed", () => {
  list({
    older: { agent: ME, writtenAt: "2026-03-01T10:00:00Z" },
    newer: { agent: ME, writtenAt: "2026-03-01T11:00:00Z" },
    "came first": { thread: queuedAt("2026-03-01T10:00:00Z") },
    "came last": { thread: queuedAt("2026-03-01T11:00:00Z") },
  });
  expect(readLiveChats()).toMatchObject({ my: ["newer", "older"], queued: ["came first", "came last"] });
  // Reverses the agent's own chats alone; the queue keeps the longest wait first.
  useInboxChatsStore.getState().setViewOrder("my", "asc");
  expect(readLiveChats()).toMatchObject({ my: ["older", "newer"], queued: ["came first", "came last"] });
});

test("the open chats of VIP customers stay at the top, except in the queue", () => {
  const customer = { relationship_level: "vip" };
  // The open VIP chat has the earlier message, so time alone would put it last. "newer" and
  // "closed vip" share the later time, so a closed chat that still had priority would show up
  // ahead of "newer".
  const [early, late] = ["2026-03-01T10:00:00Z", "2026-03-01T11:00:00Z"];
  list({
    newer: { agent: ME, writtenAt: late },
    vip: { agent: ME, writtenAt: early, customer },
    "closed vip": { agent: ME, writtenAt: late, customer, thread: { active: false } },
    "came first": { thread: queuedAt(early) },
    "vip came last": { thread: queuedAt(late), customer },
  });
  expect(readLiveChats()).toMatchObject({
    my: ["vip", "newer", "closed vip"],
    queued: ["came first", "vip came last"],
  });
  useInboxChatsStore.getState().setViewOrder("my", "asc");
  expect(readLiveChats().my).toEqual(["vip", "newer", "closed vip"]);
});

test("counts a chat as unseen until the agent has seen what the customer wrote last", () => {
  list({ mine: { agent: ME, writtenAt: "2026-03-01T10:00:00.500Z" } });
  // Replaces the users with the customer and an agent who has seen events up to the given time.
  const see = (time: string) =>
    updateChatSummary("mine", (summary) => ({
      ...summary,
      users: [sampleUser(), sampleAgent(ME, { events_seen_up_to: time })],
    }));
  expect(readLiveChats().unseenMy).toEqual(["mine"]);
  see("2026-03-01T10:00:00.400000Z");
  expect(readLiveChats().unseenMy).toEqual(["mine"]);
  // The same instant as the message, written with more digits. Compared as strings, "500000Z"
  // sorts before "500Z" and the chat would stay unseen, so the times have to be compared by value.
  see("2026-03-01T10:00:00.500000Z");
  expect(readLiveChats().unseenMy).toEqual([]);
});
