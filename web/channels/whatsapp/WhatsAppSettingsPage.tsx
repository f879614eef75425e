/*
 * Shows the WhatsApp settings: a loader while an account is being connected, else the numbers
 * table or, without numbers, a setup alert and a promo whose button starts the Facebook login. The
 * sign-up listener sits beside the content, not inside it, because the content swaps its whole
 * tree as soon as a connection starts. Were the listener part of that tree, it would unmount and
 * end its own wait. The two are joined by a store flag, which the listener sets and the content
 * reads.
 */
import { useIsMutating } from "@tanstack/react-query";
import { Button } from "@/design-system/button/Button";
import { Loader } from "@/design-system/loader/Loader";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { refreshChannel } from "@/services/channels/mark-channel";
import { useWhatsAppNumbers, whatsAppNumbersQuery } from "@/services/whatsapp/phone-numbers.get";
import { whatsAppNumbersKeys } from "@/services/whatsapp/phone-numbers.keys";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { useWhatsAppAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelNeedsSetupAlert } from "../kit/ChannelNeedsSetupAlert";
import { ChannelEmptyState, ChannelPromo } from "../kit/ChannelPromo";
import { useWhatsAppAuth } from "./sign-up/use-whatsapp-auth";
import { WhatsAppEmbeddedSignupListener } from "./sign-up/WhatsAppEmbeddedSignupListener";
import { WhatsAppInboxBanner } from "./WhatsAppInboxBanner";
import { WhatsAppNumbersTable } from "./WhatsAppNumbersTable";

export function WhatsAppSettingsPage() {
  useRefreshOnFocus(() => Promise.all([whatsAppNumbersQuery.invalidate(), refreshChannel("whatsapp")]));
  return (
    <>
      <WhatsAppEmbeddedSignupListener />
      <WhatsAppContent />
    </>
  );
}

function WhatsAppContent() {
  const numbers = useWhatsAppNumbers();
  // Two signals cover one connection. The count is above 0 while the account is being linked, and
  // the store flag also spans the registration that follows, up to the reloaded list, so the promo
  // doesn't show in between.
  const isLinking = useIsMutating({ mutationKey: whatsAppNumbersKeys.connectMutation }) > 0;
  const isSigningUp = useSettingsStore((state) => state.whatsAppConnectingWaba);
  if (isLinking || isSigningUp) {
    return (
      <ChannelEmptyState
        icon={<Loader size="lg" />}
        title="Connecting your WhatsApp account…"
        description="This usually takes a few seconds."
      />
    );
  }
  return numbers.length > 0 ? (
    <>
      <WhatsAppInboxBanner />
      <WhatsAppNumbersTable numbers={numbers} />
    </>
  ) : (
    <>
      <ChannelNeedsSetupAlert channel="whatsapp" />
      <WhatsAppPromo />
    </>
  );
}

function WhatsAppPromo() {
  const { login, isLoggingIn } = useWhatsAppAuth();
  const analytics = useWhatsAppAnalytics();
  // Gives login a callback to call later, so the event is sent with the outcome and not at the
  // click.
  const track = (status: string) => () => analytics.trackChannelSetupButtonClicked("settings", status);
  return (
    <ChannelPromo
      channel="whatsapp"
      title="Bring WhatsApp chats into your inbox"
      description="WhatsApp messages will appear as chats in Ruxo. Start by connecting your Facebook account."
      actions={
        <Button
          kind="primary"
          loading={isLoggingIn}
          onClick={() => login({ onSuccess: track("success"), onError: track("failed") })}
        >
          Continue with Facebook
        </Button>
      }
    />
  );
}
