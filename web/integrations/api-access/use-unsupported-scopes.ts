/*
 * Finds out which API access tabs hold clients or tokens with incompatible scopes. What a tab
 * holds is checked only if the caller enables the check and the user has access to that tab.
 * Otherwise its list stays empty or its check is switched off.
 */
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { getClientIdentifier } from "@/services/accounts/oauth-clients/clients.types";
import { useIncompatibleOAuthClients } from "@/services/accounts/oauth-clients/use-incompatible-oauth-clients";
import { isWebhookManagerClient } from "@/services/accounts/oauth-clients/webhook-manager-client";
import { useIncompatiblePersonalAccessTokens } from "@/services/accounts/personal-tokens/use-incompatible-personal-access-tokens";
import { ApiAccessTabId, useApiAccessTabAccess } from "./api-access-tabs";

/** Whether a tab holds anything with scopes that no role of the organization grants. */
export function useTabsWithIncompatibleScopes(enabled = true): Partial<Record<ApiAccessTabId, boolean>> {
  const access = useApiAccessTabAccess();
  const readsClients = enabled && access[ApiAccessTabId.OAUTH_CLIENTS];
  const { data: clients = [] } = oauthClientsQuery.useQuery(undefined, { enabled: readsClients });
  // A disabled query can still return cached clients, so the list is emptied here as well. Webhook
  // manager clients are left out and never mark the tab.
  const ownClients = readsClients ? clients.filter((client) => !isWebhookManagerClient(client)) : [];
  const { incompatibleClientIds } = useIncompatibleOAuthClients(ownClients.map(getClientIdentifier));
  const tokenIds = useIncompatiblePersonalAccessTokens(enabled && access[ApiAccessTabId.PERSONAL_ACCESS_TOKENS]);
  return {
    [ApiAccessTabId.OAUTH_CLIENTS]: incompatibleClientIds.length > 0,
    [ApiAccessTabId.PERSONAL_ACCESS_TOKENS]: tokenIds.length > 0,
  };
}

/**
 * True as soon as one tab is affected.
 */
export const useHasUnsupportedScopes = (enabled = true): boolean =>
  Object.values(useTabsWithIncompatibleScopes(enabled)).includes(true);
