import { createContext, use } from "react";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { Website } from "@/services/websites/websites.types";

/** The flow's pages below `base`. It begins and ends at `websitesPath`. */
export const buildWebsiteFlowRoutes = (base: string, websitesPath: string) => ({
  WEBSITES: websitesPath,
  ADD_WEBSITE: `${base}/add`,
  SELECT_INSTALL_METHOD: `${base}/add/select-method`,
  INSTALL_CODE: `${base}/install-code`,
  SUCCESS: `${base}/install-code/success`,
  CHECK_STATUS: `${base}/check-status`,
  CHECK_STATUS_SUCCESS: `${base}/install-code/success`,
  INSTALL_GTM: `${base}/install-gtm`,
  INSTALL_GTM_PUBLISH_TAG: `${base}/install-gtm/publish-tag`,
  INSTALL_SHOPIFY: `${base}/install-shopify`,
  INSTALL_WORDPRESS: `${base}/install-wordpress`,
  INSTALL_SQUARESPACE: `${base}/install-squarespace`,
  INSTALL_WEBFLOW: `${base}/install-webflow`,
});
export type WebsiteFlowRoutes = ReturnType<typeof buildWebsiteFlowRoutes>;

interface WebsiteFlow {
  routes: WebsiteFlowRoutes;
  showHeader: boolean;
  /** Names the flow's host in analytics events. */
  analyticsSource?: string;
  onWebsiteCreated?: (website: Website) => unknown;
}

/** Lets another page host the installation flow under its own path. By default it runs in the settings. */
export const WebsiteFlowContext = createContext<WebsiteFlow>({
  routes: buildWebsiteFlowRoutes(SettingsPaths.WEBSITES, SettingsPaths.WEBSITES),
  showHeader: true,
});

export const useWebsiteFlowRoutes = () => use(WebsiteFlowContext).routes;
export const useShowWebsiteFlowHeader = () => use(WebsiteFlowContext).showHeader;
export const useWebsiteFlowAnalyticsSource = () => use(WebsiteFlowContext).analyticsSource;
export const useOnWebsiteCreated = () => use(WebsiteFlowContext).onWebsiteCreated;
