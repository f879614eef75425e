import { type ChatUser, ChatUserType, EventVisibility } from "../chat.types";

export const isCustomer = (user: ChatUser): boolean => user.type === ChatUserType.Customer;

export const isAgent = (user: ChatUser): boolean => user.type === ChatUserType.Agent;

/** Whether the user is the agent assigned to the chat. */
export const isAssignee = (user: ChatUser): boolean =>
  isAgent(user) && user.present && user.visibility === EventVisibility.All;

/** Whether the user supervises the chat, invisible to the customer. */
export const isSupervisor = (user: ChatUser): boolean =>
  isAgent(user) && user.present && user.visibility === EventVisibility.Agents;

export function putUser(users: ChatUser[], user: ChatUser): ChatUser[] {
  const isListed = users.some(({ id }) => id === user.id);
  return isListed ? users.map((other) => (other.id === user.id ? user : other)) : [...users, user];
}

export function patchUser(users: ChatUser[], userId: string, change: Partial<ChatUser>): ChatUser[] {
  return users.map((user) => (user.id === userId ? { ...user, ...change } : user));
}
