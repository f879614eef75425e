import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { twilioAccountQuery } from "@/services/twilio/account.get";
import { useDisconnectTwilioAccount } from "@/services/twilio/twilio.update";
import { ChannelPage } from "../kit/ChannelPage";
import { DisconnectModal } from "../kit/DisconnectModal";
import { TwilioSettingsPage } from "./TwilioSettingsPage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Twilio | Settings",
    description: "Answer the SMS messages to your Twilio numbers from the inbox.",
  },
};

function DisconnectAccountButton() {
  const { data: account } = twilioAccountQuery.useQuery();
  const disconnect = useDisconnectTwilioAccount();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      {account && (
        <Button size="sm" onClick={() => setIsOpen(true)}>
          Disconnect account
        </Button>
      )}
      {isOpen && (
        <DisconnectModal
          channel="twilio"
          action="disconnect_account"
          title="Disconnect your Twilio account?"
          successMessage="Twilio account disconnected."
          errorMessage="Couldn't disconnect the Twilio account."
          onDisconnect={() => disconnect.mutateAsync()}
          onClose={() => setIsOpen(false)}
        >
          Messages to its numbers will no longer appear in your inbox. The numbers stay in your Twilio account.
        </DisconnectModal>
      )}
    </>
  );
}

export default function TwilioSettingsLayout() {
  return (
    <ChannelPage channel="twilio" actions={<DisconnectAccountButton />}>
      <TwilioSettingsPage />
    </ChannelPage>
  );
}
