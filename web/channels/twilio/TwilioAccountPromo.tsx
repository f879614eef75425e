import { useState } from "react";
import { z } from "zod";
import { Button } from "@/design-system/button/Button";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { getConfig } from "@/foundation/config/config.instance";
import { isApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { useConnectTwilioAccount } from "@/services/twilio/twilio.update";
import { ChannelPromo } from "../kit/ChannelPromo";
import { useTrackedAction } from "../kit/use-tracked-action";

const schema = z.object({
  account_sid: requiredText("Enter your Account SID.").regex(
    /^AC[\da-f]{32}$/i,
    "An Account SID is AC and 32 characters.",
  ),
  auth_token: requiredText("Enter your Auth Token."),
});

const getFieldErrors = (error: unknown) =>
  isApiError(error) && error.status === HttpStatus.Unauthorized
    ? { auth_token: "Twilio didn't accept this Account SID and Auth Token." }
    : undefined;

function TwilioAccountModal({ onClose }: { onClose: () => void }) {
  const form = useSchemaForm({ schema, saved: { account_sid: "", auth_token: "" }, mode: "onSubmit" });
  const connect = useConnectTwilioAccount();
  const tracked = useTrackedAction("twilio");
  const { twilioConsole, twilioSignUp } = getConfig().channelProviders;
  return (
    <FormModal
      form={form}
      title="Connect your Twilio account"
      description={
        <>
          You'll find both values in the <ExternalLink href={twilioConsole}>Twilio console</ExternalLink>. No account
          yet? <ExternalLink href={twilioSignUp}>Sign up for Twilio</ExternalLink>.
        </>
      }
      submitLabel="Connect"
      onSubmit={(credentials) => tracked("setup_account", connect.mutateAsync(credentials))}
      successMessage="Twilio account connected."
      errorMessage="Couldn't connect the Twilio account. Try again."
      getFieldErrors={getFieldErrors}
      onClose={onClose}
    >
      <TextField control={form.control} name="account_sid" labelText="Account SID" autoComplete="off" />
      <TextField control={form.control} name="auth_token" labelText="Auth Token" type="password" autoComplete="off" />
    </FormModal>
  );
}

export function TwilioAccountPromo() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ChannelPromo
        channel="twilio"
        title="Bring SMS messages into your inbox with Twilio"
        description="Messages sent to your Twilio numbers will appear as chats in Ruxo. Start by connecting your account."
        actions={
          <Button kind="primary" onClick={() => setIsOpen(true)}>
            Connect Twilio account
          </Button>
        }
      />
      {isOpen && <TwilioAccountModal onClose={() => setIsOpen(false)} />}
    </>
  );
}
