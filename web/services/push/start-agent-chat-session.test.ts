/*
 * Runs a real session against a local socket server and a mocked HTTP service, to check what the
 * caches hold after a lost connection and that the client signs in again. Each test starts from a
 * loaded inbox with one open chat. The tests then change `backend` or send pushes, and wait for
 * the session to catch up by itself.
 */
import { InfiniteQueryObserver } from "@tanstack/react-query";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { mockService, type RecordedRequest } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { stubPage } from "@/testing/page-stubs";
import { ME, sampleAgent, sampleMessage, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { type SocketServer, startSocketServer, until } from "@/testing/socket-server";
import type { ChatEvent } from "../agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, chatListOptions, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { readThreadEventIds } from "../agent-chat/threads/thread-events";
import { getThreadsRequest, threadListOptions } from "../agent-chat/threads/thread-lists";
import { readThread } from "../agent-chat/threads/threads";
import { createAgentChatRtm } from "../realtime/agent-chat-rtm";
import { startAgentChatSession } from "./start-agent-chat-session";

/**
 * The mocked answers read this when a request arrives, so a change in the middle of a test affects
 * only later requests. It is filled afresh before each test.
 */
const backend: { chatIds: string[]; events: ChatEvent[]; isOpen: boolean } = { chatIds: [], events: [], isOpen: true };
let server: SocketServer;
let requests: RecordedRequest[];
let stop: () => void;

vi.mock(import("../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
mockToken();
// Pushed messages would otherwise go on to the sound and notification code, which these tests
// don't cover.
vi.mock(import("./notify-incoming-event"), () => ({ notifyIncomingEvent: vi.fn() }));
// `getUrl` reads `server` when it is called, so it follows the server that the current test has
// started.
vi.mock(import("../realtime/agent-chat-rtm.instance"), async () => {
  const { singleton } = await import("@/foundation/config/singleton");
  return {
    agentChatRtm: singleton(() =>
      createAgentChatRtm({ getUrl: () => server.url, getAccessToken: async () => "eu:token" }),
    ),
  };
});

const users = [sampleUser(), sampleAgent(ME)];
const getThread = () => sampleThread("t1", { active: backend.isOpen, events: backend.events });
const countOf = (action: string) => requests.filter(({ url }) => url.endsWith(action)).length;
const isIdle = () => queryClient().isFetching() === 0;

beforeEach(async () => {
  vi.spyOn(Math, "random").mockReturnValue(0);
  stubPage();
  Object.assign(backend, { chatIds: ["c1", "c2"], events: [sampleMessage("e1")], isOpen: true });
  server = await startSocketServer();
  requests = mockService({
    list_chats: () => ({
      chats_summary: backend.chatIds.map((id) =>
        sampleSummary(id, { users, last_thread_summary: sampleThread(id === "c1" ? "t1" : "t2") }),
      ),
      found_chats: backend.chatIds.length,
    }),
    list_threads: () => ({ threads: [getThread()], found_threads: 1 }),
    get_chat: () => ({ id: "c1", users, thread: getThread() }),
  });
  // What the inbox shows: the list, and one chat.
  new InfiniteQueryObserver(queryClient(), chatListOptions(ACTIVE_CHATS_REQUEST)).subscribe(() => {});
  // The subscription keeps the query active. An invalidated query without an observer is only
  // marked as stale and not fetched again.
  new InfiniteQueryObserver(queryClient(), threadListOptions(getThreadsRequest("c1"))).subscribe(() => {});
  useInboxChatsStore.getState().setCurrentlyDisplayedChat("c1", "my");
  stop = startAgentChatSession();
  // Waits for the initial requests to end as well, so that none of them is counted as part of a
  // later reconnect.
  await until(() => server.countOf("login") === 1 && readThread("c1", "t1") !== undefined && isIdle());
});
afterEach(async () => {
  // The session ends before its server does, so the client doesn't take the shutdown for a lost
  // connection.
  stop();
  vi.restoreAllMocks();
  await server.stop();
});

test("after a reconnect the lists and the open chat hold what was missed", async () => {
  server.send({
    type: "push",
    action: "incoming_event",
    payload: { chat_id: "c1", thread_id: "t1", event: sampleMessage("e2") },
  });
  // The service still answers with `e1` alone, so the second ID can only have come from the push.
  await until(() => readThreadEventIds("c1", "t1").length === 2);

  // While disconnected, the open chat gets a message and closes, one chat ends and another starts.
  backend.events = [sampleMessage("e1"), sampleMessage("e2"), sampleMessage("e3")];
  backend.chatIds = ["c3"];
  backend.isOpen = false;
  // Counted before the connection is cut, so the differences below belong to the reconnect.
  const before = { lists: countOf("list_chats"), threads: countOf("list_threads") };
  server.connections[0]?.terminate();
  // Being idle isn't enough, because nothing is being fetched between the new login and the first
  // request either. The higher count shows that catching up has begun.
  await until(() => server.countOf("login") === 2 && countOf("list_chats") > before.lists && isIdle());

  expect(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))).toEqual(["c3"]);
  expect(readThreadEventIds("c1", "t1")).toEqual(["e1", "e2", "e3"]);
  // `c1` is no longer on the list, so its closed state must come from the answer for the chat or
  // its threads.
  expect(chatSummaryQuery.read("c1")?.last_thread_summary.active).toBe(false);
  // Exactly one more request each: catching up must neither skip these lists nor load them twice.
  expect(countOf("list_chats")).toBe(before.lists + 1);
  expect(countOf("list_threads")).toBe(before.threads + 1);
  // A chat that is no longer listed is fetched when it is opened.
  expect(queryClient().getQueryState(chatSummaryQuery.getKey("c2"))?.isInvalidated).toBe(true);
});

test("logs in again after the sign-in has been ended, for a page that stays", async () => {
  server.send({ type: "push", action: "agent_disconnected", payload: { reason: "access_token_revoked" } });
  // The setup has already seen the first login, so the second one is the client's own reaction to
  // the push.
  await until(() => server.countOf("login") === 2);
});
