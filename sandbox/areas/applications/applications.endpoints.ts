/*
 * Serves the marketplace catalogue and keeps track of which applications are installed. Installing
 * and uninstalling change just the list of ids, never the catalogue, and the other routes combine
 * the two. The fixed paths stand before /v2/applications/:id, whose pattern fits them as well.
 */
import { AccountsScope } from "@/services/accounts/account-roles";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import { wire } from "../../core/endpoint";
import { found, notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { requireScope } from "../../services/accounts";
import { applicationsApi } from "../../services/applications";

const findApplication = ({ applications }: Workspace, id: string): MarketplaceApp =>
  found(
    applications.find((application) => application.id === id),
    "Application",
  );

export const endpoints = [
  applicationsApi.get("/v2/applications/installed", {
    response: wire<MarketplaceApp[]>(),
    // The result follows the order of the catalogue, not the order of installation.
    handle: ({ workspace }) =>
      workspace.applications.filter(({ id }) => workspace.installedApplicationIds.includes(id)),
  }),

  applicationsApi.get("/v2/applications/published", {
    response: wire<MarketplaceApp[]>(),
    handle: ({ workspace }) => workspace.applications,
  }),

  applicationsApi.get("/v2/applications/:id", {
    response: wire<MarketplaceApp>(),
    handle: ({ workspace, params }) => findApplication(workspace, params.id),
  }),

  applicationsApi.get("/v2/applications/:id/instance", {
    response: wire<{ application_id: string; organization_id: string }>(),
    // Two things can be missing here: the application itself, or its installation when the
    // catalogue does know it.
    handle({ workspace, params }) {
      const { id } = findApplication(workspace, params.id);
      if (!workspace.installedApplicationIds.includes(id)) throw notFound("Installation");
      return { application_id: id, organization_id: workspace.organization.organization_id };
    },
  }),

  applicationsApi.put("/v2/applications/:id/install", {
    handle({ workspace, params }) {
      const { id } = findApplication(workspace, params.id);
      // The Set makes a repeated install harmless: the id stays in the list once, in its old
      // place.
      workspace.installedApplicationIds = [...new Set([...workspace.installedApplicationIds, id])];
    },
  }),

  applicationsApi.delete("/v2/applications/:id/install", {
    authorize: requireScope(AccountsScope.ManageQuintaroApplications),
    // Removing an application that isn't installed leaves the list as it was, but an id outside
    // the catalogue is an error.
    handle({ workspace, params }) {
      const { id } = findApplication(workspace, params.id);
      workspace.installedApplicationIds = workspace.installedApplicationIds.filter((other) => other !== id);
    },
  }),
];
