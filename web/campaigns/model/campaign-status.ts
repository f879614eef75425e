/*
 * Derives what the screens need to know about a campaign's state from its stored fields.
 * `getCampaignType` makes the decision, and `STATUSES` turns its lower-case view into the
 * displayed status, so lists and tags agree.
 */
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import {
  type Campaign,
  CampaignListView,
  type CampaignMessageType,
  CampaignStatus,
  CREATED_VIA_OPPORTUNITIES,
} from "./campaign.types";

export type CampaignStatusView = Exclude<CampaignListView, "all">;

/** The list view that a greeting is in. The end date plays no part: the service deactivates a greeting at its end. */
export function getCampaignType({ active, active_from }: Pick<Greeting, "active" | "active_from">): CampaignStatusView {
  if (!active) return "inactive";
  // A missing or unreadable start counts as ongoing, since comparing NaN gives false. A start at
  // this very millisecond is still scheduled.
  return active_from && Date.parse(active_from) >= Date.now() ? "scheduled" : "ongoing";
}

const STATUSES: Record<CampaignStatusView, CampaignStatus> = {
  ongoing: CampaignStatus.Ongoing,
  scheduled: CampaignStatus.Scheduled,
  inactive: CampaignStatus.Inactive,
};

export function normalizeCampaignListView(view: string | null | undefined): CampaignListView {
  // Matching is exact, so "Ongoing" or null falls back to all campaigns.
  return Object.values(CampaignListView).find((known) => known === view) ?? CampaignListView.All;
}

export function getCampaignTypeLabel(view: string | undefined): string {
  const known = normalizeCampaignListView(view);
  return known === "all" ? "All" : STATUSES[known];
}

export const getCampaignStatus = ({
  isActive,
  activeFrom,
}: Pick<Campaign, "isActive" | "activeFrom">): CampaignStatus =>
  STATUSES[getCampaignType({ active: isActive, active_from: activeFrom })];

export const isCampaignReadOnly = ({ isAiCampaign, createdVia }: Campaign): boolean =>
  isAiCampaign || createdVia === CREATED_VIA_OPPORTUNITIES;

export function getCampaignMessageType({ richGreetingData }: Pick<Campaign, "richGreetingData">): CampaignMessageType {
  // Without rich data, or with another template, the message counts as text.
  if (richGreetingData?.template_id === "cards") return "card";
  return richGreetingData?.template_id === "quick_replies" ? "quick_replies" : "text";
}
