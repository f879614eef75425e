/*
 * Plays out one finished chat and stores it in the workspace. `addPastChat` sets up the thread and
 * the chat around it, then `converse` decides who answers and how the chat ends. Everything said
 * or logged goes through a recorder that keeps the chat's clock, so events have to be added in the
 * order in which they happen. The choices come from the `random` that is passed in, so adding,
 * removing or moving a draw changes whatever is generated after it.
 */
import type { FormField, SystemMessageType } from "@/services/agent-chat/chat.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { FirstMessageSource } from "@/services/reports/reports.types";
import { idFrom } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { appendEvent, type EventDraft, systemMessage } from "../chats/events";
import type { StoredChat, StoredThread } from "../chats/stored-chat";
import { createThread, WIDGET_CLIENT_ID } from "../chats/threads";
import { Agent } from "../team/sample";
import { getPersonName, toChatUser } from "../team/teammates";
import { listAcceptingAgents, type ShopDay } from "./calendar";
import type { Random } from "./random";
import { COMMENTS, FOLLOW_UPS, SUBJECTS, type TopicScript } from "./topics";

const FORM_IDS = { prechat: idFrom("form prechat"), postchat: idFrom("form postchat") };
/** The median seconds to a reply. */
const PACE: Record<string, number> = { [Agent.Fern]: 4, [Agent.Nora]: 28, [Agent.Tom]: 36, [Agent.Aisha]: 22 };
/**
 * For agents without an entry in `PACE`, such as Mateo.
 */
const USUAL_PACE = 48;

export interface ChatOccasion {
  day: ShopDay;
  at: number;
  customer: Customer;
  topic: TopicScript;
  /** The campaign that the customer responded to. */
  greetingId?: number;
}

/** Appends events to the chat's thread, each some seconds after the one before. */
function createRecorder(workspace: Workspace, chat: StoredChat, customer: Customer, start: number) {
  const { thread } = chat;
  let time = start;
  // `seconds` is the gap since the previous event, not the time since the start: gaps of 0, 1 and
  // 28.4 put the third event 29.4 seconds after the start.
  function add(seconds: number, draft: EventDraft): void {
    time += Math.round(seconds * 1000);
    appendEvent(chat, thread, { ...draft, created_at: new Date(time).toISOString() });
  }
  return {
    thread,
    say: (seconds: number, author_id: string, text: string) =>
      add(seconds, { type: "message", text, author_id, visibility: "all" }),
    log: (seconds: number, type: SystemMessageType, text: string, vars?: Record<string, string>) =>
      add(seconds, systemMessage({ type, text, vars })),
    fillForm: (seconds: number, type: keyof typeof FORM_IDS, fields: FormField[]) =>
      add(seconds, {
        type: "filled_form",
        form_id: FORM_IDS[type],
        form_type: type,
        fields,
        author_id: customer.id,
        visibility: "all",
      }),
    // The agent has to be in both lists, the thread's and the chat's. `present` is false because
    // the chat is long over.
    join(agentId: string): void {
      thread.user_ids.push(agentId);
      chat.users.push({ ...toChatUser(workspace, agentId, "all"), present: false });
    },
  };
}
type Recorder = ReturnType<typeof createRecorder>;

/**
 * The id is the label's position, so "No" in `YES_NO` gets "1". Reordering the options changes the
 * ids, and a label that isn't among them gets "-1".
 */
const toChoice = (options: readonly string[], label: string) => ({ id: String(options.indexOf(label)), label });

const getPreChatFields = ({ customer, topic }: ChatOccasion): FormField[] => [
  { id: "name", type: "name", label: "Name", required: true, answer: customer.name },
  { id: "email", type: "email", label: "E-mail", answer: customer.email ?? "" },
  { id: "subject", type: "select", label: "What is it about?", answer: toChoice(SUBJECTS, topic.subject) },
];

const YES_NO = ["Yes", "No"];
const STRENGTHS = ["Speed", "Friendliness", "Expertise"];

/**
 * `satisfaction` is the probability of a good score. It may fall below 0 after deductions, which
 * simply makes the score bad.
 */
