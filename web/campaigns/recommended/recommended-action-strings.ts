/*
 * Holds the wording for launching, enabling and republishing recommended campaigns, and picks the
 * description and button labels that one modal variant needs.
 */
import { opportunityPresentation } from "../opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "../opportunities/shopping-opportunities";

export type RecommendedCampaignModalVariant = "publish" | "enable" | "inspect";

export const RecommendedActionStrings = {
  backToInsights: "Back",
  buttons: { publish: "Launch campaign", enable: "Enable campaign", republish: "Republish" },
  description: { existingDisabledCampaign: "This campaign is stopped. Enable it to reach these visitors again." },
  inspectModalDescription: "This campaign is running. Republish it to change who writes its message.",
  noPermission: "You can't manage this team's campaigns. Ask an administrator.",
  aiToggle: {
    label: "Personalize with AI Agent",
    tooltip: "Your AI Agent writes the message for each visitor, from what they are looking at, and handles replies.",
    needsAgent: "This team has no AI Agent turned on.",
    setUpAiAgent: "Set up AI Agent",
  },
} as const;

/**
 * The entries of all three variants are built before one is picked, so `id` must be a key of
 * `opportunityPresentation` even for `enable` and `inspect`, which don't use its text. For
 * `inspect` the result is the running-campaign description with "Republish" and "Back" as labels.
 */
export function getRecommendedCampaignModalLabels(variant: RecommendedCampaignModalVariant, id: ShoppingOpportunityId) {
  const { backToInsights, buttons, description, inspectModalDescription } = RecommendedActionStrings;
  const labels = {
    publish: { description: opportunityPresentation[id].action, primaryLabel: buttons.publish },
    enable: { description: description.existingDisabledCampaign, primaryLabel: buttons.enable },
    inspect: { description: inspectModalDescription, primaryLabel: buttons.republish },
  };
  return { ...labels[variant], backLabel: backToInsights };
}
