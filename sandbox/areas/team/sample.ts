/*
 * Describes a sample shop's staff once, in tables of people, bots and teams, and derives from them
 * the records the sandbox starts with: chat agents, teams, routing statuses, accounts and login
 * identities. The records meet through ids: chats use the lower-case e-mail address, while
 * accounts use an id made from the address as written. The create functions build new objects on
 * each call, so callers may change the results without touching the tables. Someone without a chat
 * role still gets an account, but no agent, team membership or routing status.
 */
import { config } from "@/foundation/config/sandbox.json";
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account, AccountRoleEntry, ExternalIdentity } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import type { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import type { BotAgent, ChattingTeam, ConfigurationAgent, Weekday } from "@/services/configuration/configuration.types";
import { idFrom } from "../../core/ids";
import { getRoleScopes } from "../accounts/scopes";

/**
 * GOOGLE_USERS spells this domain out, so the two have to change together.
 */
export const DOMAIN = "birchandbloom.example";

export const ORGANIZATION_ID = idFrom("organization");

/**
 * General is 0, so code that checks for a team id must compare with undefined, not test for
 * truthiness. The highest value here becomes the state's lastTeamId.
 */
export const Team = { General: 0, Sales: 1, Orders: 2, PlantCare: 3 } as const;

/** The chat ids of the sample agents and bots. */
export const Agent = {
  Nora: `nora@${DOMAIN}`,
  Tom: `tom.becker@${DOMAIN}`,
  Aisha: `aisha@${DOMAIN}`,
  Mateo: `mateo@${DOMAIN}`,
  Fern: idFrom("bot Fern"),
  Willow: idFrom("bot Willow"),
  Moss: idFrom("bot Moss"),
} as const;

/**
 * One row feeds both the chat agent and the account. Optional fields that are left out get their
 * defaults in the create functions.
 */
interface Teammate {
  name: string;
  /** As the account has it; chats know the person by the lower-case form. */
  email: string;
  jobTitle: string;
  /** The role in chats; absent for who has no chats. */
  chats?: "owner" | "administrator" | "normal";
  /** The role in tickets; absent for who has none. */
  tickets?: "administrator" | "normal" | "viewer";
  /**
   * Matters for people with a chat role; createTeams skips the others, whatever their row lists.
   */
  teams: number[];
  /**
   * Enters the routing statuses unchanged. The agent's login_status is coarser: anything but
   * not_accepting_chats, even offline, becomes "accepting chats" there.
   */
  status: RoutingStatus;
  chatLimit?: number;
  suspended?: boolean;
  /**
   * Such a person already has an agent record and team memberships, but the account holds nothing
   * except its Accounts role and a ticket role, if the row names one.
   */
  awaitingApproval?: boolean;
  /** Hasn't signed in yet. */
  invited?: boolean;
  mfa?: boolean;
  /** Weekdays by default. */
  workingDays?: Weekday[];
}

const { General, Sales, Orders, PlantCare } = Team;

/**
 * Lower-cased, these addresses must equal the ones in Agent. Nora's row must keep its chat role,
 * as a new business is cut down to her agent record.
 */
const TEAMMATES: Teammate[] = [
  {
    name: "Nora Lindqvist",
    email: `nora@${DOMAIN}`,
    jobTitle: "Head of customer care",
    chats: "owner",
    tickets: "administrator",
    teams: [General, Sales, Orders, PlantCare],
    status: "accepting_chats",
    chatLimit: 20,
  },
  {
    name: "Tom Becker",
    email: `Tom.Becker@${DOMAIN}`,
    jobTitle: "Team lead, orders",
    chats: "administrator",
    tickets: "administrator",
    mfa: true,
    teams: [General, Orders],
    status: "accepting_chats",
  },
  {
    name: "Aisha Rahman",
    email: `aisha@${DOMAIN}`,
    jobTitle: "Sales advisor",
    chats: "normal",
    tickets: "normal",
    teams: [Sales],
    status: "accepting_chats",
  },
  {
    name: "Mateo Silva",
    email: `mateo@${DOMAIN}`,
    jobTitle: "Plant doctor",
    workingDays: [],
    chats: "normal",
    tickets: "normal",
    teams: [Sales, PlantCare],
    status: "not_accepting_chats",
  },
  {
    name: "Grace Okafor",
    email: `grace@${DOMAIN}`,
    jobTitle: "Returns specialist",
    mfa: true,
    tickets: "normal",
    teams: [],
    status: "offline",
  },
  {
    name: "Liam Murphy",
    email: `liam@${DOMAIN}`,
    jobTitle: "Weekend support",
    workingDays: ["saturday", "sunday"],
    chats: "normal",
    teams: [General],
    status: "offline",
  },
  {
    name: "Yuki Tanaka",
    email: `yuki@${DOMAIN}`,
    jobTitle: "Finance",
    tickets: "viewer",
    teams: [],
    status: "offline",
  },
  {
    name: "Oscar Nowak",
    email: `oscar@${DOMAIN}`,
    jobTitle: "Seasonal support",
    chats: "normal",
    teams: [General],
    status: "offline",
    suspended: true,
  },
  {
    name: "Priya Nair",
    email: `priya@${DOMAIN}`,
    jobTitle: "",
    chats: "normal",
    teams: [General],
    status: "offline",
    awaitingApproval: true,
  },
  {
    name: "Jonas Weber",
    email: `jonas@${DOMAIN}`,
    jobTitle: "",
    chats: "normal",
    teams: [General],
    status: "offline",
    awaitingApproval: true,
  },
  { name: "Elin Berg", email: `elin@${DOMAIN}`, jobTitle: "", teams: [], status: "offline", invited: true },
];

/** The face of an AI agent without an image of its own, from the page's public files. */
export const DEFAULT_AI_AGENT_AVATAR = "/app/ai-agents/default-avatar.svg";

/** Tells customers whom they are talking to. */
export const AI_JOB_TITLE = "AI agent";

/**
 * This array is shared by the whole module, so the state clones it before team memberships are
 * written onto the bots. The Workflows bot has no key in Agent and belongs to no team.
 */
export const BOTS: BotAgent[] = [
  {
    id: Agent.Fern,
    name: "Fern",
    owner_client_id: config.aiAgent.aiAgentOwnerClientId,
    job_title: AI_JOB_TITLE,
    avatar: DEFAULT_AI_AGENT_AVATAR,
    max_chats_count: 50,
    login_status: "accepting chats",
    default_group_priority: "first",
  },
  {
    id: Agent.Willow,
    name: "Willow",
    owner_client_id: config.aiAgent.aiAgentOwnerClientId,
    job_title: AI_JOB_TITLE,
    avatar: DEFAULT_AI_AGENT_AVATAR,
    max_chats_count: 50,
    login_status: "not accepting chats",
    default_group_priority: "normal",
  },
  {
    id: Agent.Moss,
    name: "Moss",
    owner_client_id: config.aiAgent.aiAgentOwnerClientId,
    job_title: AI_JOB_TITLE,
    avatar: DEFAULT_AI_AGENT_AVATAR,
    max_chats_count: 50,
    login_status: "not accepting chats",
    default_group_priority: "normal",
  },
  {
    id: idFrom("bot Workflows"),
    name: "Workflows",
    owner_client_id: config.internalBots.workflowsClientId,
    max_chats_count: 50,
    login_status: "accepting chats",
  },
];

export const DEFAULT_NOTIFICATIONS = ["incoming_chat", "queued_visitor", "unassigned_chats", "ticket"] as const;

/**
 * Turns the address of Tom's row, which starts with "Tom.Becker", into the form starting with
 * "tom.becker" that Agent.Tom has. Without it, lookups by chat id would miss him.
 */
const toAgentId = (email: string) => email.toLowerCase();

const WORKING_DAYS = ["monday", "tuesday", "wednesday", "thursday", "friday"] as const;

/**
 * Of the eleven rows, eight have a chat role and become agents; Grace, Yuki and Elin drop out.
 */
export const createAgents = (): ConfigurationAgent[] =>
  TEAMMATES.flatMap((teammate) => {
    if (!teammate.chats) return [];
    // The account_id is made from the address as written, exactly as in createAccounts;
    // lower-casing it in one place would part Tom's agent from his account. The fallbacks use ??,
    // so Mateo's empty workingDays stays an empty schedule, while Nora, who has none listed, gets
    // Monday to Friday.
    const agent: ConfigurationAgent = {
      id: toAgentId(teammate.email),
      account_id: idFrom(`account ${teammate.email}`),
      name: teammate.name,
      role: teammate.chats,
      login_status: teammate.status === "not_accepting_chats" ? "not accepting chats" : "accepting chats",
      job_title: teammate.jobTitle,
      max_chats_count: teammate.chatLimit ?? 6,
      suspended: teammate.suspended ?? false,
      awaiting_approval: teammate.awaitingApproval ?? false,
      work_scheduler: {
        timezone: "Europe/Stockholm",
        schedule: (teammate.workingDays ?? WORKING_DAYS).map((day) => ({
          day,
          enabled: true,
          start: "08:00",
          end: "17:00",
        })),
      },
      notifications: [...DEFAULT_NOTIFICATIONS],
      email_subscriptions: ["weekly_summary"],
    };
    return [agent];
  });

/**
 * Bots are assigned here and people in their own rows. A team without bots, such as Orders, falls
 * back to an empty list in createTeams.
 */
const TEAMS: (Pick<ChattingTeam, "id" | "name"> & { bots?: string[] })[] = [
  { id: General, name: "General", bots: [Agent.Fern, Agent.Willow, Agent.Moss] },
  { id: Sales, name: "Sales", bots: [Agent.Willow, Agent.Moss] },
  { id: Orders, name: "Orders & returns" },
  { id: PlantCare, name: "Plant care", bots: [Agent.Fern] },
];

/**
 * Merges people at priority "normal" and bots at "first" into one object keyed by chat id. Plant
 * care gets Nora and Mateo as "normal" and Fern as "first". The "online" status is a starting
 * value that the state recounts from the members when it populates the workspace.
 */
export const createTeams = (): ChattingTeam[] =>
  TEAMS.map(({ id, name, bots = [] }) => ({
    id,
    name,
    agent_priorities: Object.fromEntries([
      ...TEAMMATES.filter(({ chats, teams }) => chats && teams.includes(id)).map(
        ({ email }) => [toAgentId(email), "normal"] as const,
      ),
      ...bots.map((bot) => [bot, "first"] as const),
    ]),
    routing_status: "online",
  }));

/**
 * Has the same people as createAgents, under the same ids. Bots are left out, since their status
 * is read from login_status.
 */
export const createRoutingStatuses = (): Map<string, RoutingStatus> =>
  new Map(TEAMMATES.filter(({ chats }) => chats).map(({ email, status }) => [toAgentId(email), status]));

/**
 * Builds an account for each row, with or without chats. Another organization_id changes the
 * roles, but not the account ids.
 */
export const createAccounts = (organization_id = ORGANIZATION_ID): Account[] =>
  TEAMMATES.map(({ email, name, chats, tickets, suspended = false, awaitingApproval, invited, mfa }) => {
    // The chat role alone decides this; being an administrator in tickets doesn't count.
    const isAdmin = chats === AccountRole.Owner || chats === AccountRole.Admin;
    const createRole = (product: Product, role: AccountRole): AccountRoleEntry => ({
      product,
      role,
      type: "default",
      organization_id,
    });
    // Elin, who has neither chats nor tickets, ends up with the ZideVaz member role alone. Priya,
    // who awaits approval, gets an empty list.
    const roles = [
      ...(chats && !awaitingApproval ? [createRole(Product.Quintaro, chats)] : []),
      ...(tickets ? [createRole(Product.Fernholt, tickets)] : []),
      ...(awaitingApproval ? [] : [createRole(Product.ZideVaz, isAdmin ? AccountRole.Admin : AccountRole.Member)]),
    ];
    // Everyone belongs to the organization, even while awaiting approval. Administrators in chats,
    // such as Tom, are plain members here; the owner stays owner.
    const membership = createRole(Product.Accounts, chats === AccountRole.Owner ? chats : AccountRole.Member);
    // The scope is worked out from all the roles together, membership included, but is stored on
    // the membership entry alone.
    return {
      account_id: idFrom(`account ${email}`),
      email,
      name,
      created_at: new Date(Date.UTC(2024, 2, 11)).toISOString(),
      roles: [...roles, { ...membership, scope: getRoleScopes({ roles: [...roles, membership] }).join(",") }],
      properties: { active: !invited, mfa, quintaro: { suspended } },
    };
  });

/**
 * Compared with the account's address as written, so upper and lower case must match the row in
 * TEAMMATES.
 */
const GOOGLE_USERS = ["liam@birchandbloom.example"];

/**
 * Accounts outside the list get no entry at all, so a lookup gives undefined rather than an empty
 * array.
 */
export const createExternalIdentities = (accounts: Account[]): Map<string, ExternalIdentity[]> =>
  new Map(
    accounts
      .filter(({ email }) => GOOGLE_USERS.includes(email))
      .map(({ account_id, email }) => [account_id, [{ login_method: "google", email }]]),
  );
