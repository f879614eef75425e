/*
 * Asks for the support address and stores it in the organization's license before the parent hears
 * of it. Submitting first validates the trimmed input, then saves it if it changed, and only then
 * calls `onSubmit`. The parent keeps this form on screen while it looks up the email provider, so
 * one button shows both waits.
 */
import { useState } from "react";
import { Input } from "@/design-system/input/Input";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { isValidEmail } from "@/foundation/validation/email";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { useUpdateLicense } from "@/services/fernholt/licenses/licenses.update";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { ForwardingStepper } from "./ForwardingStepper";

interface EmailEntrySubStepProps {
  /**
   * The address is saved and its provider is being looked up.
   */
  isDetecting: boolean;
  isCompleting: boolean;
  /** Called with the support address once it is saved. */
  onSubmit: (email: string) => void;
  onSkip: () => void;
}

export function EmailEntrySubStep({ isDetecting, isCompleting, onSubmit, onSkip }: EmailEntrySubStepProps) {
  const account = accountQuery.useSuspenseQuery().data;
  const license = useOrganizationLicense();
  const savedEmail = license.settings.defaultMailboxDescription;
  // `||` lets an empty saved address fall back to the account's own. This is only the starting
  // value; later changes to either don't reach the field.
  const [email, setEmail] = useState(savedEmail || account.email);
  const [error, setError] = useState<string>();
  const { mutateAsync: updateLicense } = useUpdateLicense();
  const { run, isPending: isSaving } = useAsyncAction();
  // The trimmed form is what gets checked, compared and saved, so an input of blanks counts as
  // empty and disables the button.
  const address = email.trim();

  async function submit(): Promise<void> {
    if (!isValidEmail(address)) {
      setError("Enter a valid email address");
      return;
    }
    const update = { settings: { defaultMailboxDescription: address } };
    // An unchanged address needs no request and counts as saved. After a failed update the owner
    // stays on the form and can submit again.
    const isSaved =
      address === savedEmail ||
      (await run(() => updateLicense({ licenseID: license.ID, update }), {
        errorMessage: "Couldn't save your support email. Try again.",
      }));
    if (isSaved) onSubmit(address);
  }

  return (
    <SetupStepLayout
      banner={<ForwardingStepper activeStep={1} />}
      title="Get your first tickets"
      description="Enter your support email. We'll help you set it up to forward incoming emails to your Ruxo inbox."
      onSubmit={submit}
      primaryButton={{
        children: "Set up forwarding",
        disabled: !address || isCompleting,
        loading: isSaving || isDetecting,
      }}
      primaryButtonDisabledTooltip={address ? undefined : "Enter support email to continue"}
      secondaryButton={{ children: "Skip for now", loading: isCompleting, onClick: onSkip }}
    >
      <Input
        type="email"
        inputSize="lg"
        labelText="Your support email"
        value={email}
        error={error !== undefined}
        errorMessage={error}
        placeholder="support@company.com"
        autoComplete="off"
        data-1p-ignore
        autoFocus
        // Their own address is only a guess.
        onFocus={({ target }) => target.select()}
        onChange={({ target }) => {
          // The address is only checked on submit, so an old error has to go as soon as the text
          // changes.
          setEmail(target.value);
          setError(undefined);
        }}
      />
    </SetupStepLayout>
  );
}
