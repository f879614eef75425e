/*
 * Opens, resumes and closes the threads of chats. `startChat` and `resumeChat` each put an empty
 * thread in place as the chat's newest one and leave the rest to `openThread`, which seats the
 * users, adds the opening events, queues the chat if it needs an agent, and pushes it to the
 * clients. `closeChat` ends that thread but leaves it in the chat, where `resumeChat` later moves
 * it to the earlier ones. Most steps change the chat in place and read what earlier steps have
 * set, so their order matters.
 */
import { config } from "@/foundation/config/sandbox.json";
import type { ChatUser, NamespacedProperties } from "@/services/agent-chat/chat.types";
import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import type { Cause } from "../../core/pushes";
import type { Workspace } from "../../core/workspace";
import { UNKNOWN } from "../ai-agents/ai-answers";
import { getPersonName, toChatUser } from "../team/teammates";
import { findFreeAgent, type Requester } from "./assignment";
import { appendEvent, type EventDraft, postEvent, systemMessage, updateRouting } from "./events";
import { enterQueue, refreshQueue } from "./queue";
import { findAssignee, findCustomer, getThreads, type StoredChat, type StoredThread, toChat } from "./stored-chat";

/** The client id of the chat widget on the shop's website. */
export const WIDGET_CLIENT_ID = config.clientIds["chat-widget"];

interface ThreadOptions {
  id?: string;
  createdAt?: string;
  userIds: string[];
  teamIds: number[];
  previous?: StoredThread;
}

export const createThread = ({
  id = newId(),
  createdAt = new Date().toISOString(),
  userIds,
  teamIds,
  previous,
}: ThreadOptions): StoredThread => ({
  id,
  active: true,
  created_at: createdAt,
  user_ids: userIds,
  access: { group_ids: teamIds },
  properties: {},
  tags: [],
  events: [],
  previous_thread_id: previous?.id,
});

/** The assignee of a new thread: a given agent, any free agent, or none yet. */
export type Assignment = { agentId: string } | "free-agent" | "queue" | "none";

/**
 * Without `teamIds`, a new chat goes to team 0 and a resumed one stays with the teams it had.
 */
export interface Opening {
  events: EventDraft[];
  assignment: Assignment;
  teamIds?: number[];
  properties?: NamespacedProperties;
}

function announce(backend: Backend, chat: StoredChat, { requesterId, cause }: Requester): void {
  backend.pushes.send("incoming_chat", { chat: toChat(chat), requester_id: requesterId }, { chatId: chat.id, cause });
}

/** Notes the page on which the customer began the newest thread. A messaging channel has no pages. */
export function recordStartPage({ customers }: Workspace, { users, properties, thread }: StoredChat): void {
  const customer = users.find(({ type }) => type === "customer");
  // A customer, visit or page that is missing ends in undefined, and then nothing is noted.
  const start_url = customers.get(customer?.id ?? "")?.visit?.last_pages?.at(-1)?.url;
  if (start_url && properties.source?.client_id === WIDGET_CLIENT_ID)
    thread.properties = { ...thread.properties, routing: { ...thread.properties.routing, start_url } };
}

/** Fills a new newest thread: who is in it, what is said, whether it waits. */
function openThread(backend: Backend, chat: StoredChat, opening: Opening, requester: Requester): void {
  const { workspace } = backend;
  const thread = chat.thread;
  const { assignment } = opening;
  // Stays undefined for "queue" and "none", but also for "free-agent" when nobody is free.
  const agentId =
    typeof assignment === "object"
      ? assignment.agentId
      : assignment === "free-agent"
        ? findFreeAgent(backend, chat.access.group_ids)
        : undefined;
  const others = chat.users.filter(({ id }) => id !== agentId);
  // Agents of the previous thread remain among the users but are no longer present, so none of
  // them counts as the assignee.
  for (const user of others) user.present = user.type === "customer";
  // The agent was left out of `others`, so one who returns to a resumed chat isn't listed twice.
  chat.users = agentId ? [...others, toChatUser(workspace, agentId, "all")] : others;
  thread.user_ids = chat.users.filter(({ present }) => present).map(({ id }) => id);
  const isUnassigned = assignment === "none";
  // Routing is replaced rather than merged, so nothing of the previous thread's routing is carried
  // over.
  chat.properties = { ...chat.properties, ...opening.properties, routing: { pinned: isUnassigned } };
  if (isUnassigned) thread.properties.routing = { pinned: true, continuous: true };
  recordStartPage(workspace, chat);
  for (const event of opening.events) appendEvent(chat, thread, event);
  // "free-agent" without a free agent waits in the queue like "queue" does; "none" stays out of
  // it, pinned as unassigned.
  if (!agentId && !isUnassigned) enterQueue(backend, thread);
  // Comes after the events and the queue, so that the pushed chat includes both.
  announce(backend, chat, requester);
  const customerId = findCustomer(chat)?.id;
  if (customerId) {
    // Counts the new thread too: a first chat gives 1, a chat resumed once gives 2.
    const statistics = { threads_count: getThreads(chat).length };
    backend.pushes.send("customer_updated", { id: customerId, statistics });
  }
}

