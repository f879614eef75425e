/** Whether the service routes new chats to an agent. */
export const RoutingStatus = {
  AcceptingChats: "accepting_chats",
  NotAcceptingChats: "not_accepting_chats",
  Offline: "offline",
} as const;
export type RoutingStatus = (typeof RoutingStatus)[keyof typeof RoutingStatus];

export interface AgentRoutingStatus {
  agent_id: string;
  status: RoutingStatus;
}
