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

/** Finds the client that owns the organization's webhooks, or creates it. After a failure, trying again is up to the user. */
export function useWebhookManagerClient() {
  const { data: clients, isLoading: isListLoading, isError: isListError } = oauthClientsQuery.useQuery();
  const { mutate: create, isPending: isCreatePending, error: createError } = useCreateClient(MUTATION);
  const isBeingCreated = useIsMutating(MUTATION) > 0;
  const hasTried = useRef(false);
  const webhookManagerClientId = findWebhookManagerClientId(clients ?? []);
  const isMissing = clients !== undefined && !isListError && webhookManagerClientId === undefined;
  useEffect(() => {
    if (!isMissing || isBeingCreated || hasTried.current) return;
    hasTried.current = true;
    create(createWebhookManagerRequest());
  }, [isMissing, isBeingCreated, create]);

  /** The failed request may have created the client all the same. */
  async function retryCreate(): Promise<void> {
    const current = await oauthClientsQuery.fetch();
    if (!findWebhookManagerClientId(current)) create(createWebhookManagerRequest());
  }

  return {
    webhookManagerClientId,
    isLoading: isListLoading || isCreatePending,
    isListLoading,
    isListError,
    isCreatePending,
    createError,
    retryCreate,
  };
}
