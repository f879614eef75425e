/*
 * Turns written scripts into stored chats whose times count back from now. Each line is a function
 * that waits for its speakers, since customer ids and the workspace are known only when the chat
 * is added. addScriptedChat starts with an empty thread and passes the thread scripts in order to
 * addScriptedThread, which makes each the current thread and moves the one before to
 * earlierThreads. The active flag, queue entry and seen marks come last, because they depend on
 * the thread that is current in the end.
 */
import type {
  ChatUser,
  EventVisibility,
  FormEvent,
  RichMessageElement,
  RichMessageTemplate,
  SystemMessageType,
} from "@/services/agent-chat/chat.types";
import type { ChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";
import { logReply } from "../../ai-agents/log-reply";
import { type CustomerScript, createCustomer } from "../../customers/sample/customers";
import { describeFile } from "../../files/files";
import { answerFromKnowledge } from "../../knowledge/answer-from-knowledge";
import { FERNS_SOURCES } from "../../knowledge/sample/sources";
import { Agent } from "../../team/sample";
import { toChatUser } from "../../team/teammates";
import { appendEvent, type EventDraft, systemMessage } from "../events";
import type { StoredChat, StoredThread } from "../stored-chat";
import { createThread, recordStartPage, WIDGET_CLIENT_ID } from "../threads";
import { type ImageName, storeImage } from "./images";

const MINUTE = 60_000;

interface Speakers {
  workspace: Workspace;
  customerId: string;
  agentId?: string;
}

/** One event of a scripted conversation, once it is known who takes part. */
export type Line = (speakers: Speakers) => EventDraft;

export const asks =
  (text: string): Line =>
  ({ customerId }) => ({ type: "message", text, author_id: customerId, visibility: "all" });

export const answers =
  (text: string, authorId?: string): Line =>
  ({ agentId }) => ({ type: "message", text, author_id: authorId ?? agentId, visibility: "all" });

/**
 * Differs from answers only in its visibility. With authorId a teammate other than the assignee
 * can write, as Nora does in a chat of Tom's.
 */
export const notes =
  (text: string, authorId?: string): Line =>
  ({ agentId }) => ({ type: "message", text, author_id: authorId ?? agentId, visibility: "agents" });

/**
 * The image is stored when the line is called, not when the script is written, because only then
 * is there a workspace.
 */
export const sendsImage =
  (name: ImageName, by: "customer" | "agent" = "customer"): Line =>
  ({ workspace, customerId, agentId }) => ({
    type: "file",
    ...describeFile(workspace, storeImage(workspace, name)),
    author_id: by === "customer" ? customerId : agentId,
    visibility: "all",
  });

export const fillsForm =
  (formType: string, fields: FormEvent["fields"]): Line =>
  ({ customerId }) => ({
    type: "filled_form",
    form_id: idFrom(`form ${formType}`),
    form_type: formType,
    fields,
    author_id: customerId,
    visibility: "all",
  });

/** The image is added to the first element. */
export const shows =
  (template: RichMessageTemplate, elements: RichMessageElement[], imageName?: ImageName): Line =>
  ({ workspace, agentId }) => ({
    type: "rich_message",
    template_id: template,
    elements: elements.map((element, index) =>
      imageName && index === 0
        ? { ...element, image: { url: storeImage(workspace, imageName), name: imageName } }
        : element,
    ),
    author_id: agentId,
    visibility: "all",
  });

/**
 * Takes nothing from the speakers, so names that the text mentions have to come in vars.
 */
export const happens =
  (type: SystemMessageType, text: string, vars?: Record<string, string>, visibility?: EventVisibility): Line =>
  () =>
    systemMessage({ type, text, vars, visibility });

export interface ThreadScript {
  /** Minutes before now at which the thread began and its last line fell. */
  from: number;
  /**
   * Not above from: both count backwards, and a larger value would date each line before the
   * previous one.
   */
  to: number;
  lines: Line[];
  /** The thread's agent, if not the chat's current one. */
  agentId?: string;
  tags?: string[];
  properties?: StoredThread["properties"];
  summary?: StoredThread["summary"];
}

export interface ChatScript {
  customer: CustomerScript;
  teamId: number;
  /** The assignee; absent in waiting chats. */
  agentId?: string;
  supervisorId?: string;
  /** The application that the customer writes through, when it is another than the website's widget. */
  sourceClientId?: string;
  /** What that application records about the chat. */
  source?: ChatChannelMetadata;
  /**
   * Open and queued chats keep an active last thread. Unassigned ones are pinned and inactive, and
   * in closed ones nobody is present.
   */
  state: "open" | "queued" | "unassigned" | "closed";
  /** Oldest first. */
  threads: ThreadScript[];
  /** How many of the last lines the agent hasn't seen yet. */
  unseen?: number;
}

function addScriptedThread(
  speakers: Speakers,
  chat: StoredChat,
  { from, to, lines, tags, properties, summary }: ThreadScript,
): void {
  const start = Date.now() - from * MINUTE;
  // Spreads the lines evenly: six lines over 25 minutes stand five minutes apart. The minimum of 1
  // avoids dividing by zero for a single line, which then falls at from.
  const step = ((from - to) * MINUTE) / Math.max(1, lines.length - 1);
  // The chat's initial thread has no events, so the first scripted thread replaces it instead of
  // following it.
  const previous = chat.thread.events.length ? chat.thread : undefined;
  const { customerId, agentId } = speakers;
  // Ids count 0, 1, 2 within a chat. The previous thread joins earlierThreads only below, hence
  // the + 1.
  const thread = createThread({
    id: idFrom(`thread ${previous ? chat.earlierThreads.length + 1 : 0} ${chat.id}`),
    createdAt: new Date(start).toISOString(),
    userIds: agentId ? [customerId, agentId] : [customerId],
    teamIds: chat.access.group_ids,
    previous,
  });
  if (previous) {
    previous.active = false;
    previous.next_thread_id = thread.id;
    chat.earlierThreads.push(previous);
  }
  chat.thread = thread;
  thread.tags = tags ?? [];
  thread.properties = properties ?? {};
  thread.summary = summary;
  let question = "";
  for (const [index, line] of lines.entries()) {
    const event = appendEvent(chat, thread, {
      ...line(speakers),
      created_at: new Date(start + index * step).toISOString(),
    });
    // Files, forms and system messages leave the question as it is, so an image sent after a
    // question doesn't hide it from the agent's answer.
    if (event.type !== "message") continue;
    if (event.author_id === customerId) question = event.text;
    else if (event.author_id === Agent.Fern)
      Object.assign(
        event,
        logReply(speakers.workspace, thread.id, {
          text: event.text,
          passage: answerFromKnowledge(speakers.workspace, FERNS_SOURCES, question).passage,
        }),
      );
  }
}

function listUsers(workspace: Workspace, script: ChatScript, customer: Partial<ChatUser> & { id: string }): ChatUser[] {
  const { agentId, supervisorId, state, threads } = script;
  // Agents of earlier threads, each once. Threads without their own agent can add undefined, for
  // which createAgent returns an empty list.
  const earlierIds = new Set(threads.map((thread) => thread.agentId).filter((id) => id !== agentId));
  const isOpen = state !== "closed";
  const createAgent = (id: string | undefined, present: boolean, visibility: EventVisibility = "all") =>
    id === undefined ? [] : [{ ...toChatUser(workspace, id, visibility), present }];
  return [
    { ...customer, type: "customer", present: isOpen, visibility: "all" },
    ...[...earlierIds].flatMap((id) => createAgent(id, false)),
    ...createAgent(agentId, isOpen),
    ...createAgent(supervisorId, isOpen, "agents"),
  ];
}

/** Adds a scripted conversation to the workspace, with times relative to now. */
export function addScriptedChat(workspace: Workspace, script: ChatScript): void {
  const { state, teamId, unseen = 0 } = script;
  const customer = createCustomer(workspace, script.customer, Date.now());
  const isUnassigned = state === "unassigned";
  const chat: StoredChat = {
    id: idFrom(`chat ${customer.name}`),
    users: listUsers(workspace, script, customer),
    access: { group_ids: [teamId] },
    properties: {
      source: { client_id: script.sourceClientId ?? WIDGET_CLIENT_ID, ...script.source },
      routing: { pinned: isUnassigned },
    },
    thread: createThread({ userIds: [], teamIds: [teamId] }),
    earlierThreads: [],
    lastEvents: {},
  };
  for (const thread of script.threads) {
    addScriptedThread({ workspace, customerId: customer.id, agentId: thread.agentId ?? script.agentId }, chat, thread);
  }
  const { thread } = chat;
  thread.active = state === "open" || state === "queued";
  // Replaces any routing properties that the script gave the thread, but keeps its other
  // properties.
  if (isUnassigned) thread.properties = { ...thread.properties, routing: { pinned: true, continuous: true } };
  recordStartPage(workspace, chat);
  if (state === "queued") thread.queue = { position: 1, wait_time: 1, queued_at: thread.created_at };
  // With unseen at 2 this is the third event from the end. If no event is left, as with one line
  // and unseen at 1, the agents get no seen mark at all.
  const lastSeen = thread.events.at(-1 - unseen);
  // A customer counts as having seen everything up to their own last event, not the replies after
  // it.
  const lastOwn = thread.events.findLast(({ author_id }) => author_id === customer.id);
  for (const user of chat.users) {
    user.events_seen_up_to = (user.type === "agent" ? lastSeen : lastOwn)?.created_at;
  }
  // The chat is stored only once complete. One with the same id would be replaced.
  workspace.chats.set(chat.id, chat);
}