function rate(random: Random, recorder: Recorder, { customer }: ChatOccasion, satisfaction: number): void {
  const score = random.chance(satisfaction) ? "good" : "bad";
  const comment = random.chance(0.35) ? random.pick(COMMENTS[score]) : undefined;
  recorder.thread.properties.rating = { score: score === "good" ? 1 : 0, comment };
  const vars = { customer: customer.name ?? "", score };
  recorder.log(random.around(10), "rating.chat_rated", "%customer% rated the chat %score%", vars);
  // Four in ten customers who rate skip the survey, so a rating can exist without a post-chat
  // form.
  if (random.chance(0.4)) return;
  const isSolved = random.chance(score === "good" ? 0.95 : 0.2);
  // Each strength is drawn on its own, so the list may be empty.
  const liked = STRENGTHS.filter(() => random.chance(score === "good" ? 0.55 : 0.1));
  recorder.fillForm(random.around(20), "postchat", [
    {
      id: "solved",
      type: "radio",
      label: "Did we solve your case?",
      required: true,
      answer: toChoice(YES_NO, isSolved ? "Yes" : "No"),
    },
    {
      id: "liked",
      type: "checkbox",
      label: "What did you like?",
      answers: liked.map((one) => toChoice(STRENGTHS, one)),
    },
    { id: "comment", type: "textarea", label: "Anything else?", answer: comment ?? "" },
  ]);
}

/** Who of the topic's team accepts chats at that time: a teammate, and whether the AI agent does. */
function findStaff({ teams }: Workspace, random: Random, { day, at, topic }: ChatOccasion) {
  // The keys are agent ids. If the team isn't found, nobody is available and the chat is handled
  // as an offline one.
  const members = teams.find(({ id }) => id === topic.teamId)?.agent_priorities ?? {};
  const accepting = listAcceptingAgents(day, at).filter((id) => id in members);
  const people = accepting.filter((id) => id !== Agent.Fern);
  return { personId: people.length > 0 ? random.pick(people) : undefined, hasAiAgent: accepting.includes(Agent.Fern) };
}

/**
 * There are three early ends: nobody accepts chats, the customer gives up in the queue, or leaves
 * before the first reply. Those chats get no topic tags and no rating.
 */
