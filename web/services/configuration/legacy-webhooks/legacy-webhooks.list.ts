import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import { checkPermission, Permission } from "../../permissions/permissions";
import { usePermissionState } from "../../permissions/use-permission";
import { CONFIGURATION_API } from "../configuration-api.constants";
import { type LegacyWebhook, legacyWebhooksApi } from "./legacy-webhooks.instance";

export const legacyWebhooksQuery = createEntityQuery<LegacyWebhook[], void>({
  getKey: () => [CONFIGURATION_API, "legacy-webhooks"],
  fetch: async () => (await unwrap(legacyWebhooksApi().list())).events,
  freshness: "minute",
});

export const useDeleteLegacyWebhook = createMutationHook({
  mutationFn: (webhook: Pick<LegacyWebhook, "id">) => unwrapDeletion(legacyWebhooksApi().delete(webhook)),
  onSuccess: (_, { id }) =>
    legacyWebhooksQuery.update(undefined, (webhooks) => webhooks.filter((webhook) => webhook.id !== id)),
});

/** For loaders. A list that can't be read counts as empty. */
export async function hasLegacyWebhooks(): Promise<boolean> {
  if (!(await checkPermission(Permission.ManageLegacyWebhooks))) return false;
  try {
    return (await legacyWebhooksQuery.ensure()).length > 0;
  } catch (error) {
    logError("Failed to load legacy webhooks:", error);
    return false;
  }
}

/** False until the list is loaded. */
export function useHasLegacyWebhooks(): boolean {
  const { hasPermission } = usePermissionState(Permission.ManageLegacyWebhooks);
  const { data: webhooks = [] } = legacyWebhooksQuery.useQuery(undefined, { enabled: hasPermission });
  return hasPermission && webhooks.length > 0;
}
