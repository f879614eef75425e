/*
 * Defines the texts, icons and ids of the built-in skills, and the check that tells whether a
 * stored skill has the settings it needs. The cards take their wording from the definitions and
 * use the check to lock the switch of a skill that is off and incomplete. A skill's setup text
 * should therefore match what the check asks for.
 */
import type { IconComponent } from "@/icons/icon-component";
import { ChatTakeover } from "@/icons/lib/ChatTakeover";
import { Contact } from "@/icons/lib/Contact";
import { Discount } from "@/icons/lib/Discount";
import { HandWave } from "@/icons/lib/HandWave";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Star } from "@/icons/lib/Star";
import { Tickets } from "@/icons/lib/Tickets";
import { type AiAgentSkill, AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { isSalesAdvisorConfigured } from "@/services/upsell/patch-sales-advisor-skills-exclusive";
import { type SkillModal, UPSELL_CART } from "../skill-modals";

export interface BuiltInSkillDefinition<Id extends SkillModal = SkillModal> {
  /**
   * Selects the settings dialog and, for most cards, the stored skill as well. The type parameter
   * lets a definition promise a narrower id.
   */
  id: Id;
  name: string;
  description: string;
  icon: IconComponent;
  /** What has to be done before the skill can be switched on. */
  setupRequiredContent?: string;
  earlyAccess?: boolean;
}

/**
 * The array's order is the order of the cards. None of these has a setup text, because the check
 * below treats their slugs as complete.
 */
export const CONVERSATION_SKILLS: BuiltInSkillDefinition<AiAgentSkillSlug>[] = [
  {
    id: AiAgentSkillSlug.WelcomeMessage,
    name: "Send welcome message",
    description: "Send a predefined or context-based welcome message when a chat starts.",
    icon: HandWave,
  },
  {
    id: AiAgentSkillSlug.CustomerDataPrechat,
    name: "Collect customer details",
    description: "Ask for the customer's name and email at the start of a chat.",
    icon: Contact,
  },
  {
    id: AiAgentSkillSlug.TransferToHumanExpert,
    name: "Transfer to human",
    description: "Transfer chats to a teammate on request or if AI Agent can't help.",
    icon: ChatTakeover,
  },
  {
    id: AiAgentSkillSlug.TicketManagement,
    name: "Manage tickets",
    description: "Read, create, and update tickets when a chat needs follow-up.",
    icon: Tickets,
  },
];

/**
 * The id serves to open the dialog. Which of the two product skills is switched is resolved in
 * ProductCatalogSkillCard, so it may differ from this slug.
 */
export const PRODUCT_CATALOG_SKILL: BuiltInSkillDefinition<AiAgentSkillSlug> = {
  id: AiAgentSkillSlug.ShopifySalesAdvisor,
  name: "Recommend products",
  description: "Suggest products from your catalog based on customer needs.",
  icon: Star,
  setupRequiredContent: "Connect your product catalog",
};

export const ORDER_STATUS_SKILL: BuiltInSkillDefinition<AiAgentSkillSlug> = {
  id: AiAgentSkillSlug.GetOrderStatus,
  name: "Get order status",
  description: "Look up the status of an order when a customer asks about it.",
  icon: Package,
  setupRequiredContent: "Choose a Shopify store",
};

export const DISCOUNT_SKILL: BuiltInSkillDefinition<AiAgentSkillSlug> = {
  id: AiAgentSkillSlug.DiscountCode,
  name: "Offer discount code",
  description: "Share a discount code when a customer asks for one.",
  icon: Discount,
  setupRequiredContent: "Add a discount code",
};

/**
 * The id is not a skill slug, so this skill doesn't pass through isSkillComplete; UpsellSkillCard
 * judges it by its own settings.
 */
export const UPSELL_SKILL: BuiltInSkillDefinition<typeof UPSELL_CART> = {
  id: UPSELL_CART,
  name: "Upsell in the cart",
  description: "Suggest products that go with what is in the shopper's cart.",
  icon: ShoppingCart,
  setupRequiredContent: "Choose a Shopify store",
  earlyAccess: true,
};

/**
 * Accepts unknown values because settings are loosely typed: "  " and 5 give false, " A" gives
 * true.
 */
const hasText = (value: unknown): boolean => typeof value === "string" && value.trim() !== "";

/** Whether the skill has all that it needs to work. */
export function isSkillComplete(skill: AiAgentSkill): boolean {
  // Absent settings become an empty object, so the checks below return false instead of throwing.
  const { slug, settings = {} } = skill;
  switch (slug) {
    // Both texts are needed: a name with a description of only spaces is still incomplete.
    case AiAgentSkillSlug.DiscountCode:
      return hasText(settings.name) && hasText(settings.description);
    case AiAgentSkillSlug.GetOrderStatus:
      return hasText(settings.external_account_uuid);
    // Both product skills share one rule, kept beside the helper that builds their patch.
    case AiAgentSkillSlug.SalesAdvisor:
    case AiAgentSkillSlug.ShopifySalesAdvisor:
      return isSalesAdvisorConfigured(skill);
    // A slug not listed above counts as complete, so its switch is never locked for setup. A new
    // skill with required settings needs its own case.
    default:
      return true;
  }
}
