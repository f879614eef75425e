import { LinkToArchives } from "@/inbox/chats/archive/LinkToArchives";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import { getArchiveFilters } from "../charts/record-dates";

interface CampaignChatsLinkProps {
  campaignId: string | number;
  request: CampaignConversionResult["request"];
  saleStatus?: string;
}

/** Leads to the chats that a campaign started in the request's range. */
export function CampaignChatsLink({ campaignId, request, saleStatus }: CampaignChatsLinkProps) {
  // The request's team filter selects the campaigns' teams, not the teams that took the chats.
  const filters = { ...getArchiveFilters(request), groups: undefined, campaign: campaignId, saleStatus };
  return <LinkToArchives filters={filters}>View chats</LinkToArchives>;
}
