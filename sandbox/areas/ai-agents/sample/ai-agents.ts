import type { AiAgentRecord, InternalAgent } from "@/services/ai-agents/ai-agents.types";
import { idFrom } from "../../../core/ids";
import { FERNS_SOURCES, INTERNAL_SOURCES, MOSS_SOURCES } from "../../knowledge/sample/sources";
import { SHOP_ID } from "../../stores/products";
import { Agent, Team } from "../../team/sample";
import { createDefaultSkills } from "../default-skills";

const createdAt = new Date(Date.UTC(2026, 4, 4)).toISOString();

/** The shop asks for these details in its form. */
const createSkills = (): AiAgentRecord["skills"] => ({
  ...createDefaultSkills(),
  "customer-data-prechat": { slug: "customer-data-prechat", enabled: false },
});

/** One that answers from what it has learned, one that was turned off, and one that still has to be set up. */
export const createAiAgents = (): AiAgentRecord[] => [
  {
    id: idFrom("AI agent Fern"),
    name: "Fern",
    avatar: null,
    enabled: true,
    created_at: createdAt,
    tone_of_voice: "friendly",
    answer_length: "standard",
    language_codes: [],
    teams: [Team.General, Team.PlantCare],
    custom_instructions: "Never promise a delivery date.",
    custom_instructions_raw: "Never promise a delivery date.",
    skills: {
      ...createSkills(),
      "transfer-to-human-expert": {
        slug: "transfer-to-human-expert",
        enabled: true,
        settings: { target_group: null, create_ticket_when_no_agent_available: true },
      },
      "welcome-message": {
        slug: "welcome-message",
        enabled: true,
        settings: { ai_generated: false, custom: "Hi! I'm Fern, the AI agent of Birch & Bloom. How can I help?" },
      },
    },
    sources: [...FERNS_SOURCES],
    website_uuid: SHOP_ID,
    platform_bot_id: Agent.Fern,
    type: "User",
  },
  {
    id: idFrom("AI agent Willow"),
    name: "Willow",
    avatar: null,
    enabled: false,
    created_at: new Date(Date.UTC(2026, 10, 20)).toISOString(),
    language_codes: ["en"],
    teams: [Team.General, Team.Sales],
    skills: createSkills(),
    sources: [],
    website_uuid: null,
    platform_bot_id: Agent.Willow,
    type: "User",
  },
  {
    id: idFrom("AI agent Moss"),
    name: "Moss",
    avatar: null,
    enabled: false,
    created_at: new Date(Date.UTC(2026, 7, 11)).toISOString(),
    tone_of_voice: "direct",
    answer_length: "short",
    language_codes: [],
    teams: [Team.General, Team.Sales],
    custom_instructions: null,
    custom_instructions_raw: null,
    skills: createSkills(),
    sources: [...MOSS_SOURCES],
    website_uuid: idFrom("website blog"),
    platform_bot_id: Agent.Moss,
    type: "User",
  },
];

export const createInternalAgents = (isNew = false): InternalAgent[] =>
  [
    { id: idFrom("internal copilot"), agent_template: { name: "one" } },
    { id: idFrom("internal suggestions"), agent_template: { name: "reply-suggestions" } },
  ].map((agent) => ({ ...agent, sources: isNew ? [] : [...INTERNAL_SOURCES] }));
