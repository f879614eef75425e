import { AppPaths } from "@/foundation/paths/location-paths";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { getCampaignType } from "./model/campaign-status";

const { campaigns, campaignsAdd, campaignsAll, campaignsCustom } = AppPaths.customers;

const TEMPLATE_CATEGORY_PARAM = "category";

/** Whether the section is split into smart and custom campaigns, instead of one list by status. */
export const hasSmartCampaigns = (): boolean => environmentFlags().isEnabled(EnvironmentFlag.SmartAndManualCampaigns);

export function buildCampaignTemplateUrl(templateId: string, category?: string, groupId?: string): string {
  const parameters = [
    `templateId=${encodeURIComponent(templateId)}`,
    category && `${TEMPLATE_CATEGORY_PARAM}=${encodeURIComponent(category)}`,
    groupId && `groupId=${groupId}`,
  ];
  return `${campaignsAdd}?${parameters.filter(Boolean).join("&")}`;
}

export const getCampaignEditPath = (id: string | number): string => `${campaigns}/edit/${id}`;

/** The list of the campaigns that can be edited. */
export const getCampaignsListPath = (): string => (hasSmartCampaigns() ? campaignsCustom : campaignsAll);

/** The list in which a campaign shows once it is saved. The service stops one whose end date has passed. */
export function getSavedCampaignPath(saved: Greeting): string {
  return hasSmartCampaigns() ? `${campaignsCustom}#${saved.id}` : `${campaigns}/${getCampaignType(saved)}`;
}
