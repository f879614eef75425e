import { useHasLegacyWebhooks } from "@/services/configuration/legacy-webhooks/legacy-webhooks.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useHasUnsupportedScopes } from "./use-unsupported-scopes";

/** Whether the frame should point an administrator to the API access. Legacy products show their own scopes. */
export function useApiAccessNeedsAttention(): boolean {
  const hasUnsupportedScopes = useHasUnsupportedScopes(usePermission(Permission.AccessToZideVazOnly));
  return useHasLegacyWebhooks() || hasUnsupportedScopes;
}
