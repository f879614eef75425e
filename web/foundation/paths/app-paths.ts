import { getConfig } from "../config/config.instance";

const getOverview = (slug: string) => `/apps/${encodeURIComponent(slug)}`;

/** The pages of an installed application. */
export const appPaths = {
  getOverview,
  getSettings: (slug: string) => `${getOverview(slug)}/settings`,
  getAppView: (slug: string) => `${getOverview(slug)}/app-view`,
  viewLabels: { fullscreen: "App", settings: "Settings" },
  getLegacyAppSettingsUrl: (slug: string) =>
    `${getConfig().web.quintaroAgentApp}apps/settings/${encodeURIComponent(slug)}`,
};
