/*
 * Requests a code by SMS when the cooldown allows it, then opens the verification dialog for the
 * number.
 */
import { Button } from "@/design-system/button/Button";
import { useSendCode } from "./use-send-code";

interface WhatsAppVerifyButtonProps {
  row: { id: string };
  onOpenVerifyModal: (phoneNumberId: string) => void;
}

export function WhatsAppVerifyButton({ row, onOpenVerifyModal }: WhatsAppVerifyButtonProps) {
  const { sendCode, sendingMethod, isResendAvailable } = useSendCode(row.id);

  async function verify() {
    // During a cooldown a code has already been requested, so the dialog opens straight away.
    if (isResendAvailable) await sendCode("SMS");
    onOpenVerifyModal(row.id);
  }

  return (
    <Button size="sm" loading={sendingMethod !== undefined} onClick={verify}>
      Verify
    </Button>
  );
}
