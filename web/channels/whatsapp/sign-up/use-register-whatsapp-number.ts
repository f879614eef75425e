/*
 * Registers one number and handles the outcome for its callers. Failures with a known cause get a
 * toast of their own; others are logged and get the general one. After either outcome the number
 * list is refreshed, and only then are the shared connecting flag and the local pending state
 * cleared.
 */
import { useState } from "react";
import { showToast, type Toast } from "@/design-system/toast/toasts";
import { HttpStatus } from "@/foundation/http/http-status";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { logError } from "@/foundation/observability/log-error";
import { whatsAppNumbersQuery } from "@/services/whatsapp/phone-numbers.get";
import { useRegisterNumberMutation } from "@/services/whatsapp/phone-numbers.update";
import { WhatsAppApiError } from "@/services/whatsapp/whatsapp.instance";
import { WhatsAppErrorCode } from "@/services/whatsapp/whatsapp.types";
import { settingsStore } from "@/stores/settings/use-settings-store";
import { rememberFirstAsset } from "../../kit/remember-first-asset";

/**
 * Undefined means the failure is unexpected, which makes `register` log it. The first case needs
 * both the status and the code, so a conflict with another code goes on to the rate limit check.
 */
function describeExpectedFailure(error: unknown): Omit<Toast, "kind"> | undefined {
  if (!(error instanceof WhatsAppApiError)) return undefined;
  if (error.errorStatus === HttpStatus.Conflict && error.errorCode === WhatsAppErrorCode.AlreadyRegisteredElsewhere) {
    const onClick = () => void openExternalUrl(helpArticleUrl("migrating-a-whatsapp-number"));
    return {
      content: "Phone number is already connected to another provider.",
      action: { label: "Learn how to migrate", onClick },
    };
  }
  return error.errorCode === WhatsAppErrorCode.RateLimitExceeded
    ? { content: "Meta's registration limit reached. Try again in 72 hours." }
    : undefined;
}

export function useRegisterWhatsAppNumber() {
  const { mutateAsync } = useRegisterNumberMutation();
  const [isPending, setIsPending] = useState(false);

  /** Shows a failure itself, and never rejects. */
  async function register(id: string, callbacks: { onSuccess?: () => void; onError?: () => void } = {}) {
    setIsPending(true);
    try {
      await mutateAsync({ id });
      rememberFirstAsset("whatsapp", id);
      callbacks.onSuccess?.();
    } catch (error) {
      const expected = describeExpectedFailure(error);
      if (!expected) logError("A WhatsApp number couldn't be connected", error);
      // Spreading undefined adds nothing, so the general text stays. An expected failure comes
      // later in the object, so its content wins.
      showToast({ kind: "error", content: "Couldn’t connect phone number.", ...expected });
      callbacks.onError?.();
    }
    // Awaited before the flag is cleared. Otherwise the settings page could fall back to the promo
    // while the list still lacks the new number.
    await whatsAppNumbersQuery.invalidate();
    settingsStore.getState().setWhatsAppConnectingWaba(false);
    setIsPending(false);
  }

  return { register, isPending };
}
