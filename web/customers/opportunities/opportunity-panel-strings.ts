/*
 * Supplies the wording of the opportunity panel and its pills. Texts that depend on an opportunity
 * are put together from its presentation entry on each call, and the fixed ones sit in a constant.
 * Components pick some of these texts with a computed key, so the key names are part of the
 * contract and not just labels.
 */
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";

/**
 * `inactive`, `emptyInactive` and `active` are the states that `CurrentOpportunityCard` computes
 * and looks up here, so rename them in both places. With a label of "Browsing", the inactive
 * header reads "Browsing, and no campaign is reaching them".
 */
export function getOpportunityStrings(id: ShoppingOpportunityId) {
  const { label, signal, action } = opportunityPresentation[id];
  return {
    inactive: { header: `${label}, and no campaign is reaching them`, description: action },
    emptyInactive: { header: `${label}: nobody right now`, description: signal },
    active: { header: label, description: "Your campaign for these customers is on." },
    reachTooltip: `Visits of the last 7 days that matched “${label}”.`,
  };
}

/**
 * `OpportunityMetrics` indexes `revenue` with the kind that it chose. `as const` keeps the texts
 * as read-only literals.
 */
export const OpportunityPanelStrings = {
  title: "Shopping opportunities",
  viewAll: "View all",
  watching: "Opportunities appear here as visitors browse your website.",
  loadFailed: "Couldn't load your campaigns.",
  sections: { sales: "Close more sales", leads: "Capture more leads" },
  matchLabel: "Shoppers now",
  matchLeadLabel: "Potential leads now",
  matchSnapshotLabel: "Customers missed",
  peakTooltip: {
    ariaLabel: "About this number",
    boldPrefix: "These customers have moved on.",
    suffix: "This is the most that matched at one time while you were here.",
  },
  primaryCta: "Preview and launch campaign",
  narrowedPrimaryCta: "Preview and launch",
  permissionCta: "Preview campaign",
  secondaryCta: "View campaign",
  inspectCta: "Review campaign",
  revenue: { potential: "Potential revenue", atStake: "Revenue at stake", peakAtStake: "Peak revenue at stake" },
  liveCountLabel: "Right now:",
  countUnavailable: "–",
  customerMatching: "customer matching",
  customersMatching: "customers matching",
  lockedToggle: "You can't manage the campaigns of this team. Ask an administrator.",
  personalizeBanner: {
    newTag: "New",
    text: "Let your AI Agent personalize these campaigns for each visitor.",
    infoAriaLabel: "How personalization works",
    popoverVideoAriaLabel: "An AI Agent replaces a general greeting with one about the product that a visitor views",
    popoverText:
      "Your AI Agent sees what a visitor is looking at and writes the message to match. Turn it on when you launch or review a campaign.",
    dismissAriaLabel: "Dismiss the personalization tip",
  },
} as const;
