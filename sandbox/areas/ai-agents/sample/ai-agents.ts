/*
 * Creates the sample's AI agents and the internal agents of the product. The customer-facing ones
 * go through one helper, which fills in defaults that each agent then overrides. Both exported
 * functions build new objects on each call and copy the shared source lists, so a change to one
 * agent's sources doesn't reach another's.
 */
import type { AiAgentRecord, InternalAgent } from "@/services/ai-agents/ai-agents.types";
import { idFrom } from "../../../core/ids";
import { FERNS_SOURCES, INTERNAL_SOURCES, MOSS_SOURCES } from "../../knowledge/sample/sources";
import { SHOP_ID } from "../../stores/products";
import { Agent, Team } from "../../team/sample";
import { createDefaultSkills } from "../default-skills";

/**
 * Later spreads win, so an agent's own fields replace the defaults, as Fern's teams do. Skills are
 * taken out first because they are merged by slug: Fern names two and keeps the other default
 * ones, with the prechat skill off. The id is derived from the name, so renaming an agent changes
 * its id too. Callers pass createdAt in milliseconds from Date.UTC, which counts months from 0:
 * Date.UTC(2026, 4, 4) is 4 May.
 */
const create = (
  name: string,
  botId: string,
  createdAt: number,
  { skills, ...fields }: Partial<AiAgentRecord>,
): AiAgentRecord => ({
  id: idFrom(`AI agent ${name}`),
  name,
  avatar: null,
  enabled: false,
  created_at: new Date(createdAt).toISOString(),
  language_codes: [],
  teams: [Team.General, Team.Sales],
  // The shop asks for the customer's details in its form.
  skills: {
    ...createDefaultSkills(),
    "customer-data-prechat": { slug: "customer-data-prechat", enabled: false },
    ...skills,
  },
  sources: [],
  website_uuid: null,
  platform_bot_id: botId,
  type: "User",
  ...fields,
});

/** One that answers from what it has learned, one that was turned off, and one that still has to be set up. */
export const createAiAgents = (): AiAgentRecord[] => [
  create("Fern", Agent.Fern, Date.UTC(2026, 4, 4), {
    enabled: true,
    tone_of_voice: "friendly",
    answer_length: "standard",
    teams: [Team.General, Team.PlantCare],
    custom_instructions: "Never promise a delivery date.",
    custom_instructions_raw: "Never promise a delivery date.",
    skills: {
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
  }),
  create("Willow", Agent.Willow, Date.UTC(2026, 10, 20), { language_codes: ["en"] }),
  create("Moss", Agent.Moss, Date.UTC(2026, 7, 11), {
    tone_of_voice: "direct",
    answer_length: "short",
    custom_instructions: null,
    custom_instructions_raw: null,
    sources: [...MOSS_SOURCES],
    website_uuid: idFrom("website blog"),
  }),
];

/**
 * With isNew the agents start without sources; otherwise each gets its own copy of the list. The
 * template name “one” is also used by the page test, which adds it again and expects a conflict.
 */
export const createInternalAgents = (isNew = false): InternalAgent[] =>
  [
    { id: idFrom("internal copilot"), agent_template: { name: "one" } },
    { id: idFrom("internal suggestions"), agent_template: { name: "reply-suggestions" } },
  ].map((agent) => ({ ...agent, sources: isNew ? [] : [...INTERNAL_SOURCES] }));
