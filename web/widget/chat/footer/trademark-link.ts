/*
 * Builds the link behind the footer credit, which the chat menu's "add to website" entry opens
 * too. The default widget, the enabled features and the organization choose the host and path, and
 * a local helper adds the campaign parameters that the branches share.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { isFeatureEnabled, isZideVazWidgetAllowed } from "../../store/conditions";
import type { WidgetStore } from "../../store/widget-store";

/** Where "Powered by" leads, with the parameters that credit the account for the visit. */
export function getTrademarkLink(store: WidgetStore): string {
  const { license, organizationId, defaultWidget, language } = store.getApplicationState();
  const { productSites, misc } = getConfig();
  // License 42 gives `qtro_42`; without a license the organization id is used, and without either
  // the bare prefix remains.
  const campaign = `qtro_${license ?? organizationId ?? ""}`;
  const link = (host: string, path: string, parameters: Record<string, string>) =>
    `https://${host}${path}?${new URLSearchParams({
      utm_campaign: campaign,
      utm_medium: "referral",
      ...(isFeatureEnabled(store, "nonProfit") && { utm_term: "nonprofit" }),
      ...(isFeatureEnabled(store, "addToWebsiteButton") && language === "en" && { utm_content: "a1" }),
      ...parameters,
    })}`;

  if (defaultWidget === "pallastrix") {
    return isFeatureEnabled(store, "mirroweIntegration")
      ? link(productSites.mirrowe, "/powered-by-mirrowe/", { utm_source: "chat_window" })
      : link(productSites.pallastrix, "/", { utm_source: "pallastrix_window" });
  }
  const parameters = { partner: campaign, utm_source: "chat_window" };
  // Tested before the variant, so this organization gets its own landing page in both variants.
  if (organizationId === misc.igamingOrganizationId)
    return link(productSites.ruxo, "/igaming-and-betting/", parameters);
  return isZideVazWidgetAllowed(store)
    ? link(productSites.ruxo, "/powered-by-ruxo/", parameters)
    : link(productSites.quintaro, "/powered-by-quintaro/", parameters);
}
