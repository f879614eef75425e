/*
 * Defines which sales skills exist, what they are called, who sees them and whether they are on.
 * The cards, the chooser and the scenes all build on these ids. A status is put together from two
 * sources: the agent's skills for three of them, and the separate sales settings for upselling.
 */
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { salesSkillSettingsQuery } from "@/services/upsell/skill-settings";
import { useSalesAdvisor } from "@/services/upsell/use-sales-advisor";
import {
  type BuiltInSkillDefinition,
  DISCOUNT_SKILL,
  ORDER_STATUS_SKILL,
  PRODUCT_CATALOG_SKILL,
  UPSELL_SKILL,
} from "../../skills/built-in/built-in-skills";
import { UPSELL_CART } from "../../skills/skill-modals";
import { useAiAgentSkill } from "../../skills/use-ai-agent-skill";

const { ShopifySalesAdvisor, GetOrderStatus, DiscountCode } = AiAgentSkillSlug;

/** The first one stands for both skills that recommend products. */
export type SalesSkillId =
  typeof ShopifySalesAdvisor | typeof GetOrderStatus | typeof DiscountCode | typeof UPSELL_CART;

/**
 * A constant object and a type of the same name, so that SalesSkillStatus works both as a value
 * and as a type.
 */
export const SalesSkillStatus = {
  Active: "active",
  Inactive: "inactive",
  /** Off, and open to those who want to try it. */
  EarlyAccess: "early-access",
} as const;
export type SalesSkillStatus = (typeof SalesSkillStatus)[keyof typeof SalesSkillStatus];

interface SalesSkillTexts extends Pick<BuiltInSkillDefinition, "name" | "description"> {
  /** Shown above the settings while the skill is off. */
  inactiveAlert: string;
}

/**
 * The name and description come from the built-in definitions, so they read the same wherever
 * those are used. Only the alert is added here.
 */
export const salesSkillTexts: Record<SalesSkillId, SalesSkillTexts> = {
  [ShopifySalesAdvisor]: {
    ...PRODUCT_CATALOG_SKILL,
    inactiveAlert: "AI Agent doesn't recommend products. Turn on this skill to change its settings.",
  },
  [GetOrderStatus]: {
    ...ORDER_STATUS_SKILL,
    inactiveAlert: "AI Agent doesn't look up orders. Turn on this skill to change its settings.",
  },
  [DiscountCode]: {
    ...DISCOUNT_SKILL,
    inactiveAlert: "AI Agent doesn't offer a discount. Turn on this skill to change its settings.",
  },
  [UPSELL_CART]: { ...UPSELL_SKILL, inactiveAlert: "AI Agent doesn't upsell." },
};

/** The sales skills that the viewer may see, in their order. */
export function useSalesSkillIds(): SalesSkillId[] {
  const hasOrderStatus = usePermission(Permission.AccessToZideVazOnly);
  const hasUpselling = useEnvironmentFlag(EnvironmentFlag.UpsellSkillSettings);
  const ids: SalesSkillId[] = [ShopifySalesAdvisor, GetOrderStatus, DiscountCode, UPSELL_CART];
  // Each condition holds back one id and lets the others pass. Without the permission but with the
  // flag, the result is product recommendations, discount and upselling, in that order.
  return ids.filter((id) => (hasOrderStatus || id !== GetOrderStatus) && (hasUpselling || id !== UPSELL_CART));
}

/**
 * Covers all four skills, including those useSalesSkillIds hides, so the hooks in the returned
 * object run unconditionally and in a fixed order.
 */
export function useSalesSkillStatuses(agentId: string): Record<SalesSkillId, SalesSkillStatus> {
  const { Active, Inactive, EarlyAccess } = SalesSkillStatus;
  // Never yields early access. That is left to upselling, where any status but "active" counts as
  // such. Its settings come from a suspense query, so the component suspends if they aren't loaded
  // yet.
  const toStatus = ({ enabled }: { enabled: boolean }) => (enabled ? Active : Inactive);
  return {
    [ShopifySalesAdvisor]: toStatus(useSalesAdvisor(agentId).resolved.skill),
    [GetOrderStatus]: toStatus(useAiAgentSkill(GetOrderStatus)),
    [DiscountCode]: toStatus(useAiAgentSkill(DiscountCode)),
    [UPSELL_CART]: salesSkillSettingsQuery.useSuspenseQuery(agentId).data.status === "active" ? Active : EarlyAccess,
  };
}
