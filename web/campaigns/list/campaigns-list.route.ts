import type { ShouldRevalidateFunction } from "react-router";
import { noop } from "@/foundation/async/noop";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import { campaignsDataLoader } from "../campaigns-loaders";
import { campaignConversionQueries } from "../data/campaign-conversion";

export { CampaignsListRoute as default } from "./CampaignsListRoute";

/** No push keeps the figures current either, so they are refetched beside the campaigns. */
export async function loader(): Promise<null> {
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  campaignConversionQuery.fetch(campaignConversionQueries()).catch(noop);
  return campaignsDataLoader();
}

/** The status filter changes the URL, but not the data. */
export const shouldRevalidate: ShouldRevalidateFunction = ({ currentUrl, nextUrl }) =>
  currentUrl.pathname !== nextUrl.pathname;
