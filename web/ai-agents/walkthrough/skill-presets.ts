/*
 * Supplies the example skills of the walkthrough as plain data. Each preset joins a sample prompt
 * and its action tags with a short conversation and a call to action, which either names a
 * built-in skill or carries a prompt for the skill builder. Two helpers create that last part for
 * nearly all presets, and the exported function puts the list together, choosing its third entry
 * by permission. The constants are built once, when the module loads, and the inline presets on
 * each call.
 */
import { PromptTagColor } from "@/design-system/prompt-tag/PromptTag";
import type { IconComponent } from "@/icons/icon-component";
import { Block } from "@/icons/lib/Block";
import { Calendar } from "@/icons/lib/Calendar";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Contact } from "@/icons/lib/Contact";
import { Discount } from "@/icons/lib/Discount";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Tag } from "@/icons/lib/Tag";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { Webhook } from "@/icons/lib/Webhook";
import { getTemplatePrompt, SKILL_PROMPT_TEMPLATES } from "@/playbook/builder/templates/skill-prompt-templates";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import type { Conversation } from "./ConversationIllustration";
import type { SkillAction } from "./SkillPromptCard";

/**
 * The kind has to be checked before the rest is read: a slug exists only with "modal", and a
 * builderPrompt only with "builder".
 */
type CallToAction =
  /** Opens the settings of a built-in skill. */
  { kind: "modal"; slug: AiAgentSkillSlug } | { kind: "builder"; builderPrompt: string };

export interface SkillPreset {
  /**
   * Cards of the use cases refer to some of these ids as the tab to open, such as
   * "recommend-products", so a new name has to be changed there as well.
   */
  id: string;
  icon: IconComponent;
  label: string;
  /** An example, which can be shorter than what the skill builder starts from. */
  prompt: string;
  /**
   * An action can have a shorter mobileLabel for a narrow page, where "Recommend products" becomes
   * "Recommend".
   */
  actions: SkillAction[];
  illustration: Conversation;
  /**
   * Has to agree with the kind of the call to action, since it tells the reader whether the skill
   * is built in or made from a prompt.
   */
  note: string;
  ctaLabel: string;
  cta: CallToAction;
}

/**
 * The fields that depend on how a skill is started. They are picked from the preset type so that
 * both stay in step, and a preset that spreads a Start must not leave one of them out or set it
 * differently earlier on, because the spread comes last and wins.
 */
type Start = Pick<SkillPreset, "note" | "ctaLabel" | "cta">;

/**
 * For skills with a settings dialog of their own. The preset for customer details opens such a
 * dialog too, but writes these fields out because its note and button label differ.
 */
const startFromSkill = (slug: AiAgentSkillSlug): Start => ({
  note: "This skill is built in. Set it up once.",
  ctaLabel: "Set up skill",
  cta: { kind: "modal", slug },
});

/**
 * Takes the id of a template, not of a preset: "detect-abuse" starts from
 * "close-abusive-conversations". The parameter is a plain string, so the compiler doesn't notice a
 * misspelled id. The builder gets the template's prompt, while the preset's own prompt is the
 * wording used as the example.
 */
const startFromTemplate = (id: string): Start => ({
  note: "Custom skills are built from prompts.",
  ctaLabel: "Draft skill",
  cta: { kind: "builder", builderPrompt: getTemplatePrompt(SKILL_PROMPT_TEMPLATES, id) },
});

/**
 * Shared by the presets for abuse and for supervised chats, so a change shows in both.
 */
const tagChat: SkillAction = { label: "Tag chat", icon: Tag, color: PromptTagColor.Orange };
/**
 * Shared by the presets for consultations and for customer details.
 */
const collectDetails: SkillAction = { label: "Collect details", icon: Contact, color: PromptTagColor.Blue };

/**
 * Listed only with the permission. The support use case makes the same choice when it leads to
 * "track-orders", so both have to be given the same permission value, or the card would ask for a
 * tab that isn't in the list.
 */
const trackOrders: SkillPreset = {
  id: "track-orders",
  icon: Package,
  label: "Track orders",
  prompt: "When customer asks about order, check its status and share updates.",
  actions: [{ label: "Check order status", mobileLabel: "Check order", icon: Package, color: PromptTagColor.Neutral }],
  illustration: {
    tone: "blue",
    messages: ["Where is my order?", "It arrives tomorrow before noon."],
    outcome: { icon: Package, label: "Order status checked" },
  },
  ...startFromSkill(AiAgentSkillSlug.GetOrderStatus),
};

