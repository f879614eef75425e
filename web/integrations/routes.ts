import { index, layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

const apiAccess = (file: string) => `integrations/api-access/${file}`;

/** The pages without a frame of another section around them. File paths are relative to `web/`. */
export const applicationRoutes: RouteConfigEntry[] = [
  route("apps", "integrations/apps/apps-layout.route.tsx", [
    index("integrations/apps/first-app.route.tsx"),
    route(":slug", "integrations/apps/app-overview.route.tsx"),
    route(":slug/settings", "integrations/apps/app-settings.route.tsx"),
    route(":slug/app-view", "integrations/apps/app-view.route.tsx"),
  ]),
  // These forms cover the whole window, the settings' navigation too.
  layout(apiAccess("api-access-overlay.route.tsx"), [
    route("settings/integrations/api-access/personal-access-tokens/new", apiAccess("tokens/new-token.route.tsx")),
    route("settings/integrations/api-access/oauth-clients/new", apiAccess("clients/new-client.route.tsx")),
    route("settings/integrations/api-access/oauth-clients/:clientId/edit", apiAccess("clients/edit-client.route.tsx")),
    route("settings/integrations/api-access/webhooks/new", apiAccess("webhooks/new-webhook.route.tsx")),
  ]),
];

/** The integrations directory and the API access, below `/settings`. */
export const integrationsSettingsRoutes: RouteConfigEntry[] = [
  route("integrations/directory", "integrations/directory/directory.route.tsx"),
  route("integrations/mcp", "integrations/directory/mcp.route.tsx"),
  route("integrations/api-usage", apiAccess("usage/api-usage.route.tsx")),
  route("integrations/api-access", apiAccess("api-access-layout.route.tsx"), [
    index(apiAccess("api-access-index.route.ts")),
    route("apis-sdks", apiAccess("overview/apis-sdks.route.tsx")),
    route("webhooks", apiAccess("webhooks/webhooks.route.tsx")),
    route("legacy-webhooks", apiAccess("webhooks/legacy-webhooks.route.tsx")),
    route("personal-access-tokens", apiAccess("tokens/personal-access-tokens.route.tsx")),
    route("oauth-clients", apiAccess("clients/oauth-clients.route.tsx")),
  ]),
];
