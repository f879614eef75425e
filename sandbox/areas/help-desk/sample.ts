import deployment from "@/foundation/config/deployment.json";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products";
import type { FernholtAgentRole } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent, TicketingTeam } from "@/services/fernholt/help-desk.types";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { idFrom } from "../../core/ids";
import { DOMAIN } from "../team/sample";
import type { HelpDesk } from "./help-desk.types";
import { createMessageEvent, createTicket, type NewTicket, toAuthor, toPerson } from "./tickets/tickets";

const MINUTE = 60_000;
const DAY = 60 * 24;
const LICENSE_ID = 3_910_442;
const getTime = (minutesAgo: number) => new Date(Date.now() - minutesAgo * MINUTE).toISOString();

const TeamId = { General: idFrom("ticket team General"), Returns: idFrom("ticket team Returns") };
const getTagId = (name: string) => idFrom(`ticket tag ${name}`);

const createAgents = (accounts: Account[]): FernholtAgent[] =>
  accounts.flatMap(({ account_id, name, email, roles }) => {
    const role = roles.find(({ product }) => product === Product.Fernholt)?.role;
    if (!role) return [];
    const agent: FernholtAgent = {
      ID: account_id,
      accountID: account_id,
      name,
      email,
      roles: [role as FernholtAgentRole],
      licenseID: LICENSE_ID,
      teamIDs: role === "viewer" ? [TeamId.General] : [TeamId.General, TeamId.Returns],
      autoassignment: role === "normal",
      settings: {},
      flags: {},
      updatedAt: getTime(DAY * 30),
    };
    return [agent];
  });

interface TicketScript extends Partial<Omit<NewTicket, "events">> {
  customer: string;
  subject: string;
  team?: string;
  agent?: string;
  tags?: string[];
  /** Who wrote what, and how many minutes ago; a note begins with "note:". */
  lines: [author: string, minutesAgo: number, text: string][];
}

const TICKETS: TicketScript[] = [
  {
    customer: "Emma Wilson",
    subject: "Cracked pot, second parcel",
    team: TeamId.Returns,
    agent: "Nora",
    tags: ["damaged"],
    priority: 10,
    lines: [
      [
        "customer",
        190,
        "Hello,\nthe new pot has arrived, but it's the wrong size. The plant doesn't fit.\n\nBest wishes\nEmma",
      ],
      ["Nora", 150, "Hi Emma,\n\nI'm so sorry! Which size do you need, 18 or 21 cm?"],
      ["customer", 35, "21 cm, please. Thank you for the quick answer!"],
    ],
  },
  {
    customer: "Mia Hoffmann",
    subject: "Two pots are missing",
    team: TeamId.Returns,
    tags: ["delivery"],
    priority: 20,
    lines: [["customer", 70, "Good evening,\nonly two of four pots were in the parcel for order #48190."]],
  },
  {
    customer: "Oliver Grant",
    subject: "Invoice for forty terracotta pots",
    agent: "Tom",
    tags: ["invoice"],
    status: "pending",
    lines: [
      ["customer", DAY, "Could you put our VAT number on the invoice?"],
      ["Tom", DAY - 40, "Certainly. Please send it to me, and I'll write a new one."],
    ],
  },
  {
    customer: "Paul Richter",
    subject: "Where is my parcel?",
    agent: "Grace",
    team: TeamId.Returns,
    status: "onhold",
    tags: ["delivery", "complaint"],
    lines: [
      ["customer", DAY * 2, "My parcel is lost, it seems."],
      ["note:Grace", DAY * 2 - 30, "Asked the carrier for a search, they answer within three days."],
      [
        "Grace",
        DAY * 2 - 25,
        "Hello Paul, I've asked the carrier to search for it and will write as soon as I know more.",
      ],
    ],
  },
  {
    customer: "Jack Turner",
    subject: "Saturday delivery",
    source: { detailedSource: "contactForm" },
    lines: [["customer", 60 * 13, "Do you deliver on Saturdays?"]],
  },
  {
    customer: "Ingrid Berg",
    subject: "",
    source: { detailedSource: "email" },
    lines: [["customer", 60 * 5, "Is there a shop in Stockholm where I can look at the olive trees?"]],
  },
  {
    customer: "Camille Roux",
    subject: "Plants for a wedding",
    agent: "Aisha",
    status: "solved",
    tags: ["business"],
    rating: { rate: "good", comment: "Lovely people." },
    lines: [
      ["customer", DAY * 5, "We need sixty small plants as presents for our guests."],
      ["Aisha", DAY * 5 - 90, "What a lovely idea! From fifty plants on we take 20% off."],
      ["customer", DAY * 4, "Wonderful, we'll order tonight."],
    ],
  },
  {
    customer: "Harry Collins",
    subject: "Company address on the invoice",
    agent: "Nora",
    status: "closed",
    tags: ["invoice"],
    lines: [
      ["customer", DAY * 9, "Please add our company's address."],
      ["Nora", DAY * 9 - 15, "Done, you'll find the new invoice attached."],
    ],
  },
  {
    customer: "Beatriz Costa",
    subject: "Bounced: your order has left us",
    agent: "Tom",
    deliveryStatus: "bounced",
    lines: [["Tom", DAY * 1.5, "Hello Beatriz, your order #48213 has left our greenhouse."]],
  },
  {
    customer: "Win A Prize",
    subject: "YOU ARE THE WINNER",
    silo: "spam",
    lines: [["customer", DAY * 3, "Click here to get your prize!!!"]],
  },
  {
    customer: "Daniel Moore",
    subject: "Old question about opening hours",
    silo: "archive",
    status: "closed",
    lines: [["customer", DAY * 45, "When are you open?"]],
  },
];

