/*
 * Decides which API access tabs a user may open. One pure function turns two permissions and the
 * presence of legacy webhooks into a yes or no per tab; a hook feeds it for rendering and an async
 * guard feeds it for route loaders, so the tab bar and the addresses follow the same rules.
 */
import { redirect } from "react-router";
import { ApiAccessPaths } from "@/foundation/paths/api-access-paths";
import { hasLegacyWebhooks, useHasLegacyWebhooks } from "@/services/configuration/legacy-webhooks/legacy-webhooks.list";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

export const ApiAccessTabId = {
  APIS_SDKS: "apis-sdks",
  WEBHOOKS: "webhooks",
  LEGACY_WEBHOOKS: "legacy-webhooks",
  PERSONAL_ACCESS_TOKENS: "personal-access-tokens",
  OAUTH_CLIENTS: "oauth-clients",
} as const;
export type ApiAccessTabId = (typeof ApiAccessTabId)[keyof typeof ApiAccessTabId];

interface ApiAccessTab {
  id: ApiAccessTabId;
  label: string;
  path: string;
  analyticsName: string;
}

/** In the order of the tab bar. */
export const API_ACCESS_TABS: readonly ApiAccessTab[] = [
  { id: "apis-sdks", label: "APIs & SDKs", path: ApiAccessPaths.APIS_SDKS, analyticsName: "apis_sdks" },
  { id: "webhooks", label: "Webhooks", path: ApiAccessPaths.WEBHOOKS, analyticsName: "webhooks" },
  {
    id: "legacy-webhooks",
    label: "Legacy webhooks",
    path: ApiAccessPaths.LEGACY_WEBHOOKS,
    analyticsName: "legacy_webhooks",
  },
  {
    id: "personal-access-tokens",
    label: "Personal access tokens",
    path: ApiAccessPaths.PERSONAL_ACCESS_TOKENS,
    analyticsName: "personal_access_tokens",
  },
  { id: "oauth-clients", label: "OAuth clients", path: ApiAccessPaths.OAUTH_CLIENTS, analyticsName: "oauth_clients" },
];

/**
 * Being a Record over the ids, it makes a new tab id a compile error until an access rule is
 * written for it.
 */
type ApiAccessTabAccess = Record<ApiAccessTabId, boolean>;

/**
 * Webhooks need both permissions: with manageApi true and manageWebhooks false, OAuth clients open
 * but webhooks don't.
 */
export const getApiAccessTabAccess = (
  manageApi: boolean,
  manageWebhooks: boolean,
  hasLegacyWebhooks: boolean,
): ApiAccessTabAccess => ({
  "apis-sdks": true,
  webhooks: manageApi && manageWebhooks,
  "legacy-webhooks": hasLegacyWebhooks,
  "personal-access-tokens": true,
  "oauth-clients": manageApi,
});

export const useApiAccessTabAccess = (): ApiAccessTabAccess =>
  getApiAccessTabAccess(
    usePermission(Permission.ManageApi),
    usePermission(Permission.ManageWebhooks),
    useHasLegacyWebhooks(),
  );

/** For the loader of a tab: a redirect to the first tab when the user may not open this one. */
export async function guardApiAccessTab(tab: ApiAccessTabId): Promise<Response | undefined> {
  // The results are spread by position, so their order must match the parameters. Legacy webhooks
  // are looked up just for their own tab; for another tab that entry is false and isn't read.
  const access = getApiAccessTabAccess(
    ...(await Promise.all([
      checkPermission(Permission.ManageApi),
      checkPermission(Permission.ManageWebhooks),
      tab === ApiAccessTabId.LEGACY_WEBHOOKS && hasLegacyWebhooks(),
    ])),
  );
  // The redirect can't loop, because the first tab is open to everyone.
  return access[tab] ? undefined : redirect(ApiAccessPaths.APIS_SDKS);
}
