import { Badge } from "@/design-system/badge/Badge";
import { useHasLegacyWebhooks } from "@/services/configuration/legacy-webhooks/legacy-webhooks.list";
import { useHasUnsupportedScopes } from "./use-unsupported-scopes";

/** Marks the entry of the API access while one of its tabs needs attention. */
export function ApiAccessAlertBadge() {
  const hasUnsupportedScopes = useHasUnsupportedScopes();
  const hasLegacyWebhooks = useHasLegacyWebhooks();
  return hasUnsupportedScopes || hasLegacyWebhooks ? <Badge variant="alert" size="sm" /> : null;
}
