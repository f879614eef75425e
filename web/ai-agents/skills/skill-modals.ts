import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";

/** The query parameter that names the open dialog, so that other pages can link to a skill's settings. */
export const SKILL_MODAL_PARAM = "modal";
/** The query parameter that names the store which the dialog opens with. */
export const SKILL_WEBSITE_PARAM = "website";

/** Its settings belong to the upselling service rather than to the agent. */
export const UPSELL_CART = "upsell-cart";

export type SkillModal = AiAgentSkillSlug | typeof UPSELL_CART;

const SKILL_MODALS: readonly string[] = [...Object.values(AiAgentSkillSlug), UPSELL_CART];

export const isSkillModal = (id: string | null): id is SkillModal => id !== null && SKILL_MODALS.includes(id);
