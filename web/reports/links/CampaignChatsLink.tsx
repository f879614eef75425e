import type { ChatArchiveFilters } from "@/foundation/paths/chat-archive-link";
import { LinkToArchives } from "@/inbox/chats/archive/LinkToArchives";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import { getArchiveFilters } from "../charts/record-dates";

interface CampaignChatsLinkProps {
  campaignId: string | number;
  request: CampaignConversionResult["request"];
  saleStatus?: string;
}

function buildCampaignArchiveFilters({ campaignId, request, saleStatus }: CampaignChatsLinkProps): ChatArchiveFilters {
  // The request's team filter selects the campaigns' teams, not the teams that took the chats.
  return { ...getArchiveFilters(request), groups: undefined, campaign: campaignId, saleStatus };
}

/** Leads to the chats that a campaign started in the request's range. */
export function CampaignChatsLink(props: CampaignChatsLinkProps) {
  return <LinkToArchives filters={buildCampaignArchiveFilters(props)}>View chats</LinkToArchives>;
}
