/*
 * Builds the help desk that the sample starts with, from the accounts it is given. Agents come
 * first, because team membership and the authors of tags and canned responses are worked out from
 * them. Tags, teams and rules take their ids from the same helpers as the sample tickets, so
 * references from a ticket match these records. The ticket map starts empty, and dates are counted
 * back from the moment of the call.
 */
import { kebabCase } from "es-toolkit";
import { config } from "@/foundation/config/sandbox.json";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { toFernholtRole } from "@/services/fernholt/agents/agent-account-role";
import { FernholtAgentRole } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent, TicketField, TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { idFrom } from "../../core/ids";
import { DOMAIN } from "../team/sample";
import type { HelpDesk } from "./help-desk.types";
import { getRuleId, getTagId, RULE_TAGS, TeamId } from "./sample-tickets/ids";

const MINUTE = 60_000;
/**
 * In minutes, whereas `MINUTE` is in milliseconds. getTime takes minutes and converts them: `DAY *
 * 30` is 43,200 minutes, or 2,592,000,000 ms.
 */
const DAY = 60 * 24;
const LICENSE_ID = 3_910_442;
const getTime = (minutesAgo: number) => new Date(Date.now() - minutesAgo * MINUTE).toISOString();

/**
 * Compared with the whole account name, so a renamed account silently drops out of the Wholesale
 * team.
 */
const WHOLESALE_MEMBERS = ["Tom Becker", "Aisha Rahman"];

/**
 * Every line becomes a paragraph of its own, so the `refund` response below gives two.
 */
const toDocument = (text: string): RichTextDocument =>
  text.split("\n").map((line) => ({ type: "paragraph", children: [{ text: line }] }));

/**
 * The position in this list decides a tag's creation date and author. Names used by the sample
 * tickets or by RULE_TAGS must be spelt the same here, since the id is made from the name.
 */
const TAGS = ["damaged", "delivery", "complaint", "invoice", "business", "refund", "plant care"];

/**
 * Each key serves as the shortcut and as the source of the response's id, so renaming one changes
 * both.
 */
const CANNED_RESPONSES = {
  return: "You can return any plant within 30 days. The label is in the parcel.",
  refund: "I've refunded the full amount.\nIt will be back on your card within three working days.",
  photo: "I'm sorry to hear that. Could you send us a photo of the plant and one of the box?",
  watering: "Water only when the top two centimetres of soil are dry, and empty the saucer afterwards.",
};

function createFields(updatedAt: string): TicketField[] {
  const create = (displayName: string, type: TicketField["type"]): TicketField => ({
    ID: idFrom(`ticket field ${displayName}`),
    apiKey: kebabCase(displayName),
    displayName,
    type,
    roleLevel: "normal",
    status: "active",
    teamIDs: Object.values(TeamId),
    updatedAt,
  });
  // An option's id is its name, so that the sample tickets can give either.
  const options = ["Replacement", "Refund", "Advice"].map((name) => ({ ID: name, displayName: name }));
  // The spreads let a field replace the defaults of `create`: "Warehouse notes" ends with the role
  // level "owner" instead of "normal". The API key follows from the name, so "Order number"
  // becomes `order-number`, and renaming a field changes its id as well.
  return [
    create("Order number", "singleLine"),
    create("Needed by", "date"),
    { ...create("Resolution", "singleChoice"), definition: { singleChoice: { options } } },
    create("Tracking link", "url"),
    { ...create("Warehouse notes", "multiLine"), roleLevel: "owner" },
  ];
}

const createAgents = (accounts: Account[]): FernholtAgent[] =>
  accounts.flatMap(({ account_id, name, email, roles }) => {
    const role = roles.find(({ product }) => product === Product.Fernholt)?.role;
    // An empty array makes flatMap leave the account out, so people without a role in this product
    // don't become agents.
    if (!role) return [];
    const agent: FernholtAgent = {
      ID: account_id,
      accountID: account_id,
      name,
      email,
      roles: [toFernholtRole(role)],
      licenseID: LICENSE_ID,
      teamIDs:
        role === "viewer"
          ? [TeamId.General]
          : [TeamId.General, TeamId.Returns, ...(WHOLESALE_MEMBERS.includes(name) ? [TeamId.Wholesale] : [])],
      signature:
        name === "Tom Becker" ? { richTextObj: toDocument(`${name}\nBirch & Bloom customer care`) } : undefined,
      autoassignment: role === "normal",
      emailNotificationsActive: true,
      settings: { invertColorsInDarkMode: true },
      flags: {},
      updatedAt: getTime(DAY * 30),
    };
    // Added in a second step because the value depends on `teamIDs` and `autoassignment` of the
    // finished object. Only the role "normal" is assigned tickets automatically, in all of the
    // agent's teams; others get an empty list.
    return [{ ...agent, autoassignmentTeamIDs: agent.autoassignment ? agent.teamIDs : [] }];
  });

