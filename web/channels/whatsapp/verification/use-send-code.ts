/*
 * Joins the request for a verification code with the resend cooldown of the same number, for both
 * the verify button and the dialog.
 */
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useRequestWhatsAppCode } from "@/services/whatsapp/phone-numbers.update";
import type { WhatsAppCodeMethod } from "@/services/whatsapp/whatsapp.types";
import { useWhatsAppResendCooldown } from "./use-whatsapp-resend-cooldown";

/** Requests a number's verification code. A request that succeeds starts the cooldown. */
export function useSendCode(id: string) {
  // `startCooldown` is held back from the result, so callers can start a cooldown only through a
  // request.
  const { startCooldown, ...cooldown } = useWhatsAppResendCooldown(id);
  const request = useRequestWhatsAppCode({ onSuccess: (_, { method }) => startCooldown(method) });
  const { run } = useAsyncAction();
  // The variables of a mutation outlive the request, so they count only while it is pending.
  // Otherwise the button would go on loading.
  return {
    ...cooldown,
    sendingMethod: request.isPending ? request.variables.method : undefined,
    sendCode: (method: WhatsAppCodeMethod) =>
      run(() => request.mutateAsync({ id, method }), {
        successMessage: "Verification code sent.",
        errorMessage: "Failed to send confirmation code. Try again later.",
      }),
  };
}
