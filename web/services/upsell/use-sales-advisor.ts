/*
 * Loads an agent's two product-recommending skills side by side and works out which one is in use.
 */
import { aiAgentSkillQuery } from "../ai-agents/agents/agents.get";
import { AiAgentSkillSlug } from "../ai-agents/ai-agents.types";
import { resolveSalesAdvisor } from "./patch-sales-advisor-skills-exclusive";

/** Both skills that recommend products, and the one that counts. */
export function useSalesAdvisor(agentId: string) {
  const catalogue = aiAgentSkillQuery.useQuery({ agentId, slug: AiAgentSkillSlug.SalesAdvisor });
  const shopify = aiAgentSkillQuery.useQuery({ agentId, slug: AiAgentSkillSlug.ShopifySalesAdvisor });
  const skills = { salesAdvisor: catalogue.data, shopifySalesAdvisor: shopify.data };
  // Until both have loaded, `resolved` can be wrong: with no data at all it names Shopify,
  // switched off. Check `isSalesAdvisorPending` first.
  return {
    ...skills,
    resolved: resolveSalesAdvisor(skills),
    isSalesAdvisorPending: catalogue.isPending || shopify.isPending,
  };
}
