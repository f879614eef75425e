/*
 * Defines what the workspace stores for API access and fills it with sample records in two steps.
 * createSample builds what depends on the options alone. populate then works on the workspace
 * itself, because tokens need the id of an account, and past calls need the ids of clients and
 * tokens.
 */
import { type OAuthClient, OAuthClientType } from "@/services/accounts/oauth-clients/clients.types";
import type { LegacyWebhook } from "@/services/configuration/legacy-webhooks/legacy-webhooks.instance";
import type { Webhook } from "@/services/configuration/webhooks/webhooks.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo, type Workspace } from "../../core/workspace";
import { Agent } from "../team/sample";
import { RETIRED_SCOPE } from "./api-scopes";
import type { StoredToken } from "./personal-tokens";
import { type ApiCall, createPastCalls } from "./usage/past-calls";

export interface StoredWebhook extends Webhook {
  /**
   * Sent as secret_key in the body of each delivery, so the receiver can tell which webhook it
   * comes from.
   */
  secretKey: string;
  /**
   * The id of an OAuth client. Deleting that client deletes its webhooks too.
   */
  ownerClientId: string;
  /** The agent who registered it. */
  agentId: string;
}

interface ApiAccessData {
  oauthClients: OAuthClient[];
  personalTokens: StoredToken[];
  webhooks: StoredWebhook[];
  /** Those that were registered in the live-chat product. */
  legacyWebhooks: LegacyWebhook[];
  /**
   * Grows with the requests that personal tokens make. One entry can stand for many calls, so
   * totals must add up count instead of counting entries.
   */
  apiCalls: ApiCall[];
}

/**
 * Declaration merging adds these fields to the shared Workspace type, so other code can use
 * workspace.webhooks without a cast.
 */
declare module "../../core/workspace" {
  interface Workspace extends ApiAccessData {}
}

/**
 * A constant, because the client and the sample webhooks that it owns must carry the same id.
 */
const MANAGER_ID = idFrom("client webhook manager");
const require = (...scopes: string[]) => scopes.map((scope) => ({ scope, required: true }));

/**
 * The id derives from the name, so the names of the sample clients have to differ.
 */
function createClient(client: Omit<OAuthClient, "id">): OAuthClient {
  const id = idFrom(`client ${client.name}`);
  return { ...client, id, client_id: id };
}

/**
 * Names matter beyond display: createPastCalls finds "Greenhouse dashboard" and "Warehouse sync"
 * by name, and after a rename it would record the bare name as the source. The webhook manager
 * comes last, where the webhook test picks it as the owner.
 */
const createClients = (): OAuthClient[] => [
  createClient({
    name: "Greenhouse dashboard",
    redirect_uri: "https://dashboard.birchandbloom.example/callback http://localhost:3000/callback",
    type: OAuthClientType.ServerSideApp,
    scopes: require("chats:read", "customers:read", "reports:read"),
  }),
  createClient({
    name: "Warehouse sync",
    redirect_uri: "https://warehouse.birchandbloom.example/oauth",
    type: OAuthClientType.ServerSideApp,
    scopes: require("customers:read", RETIRED_SCOPE),
  }),
  createClient({
    name: "Delivery app",
    redirect_uri: "bloom-delivery://signed-in",
    type: OAuthClientType.Mobile,
    scopes: [],
  }),
  {
    id: MANAGER_ID,
    client_id: MANAGER_ID,
    name: "Ruxo Webhook Manager",
    redirect_uri: "https://ruxo-app.example/settings/integrations/api-access/webhooks",
    type: OAuthClientType.ServerSideApp,
    scopes: [],
  },
];

/** Nobody knows these tokens, so their hashes match nothing. */
const createTokens = (account_id: string): StoredToken[] =>
  [
    { name: "Order lookup", scope: "customers:read,archives:read,tags:read", created_at: daysAgo(41) },
    { name: "Weekly figures", scope: "reports:read", created_at: daysAgo(12) },
    { name: "Old export script", scope: `archives:read,${RETIRED_SCOPE}`, created_at: daysAgo(370) },
  ].map((token) => ({ ...token, account_id, personal_token_id: idFrom(`token ${token.name}`), hash: "" }));

/**
 * Ids and secrets derive from the action, so two samples with the same action would clash.
 */
const createWebhooks = (): StoredWebhook[] =>
  [
    {
      action: "incoming_chat",
      url: "https://warehouse.birchandbloom.example/hooks/chats",
      description: "Reserves stock while a customer asks",
    },
    { action: "thread_tagged", url: "https://dashboard.birchandbloom.example/hooks/tags", description: "" },
  ].map((webhook) => ({
    ...webhook,
    id: idFrom(`webhook ${webhook.action}`),
    secretKey: idFrom(`secret ${webhook.action}`),
    ownerClientId: MANAGER_ID,
    agentId: Agent.Nora,
  }));

const getOwnerId = ({ accounts }: Workspace) => accounts.find(({ email }) => email === Agent.Nora)?.account_id ?? "";

export const state: AreaState<ApiAccessData> = {
  // The tokens and calls stay empty here until populate. The legacy webhook depends only on
  // isLegacy and history, not on isNew.
  createSample: ({ isNew, isLegacy, history }) => ({
    oauthClients: isNew ? [] : createClients(),
    personalTokens: [],
    webhooks: isNew ? [] : createWebhooks(),
    legacyWebhooks:
      isLegacy || history
        ? [{ id: "1", event_type: "chat_started", url: "https://old.birchandbloom.example/hooks/chats" }]
        : [],
    apiCalls: [],
  }),
  populate(workspace) {
    const { isNew, history } = workspace.options;
    if (isNew) return;
    workspace.personalTokens = createTokens(getOwnerId(workspace));
    // This has to follow the tokens: createPastCalls maps token names to ids, and without them the
    // calls of "Order lookup" would carry that name as their source.
    if (history) workspace.apiCalls = createPastCalls(workspace);
  },
};
