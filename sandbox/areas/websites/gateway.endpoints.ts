/*
 * Answers the calls that go through a connected Google or Webflow account. A handler first checks
 * that the account named in the request's header belongs to the workspace and to the right
 * platform, then reads the fixed tag manager lists or the workspace's Webflow sites. Publishing a
 * site also decides whether the widget is live on its website.
 */
import { z } from "zod";
import type { ExternalAccountPlatform } from "@/services/store-orders/external-accounts.types";
import type { GtmAccount, GtmContainer } from "@/services/websites/gtm.types";
import type { WebflowSite } from "@/services/websites/websites.types";
import { wire } from "../../core/endpoint";
import { later } from "../../core/later";
import type { SandboxContext } from "../../core/service";
import { forbidden, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { externalPlatformsApi } from "../../services/external-platforms";
import { GTM_ACCOUNTS, GTM_CONTAINERS } from "./tag-manager";
import { recordWidgetActivity, requireWebsiteManager } from "./websites";

const PUBLISHING_TIME = 2000;

function requireConnection({ externalAccounts }: Workspace, c: SandboxContext, platform: ExternalAccountPlatform) {
  const id = c.req.header("X-External-Account-UUID");
  // Id and platform must both match, so the id of a Google account does not open the Webflow
  // routes.
  if (!externalAccounts.some((account) => account.uuid === id && account.platform === platform))
    throw forbidden("The account is not connected");
}

function findWebflowSite(workspace: Workspace, c: SandboxContext, id: string): WebflowSite {
  // The connection comes first, so a caller without one gets the same refusal whether or not the
  // site exists.
  requireConnection(workspace, c, "webflow");
  return found(workspace.webflowSites.get(id), "Site");
}

export const endpoints = [
  externalPlatformsApi.get("/gtm/accounts", {
    response: wire<{ account: GtmAccount[] }>(),
    handle({ workspace, c }) {
      requireConnection(workspace, c, "google");
      return { account: GTM_ACCOUNTS };
    },
  }),

  externalPlatformsApi.get("/gtm/accounts/:id/containers", {
    response: wire<{ container: GtmContainer[] }>(),
    handle({ workspace, params, c }) {
      requireConnection(workspace, c, "google");
      // An unknown account gives an empty list, not an error. Account 6001 has two containers,
      // 6002 has one.
      return { container: GTM_CONTAINERS.filter(({ accountId }) => accountId === params.id) };
    },
  }),

  externalPlatformsApi.get("/gtm/containers/:id", {
    response: wire<GtmContainer>(),
    // The id here is the public one: GTM-K7W2P4B finds the main website's container, 7001 finds
    // nothing.
    handle({ workspace, params, c }) {
      requireConnection(workspace, c, "google");
      return found(
        GTM_CONTAINERS.find(({ publicId }) => publicId === params.id),
        "Container",
      );
    },
  }),

  externalPlatformsApi.get("/webflow/v2/sites/:id", {
    response: wire<WebflowSite>(),
    handle: ({ workspace, params, c }) => findWebflowSite(workspace, c, params.id),
  }),

  externalPlatformsApi.post("/webflow/v2/sites/:id/publish", {
    authorize: requireWebsiteManager,
    body: z.object({ customDomains: z.array(z.string()), publishToWebflowSubdomain: z.boolean() }),
    handle({ backend, workspace, params, c }) {
      const site = findWebflowSite(workspace, c, params.id);
      const website = workspace.websites.find(
        ({ widget_installation }) => widget_installation?.data?.site_id === params.id,
      );
      const { hostname, widget_installation } = found(website, "Site");
      // The status was stored by the website's script endpoint, so that call has to come before
      // publishing. Publishing while it is inactive takes the widget off again.
      if (widget_installation?.data?.status === "active") {
        workspace.liveWidgets.add(hostname);
        // Without a first visit at once, an alert would deny what the set-up has just said.
        recordWidgetActivity(workspace, hostname);
      } else {
        workspace.liveWidgets.delete(hostname);
      }
      // The answer does not wait for this. Until it runs, reading the site gives the previous
      // publication date.
      later(backend, PUBLISHING_TIME, () => {
        site.lastPublished = new Date().toISOString();
      });
    },
  }),
];
