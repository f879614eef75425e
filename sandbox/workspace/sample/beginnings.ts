/*
 * Reshapes an already filled workspace in place, to stand for a business at another point of its
 * life. `makeNew` cuts it down to the main agent and the general team and empties most settings,
 * whereas `makeMoved` leaves the contents and adjusts only dates, scopes and onboarding.
 */
import { AccountsScope } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products";
import type { Workspace } from "../workspace.types";
import { Team } from "./team";

const HOUR = 3_600_000;
/** So long people may still go back to the older products. */
const MOVING_HOURS = 7 * 24;

/** A business that has just signed up: its owner alone, and nothing set up. */
export function makeNew(workspace: Workspace, source = ""): void {
  // Chats and customers are not cleared here, so a workspace should come in without them.
  const { mainAgentId, organization, helpDesk } = workspace;
  const created_at = new Date().toISOString();
  const agents = workspace.agents.filter(({ id }) => id === mainAgentId);
  // These ids link the three places where the owner appears: the agents, the accounts and the
  // agents of the help desk.
  const accountIds = agents.map(({ account_id }) => account_id);
  const agent_priorities = { [mainAgentId]: "normal" } as const;
  Object.assign(organization, {
    created_at,
    products: organization.products.map((entry) => ({ ...entry, created_at })),
    company: undefined,
    about: undefined,
  });
  // `Object.assign` takes any keys, so the `satisfies` at the end is what ties names and values to
  // `Workspace`.
  Object.assign(workspace, {
    agents: agents.map((agent) => ({ ...agent, groups: [{ id: Team.General, priority: "normal" }] })),
    accounts: workspace.accounts
      .filter(({ account_id }) => accountIds.includes(account_id))
      .map((account) => ({ ...account, created_at })),
    bots: [],
    teams: workspace.teams.filter(({ id }) => id === Team.General).map((team) => ({ ...team, agent_priorities })),
    routingStatuses: new Map([[mainAgentId, "accepting_chats"]]),
    tags: [],
    cannedResponses: [],
    greetings: [],
    greetingDisplays: [],
    bans: [],
    customerFields: [],
    segments: [],
    websites: [],
    externalAccounts: [],
    installedApplicationIds: [],
    aiAgents: [],
    learnedSources: [],
    autotags: new Map(),
    productSource: { source_id: source, source_url: "" },
    onboarding: {
      progress: { setup_completed: false, checklist_steps: {}, checklist_milestones: {}, checklist_completed: false },
      configuration: {},
    },
  } satisfies Partial<Workspace>);

  const { records, license } = helpDesk;
  // The first team in the list is the one that remains, with the owner as its member.
  const [team] = records.teams;
  helpDesk.tickets.clear();
  Object.assign(license, { flags: {}, settings: { ...license.settings, defaultMailboxDescription: "" } });
  Object.assign(records, {
    agents: records.agents
      .filter(({ ID }) => accountIds.includes(ID))
      .map((agent) => ({ ...agent, teamIDs: [team?.ID] })),
    teams: team ? [{ ...team, agentIDs: accountIds, autoassignmentAgentIDs: [] }] : [],
    tags: [],
    views: [],
    cannedResponses: [],
    rules: [],
  });
}

/** A business that has come over from the older products, which its people know the way back to for a week. */
export function makeMoved({ organization, accounts, onboarding }: Workspace, hoursAgo: number): void {
  // With `hoursAgo` at 48, the move dates from two days before now.
  const created_at = new Date(Date.now() - hoursAgo * HOUR).toISOString();
  onboarding.legacyProducts = { legacy_products: [Product.Quintaro], created_at };
  organization.products = organization.products.map((entry) =>
    entry.product === Product.ZideVaz ? { ...entry, created_at } : entry,
  );
  // The way back is open for 168 hours: at 167 the legacy scope is still granted, at 168 it no
  // longer is.
  const scopes = [
    AccountsScope.AccessToZideVazOnly,
    ...(hoursAgo < MOVING_HOURS ? [AccountsScope.AccessToLegacyProducts] : []),
  ];
  for (const role of accounts.flatMap(({ roles }) => roles)) {
    if (role.product === Product.Accounts) {
      // Scopes are one text joined by commas. Going through a set keeps a scope that is already
      // there from being listed twice: `a,b` with `b` added stays `a,b`.
      role.scope = [...new Set([...(role.scope?.split(",") ?? []), ...scopes])].join(",");
    }
  }
}
