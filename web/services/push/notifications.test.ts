/*
 * Runs the notifiers for chats and events with a recording sound player and a fake Notification
 * class, and checks what the agent would hear and see. Preferences and chats are written straight
 * into the query cache, where the notifiers look them up. Before each test the cache and both
 * records are emptied, and the sounds for new and queued chats are switched on.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { FROM_OUTSIDE } from "@/foundation/links/from-outside";
import { errorMonitoring } from "@/foundation/observability/observability.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { stubPage } from "@/testing/page-stubs";
import { partOf } from "@/testing/part-of";
import { ME, sampleAgent, sampleMessage, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import type { ChatSummary, ChatUser, Thread } from "../agent-chat/chat.types";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { agentQuery } from "../configuration/agents/agents.get";
import type { AgentNotificationKey, ConfigurationAgent } from "../configuration/configuration.types";
import { soundRepeater } from "../notifications/sound-repeater";
import { notifyIncomingChat } from "./notify-incoming-chat";
import { notifyIncomingEvent } from "./notify-incoming-event";

const OTHER = "eve@shop.example";
const sounds: string[] = [];

vi.mock(import("../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
vi.mock(import("../notifications/sound-player.instance"), () => ({
  // Sounds are recorded by name and in order, so a test can compare the whole sequence.
  soundPlayer: () => partOf({ emit: (name: string) => void sounds.push(name) }),
}));

vi.mock(import("@/stores/message-boxes"), () => partOf({ focusMessageBox: vi.fn(), openNextMessageBox: vi.fn() }));

/**
 * Stands in for the browser's Notification. It tracks the instances that are still open, so
 * closing one takes it out of what getShown returns.
 */
class ShownNotification {
  static permission = "granted";
  static open: ShownNotification[] = [];
  onclick: () => void = () => {};
  constructor(
    readonly title: string,
    readonly options: { body: string; tag: string },
  ) {
    ShownNotification.open.push(this);
  }
  close(): void {
    ShownNotification.open = ShownNotification.open.filter((other) => other !== this);
  }
}
const getShown = () => ShownNotification.open.map(({ title, options }) => `${title}: ${options.body}`);

/**
 * Replaces the whole set of preferences; calling it without arguments switches every option off.
 */
function prefer(...notifications: AgentNotificationKey[]): void {
  agentQuery.set(ME, { id: ME, notifications } as ConfigurationAgent);
}

/**
 * Caches the chat and returns it, so a test can pass the summary on or just make the chat known.
 * By default the agent is in it, and an empty list of agents leaves only the customer.
 */
function chat(agents: ChatUser[] = [sampleAgent(ME)], thread: Partial<Thread> = {}): ChatSummary {
  const summary = sampleSummary("c1", {
    users: [sampleUser(), ...agents],
    last_thread_summary: sampleThread("c1-t1", thread),
  });
  chatSummaryQuery.set("c1", summary);
  return summary;
}

/**
 * Each call gets a fresh id, because a message with a repeated id is announced only once.
 */
const receive = (event = sampleMessage(crypto.randomUUID(), { text: "Hello" })) =>
  notifyIncomingEvent({ chatId: "c1", threadId: "c1-t1", event });

beforeEach(() => {
  queryClient().clear();
  // Emptied in place, since the mocked player keeps pushing into this same array.
  sounds.length = 0;
  ShownNotification.open = [];
  stubPage();
  vi.stubGlobal("Notification", ShownNotification);
  Object.assign(window, { focus: () => {} });
  prefer("incoming_chat", "queued_visitor");
});
afterEach(() => {
  // The repeater is shared between tests, and one left running would add sounds to the next.
  soundRepeater().stop();
  vi.useRealTimers();
});

/**
 * The agent's visibility "agents" is what makes this a supervised chat and not the agent's own.
 */
const SUPERVISED = [sampleAgent(OTHER), sampleAgent(ME, { visibility: "agents" })];
const UNASSIGNED = { properties: { routing: { pinned: true, continuous: true } } };

// Each row gives the title, the agents in the chat, changes to the thread, the author and the
// preferences, then the expected sounds and notifications. Muting takes away only the sound, and a
// supervised or unassigned chat shows its notification silently.
test.each<[string, ChatUser[], Partial<Thread>, string | undefined, AgentNotificationKey[], string[], string[]]>([
  ["in the agent's own chat", [sampleAgent(ME)], {}, "customer-1", [], ["message"], ["Ann: Hello"]],
  ["with all sounds muted", [sampleAgent(ME)], {}, "customer-1", ["mute_all_sounds"], [], ["Ann: Hello"]],
  ["written by the agent", [sampleAgent(ME)], {}, ME, [], [], []],
  ["in a supervised chat", SUPERVISED, {}, "customer-1", [], [], ["Ann: Hello"]],
  ["in a teammate's chat", [sampleAgent(OTHER)], {}, "customer-1", [], [], []],
  ["in an unassigned chat", [], UNASSIGNED, "customer-1", [], [], ["Ann: Hello"]],
  ["in one, when asked for", [], UNASSIGNED, "customer-1", ["unassigned_chat_messages"], ["message"], ["Ann: Hello"]],
])("a message %s", async (_, agents, thread, author_id, preferences, received, shown) => {
  prefer(...preferences);
  chat(agents, thread);
  await receive(sampleMessage(crypto.randomUUID(), { text: "Hello", author_id }));
  expect(sounds).toEqual(received);
  expect(getShown()).toEqual(shown);
});

