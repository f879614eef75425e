import type { AgentRoutingStatus } from "../agent-chat/routing-status/routing-status.types";
import type { BotAgent, ChattingTeam, ConfigurationAgent, GroupRoutingStatus } from "./configuration.types";

interface Named {
  id: string;
}

/** Pushes about teammates, bots and teams. */
export interface TeamPushes {
  agent_created: { agent: ConfigurationAgent };
  /** Only what has changed. The login status may come with underscores. */
  agent_updated: Named & Partial<Omit<ConfigurationAgent, "login_status">> & { login_status?: string };
  agent_approved: Named;
  agent_suspended: Named;
  agent_unsuspended: Named;
  agent_deleted: Named;
  bot_created: { bot: BotAgent };
  bot_updated: Named & Partial<BotAgent>;
  bot_deleted: Named;
  group_created: ChattingTeam;
  /** The members always come as a whole. */
  group_updated: Pick<ChattingTeam, "id"> & Partial<ChattingTeam>;
  group_deleted: { id: number };
  groups_status_updated: { groups: { id: number; routing_status: GroupRoutingStatus }[] };
  routing_status_set: AgentRoutingStatus;
}
