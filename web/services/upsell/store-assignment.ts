import { type AiAgentChanges, type AiAgentSkill, AiAgentSkillSlug } from "../ai-agents/ai-agents.types";
import type { SalesSkillSettings, SalesSkillSettingsUpdate } from "./skill-settings.instance";

/** The skills that work with the connected store. */
export const SALES_SKILLS = [
  AiAgentSkillSlug.SalesAdvisor,
  AiAgentSkillSlug.ShopifySalesAdvisor,
  AiAgentSkillSlug.GetOrderStatus,
  AiAgentSkillSlug.DiscountCode,
] as const;

/** Disconnects the store from an agent and turns off what needs one. */
export function buildUnassignWebsitePatch(id: string, skills: readonly AiAgentSkill[]): AiAgentChanges {
  const active = skills.filter(({ slug, enabled }) => enabled && SALES_SKILLS.some((sales) => sales === slug));
  if (active.length === 0) return { id, website_uuid: null };
  const disabled = active.map((skill) => [skill.slug, { ...skill, enabled: false }]);
  return { id, website_uuid: null, skills: Object.fromEntries(disabled) };
}

/** What to save when the store is disconnected; null if nothing changes. */
export const buildResetSalesSettings = ({ status, goal }: SalesSkillSettings): SalesSkillSettingsUpdate | null =>
  status === "inactive" && !goal ? null : { status: "inactive", goal: null };
