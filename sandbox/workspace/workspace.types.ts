import type { Account } from "@/services/accounts/accounts.types";
import type { BotAgent, ChattingTeam, ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { StoredChat } from "./chats/stored-chat";
import type { StoredCustomer } from "./customers";

export const ROUTING_STATUSES = ["accepting_chats", "not_accepting_chats", "offline"] as const;
export type RoutingStatus = (typeof ROUTING_STATUSES)[number];

export interface StoredFile {
  name: string;
  type: string;
  content: Uint8Array<ArrayBuffer>;
}

/** Settings by namespace, then by name. */
export type Properties = Record<string, Record<string, unknown>>;

export interface UserConfigurationValue {
  keyId: string;
  value: unknown;
  creatorId: string;
  isShared: boolean;
}

export interface StoredAiAgent {
  id: string;
  name: string;
  enabled: boolean;
  created_at: string;
  [field: string]: unknown;
}

export interface Organization {
  organization_id: string;
  name: string;
  created_at: string;
  products: { product: string; created_at: string }[];
  [field: string]: unknown;
}

/** Everything that the services know about one business. A reset replaces it as a whole. */
export interface Workspace {
  /** The agent whom the control door means when it names none. */
  mainAgentId: string;
  organization: Organization;
  /** The number under which the chat services know the business. */
  licenseId: number;
  accounts: Account[];
  agents: ConfigurationAgent[];
  bots: BotAgent[];
  teams: ChattingTeam[];
  routingStatuses: Map<string, RoutingStatus>;
  customers: Map<string, StoredCustomer>;
  chats: Map<string, StoredChat>;
  files: Map<string, StoredFile>;
  licenseProperties: Properties;
  teamProperties: Map<number, Properties>;
  userConfiguration: UserConfigurationValue[];
  featureFlags: Record<string, unknown>;
  onboarding: { progress: Record<string, unknown>; configuration: Record<string, unknown> };
  aiAgents: StoredAiAgent[];
}