export function startChat(
  backend: Backend,
  customer: Pick<ChatUser, "id" | "name" | "email" | "avatar" | "relationship_level">,
  opening: Opening,
  requester: Requester = {},
): StoredChat {
  const teamIds = opening.teamIds ?? [0];
  const chat: StoredChat = {
    id: newId(),
    users: [
      {
        id: customer.id,
        name: customer.name,
        email: customer.email,
        avatar: customer.avatar,
        relationship_level: customer.relationship_level,
        type: "customer",
        present: true,
        visibility: "all",
      },
    ],
    access: { group_ids: teamIds },
    properties: { source: { client_id: WIDGET_CLIENT_ID } },
    thread: createThread({ userIds: [], teamIds }),
    earlierThreads: [],
    lastEvents: {},
  };
  backend.workspace.chats.set(chat.id, chat);
  openThread(backend, chat, opening, requester);
  return chat;
}

/** Begins a new thread in a chat whose last one is closed. */
export function resumeChat(
  backend: Backend,
  chat: StoredChat,
  opening: Opening,
  requester: Requester = {},
): StoredThread {
  const previous = chat.thread;
  // Must precede `createThread`, which takes its teams from the chat, and `openThread`, which
  // looks for a free agent in them.
  if (opening.teamIds) chat.access = { group_ids: opening.teamIds };
  const thread = createThread({ userIds: [], teamIds: chat.access.group_ids, previous });
  // `createThread` only links back to the previous thread; this is the link forward.
  previous.next_thread_id = thread.id;
  chat.earlierThreads.push(previous);
  chat.thread = thread;
  openThread(backend, chat, opening, requester);
  return thread;
}

/**
 * Anyone who isn't the chat's customer gets the agent's wording, including a closer who isn't
 * among its users.
 */
function getFarewell(workspace: Workspace, chat: StoredChat, closerId: string): EventDraft {
  const closer = chat.users.find(({ id }) => id === closerId);
  return closer?.type === "customer"
    ? systemMessage({
        type: "manual_archived_customer",
        text: "%customer% closed the chat",
        vars: { customer: closer.name ?? "Customer" },
      })
    : systemMessage({
        type: "manual_archived_agent",
        text: "%agent% closed the chat",
        vars: { agent: getPersonName(workspace, closerId) },
      });
}

/** Whether the chat's AI agent, if it had one, has solved it: it led the chat to the end, and knew the last answer. */
function judgeAiAgent({ bots }: Workspace, chat: StoredChat): void {
  // Without a bot in the thread, `resolved` is left as it was. A chat that a bot answered but a
  // teammate has taken over gets false, because the assignee at the end must be a bot. It has to
  // run while users are still marked present, as `findAssignee` looks at that.
  const { thread } = chat;
  const isAiAgent = (userId?: string) => bots.some(({ id }) => id === userId);
  if (!thread.user_ids.some(isAiAgent)) return;
  const answer = thread.events.findLast((event) => event.type === "message" && isAiAgent(event.author_id));
  const resolved = isAiAgent(findAssignee(chat)?.id) && answer?.type === "message" && !answer.text.startsWith(UNKNOWN);
  thread.properties.chats = { ...thread.properties.chats, resolved };
}

interface Closing {
  /** The last line, when it is another than who closed the chat. */
  farewell?: EventDraft;
  cause?: Cause;
}

/**
 * The default farewell is only made when none is given, so a caller such as the timeouts can pass
 * an empty `closerId` along with its own text.
 */
export function closeChat(
  backend: Backend,
  chat: StoredChat,
  closerId: string,
  { farewell = getFarewell(backend.workspace, chat, closerId), cause }: Closing = {},
): void {
  const thread = chat.thread;
  // Closing a closed chat does nothing, so there is no second farewell or push.
  if (!thread.active) return;
  // True when the customer leaves before any agent was assigned. It is worked out here because
  // below nobody is present any more, and `findAssignee` would find no one in any chat.
  const stillWaits = closerId === findCustomer(chat)?.id && !findAssignee(chat);
  judgeAiAgent(backend.workspace, chat);
  postEvent(backend, chat, farewell, cause);
  thread.active = false;
  delete thread.queue;
  for (const user of chat.users) user.present = false;
  backend.pushes.send(
    "chat_deactivated",
    { chat_id: chat.id, thread_id: thread.id, user_id: closerId },
    { chatId: chat.id, cause },
  );
  // A chat that still waits for its first agent keeps its pin; the others lose it, on the chat as
  // well as in the routing.
  if (!stillWaits) {
    chat.properties.routing = { ...chat.properties.routing, pinned: false };
    updateRouting(backend, chat, { pinned: false }, cause);
  }
  // Runs once this thread has given up its place in the queue.
  refreshQueue(backend);
}
