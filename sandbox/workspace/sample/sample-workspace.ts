/*
 * Assembles a whole sample workspace in memory and fits it to the options. The base is built
 * first, with empty maps for chats, customers and files, and the team helpers then run over it.
 * After that come the changes for a moved or a new business, and last the conversations, which a
 * new business doesn't get. The steps all change the same object, which is returned at the end.
 */
import { Product } from "@/services/accounts/products";
import { idFrom } from "../ids";
import { listTeamsOfMembers } from "../team-members";
import { countTeamStatuses } from "../team-status";
import type { Workspace } from "../workspace.types";
import { createAiAgents, INTERNAL_AGENTS } from "./ai-agents";
import { makeMoved, makeNew } from "./beginnings";
import { addConversations, addManyConversations } from "./conversations/add-conversations";
import { createCustomerFields, createSegments } from "./customer-fields";
import { createHelpDesk } from "./help-desk";
import { createGreetingDisplays } from "./history";
import {
  createApplications,
  createExternalAccounts,
  createProductUpdates,
  createWebsites,
  INSTALLED_APPLICATION_IDS,
} from "./integrations";
import { createBans, createCannedResponses, createGreetings, createTags } from "./settings";
import { createLearnedSources } from "./sources";
import {
  Agent,
  BOTS,
  createAccounts,
  createAgents,
  createExternalIdentities,
  createRoutingStatuses,
  createTeams,
  Team,
} from "./team";
import { addVisitors } from "./visitors";

export interface SampleOptions {
  /** So many open chats of the main agent, in place of the usual ones. */
  chats?: number;
  /** So many events in the first of them. */
  events?: number;
  /** A business that has just signed up, and the shop software that it came from. */
  isNew?: boolean;
  /**
   * Read only when `isNew` is set.
   */
  source?: string;
  /** How long ago the business came over from the older products. */
  movedHoursAgo?: number;
}

/**
 * The options aren't exclusive. `isNew` outranks `chats` and `events`, which then have no effect,
 * while `movedHoursAgo` is applied in any case. Without options the result is an established shop
 * with its usual conversations and visitors.
 */
export function createSampleWorkspace(options: SampleOptions = {}): Workspace {
  const { chats, events, isNew, source, movedHoursAgo } = options;
  const organizationId = idFrom("organization");
  // Months count from zero in `Date.UTC`, so the 2 is March. The fixed date makes the business
  // equally old in every sample, unless `makeNew` or `makeMoved` replaces it.
  const createdAt = new Date(Date.UTC(2024, 2, 11)).toISOString();
  // Made once and handed on to the external identities and the help desk, so that all of them
  // refer to the same accounts.
  const accounts = createAccounts(organizationId);
  // Bots and internal agents are module constants and are cloned, because later changes to one
  // workspace would otherwise show up in the next. The maps and sets are new for each call for the
  // same reason.
  const workspace: Workspace = {
    mainAgentId: Agent.Nora,
    organization: {
      organization_id: organizationId,
      name: "Birch & Bloom",
      created_at: createdAt,
      products: [Product.Quintaro, Product.Fernholt, Product.ZideVaz].map((product) => ({
        product,
        created_at: createdAt,
      })),
      tracking: {},
      company: { name: "Birch & Bloom", country: "SE", website: "https://birchandbloom.example" },
      about: { phone: { number: "+46 8 555 010 20" } },
    },
    licenseId: 14_802_977,
    accounts,
    passwords: new Map(),
    externalIdentities: createExternalIdentities(accounts),
    otherOrganizations: [],
    loginSettings: { methods: [], domains: [] },
    helpDesk: createHelpDesk(accounts),
    agents: createAgents(),
    bots: structuredClone(BOTS),
    teams: createTeams(),
    routingStatuses: createRoutingStatuses(),
    awayAgentIds: new Set(),
    customers: new Map(),
    customerFields: createCustomerFields(),
    segments: createSegments(),
    chats: new Map(),
    files: new Map(),
    avatarDrawings: new Map(),
    emails: [],
    tags: createTags(),
    cannedResponses: createCannedResponses(),
    greetings: createGreetings(),
    greetingDisplays: createGreetingDisplays(),
    bans: createBans(),
    productSource: { source_id: "website", source_url: "https://birchandbloom.example" },
    licenseProperties: {
      core: { continuous_chat_widget_enabled: "1", customer_history_enabled: "1" },
      chats: { manual_routing: false, chat_inactive_after_min: 20, archive_chat_after_min: 60 },
      smart_actions: { greeting_max_invites: 3 },
    },
    teamProperties: new Map(),
    userConfiguration: [],
    organizationSettings: new Map(),
    websites: createWebsites(),
    externalAccounts: createExternalAccounts(),
    orderNotes: new Map(),
    productUpdates: createProductUpdates(),
    applications: createApplications(),
    installedApplicationIds: INSTALLED_APPLICATION_IDS,
    legacyWebhooks: [],
    featureFlags: {
      qualification_settings: true,
      customer_additional_fields: true,
      opportunities_shortened_path: true,
    },
    onboarding: {
      progress: {
        setup_completed: true,
        setup_owner_completed: true,
        checklist_steps: {},
        checklist_milestones: {},
        checklist_completed: true,
      },
      configuration: { intent: "support", channels: { quintaro: true, email: true } },
    },
    aiAgents: createAiAgents(),
    internalAgents: structuredClone(INTERNAL_AGENTS),
    learnedSources: createLearnedSources(),
    aiResponses: new Map(),
    autotags: new Map([["3", { canned_id: "3", tags: ["return"], group_id: String(Team.Orders) }]]),
  };
  // Both helpers take the workspace as a whole, so they can only run once the object is complete.
  listTeamsOfMembers(workspace);
  countTeamStatuses(workspace);
  // Compared with undefined rather than tested for truth, so that 0 counts as a business that has
  // moved just now.
  if (movedHoursAgo !== undefined) makeMoved(workspace, movedHoursAgo);
  // `makeNew` comes second and replaces `onboarding` as a whole, so of a move before it only the
  // added scopes remain. When either `chats` or `events` is given, the usual conversations and
  // visitors are left out: `{ events: 500 }` asks for 20 chats with 500 events, and `{ chats: 0 }`
  // stays at 0, since `??` replaces only a missing number.
  if (isNew) makeNew(workspace, source);
  else if (chats === undefined && events === undefined) {
    addConversations(workspace);
    addVisitors(workspace);
  } else addManyConversations(workspace, chats ?? 20, events);
  return workspace;
}