function converse(workspace: Workspace, random: Random, recorder: Recorder, occasion: ChatOccasion): void {
  const { day, customer, topic, greetingId } = occasion;
  const { thread, say, log, join } = recorder;
  const { personId, hasAiAgent } = findStaff(workspace, random, occasion);
  // The AI agent takes the chat if it is alone, and 55% of chats if a teammate is there too. With
  // neither, `agentId` stays undefined.
  let agentId = hasAiAgent && (!personId || random.chance(0.55)) ? Agent.Fern : personId;
  // Only a teammate invites, and only a customer who didn't come from a campaign.
  const isInvited = agentId !== undefined && agentId === personId && greetingId === undefined && random.chance(0.08);
  const source = random.pickWeighted<FirstMessageSource>([
    ["message_box", 5],
    ["quick_reply", 2],
    ["form", 3],
  ]);
  // A campaign overrides the source drawn above. The offline flags are present only when nobody
  // accepts chats.
  thread.properties.routing = {
    greeting_id: greetingId,
    first_message_source: greetingId === undefined ? source : "campaign",
    ...(!agentId && { continuous: true, offline_message: true }),
  };
  const [question, reply] = random.pick(topic.exchanges);
  const customerLeaves = (seconds: number) =>
    log(seconds, "manual_archived_customer", "%customer% closed the chat", { customer: customer.name ?? "" });

  if (agentId && isInvited) say(0, agentId, "Hello! Can I help you find something?");
  else if (source === "form" && greetingId === undefined) recorder.fillForm(0, "prechat", getPreChatFields(occasion));
  say(isInvited ? random.around(25) : 1, customer.id, question);
  if (!agentId) {
    log(1, "routing.archived_offline", "The chat was archived because no agents were available");
    return;
  }

  // Only chats that go straight to a teammate can queue. At a traffic of 1, 22% wait, with a
  // median of about 56 seconds; at 2, it is 44% and 111. The added second keeps a drawn wait above
  // 0, since 0 means no queue.
  const isRouted = agentId === personId && !isInvited;
  const wait = isRouted && random.chance(0.22 * day.traffic) ? Math.round(random.around(55 * day.traffic)) + 1 : 0;
  if (wait) thread.queues_duration = wait;
  // Patience runs out with the wait: 60 seconds lose 20% of customers, 150 or more lose half. They
  // go before `join`, so no agent is on the thread.
  if (wait && random.chance(Math.min(0.5, wait / 300))) {
    customerLeaves(wait);
    return;
  }
  join(agentId);
  if (isRouted && random.chance(0.07 * day.traffic)) {
    customerLeaves(wait + random.around(150));
    return;
  }

  let satisfaction = topic.satisfaction - (wait > 90 ? 0.2 : 0);
  // An unresolved chat goes to the teammate if there is one, which costs little satisfaction.
  // Otherwise the AI agent still replies, and the customer is much less pleased.
  if (agentId === Agent.Fern) {
    // The AI agent resolves more chats as its knowledge grows.
    const resolved = random.chance(0.78 - day.daysAgo / 1200);
    thread.properties.chats = { resolved };
    if (resolved) thread.tags.push("ai-solved");
    else satisfaction -= personId ? 0.05 : 0.3;
    if (!resolved && personId) {
      say(random.around(4), agentId, "Let me get a colleague who can help you with that.");
      const vars = { initiator: getPersonName(workspace, agentId), targets: getPersonName(workspace, personId) };
      log(1, "chat_transferred", "%initiator% transferred the chat to %targets%", vars);
      // From here on the pace, the reply and the follow-ups are the teammate's, while the AI agent
      // stays listed on the thread.
      agentId = personId;
      join(agentId);
    }
  }
  const pace = PACE[agentId] ?? USUAL_PACE;
  // No event has moved the clock during the wait, so it is added here.
  say(wait + random.around(pace), agentId, reply);
  for (const [followUp, response] of FOLLOW_UPS.filter(() => random.chance(0.45))) {
    say(random.around(80), customer.id, followUp);
    say(random.around(pace * 1.4), agentId, response);
  }
  // The topic's first tag is its main one and is set in 80% of chats, the others in 35% each.
  thread.tags.push(...topic.tags.filter((_, index) => random.chance(index === 0 ? 0.8 : 0.35)));
  if (random.chance(0.38)) rate(random, recorder, occasion, satisfaction);
  customerLeaves(random.around(40));
}

/** Adds a closed chat. How it goes depends on who was accepting chats and how busy the day was. */
export function addPastChat(workspace: Workspace, random: Random, occasion: ChatOccasion): StoredThread {
  const { at, customer, topic } = occasion;
  // The id depends on the customer alone, so a second chat for the same customer would replace the
  // first in `workspace.chats`.
  const id = idFrom(`chat ${customer.id}`);
  const thread = createThread({
    id: idFrom(`thread 0 ${id}`),
    createdAt: new Date(at).toISOString(),
    userIds: [customer.id],
    teamIds: [topic.teamId],
  });
  thread.active = false;
  thread.properties.insights = { topic_id: topic.id };
  const { name, email } = customer;
  const chat: StoredChat = {
    id,
    users: [{ id: customer.id, name, email, type: "customer", present: false, visibility: "all" }],
    access: { group_ids: [topic.teamId] },
    properties: { source: { client_id: WIDGET_CLIENT_ID }, routing: { pinned: false } },
    thread,
    earlierThreads: [],
    lastEvents: {},
  };
  // This has to run before the next line: it adds the agents to `chat.users` and the events whose
  // last time is read there.
  converse(workspace, random, createRecorder(workspace, chat, customer, at), occasion);
  for (const user of chat.users) user.events_seen_up_to = thread.events.at(-1)?.created_at;
  workspace.chats.set(id, chat);
  return thread;
}
