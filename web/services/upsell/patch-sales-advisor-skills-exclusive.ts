import { omit } from "es-toolkit";
import { type AiAgentRecord, type AiAgentSkill, AiAgentSkillSlug } from "../ai-agents/ai-agents.types";

const { SalesAdvisor, ShopifySalesAdvisor } = AiAgentSkillSlug;

/** The two skills that recommend products: from a product catalogue, or from a Shopify store. */
export type SalesAdvisorSlug = typeof SalesAdvisor | typeof ShopifySalesAdvisor;

interface SalesAdvisorSkills {
  salesAdvisor?: AiAgentSkill | null;
  shopifySalesAdvisor?: AiAgentSkill | null;
}

export interface SalesAdvisorTarget {
  slug: SalesAdvisorSlug;
  settings?: Record<string, unknown>;
}

const hasText = (value: unknown): boolean => typeof value === "string" && value.trim() !== "";

/** Whether the skill knows where to find its products. */
export const isSalesAdvisorConfigured = ({ slug, settings }: AiAgentSkill): boolean =>
  hasText(slug === SalesAdvisor ? settings?.catalog_id : settings?.store_url);

/** The skill that recommends the agent's products, also while it is off. */
export function resolveSalesAdvisor({ salesAdvisor, shopifySalesAdvisor }: SalesAdvisorSkills): {
  slug: SalesAdvisorSlug;
  skill: AiAgentSkill;
} {
  const isCatalogue =
    salesAdvisor?.enabled || (!shopifySalesAdvisor?.enabled && hasText(salesAdvisor?.settings?.source));
  const slug = isCatalogue ? SalesAdvisor : ShopifySalesAdvisor;
  return { slug, skill: (isCatalogue ? salesAdvisor : shopifySalesAdvisor) ?? { slug, enabled: false } };
}

/** An agent's skills after a change to one sales advisor. At most one of the two stays on. */
export function patchSalesAdvisorSkillsExclusive({
  target: { slug, settings },
  enabled = true,
  salesAdvisor,
  shopifySalesAdvisor,
}: SalesAdvisorSkills & { target: SalesAdvisorTarget; enabled?: boolean }): AiAgentRecord["skills"] {
  const isCatalogue = slug === SalesAdvisor;
  const [current, other] = isCatalogue ? [salesAdvisor, shopifySalesAdvisor] : [shopifySalesAdvisor, salesAdvisor];
  const skills: AiAgentRecord["skills"] = {
    [slug]: { ...(current ?? { slug }), ...(settings && { settings }), enabled },
  };
  if (other && isSalesAdvisorConfigured(other)) {
    // The catalogue's `source` marks it as the one in use, which must be known while both skills are off.
    skills[other.slug] = { ...other, settings: omit(other.settings ?? {}, ["source"]), enabled: false };
  }
  return skills;
}
