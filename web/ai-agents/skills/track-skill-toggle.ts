/*
 * Maps a built-in skill's slug and its new state to the matching analytics event. The boolean
 * becomes "on" or "off" before the sender is looked up in a table.
 */
import { AiAgentPlatform, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";

type Toggle = { toggle: "on" | "off" };

/**
 * Both sales advisor slugs send this same event, so it doesn't tell them apart.
 */
const trackAdvisor = (toggle: Toggle) => track().aiAgentSkillSalesAdvisorToggled(toggle);

/**
 * The Record type makes a slug without an event a compile error. Calling track() inside the
 * functions puts off getting the tracker until a toggle is reported.
 */
const EVENTS: Record<AiAgentSkillSlug, (toggle: Toggle) => void> = {
  [AiAgentSkillSlug.WelcomeMessage]: (toggle) => track().aiAgentSkillWelcomeMessageToggle(toggle),
  [AiAgentSkillSlug.CustomerDataPrechat]: (toggle) => track().aiAgentSkillCollectCustomerDetailsToggle(toggle),
  [AiAgentSkillSlug.TransferToHumanExpert]: (toggle) => track().aiAgentSkillTransferToHumanToggle(toggle),
  [AiAgentSkillSlug.TicketManagement]: (toggle) => track().aiAgentSkillTicketMgmtToggle(toggle),
  [AiAgentSkillSlug.DiscountCode]: (toggle) => track().aiAgentSkillDiscountCodeToggled(toggle),
  // This event also carries a platform as its source, which is fixed to Shopify.
  [AiAgentSkillSlug.GetOrderStatus]: (toggle) =>
    track().aiAgentSkillOrderStatusToggled({ ...toggle, source: AiAgentPlatform.Shopify }),
  [AiAgentSkillSlug.SalesAdvisor]: trackAdvisor,
  [AiAgentSkillSlug.ShopifySalesAdvisor]: trackAdvisor,
};

/** Reports that a built-in skill was turned on or off. */
export const trackSkillToggle = (slug: AiAgentSkillSlug, isOn: boolean): void =>
  EVENTS[slug]({ toggle: isOn ? "on" : "off" });