const createTeam = (ID: string, name: string, agents: FernholtAgent[]): TicketingTeam => {
  // Members are read from the agents' own `teamIDs`, so the two sides can't disagree. The agents
  // for automatic assignment are picked from these members and are therefore always a subset of
  // them.
  const members = agents.filter(({ teamIDs }) => teamIDs.includes(ID));
  return {
    ID,
    name,
    agentIDs: members.map((member) => member.ID),
    autoassignmentAgentIDs: members.filter(({ autoassignment }) => autoassignment).map((member) => member.ID),
    replyAddressID: null,
    replyName: "Birch & Bloom",
    settings: { notifyTeamAboutAssignedTicket: true },
    updatedAt: getTime(DAY * 60),
  };
};

export function createHelpDesk(accounts: Account[]): HelpDesk {
  const agents = createAgents(accounts);
  const updatedAt = getTime(DAY * 20);
  const admins = agents.filter(({ roles }) => roles.includes(FernholtAgentRole.Admin));
  // Takes the admins in turn: with two of them, indexes 0, 1 and 2 give the first, the second and
  // the first again. Without any admin the remainder is NaN, the lookup finds nothing and the id
  // is undefined.
  const getAuthorId = (index: number) => admins[index % admins.length]?.ID;
  // Tags are spaced 31 days apart, from 280 days ago for the first to 94 for the seventh. A tenth
  // would be created one day ago, after its own `updatedAt` of 20 days ago, so a longer list needs
  // a smaller step. Canned responses run the other way, from 20 days ago for the first to 65 for
  // the fourth.
  return {
    license: {
      ID: LICENSE_ID,
      defaultTeamID: TeamId.General,
      settings: {
        defaultMailboxSuffix: config.misc.fernholtMailboxSuffix,
        autoassignmentManagedByAgents: true,
        defaultMailboxDescription: `hello@${DOMAIN}`,
        purgeTrashAfterDays: 30,
        purgeSpamAfterDays: 30,
        featureToggleTagSuggestions: true,
        textEnhancements: true,
        maxSharedViews: null,
        maxPrivateViews: null,
        googleForwarding: null,
      },
      flags: { defaultInboxUsed: true },
      detectedLanguages: ["en"],
      availableSources: [],
      updatedAt,
    },
    records: {
      agents,
      teams: [
        createTeam(TeamId.General, "General", agents),
        createTeam(TeamId.Returns, "Returns", agents),
        createTeam(TeamId.Wholesale, "Wholesale", agents),
      ],
      tags: TAGS.map((name, index) => ({
        ID: getTagId(name),
        name,
        teamID: name === "damaged" ? TeamId.Returns : null,
        authorID: getAuthorId(index),
        createdAt: getTime(DAY * (280 - index * 31)),
        updatedAt,
      })),
      views: [
        {
          ID: idFrom("view urgent"),
          name: "Urgent",
          filters: { priority: [20, 10], status: ["open"], silo: "tickets" },
          updatedAt,
        },
      ],
      cannedResponses: Object.entries(CANNED_RESPONSES).map(([shortcut, text], index) => ({
        ID: idFrom(`ticket response ${shortcut}`),
        text,
        richTextObj: toDocument(text),
        shortcuts: [shortcut],
        teamID: null,
        attachments: [],
        createdAt: getTime(DAY * (20 + index * 15)),
        createdByType: "agent",
        updatedBy: getAuthorId(index),
        updatedAt,
      })),
      rules: RULE_TAGS.map(({ name, tag, subjectContains }) => ({
        ID: getRuleId(name),
        name,
        subjectContains,
        tagID: getTagId(tag),
        updatedAt,
      })),
      blockedEmails: [],
      customFields: createFields(updatedAt),
      emailDomains: [],
      mailboxes: [],
      replyAddresses: [],
      trustedEmails: [],
    },
    tickets: new Map(),
    transactions: new Map(),
  };
}
