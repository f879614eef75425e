import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { type AreaState, daysAgo } from "../../core/workspace";
import { Team } from "../team/sample";

export interface GreetingDisplay {
  greetingId: number;
  at: string;
  /** What the visitor did with it, if anything. */
  interaction?: string;
  countryCode?: string;
  /** The chat that the visitor started afterwards. */
  threadId?: string;
}

interface CampaignsData {
  greetings: Greeting[];
  greetingDisplays: GreetingDisplay[];
}

declare module "../../core/workspace" {
  interface Workspace extends CampaignsData {}
}

const HISTORY_DAYS = 60;
const DISPLAYS_PER_DAY = 20;

const createGreetings = (): Greeting[] => [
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

const createGreetingDisplays = (): GreetingDisplay[] =>
  Array.from({ length: HISTORY_DAYS * DISPLAYS_PER_DAY }, (_, index) => ({
    greetingId: [1, 1, 2, 4][index % 4] ?? 1,
    at: daysAgo(index / DISPLAYS_PER_DAY),
    interaction: index % 9 ? undefined : "message",
  }));

export const state: AreaState<CampaignsData> = {
  createSample: ({ isNew }) => ({
    greetings: isNew ? [] : createGreetings(),
    greetingDisplays: isNew ? [] : createGreetingDisplays(),
  }),
};
