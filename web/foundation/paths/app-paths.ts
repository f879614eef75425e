/*
 * Builds the paths of an application's pages from its slug, encoded so that a slash in it can't
 * add a segment.
 */
import { getConfig } from "../config/config.instance";

const ROOT = "/apps";
const getOverview = (slug: string) => `${ROOT}/${encodeURIComponent(slug)}`;

/** The pages of an installed application. */
export const appPaths = {
  root: ROOT,
  getOverview,
  getSettings: (slug: string) => `${getOverview(slug)}/settings`,
  getAppView: (slug: string) => `${getOverview(slug)}/app-view`,
  viewLabels: { fullscreen: "App", settings: "Settings" },
  // The configured address must end with a slash, as none is added here.
  getLegacyAppSettingsUrl: (slug: string) =>
    `${getConfig().web.quintaroAgentApp}apps/settings/${encodeURIComponent(slug)}`,
};
