/*
 * Looks up the manager client in the list of OAuth clients and starts creating it when the loaded
 * list lacks one. The id is read from that list and not from the creation's result, so it appears
 * once the list contains the new client.
 */
import { useIsMutating } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import { oauthClientsKeys } from "@/services/accounts/oauth-clients/clients.keys";
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { useEnsureWebhookManager } from "@/services/accounts/oauth-clients/clients.update";
import { findWebhookManagerClientId } from "@/services/accounts/oauth-clients/webhook-manager-client";

/** Finds the client that owns the organization's webhooks, or creates it. After a failure, trying again is up to the user. */
export function useWebhookManagerClient() {
  const { data: clients, isLoading: isListLoading, isError: isListError } = oauthClientsQuery.useQuery();
  const { mutate: ensure, isPending: isCreatePending, error: createError } = useEnsureWebhookManager();
  // Also sees a creation started by another component, which keeps two of them from creating a
  // client each.
  const isBeingCreated = useIsMutating({ mutationKey: oauthClientsKeys.createWebhookManager }) > 0;
  // Limits the automatic creation to one try per mount. Without it, a failed try would end
  // isBeingCreated and the effect would start the next one, over and over.
  const hasTried = useRef(false);
  const webhookManagerClientId = findWebhookManagerClientId(clients ?? []);
  // A list that is still loading or has failed doesn't prove that the client is missing, so
  // nothing is created then.
  const isMissing = clients !== undefined && !isListError && webhookManagerClientId === undefined;
  useEffect(() => {
    if (!isMissing || isBeingCreated || hasTried.current) return;
    hasTried.current = true;
    ensure();
  }, [isMissing, isBeingCreated, ensure]);

  return {
    webhookManagerClientId,
    isLoading: isListLoading || isCreatePending,
    isListLoading,
    isListError,
    isCreatePending,
    createError,
    // Calls the creation directly and so isn't held back by hasTried.
    retryCreate: () => ensure(),
  };
}
