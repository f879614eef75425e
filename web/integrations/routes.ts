import { index, layout, type RouteConfigEntry, route } from "@react-router/dev/routes";

/** The pages of installed applications. File paths are relative to `web/`. */
export const applicationRoutes: RouteConfigEntry[] = [];

const apiAccess = (file: string) => `integrations/api-access/${file}`;

/** The integrations directory and the API access, below `/settings`. */
export const integrationsSettingsRoutes: RouteConfigEntry[] = [
  route("integrations/api-access", apiAccess("api-access-layout.route.tsx"), [
    layout(apiAccess("api-access-page.route.tsx"), [
      index(apiAccess("api-access-index.route.ts")),
      route("apis-sdks", apiAccess("overview/apis-sdks.route.tsx")),
      route("legacy-webhooks", apiAccess("webhooks/legacy-webhooks.route.tsx")),
      route("personal-access-tokens", apiAccess("tokens/personal-access-tokens.route.tsx")),
    ]),
  ]),
  route("integrations/api-access/personal-access-tokens/new", apiAccess("tokens/tokens-overlay.route.tsx"), [
    index(apiAccess("tokens/new-token.route.tsx")),
  ]),
];
