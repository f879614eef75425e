import type { AiAgentRecord } from "@/services/ai-agents/ai-agents.types";

/** The built-in skills as every new agent has them. */
export const createDefaultSkills = (): AiAgentRecord["skills"] => ({
  "welcome-message": {
    slug: "welcome-message",
    enabled: true,
    settings: { ai_generated: true, custom: "" },
  },
  "customer-data-prechat": { slug: "customer-data-prechat", enabled: true },
  "transfer-to-human-expert": {
    slug: "transfer-to-human-expert",
    enabled: true,
    settings: { target_group: null, create_ticket_when_no_agent_available: false },
  },
  "ticket-management": {
    slug: "ticket-management",
    enabled: false,
    settings: { create_new_ticket: true, update_existing_ticket: false, subject_prefix: null },
  },
});