function playTicket({ customer, lines, team, agent, tags = [], ...fields }: TicketScript, agents: FernholtAgent[]) {
  const email = `${customer.toLowerCase().replaceAll(" ", ".")}@example.com`;
  const customerID = idFrom(`customer ${customer}`);
  const findAgent = (firstName: string | undefined) =>
    agents.find(({ name }) => firstName && name.startsWith(firstName));
  const events = lines.map(([by, minutesAgo, text]): TicketEvent => {
    const isPrivate = by.startsWith("note:");
    const author = findAgent(by.replace("note:", ""));
    return createMessageEvent(
      author ? toAuthor(author) : { ID: customerID, name: customer, type: "client" },
      { text, isPrivate },
      getTime(minutesAgo),
    );
  });
  const assignee = findAgent(agent);
  return createTicket(
    {
      requester: { name: customer, email },
      assignment: { team: { ID: team ?? TeamId.General }, agent: assignee ? toPerson(assignee) : null },
      tagIDs: tags.map(getTagId),
      language: "en",
      events,
      ...fields,
      source: { detailedSource: "email", customerID, ...fields.source },
    },
    idFrom(`ticket ${customer}`),
  );
}

const createTeam = (ID: string, name: string, agents: FernholtAgent[]): TicketingTeam => {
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
  const createTag = (name: string, teamID: string | null = null) => ({ ID: getTagId(name), name, teamID, updatedAt });
  const tickets = TICKETS.map((script) => playTicket(script, agents));
  return {
    license: {
      ID: LICENSE_ID,
      defaultTeamID: TeamId.General,
      settings: {
        defaultMailboxSuffix: deployment.config.misc.fernholtMailboxSuffix,
        autoassignmentManagedByAgents: true,
        defaultMailboxDescription: `hello@${DOMAIN}`,
        purgeTrashAfterDays: 30,
        purgeSpamAfterDays: 30,
        featureToggleTagSuggestions: true,
        maxSharedViews: null,
        maxPrivateViews: null,
        googleForwarding: null,
      },
      flags: { defaultInboxUsed: true },
      detectedLanguages: ["en"],
      availableSources: [...new Set(tickets.map(({ source }) => source.detailedSource))],
      updatedAt,
    },
    records: {
      agents,
      teams: [createTeam(TeamId.General, "General", agents), createTeam(TeamId.Returns, "Returns", agents)],
      tags: [
        createTag("damaged", TeamId.Returns),
        createTag("delivery"),
        createTag("complaint"),
        createTag("invoice"),
        createTag("business"),
      ],
      views: [
        {
          ID: idFrom("view urgent"),
          name: "Urgent",
          filters: { priority: [20, 10], status: ["open"], silo: "tickets" },
          updatedAt,
        },
      ],
      cannedResponses: [
        {
          ID: idFrom("ticket response return"),
          text: "You can return any plant within 30 days. The label is attached.",
          shortcuts: ["return"],
          teamID: null,
          attachments: [],
          createdAt: updatedAt,
          updatedAt,
        },
      ],
      rules: [{ ID: idFrom("rule invoices"), name: "Tag questions about invoices", updatedAt }],
      blockedEmails: [],
      customFields: [],
      emailDomains: [],
      mailboxes: [],
      replyAddresses: [],
      trustedEmails: [],
    },
    tickets: new Map(tickets.map((ticket) => [ticket.ID, ticket])),
    transactions: new Map(),
  };
}