/**
 * Takes the place of order tracking for those without the permission, so the list has seven
 * entries either way and the later ones keep their index. Its template prompt is looked up when
 * the module loads, even if this preset is never listed.
 */
const detectAbuse: SkillPreset = {
  id: "detect-abuse",
  icon: Block,
  label: "Detect abuse",
  prompt: 'When a customer uses abusive language, tag the chat as "abuse" and close it',
  actions: [tagChat, { label: "Close chat", icon: CheckCircle, color: PromptTagColor.Orange }],
  illustration: {
    tone: "yellow",
    messages: ["You people are useless!!", "I have to end this chat here."],
    outcome: { icon: Tag, label: "Tagged and closed" },
  },
  ...startFromTemplate("close-abusive-conversations"),
};

/** The examples of what an agent can do. Order tracking needs the newer generation of products. */
export const getSkillPresets = (hasAccessToZideVazOnly: boolean): SkillPreset[] => [
  {
    id: "recommend-products",
    icon: ShoppingCart,
    label: "Recommend products",
    prompt: "Suggest products from your catalog based on customer needs.",
    actions: [
      { label: "Recommend products", mobileLabel: "Recommend", icon: ShoppingCart, color: PromptTagColor.Green },
    ],
    illustration: {
      tone: "green",
      messages: ["Which plant survives a dark hall?", "The ZZ plant. It needs hardly any light."],
      outcome: { icon: ShoppingCart, label: "Product recommended" },
    },
    ...startFromSkill(AiAgentSkillSlug.ShopifySalesAdvisor),
  },
  {
    id: "detect-hesitant-buyers",
    icon: Discount,
    label: "Detect hesitant buyers",
    prompt: "When a customer signals they might abandon cart, generate a discount code for them.",
    actions: [{ label: "Discount code Webhook", mobileLabel: "Webhook", icon: Webhook, color: PromptTagColor.Purple }],
    illustration: {
      tone: "purple",
      messages: ["Hmm, I'll think about it.", "Does 10% off help? Here is a code."],
      outcome: { icon: Discount, label: "Discount code created" },
    },
    ...startFromTemplate("turn-hesitation-into-sale"),
  },
  hasAccessToZideVazOnly ? trackOrders : detectAbuse,
  {
    id: "book-consultations",
    icon: Calendar,
    label: "Book consultations",
    prompt: "When a customer asks two or more questions, offer a product demo. Then ask for their details.",
    actions: [{ label: "Offer demo", icon: Calendar, color: PromptTagColor.Purple }, collectDetails],
    illustration: {
      tone: "purple",
      messages: ["And do you plant whole offices?", "We do. Shall we show you how?"],
      outcome: { icon: Calendar, label: "Demo requested" },
    },
    ...startFromTemplate("turn-questions-into-demo-requests"),
  },
  {
    id: "collect-customer-details",
    icon: Contact,
    label: "Collect customer details",
    prompt: "Ask for the customer's name and email at the start of a conversation.",
    actions: [collectDetails],
    illustration: {
      tone: "blue",
      messages: ["Hi, I have a question.", "Gladly! What's your name and email?"],
      outcome: { icon: Contact, label: "Contact details saved" },
    },
    note: "This skill is active by default.",
    ctaLabel: "Manage skill",
    cta: { kind: "modal", slug: AiAgentSkillSlug.CustomerDataPrechat },
  },
  {
    id: "supervise-chats",
    icon: VisibilityOn,
    label: "Supervise chats",
    prompt: "When a customer asks about product, add a teammate to supervise the chat and tag it as 'sale'.",
    actions: [{ label: "Supervise chat", icon: VisibilityOn, color: PromptTagColor.Orange }, tagChat],
    illustration: {
      tone: "yellow",
      messages: ["Is this one safe for cats?", "It is. A colleague is here, too."],
      outcome: { icon: VisibilityOn, label: "Teammate supervises" },
    },
    ...startFromTemplate("bring-teammate-into-chat"),
  },
  {
    id: "prevent-cancellations",
    icon: Webhook,
    label: "Prevent cancellations",
    prompt: "When a customer considers canceling, create a special offer to encourage them to stay.",
    actions: [{ label: "Retention deal Webhook", mobileLabel: "Webhook", icon: Webhook, color: PromptTagColor.Purple }],
    illustration: {
      tone: "green",
      messages: ["I want to cancel my plant box.", "The next one is half the price."],
      outcome: { icon: Discount, label: "Special offer created" },
    },
    ...startFromTemplate("keep-customers-from-cancelling"),
  },
];
