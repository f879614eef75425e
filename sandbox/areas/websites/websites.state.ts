import { parseProductSource } from "@/services/configuration/product-source";
import type { WebsiteDemoMock } from "@/services/websites/demo/mocks.types";
import type { WebflowSite } from "@/services/websites/websites.types";
import { type AreaState, daysAgo } from "../../core/workspace";
import { connectPlatform } from "./platforms";
import { createWidgetTag } from "./tag-manager";
import { addWebsite } from "./websites";

/** The websites themselves are in the stores' state, since orders belong to them. */
interface WebsitesData {
  /** The hosts whose pages load the widget. The service only learns of it from a visit. */
  liveWidgets: Set<string>;
  /** The unused OAuth states, each with the time at which it expires. */
  oauthStates: Map<string, number>;
  /** By site id. */
  webflowSites: Map<string, WebflowSite>;
  websiteDemos: WebsiteDemoMock[];
}

declare module "../../core/workspace" {
  interface Workspace extends WebsitesData {}
}

export const state: AreaState<WebsitesData> = {
  createSample: () => ({ liveWidgets: new Set(), oauthStates: new Map(), webflowSites: new Map(), websiteDemos: [] }),
  populate(workspace) {
    const { isNew, source } = workspace.options;
    if (isNew) {
      const platform = parseProductSource(source);
      if (!platform) return;
      const website = addWebsite(workspace, "birchandbloom.example");
      // The sign-up from a platform knows it.
      workspace.organization.company = { website: `https://${website.hostname}` };
      if (platform !== "shopify") website.technologies = [];
      connectPlatform(workspace, website, platform);
      return;
    }
    const events = addWebsite(workspace, "events.birchandbloom.example");
    connectPlatform(workspace, events, "google");
    createWidgetTag(events, "6001", "7002");
    Object.assign(events, {
      status: "disconnected",
      first_activity_date: daysAgo(120),
      last_activity_date: daysAgo(23),
    });
    for (const website of workspace.websites) {
      website.author_account_id = workspace.accounts[0]?.account_id ?? null;
      if (website.status === "connected") workspace.liveWidgets.add(website.hostname);
    }
  },
};
