import { Alert } from "@/design-system/alert/Alert";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import type { useWebhookManagerClient } from "./use-webhook-manager-client";

/** Says why no webhook can be created or listed: the client that would own them is missing. */
export function WebhookManagerFailure({ manager }: { manager: ReturnType<typeof useWebhookManagerClient> }) {
  const { webhookManagerClientId, createError, retryCreate } = manager;
  if (webhookManagerClientId || !createError) return null;
  return (
    <Alert
      kind="error"
      title="Couldn't set up webhooks"
      primaryButton={{ children: "Try again", onClick: retryCreate }}
    >
      {getLoadingAdvice(createError)}
    </Alert>
  );
}
