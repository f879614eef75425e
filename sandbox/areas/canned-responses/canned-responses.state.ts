/*
 * Adds canned responses and their autotags to the workspace, and builds the sample data for both.
 * The templates state only what differs from the defaults; `createCannedResponses` derives ids and
 * dates from their positions, and `AUTOTAGS` refers to those ids. A new workspace starts with
 * neither, and with its id counter at 0.
 */
import type { AutotagConfig } from "@/services/ai-agents/autotags/autotags.instance";
import { CannedResponseEvent as Event } from "@/services/configuration/canned-responses/canned-response-events";
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import { type AreaState, daysAgo } from "../../core/workspace";
import { Agent, Team } from "../team/sample";

interface CannedResponsesData {
  cannedResponses: ChatCannedResponseRecord[];
  /** No id is used twice, since `autotags` may still hold that of a deleted response. */
  lastCannedResponseId: number;
  /** The tags that a chat gets when a canned response is used in it, by the response's id. */
  autotags: Map<string, AutotagConfig>;
}

/**
 * Merges the fields into the shared `Workspace` type, so that other areas can read them. This
 * affects types only; the values come from `state` below.
 */
declare module "../../core/workspace" {
  interface Workspace extends CannedResponsesData {}
}

type CannedResponse = Pick<ChatCannedResponseRecord, "text" | "tags"> & Partial<ChatCannedResponseRecord>;

/**
 * Append new entries at the end: a position is also an id, so inserting one earlier would make
 * `AUTOTAGS` point to other responses.
 */
const CANNED_RESPONSES: CannedResponse[] = [
  { text: "Hi %customer-name%! How can I help you today?", tags: ["hello", "hi", Event.ChatStarted], author_id: "" },
  {
    text: "Thank you for your patience. I'm still looking into it.",
    tags: ["patience", "moment", Event.CustomerWaiting],
  },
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
  { text: "Thanks for chatting with us. Have a green day! 🌱", tags: ["bye", "thanks", Event.RatedGood] },
  {
    text: "Hello, this is %teammate-name%. Thanks for writing, what can I do for you?",
    tags: ["hello", Event.ChatTransferred],
  },
  {
    text: "Orders leave our greenhouse within one working day.\nDelivery then takes 2 to 4 days, and we e-mail you the tracking link.",
    tags: ["shipping", "delivery"],
  },
  { text: "Are you still there? I'm happy to go on whenever you are ready.", tags: ["idle", Event.CustomerIdle] },
  { text: "I'm sorry that we let you down. What could we have done better?", tags: ["sorry", Event.RatedBad] },
];

/**
 * Id 3 is the response about returns, and 8 the one about delivery times.
 */
const AUTOTAGS: AutotagConfig[] = [
  { canned_id: "3", tags: ["return"], group_id: String(Team.Orders) },
  { canned_id: "8", tags: ["delivery"], group_id: String(Team.General) },
];

/**
 * The third template has index 2, so it gets id 3, was created 200 - 24 = 176 days ago and
 * modified 90 - 16 = 74 days ago. A thirteenth would get a negative offset, 90 - 96, for its
 * modification. The template is spread last, so its own fields win over the defaults.
 */
const createCannedResponses = (): ChatCannedResponseRecord[] =>
  CANNED_RESPONSES.map((response, index) => ({
    id: index + 1,
    group_id: Team.General,
    is_private: false,
    author_id: Agent.Nora,
    created_at: daysAgo(200 - index * 12),
    modified_at: daysAgo(90 - index * 8),
    ...response,
  }));

export const state: AreaState<CannedResponsesData> = {
  // The configurations are copied because deleting a tag assigns to `config.tags`; otherwise such
  // a change would reach the constant and every sample created after it. The counter starts at the
  // number of templates, which is also the highest id given out.
  createSample: ({ isNew }) => ({
    cannedResponses: isNew ? [] : createCannedResponses(),
    lastCannedResponseId: isNew ? 0 : CANNED_RESPONSES.length,
    autotags: new Map(isNew ? [] : AUTOTAGS.map((config) => [config.canned_id, { ...config }])),
  }),
};