test("one notification shows at a time, leads to its chat, and goes when the next event has none", async () => {
  const navigate = vi.fn();
  eventBus().on(AppEvent.NAVIGATION.NAVIGATE, navigate);
  chat();
  await receive();
  await receive(sampleMessage(crypto.randomUUID(), { text: "Are you there?" }));
  // The second message replaces the first notification instead of adding to it.
  expect(getShown()).toEqual(["Ann: Are you there?"]);
  ShownNotification.open[0]?.onclick();
  expect(navigate).toHaveBeenCalledWith({ path: "/inbox/chats/all/c1/c1-t1", state: FROM_OUTSIDE });
  expect(getShown()).toEqual([]);

  await receive();
  // An event of type "custom" shows nothing itself, but still has to take down the notification
  // before it.
  await notifyIncomingEvent({
    chatId: "c1",
    threadId: "c1-t1",
    event: { id: "e3", type: "custom", created_at: "", author_id: "customer-1" },
  });
  expect(getShown()).toEqual([]);
  eventBus().off(AppEvent.NAVIGATION.NAVIGATE, navigate);
});

test("a message that overtakes its chat is announced once the chat is known", async () => {
  vi.useFakeTimers();
  const report = vi.spyOn(errorMonitoring, "captureException");
  const announcement = receive();
  // The chat becomes known 100 ms after its message, so the notifier has to wait for it. The sound
  // comes once, along with one report for the missing chat and one for the late announcement.
  setTimeout(chat, 100);
  await vi.advanceTimersByTimeAsync(200);
  await announcement;
  expect(sounds).toEqual(["message"]);
  expect(report.mock.calls.map(([error]) => String(error))).toEqual([
    "Error: Cannot emit notification: chat not found",
    "Error: Emitting fallback notification. Please investigate race conditions",
  ]);

  report.mockClear();
  // Now the chat never arrives. The notifier gives up within a second with the first report alone,
  // and the one sound counted is still that of the message before.
  queryClient().removeQueries({ queryKey: chatSummaryQuery.getKey("c1") });
  const lost = receive();
  await vi.advanceTimersByTimeAsync(1000);
  await lost;
  expect(sounds).toHaveLength(1);
  expect(report).toHaveBeenCalledTimes(1);
});

test("the message sound repeats until it is switched off", async () => {
  vi.useFakeTimers();
  prefer("repeat_sound_notifications");
  chat();
  await receive();
  await vi.advanceTimersByTimeAsync(10_000);
  // One sound comes at once and two repeats follow within ten seconds.
  expect(sounds).toEqual(["message", "message", "message"]);
  // The preference is changed in the cache only; the running repeater has to notice it by itself
  // and stop without another sound.
  prefer();
  await vi.advanceTimersByTimeAsync(5000);
  expect(soundRepeater().isRunning()).toBe(false);
  expect(sounds).toHaveLength(3);
});

// Only an inbox page that has focus ends the repetition. An inbox in the background or a focused
// page elsewhere in the app keeps it going.
test.each([
  ["/app/inbox/chats/my", true, false],
  ["/app/inbox/chats/my", false, true],
  ["/app/reports", true, true],
])("at %s with focus %s, the sound keeps repeating: %s", async (path, hasFocus, keepsRepeating) => {
  vi.useFakeTimers();
  prefer("repeat_sound_notifications");
  vi.stubGlobal("location", new URL(path, location.href));
  Object.assign(document, { hasFocus: () => hasFocus });
  soundRepeater().start();
  await vi.advanceTimersByTimeAsync(5000);
  expect(soundRepeater().isRunning()).toBe(keepsRepeating);
  // Starting the repeater plays nothing yet, so the single sound is the first repeat.
  expect(sounds).toEqual(keepsRepeating ? ["message"] : []);
});

const QUEUED = { queue: { position: 1, wait_time: 60, queued_at: "" } };

test("a new chat is announced by what it is to the agent, until its notification was clicked", async () => {
  await notifyIncomingChat({ summary: chat([], QUEUED) });
  expect(sounds).toEqual(["queued_visitor"]);
  expect(getShown()).toEqual(["New chat in the queue: Ann"]);
  ShownNotification.open[0]?.onclick();
  // After the click the same chat in the same state stays silent.
  await notifyIncomingChat({ summary: chat([], QUEUED) });
  expect(sounds).toHaveLength(1);

  // Once the chat has become the agent's own it is announced as such, and after that a return to
  // the queue counts as new again.
  await notifyIncomingChat({ summary: chat() });
  await notifyIncomingChat({ summary: chat([], QUEUED) });
  expect(sounds).toEqual(["queued_visitor", "incoming_chat", "queued_visitor"]);
});

test("doesn't announce what the agent did, already knows, or has opted out of", async () => {
  // Four reasons for silence in turn: the agent made the request, the chat was already the
  // agent's, it belongs to a teammate, and the sound for incoming chats is switched off.
  await notifyIncomingChat({ summary: chat(), requesterId: ME });
  await notifyIncomingChat({ summary: chat(), earlierType: "my" });
  await notifyIncomingChat({ summary: chat([sampleAgent(OTHER)]) });
  prefer("queued_visitor");
  await notifyIncomingChat({ summary: chat() });
  expect(sounds).toEqual([]);
  expect(getShown()).toEqual([]);
});

test("a message that is pushed twice is announced once", async () => {
  chat();
  const message = sampleMessage("repeated");
  // The second call starts before the first has finished, so the repeated id must be noticed while
  // the first is still under way.
  await Promise.all([receive(message), receive(message)]);
  expect(sounds).toHaveLength(1);
});
