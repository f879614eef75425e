import { type ChatUser, ChatUserType, EventVisibility, type Thread } from "../chat.types";
import { isVisibleToCustomer } from "../threads/chat-events";

export const isCustomer = (user: ChatUser): boolean => user.type === ChatUserType.Customer;

export const isAgent = (user: ChatUser): boolean => user.type === ChatUserType.Agent;

/** Whether the user is the agent assigned to the chat. */
export const isAssignee = (user: ChatUser): boolean =>
  isAgent(user) && user.present && user.visibility === EventVisibility.All;

/** Whether the user supervises the chat, invisible to the customer. */
export const isSupervisor = (user: ChatUser): boolean =>
  isAgent(user) && user.present && user.visibility === EventVisibility.Agents;

/**
 * The agents who answered a closed thread, in the order in which they joined it. The chat knows only what they do in it
 * by now: whoever supervises the customer's next thread is found by what they wrote in this one.
 */
export function getAnsweringAgents(
  users: readonly ChatUser[],
  { user_ids, events = [] }: Pick<Thread, "user_ids" | "events">,
): ChatUser[] {
  const agents = user_ids.flatMap((id) => users.find((user) => user.id === id && isAgent(user)) ?? []);
  const visible = agents.filter(({ visibility }) => visibility === EventVisibility.All);
  if (visible.length > 0) return visible;
  return agents.filter(({ id }) => events.some((event) => event.author_id === id && isVisibleToCustomer(event)));
}

export function putUser(users: ChatUser[], user: ChatUser): ChatUser[] {
  const isListed = users.some(({ id }) => id === user.id);
  return isListed ? users.map((other) => (other.id === user.id ? user : other)) : [...users, user];
}

export function patchUser(users: ChatUser[], userId: string, change: Partial<ChatUser>): ChatUser[] {
  return users.map((user) => (user.id === userId ? { ...user, ...change } : user));
}
