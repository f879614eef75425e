/*
 * Supplies the settings a sample shop starts with: chat tags, canned responses, greetings and
 * bans. Tags and canned responses are kept as short tables of what differs between entries, and
 * their factories add the dates and defaults; greetings and bans are written out whole. Apart from
 * the fixed period of the sale, dates count from the moment of the call, so the data looks equally
 * old whenever it is created.
 */
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import type { CustomerBan } from "@/services/configuration/customer-bans.instance";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { ChatTag } from "@/services/configuration/tags.types";
import { Agent, Team } from "./team";

/**
 * Milliseconds in 24 hours: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000;
const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

/**
 * The order matters: createTags derives a tag's age from its place, so inserting one in the middle
 * makes those after it 20 days younger.
 */
const TAGS: [name: string, teamIds: number[], authorId?: string][] = [
  ["damaged", [Team.Orders], Agent.Tom],
  ["return", [Team.Orders], Agent.Tom],
  ["refund", [Team.Orders], Agent.Nora],
  ["delivery", [Team.General], Agent.Nora],
  ["complaint", [Team.General], Agent.Nora],
  ["invoice", [Team.Orders, Team.Sales], Agent.Nora],
  ["business", [Team.Sales], Agent.Aisha],
  ["care", [Team.PlantCare], Agent.Mateo],
  ["ai-solved", [Team.General]],
  ["spam", [Team.General]],
];

/**
 * The first tag is 300 days old and the tenth, at index 9, is 300 - 180 = 120. The group_ids
 * arrays are those of TAGS itself, shared between calls.
 */
export const createTags = (): ChatTag[] =>
  TAGS.map(([name, group_ids, author_id = ""], index) => ({
    name,
    group_ids,
    author_id,
    created_at: daysAgo(300 - index * 20),
  }));

/**
 * An entry must give its text and tags; any other field it names replaces a default in
 * createCannedResponses.
 */
type CannedResponse = Pick<ChatCannedResponseRecord, "text" | "tags"> & Partial<ChatCannedResponseRecord>;

const CANNED_RESPONSES: CannedResponse[] = [
  { text: "Hi %name%! How can I help you today?", tags: ["hello", "hi"], author_id: "" },
  { text: "Thank you for your patience. I'm still looking into it.", tags: ["patience", "moment"] },
  {
    text: "You can return any plant within 30 days. I've e-mailed you a label, just put the plant back into its box.",
    tags: ["return", "30days"],
    group_id: Team.Orders,
    author_id: Agent.Tom,
  },
  {
    text: "Yellow leaves mostly mean too much water. Let the upper 3 cm of the soil dry out before you water again.",
    tags: ["yellow", "watering"],
    group_id: Team.PlantCare,
    author_id: Agent.Mateo,
  },
  { text: "From 25 pieces on we take 15% off.", tags: ["discount"], group_id: Team.Sales, is_private: true },
  { text: "Thanks for chatting with us. Have a green day! 🌱", tags: ["bye", "thanks"] },
];

/**
 * The spread comes last so that an entry's own fields win: the answer about returns belongs to
 * Orders and Tom, not General and Nora. The sixth entry, at index 5, was created 140 days ago and
 * modified 30 days ago. A ninth would get a modification date six days ahead.
 */
export const createCannedResponses = (): ChatCannedResponseRecord[] =>
  CANNED_RESPONSES.map((response, index) => ({
    id: index + 1,
    group_id: Team.General,
    is_private: false,
    author_id: Agent.Nora,
    created_at: daysAgo(200 - index * 12),
    modified_at: daysAgo(90 - index * 12),
    ...response,
  }));

/**
 * Rule ids run on through all greetings, from 1 to 5, instead of starting over in each. Rules on
 * url_current hold the path both in value and in urls, so a changed path has to be changed twice.
 */
export const createGreetings = (): Greeting[] => [
  {
    id: 1,
    name: "Welcome new visitors",
    group: Team.General,
    active: true,
    rules: [
      { id: 1, type: "visits_number", condition: "and", operator: "equals", value: "1" },
      { id: 2, type: "visit_time_site", condition: "and", operator: "greater_or_equal", value: "20" },
    ],
    properties: {
      "greeting-message_text": "Welcome to Birch & Bloom! Shall I help you find the right plant for your home?",
      addon: "message_input",
      use_case: "USE_CASE_WELCOME_NEW_CUSTOMERS",
    },
  },
  {
    id: 2,
    name: "Help with the olive tree",
    group: Team.Sales,
    active: true,
    rules: [
      {
        id: 3,
        type: "url_current",
        condition: "and",
        operator: "contains",
        value: "/plants/olive-tree",
        urls: [{ url: "/plants/olive-tree", operator: "contains" }],
      },
    ],
    rich_message: {
      template_id: "cards",
      elements: [
        {
          title: "Does an olive tree fit your balcony?",
          subtitle: "Ask us, we know them well.",
          buttons: [
            {
              postback_id: "ask",
              text: "Ask a question",
              type: "message",
              value: "I have a question",
              role: "primary",
            },
          ],
        },
      ],
    },
    properties: { use_case: "USE_CASE_ANSWER_PRODUCT_QUESTIONS" },
  },
  {
    id: 3,
    name: "Spring sale",
    group: Team.Sales,
    active: false,
    type: "announcement",
    active_from: "2026-03-01T00:00:00.000000Z",
    active_until: "2026-04-01T00:00:00.000000Z",
    rules: [{ id: 4, type: "pages_view_number", condition: "and", operator: "greater_or_equal", value: "2" }],
    properties: { "greeting-message_text": "15% off all terracotta pots until the end of March." },
  },
  {
    id: 4,
    name: "Before they leave the cart",
    group: Team.Orders,
    active: true,
    rules: [
      {
        id: 5,
        type: "url_current",
        condition: "and",
        operator: "contains",
        value: "/cart",
        urls: [{ url: "/cart", operator: "contains" }],
      },
    ],
    properties: {
      "greeting-message_text": "Any question about delivery before you order?",
      addon: "message_input",
      is_exit_intent: "1",
      use_case: "USE_CASE_PREVENT_CART_ABANDONMENT",
    },
  },
];

/**
 * The ban began two days ago and has five to go, so it is still running in a fresh workspace,
 * whatever the day.
 */
export const createBans = (): CustomerBan[] => [
  {
    ip: "198.51.100.23",
    created_at: daysAgo(2),
    expires_at: new Date(Date.now() + 5 * DAY).toISOString(),
    agent_id: Agent.Nora,
    agent: { name: "Nora Lindqvist" },
  },
];
