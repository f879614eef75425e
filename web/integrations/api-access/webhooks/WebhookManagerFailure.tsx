import { Alert } from "@/design-system/alert/Alert";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import type { useWebhookManagerClient } from "./use-webhook-manager-client";

/** Says why no webhook can be created or listed: the client that would own them is missing. */
export function WebhookManagerFailure({ manager }: { manager: ReturnType<typeof useWebhookManagerClient> }) {
  const { webhookManagerClientId, createError, retryCreate } = manager;
  if (webhookManagerClientId || !createError) return null;
  const retry = () => void retryCreate().catch((error) => logError("Failed to set up webhooks:", error));
  return (
    <Alert kind="error" title="Couldn't set up webhooks" primaryButton={{ children: "Try again", onClick: retry }}>
      {getLoadingAdvice(createError)}
    </Alert>
  );
}
