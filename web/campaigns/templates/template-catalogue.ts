/*
 * Gives access to the one shared list of templates: by id, by use case and by category group. The
 * use case table is read in both directions, from a use case to its template and from a template
 * id back to its use case. The menu and tab groups hold only category names, and the templates are
 * filtered when a group is opened up.
 */
import { singleton } from "@/foundation/config/singleton";
import { CampaignUseCase } from "@/services/configuration/greetings/greetings.types";
import type { Campaign } from "../model/campaign.types";
import type { CampaignTemplate, TemplateCategory } from "./campaign-template.types";
import { createTemplates } from "./templates";

/** Created on first use, because the image URLs depend on the page's origin. */
export const getCampaignTemplates = singleton(createTemplates);

/**
 * Takes the first match, so ids must be unique. A missing id simply finds nothing.
 */
export const getTemplateById = (id: string | null | undefined): CampaignTemplate | undefined =>
  getCampaignTemplates().find((template) => template.id === id);

/** These templates are launched without the editor, so they have no link or code to fill in. */
const USE_CASE_TEMPLATE_IDS: Record<CampaignUseCase, string> = {
  USE_CASE_WELCOME_NEW_CUSTOMERS: "welcome-new-visitors",
  USE_CASE_WELCOME_RETURNING_CUSTOMERS: "welcome-returning-visitors",
  USE_CASE_CONVERT_RETURNING_CARTS: "convert-returning-carts",
  USE_CASE_ANSWER_PURCHASE_QUESTIONS: "answer-purchase-questions",
  USE_CASE_HELP_FIND_PRODUCTS: "help-find-products",
  USE_CASE_HELP_COMPARE_PRODUCTS: "help-compare-products",
  USE_CASE_ANSWER_PRODUCT_QUESTIONS: "answer-product-questions",
  USE_CASE_HELP_CHOOSE_RIGHT_OPTION: "help-choose-option",
  USE_CASE_REINFORCE_TRUST: "reinforce-trust",
  USE_CASE_HELP_COMPLETE_ACTION: "help-complete-action",
  USE_CASE_PREVENT_CART_ABANDONMENT: "prevent-cart-abandonment",
  USE_CASE_PREVENT_DROP_OFF: "prevent-drop-off",
};

export const getUseCaseTemplate = (useCase: CampaignUseCase | undefined): CampaignTemplate | undefined =>
  useCase && getTemplateById(USE_CASE_TEMPLATE_IDS[useCase]);

/** The use case for which the opportunities would launch that template themselves. */
export const getTemplateUseCase = (templateId: string | undefined): CampaignUseCase | undefined =>
  Object.values(CampaignUseCase).find((useCase) => USE_CASE_TEMPLATE_IDS[useCase] === templateId);

/** What stands for an AI campaign's message, which is written anew for each visitor. */
export function getUseCasePreviewContent({ useCase }: Pick<Campaign, "useCase">) {
  // Yields undefined both for a campaign without a use case and for a template without a
  // definition.
  const definition = getUseCaseTemplate(useCase)?.definition;
  if (!definition) return undefined;
  const { titlePlaceholder: title, subtitlePlaceholder: subtitle, image } = definition;
  // Renames `alternativeText` to the key that greetings use. The image stays undefined if the
  // template has none.
  return { title, subtitle, image: image && { url: image.url, alternative_text: image.alternativeText } };
}

export interface TemplateGroup {
  id: string;
  label: string;
  /** The categories whose templates it lists. */
  categories: TemplateCategory[];
}

/**
 * The id is derived from the categories, so "sales" with "checkout" gives `sales-checkout`. Two
 * groups with the same categories would share an id.
 */
const group = (label: string, ...categories: TemplateCategory[]): TemplateGroup => ({
  id: categories.join("-"),
  label,
  categories,
});

/**
 * A new category must be added to the first group by hand, or "All templates" will not list it.
 */
export const MENU_CATEGORIES = [
  group("All templates", "welcome", "sales", "checkout", "leads", "support", "announcements", "blank"),
  group("Welcome visitors", "welcome"),
  group("Boost sales", "sales"),
  group("Recover carts", "checkout"),
  group("Capture leads", "leads"),
  group("Offer support", "support"),
  group("Announce news", "announcements"),
  group("Start from scratch", "blank"),
];

/**
 * Checkout templates have no tab of their own and appear under Sales.
 */
export const TAB_CATEGORIES = [
  group("Welcome", "welcome"),
  group("Sales", "sales", "checkout"),
  group("Leads", "leads"),
  group("Support", "support"),
  group("Announcements", "announcements"),
  group("From scratch", "blank"),
];

/**
 * The result keeps the catalogue's order, whatever the order of the group's categories.
 */
export const getCategoryTemplates = ({ categories }: TemplateGroup): CampaignTemplate[] =>
  getCampaignTemplates().filter(({ category }) => categories.includes(category));
