/*
 * Takes the 6-digit code for a phone number, submits it, and offers to send a new one. The form
 * owns the code, and `useController` ties it to the custom input. Resending goes through
 * `useSendCode` with the number's id. Its cooldown is kept in the settings store, so a code
 * requested with the verify button also blocks resending here until the time is up.
 */
import { useController } from "react-hook-form";
import { z } from "zod";
import { Button } from "@/design-system/button/Button";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Text } from "@/design-system/text/Text";
import { VerificationCodeInput } from "@/design-system/verification-code-input/VerificationCodeInput";
import { useVerifyWhatsAppCode } from "@/services/whatsapp/phone-numbers.update";
import { WhatsAppApiError } from "@/services/whatsapp/whatsapp.instance";
import { WhatsAppErrorCode } from "@/services/whatsapp/whatsapp.types";
import { useTrackedAction } from "../../kit/use-tracked-action";
import { useSendCode } from "./use-send-code";
import styles from "./WhatsAppVerifyCodeDialog.module.css";

/**
 * Checked on submit: with 5 characters the user gets this message under the input, and no request
 * is sent.
 */
const schema = z.object({ code: z.string().length(6, "Enter all 6 digits.") });

/**
 * The method is both the argument of `sendCode` and what `sendingMethod` is compared with, so just
 * the button of the running request shows as loading.
 */
const RESEND_OPTIONS = [
  { method: "SMS", label: "Send by SMS" },
  { method: "VOICE", label: "Call me" },
] as const;

/**
 * Separates a rejected code, which is reported at the input, from failures such as a lost
 * connection, for which `getFieldErrors` gives undefined.
 */
const isWrongCode = (error: unknown) =>
  error instanceof WhatsAppApiError && error.errorCode === WhatsAppErrorCode.InvalidCode;

interface WhatsAppVerifyCodeDialogProps {
  phoneNumber: string;
  /**
   * Identifies the number in the requests and in the cooldown, while `phoneNumber` is only shown
   * in the text.
   */
  phoneNumberId: string;
  onClose: () => void;
}

export function WhatsAppVerifyCodeDialog({ phoneNumber, phoneNumberId: id, onClose }: WhatsAppVerifyCodeDialogProps) {
  const form = useSchemaForm({ schema, saved: { code: "" }, mode: "onSubmit" });
  // The field's ref is passed on to the input as well, so that the form can focus it when
  // validation fails.
  const { field, fieldState } = useController({ control: form.control, name: "code" });
  const { sendCode, sendingMethod, isResendAvailable, secondsLeft, lastMethod } = useSendCode(id);
  const verify = useVerifyWhatsAppCode();
  const tracked = useTrackedAction("whatsapp");
  // Without a recorded method this falls back to SMS, the one that the verify button uses.
  const way = lastMethod === "VOICE" ? "phone call" : "SMS";

  return (
    <FormModal
      form={form}
      title="Verify your number"
      description={`Enter the 6-digit code that Meta sends to ${phoneNumber} by ${way}.`}
      submitLabel="Verify number"
      onSubmit={({ code }) => tracked("verify", verify.mutateAsync({ id, code }))}
      successMessage="Phone number verified."
      errorMessage="Couldn't verify the number. Try again."
      getFieldErrors={(error) => (isWrongCode(error) ? { code: "This code is wrong or has expired." } : undefined)}
      onClose={onClose}
    >
      <div className={styles.code}>
        <VerificationCodeInput
          ref={field.ref}
          value={field.value}
          onChange={field.onChange}
          error={fieldState.invalid}
        />
        {fieldState.error && (
          <Text as="div" size="sm" role="alert" className={styles.error}>
            {fieldState.error.message}
          </Text>
        )}
      </div>
      <Text as="div" size="sm" className={styles.resend}>
        {isResendAvailable ? (
          <>
            Didn't get a code?
            {RESEND_OPTIONS.map(({ method, label }) => (
              <Button
                key={method}
                kind="link"
                size="sm"
                loading={sendingMethod === method}
                onClick={() => sendCode(method)}
              >
                {label}
              </Button>
            ))}
          </>
        ) : (
          `You can ask for a new code in ${secondsLeft} s.`
        )}
      </Text>
    </FormModal>
  );
}
