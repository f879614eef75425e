import type { Account, ExternalIdentity } from "@/services/accounts/accounts.types";
import type { Organization, OrganizationLoginMethod } from "@/services/accounts/organizations.types";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import type { AiAgentRecord, InternalAgent } from "@/services/ai-agents/ai-agents.types";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import type { BotAgent, ChattingTeam, ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { CustomerBan } from "@/services/configuration/customer-bans.instance";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { ProductSourceRecord } from "@/services/configuration/product-source.instance";
import type { ChatTag } from "@/services/configuration/tags.types";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import type { SegmentDefinition } from "@/services/customer-data/segments.types";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import type { LegacyProducts } from "@/services/onboarding/legacy-products.instance";
import type { ExternalAccount } from "@/services/store-orders/external-accounts.types";
import type { Website } from "@/services/websites/websites.types";
import type { StoredChat } from "./chats/stored-chat";
import type { Email } from "./emails";
import type { HelpDesk } from "./help-desk/help-desk.types";
import type { KnowledgeEntry } from "./sample/knowledge";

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

export interface GreetingDisplay {
  greetingId: number;
  at: string;
  /** What the visitor did with it, if anything. */
  interaction?: string;
}

export interface AiResponse {
  threadId: string;
  /** The entry of the knowledge that the answer came from, if there was one. */
  source?: KnowledgeEntry;
}

export interface ProductUpdates {
  updates: { id: string; title: string; url: string; publishedAt: string }[];
  allUpdatesUrl: string;
}

/** Everything that the services know about one business. A reset replaces it as a whole. */
export interface Workspace {
  /** The agent whom the control door means when it names none. */
  mainAgentId: string;
  organization: Organization & { name: string };
  /** The number under which the chat services know the business. */
  licenseId: number;
  accounts: Account[];
  /** Hashes, by account id. */
  passwords: Map<string, Buffer>;
  /** What people sign in with elsewhere, by account id. */
  externalIdentities: Map<string, ExternalIdentity[]>;
  /** Businesses that the owner has founded besides this one. */
  otherOrganizations: Organization[];
  loginSettings: { methods: OrganizationLoginMethod[]; domains: string[]; saml?: Record<string, unknown> };
  agents: ConfigurationAgent[];
  bots: BotAgent[];
  teams: ChattingTeam[];
  routingStatuses: Map<string, RoutingStatus>;
  awayAgentIds: Set<string>;
  customers: Map<string, Customer>;
  /** The business's own fields of its customers. */
  customerFields: CustomerPropertyDefinition[];
  segments: SegmentDefinition[];
  chats: Map<string, StoredChat>;
  files: Map<string, StoredFile>;
  /** When each account has had a profile picture drawn. */
  avatarDrawings: Map<string, number[]>;
  emails: Email[];
  tags: ChatTag[];
  cannedResponses: ChatCannedResponseRecord[];
  greetings: Greeting[];
  greetingDisplays: GreetingDisplay[];
  bans: CustomerBan[];
  productSource: ProductSourceRecord;
  helpDesk: HelpDesk;
  licenseProperties: Properties;
  teamProperties: Map<number, Properties>;
  userConfiguration: UserConfigurationValue[];
  organizationSettings: Map<string, unknown>;
  featureFlags: Record<string, unknown>;
  websites: Website[];
  externalAccounts: ExternalAccount[];
  /** What the shop has noted on its orders, by their id. */
  orderNotes: Map<string, string>;
  productUpdates: ProductUpdates;
  /** The marketplace, and which of its applications are installed. */
  applications: MarketplaceApp[];
  installedApplicationIds: string[];
  legacyWebhooks: { id: string; url: string; event: string }[];
  onboarding: {
    progress: Record<string, unknown>;
    configuration: Record<string, unknown>;
    /** Only of a business that was there before this application. */
    legacyProducts?: LegacyProducts;
  };
  aiAgents: AiAgentRecord[];
  internalAgents: InternalAgent[];
  learnedSources: LearnedSource[];
  /** What AI agents have answered in test chats, by the id of the response. */
  aiResponses: Map<string, AiResponse>;
  autotags: Map<string, { canned_id: string; tags: string[]; group_id?: string }>;
}
