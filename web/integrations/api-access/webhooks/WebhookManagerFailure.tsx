import { Alert } from "@/design-system/alert/Alert";
import { logError } from "@/foundation/observability/log-error";
import type { useWebhookManagerClient } from "./use-webhook-manager-client";

/** Says why no webhook can be created or listed: the client that would own them is missing. */
export function WebhookManagerFailure({ manager }: { manager: ReturnType<typeof useWebhookManagerClient> }) {
  const { webhookManagerClientId, isCreateError, retryCreate } = manager;
  if (webhookManagerClientId || !isCreateError) return null;
  const retry = () => void retryCreate().catch((error) => logError("Failed to set up webhooks:", error));
  return (
    <Alert kind="error" title="Couldn't set up webhooks" primaryButton={{ children: "Try again", onClick: retry }}>
      Check your connection and try again.
    </Alert>
  );
}
