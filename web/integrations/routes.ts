import type { RouteObject } from "react-router";
import { index, layout, route } from "@/routing/route-table";

/** The pages without a frame of another section around them. */
export const applicationRoutes: RouteObject[] = [
  route("apps", () => import("./apps/apps-layout.route"), [
    index(() => import("./apps/first-app.route")),
    route(":slug", () => import("./apps/app-overview.route")),
    route(":slug/settings", () => import("./apps/app-settings.route")),
    route(":slug/app-view", () => import("./apps/app-view.route")),
  ]),
  // These forms cover the whole window, the settings' navigation too.
  layout(
    () => import("./api-access/api-access-overlay.route"),
    [
      route(
        "settings/integrations/api-access/personal-access-tokens/new",
        () => import("./api-access/tokens/new-token.route"),
      ),
      route(
        "settings/integrations/api-access/oauth-clients/new",
        () => import("./api-access/clients/new-client.route"),
      ),
      route(
        "settings/integrations/api-access/oauth-clients/:clientId/edit",
        () => import("./api-access/clients/edit-client.route"),
      ),
      route("settings/integrations/api-access/webhooks/new", () => import("./api-access/webhooks/new-webhook.route")),
    ],
  ),
];

/** The integrations directory and the API access, below `/settings`. */
export const integrationsSettingsRoutes: RouteObject[] = [
  route("integrations/directory", () => import("./directory/directory.route")),
  route("integrations/mcp", () => import("./directory/mcp.route")),
  route("integrations/api-usage", () => import("./api-access/usage/api-usage.route")),
  route("integrations/api-access", () => import("./api-access/api-access-layout.route"), [
    index(() => import("./api-access/api-access-index.route")),
    route("apis-sdks", () => import("./api-access/overview/apis-sdks.route")),
    route("webhooks", () => import("./api-access/webhooks/webhooks.route")),
    route("legacy-webhooks", () => import("./api-access/webhooks/legacy-webhooks.route")),
    route("personal-access-tokens", () => import("./api-access/tokens/personal-access-tokens.route")),
    route("oauth-clients", () => import("./api-access/clients/oauth-clients.route")),
  ]),
];
