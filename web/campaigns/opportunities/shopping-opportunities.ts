/*
 * Defines the ids of the shopping opportunities and links each to a campaign use case. One
 * constant object yields both the union type and the list to iterate over, so they can't drift
 * apart. The tables keyed by this type stop compiling until a new id has its entry.
 */
import { CampaignUseCase } from "@/services/configuration/greetings/greetings.types";

/** Moments in a visit at which a proactive message could turn browsing into a purchase. */
export const ShoppingOpportunityId = {
  ReturningAfterAbandoningCart: "returning-after-abandoning-cart",
  BrowsingProducts: "browsing-products",
  LookingForHelp: "looking-for-help",
  CategoryBrowsing: "category-browsing",
  ProductComparison: "product-comparison",
  ProductEvaluation: "product-evaluation",
  EvaluatingOptions: "evaluating-options",
  SeekingReassurance: "seeking-reassurance",
  ConversionHesitation: "conversion-hesitation",
} as const;
export type ShoppingOpportunityId = (typeof ShoppingOpportunityId)[keyof typeof ShoppingOpportunityId];

/**
 * Detection filters this list, so the order of declaration above is also the order of matches.
 */
export const shoppingOpportunityIds = Object.values(ShoppingOpportunityId);

export const isShoppingOpportunityId = (id: string): id is ShoppingOpportunityId =>
  shoppingOpportunityIds.some((known) => known === id);

/** The opportunities that have a recommended campaign. Among them, no two share a use case. */
export const campaignOpportunityIds: ShoppingOpportunityId[] = shoppingOpportunityIds.filter(
  (id) => id !== ShoppingOpportunityId.BrowsingProducts,
);

/**
 * "browsing-products" and "product-comparison" share a use case. Going back from a use case to an
 * opportunity is thus unambiguous only within `campaignOpportunityIds`.
 */
export const opportunityUseCases: Record<ShoppingOpportunityId, CampaignUseCase> = {
  "returning-after-abandoning-cart": CampaignUseCase.ConvertReturningCarts,
  "browsing-products": CampaignUseCase.HelpCompareProducts,
  "looking-for-help": CampaignUseCase.AnswerPurchaseQuestions,
  "category-browsing": CampaignUseCase.HelpFindProducts,
  "product-comparison": CampaignUseCase.HelpCompareProducts,
  "product-evaluation": CampaignUseCase.AnswerProductQuestions,
  "evaluating-options": CampaignUseCase.HelpChooseRightOption,
  "seeking-reassurance": CampaignUseCase.ReinforceTrust,
  "conversion-hesitation": CampaignUseCase.HelpCompleteAction,
};

export const AI_AGENT_LABEL = "AI Agent";
