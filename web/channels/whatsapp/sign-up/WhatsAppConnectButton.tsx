/*
 * Registers the row's number on a click and reports the outcome to analytics. The button keeps
 * loading until the number list has been refreshed too.
 */
import { Button } from "@/design-system/button/Button";
import { useWhatsAppAnalytics } from "../../analytics/use-omnichannel-analytics";
import { useRegisterWhatsAppNumber } from "./use-register-whatsapp-number";

export function WhatsAppConnectButton({ row }: { row: { id: string } }) {
  const { register, isPending } = useRegisterWhatsAppNumber();
  const analytics = useWhatsAppAnalytics();
  const track = (status: string) => () => analytics.trackChannelActionButtonClicked("settings", "connect", status);
  // The promise of `register` never rejects, so the click handler needs no catch.
  return (
    <Button
      size="sm"
      loading={isPending}
      onClick={() => register(row.id, { onSuccess: track("success"), onError: track("failed") })}
    >
      Connect
    </Button>
  );
}
