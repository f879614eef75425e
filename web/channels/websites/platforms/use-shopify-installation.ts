/*
 * Builds the ways out to Shopify for a website: its theme editor and the help guide. The website's
 * record names the connected account, and that account's application name selects the theme
 * extension to activate.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { useSuspenseExternalAccounts } from "@/services/store-orders/external-accounts.get";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import { getGuideUrl } from "../installation-methods";
import { openWebsite } from "../open-website";

/** Opens the shop's theme editor with the widget switched on, as far as its application's extension is known. */
export function shopifyThemeEditorUrl(hostname: string, platformAppName?: string): string {
  const { shopifyThemeAppExtensionUuid, shopifyRuxoThemeAppExtensionUuid } = getConfig().sellingExperience;
  // The name is trimmed and lowercased, so " Ruxo " finds "ruxo", and a missing name counts as
  // "ruxo" too. An unknown name finds nothing, and the editor then opens without activating a
  // block.
  const extension = new Map([
    ["quintaro", shopifyThemeAppExtensionUuid],
    ["ruxo", shopifyRuxoThemeAppExtensionUuid],
  ]).get((platformAppName ?? "ruxo").trim().toLowerCase());
  const activation = extension ? `&activateAppId=${extension}/chat_widget` : "";
  return `https://${hostname}/admin/themes/current/editor?context=apps${activation}`;
}

export function useShopifyInstallation(websiteUuid: string) {
  const { hostname, widget_installation } = useSuspenseWebsite(websiteUuid).data;
  const { accounts } = useSuspenseExternalAccounts().data;
  // May find no account, for example when the website has no installation. The application name is
  // then undefined and the default applies.
  const account = accounts.find(({ uuid }) => uuid === widget_installation?.eam_uuid);
  return {
    redirectToThemeEditor: () => openWebsite(shopifyThemeEditorUrl(hostname, account?.platform_app_name)),
    redirectToHelpCenter: () => void openExternalUrl(getGuideUrl("shopify")),
  };
}
