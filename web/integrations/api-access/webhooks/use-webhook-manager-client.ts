import { useIsMutating } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import { oauthClientsKeys } from "@/services/accounts/oauth-clients/clients.keys";
import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { useCreateClient } from "@/services/accounts/oauth-clients/clients.update";
import {
  createWebhookManagerRequest,
  findWebhookManagerClientId,
} from "@/services/accounts/oauth-clients/webhook-manager-client";

const MUTATION = { mutationKey: oauthClientsKeys.createWebhookManager };

/** Finds the client that owns the organization's webhooks, or creates it, at most once for each mounted component. */
export function useWebhookManagerClient() {
  const { data: clients, isLoading: isListLoading, isError: isListError } = oauthClientsQuery.useQuery();
  const { mutate: create, isPending: isCreatePending, isError: isCreateError } = useCreateClient(MUTATION);
  const isBeingCreated = useIsMutating(MUTATION) > 0;
  const hasTried = useRef(false);
  const webhookManagerClientId = findWebhookManagerClientId(clients ?? []);
  const isMissing = clients !== undefined && !isListError && webhookManagerClientId === undefined;
  useEffect(() => {
    if (!isMissing || isBeingCreated || hasTried.current) return;
    hasTried.current = true;
    create(createWebhookManagerRequest());
  }, [isMissing, isBeingCreated, create]);
  return {
    webhookManagerClientId,
    isLoading: isListLoading || isCreatePending,
    isListLoading,
    isListError,
    isCreatePending,
    isCreateError,
  };
}
