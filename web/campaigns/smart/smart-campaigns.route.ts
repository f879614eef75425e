/*
 * Starts the page's requests during navigation without awaiting them, so the page can render at
 * once.
 */
import { noop } from "@/foundation/async/noop";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import { smartReachQuery } from "@/services/reports/smart-reach.get";
import { campaignsDataLoader } from "../campaigns-loaders";
import { campaignConversionQueries } from "../data/campaign-conversion";

export { SmartCampaignsPage as default } from "./SmartCampaignsPage";

/** Only starts the requests: every part of the page has its own loading and failed state. */
function smartCampaignsLoader(): null {
  // Without this permission no request is sent at all.
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  const queries = campaignConversionQueries();
  void campaignsDataLoader();
  void smartReachQuery.prefetch(queries);
  // The catch keeps a failed request from becoming an unhandled rejection.
  campaignConversionQuery.fetch(queries).catch(noop);
  return null;
}

export const loader = () => smartCampaignsLoader();
