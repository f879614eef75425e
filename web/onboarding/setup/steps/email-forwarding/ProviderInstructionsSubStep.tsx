/*
 * Shows how to forward emails from the owner's provider, or a picker as long as there is none. The
 * provider belongs to the parent: picking one or asking for another only calls `onProviderChange`,
 * and the new prop switches the view. Both views share the banner, the skip button and the form
 * that sends the instructions to someone else.
 */
import { trackInstructionsOpened } from "@/channels/email/email-analytics";
import { ProviderPicker } from "@/channels/email/forwarding/instructions/ProviderPicker";
import {
  EMAIL_PROVIDERS,
  getProviderInstructions,
} from "@/channels/email/forwarding/instructions/provider-instructions";
import { useSendInstructionsForm } from "@/channels/email/forwarding/instructions/use-send-instructions-form";
import { Icon } from "@/design-system/icon/Icon";
import { InstructionsList } from "@/design-system/instructions-list/InstructionsList";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import { defaultInboxAddress } from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import type { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import styles from "./EmailForwardingStep.module.css";
import { ForwardingStepper } from "./ForwardingStepper";

interface ProviderInstructionsSubStepProps {
  /**
   * Null brings up the picker, either because none was detected or because the owner wants to
   * choose again.
   */
  provider: EmailProvider | null;
  isCompleting: boolean;
  /** Called with null when the owner wants to choose again. */
  onProviderChange: (provider: EmailProvider | null) => void;
  onContinue: () => void;
  onSkip: () => void;
}

export function ProviderInstructionsSubStep({
  provider,
  isCompleting,
  onProviderChange,
  onContinue,
  onSkip,
}: ProviderInstructionsSubStepProps) {
  const address = defaultInboxAddress(useOrganizationLicense());
  // Called above the branch, as hooks must be, so both views can open the form. Each view also has
  // to render `sendForm`, or opening it would show nothing.
  const { openSendForm, sendForm } = useSendInstructionsForm("onboarding");
  // The picker replaces `secondaryButton` to change its kind, and has to spread this one into it,
  // or the label, the loading state and the handler would be lost.
  const frame = {
    banner: <ForwardingStepper activeStep={2} />,
    secondaryButton: { children: "Skip for now", loading: isCompleting, onClick: onSkip },
  };

  // Tracked as `manual`, which sets it apart from the `auto_detected` event of the parent.
  function choose(chosen: EmailProvider): void {
    trackInstructionsOpened("onboarding", "manual");
    onProviderChange(chosen);
  }

  // This view has no primary button, since picking a provider is what leads on. Returning here
  // also narrows `provider` to a real one for the lookups below.
  if (!provider) {
    return (
      <SetupStepLayout
        {...frame}
        title="Choose your email provider"
        secondaryButton={{ ...frame.secondaryButton, kind: "secondary" }}
      >
        <div className={styles.content}>
          <ProviderPicker onSelect={choose} />
          <Text as="div">
            Need help? <LinkButton onClick={openSendForm}>Send instructions</LinkButton> to your email admin.
          </Text>
          {sendForm}
        </div>
      </SetupStepLayout>
    );
  }

  const { name, icon } = EMAIL_PROVIDERS[provider];
  // The instructions of all providers are built with the workspace's inbox address, and the chosen
  // provider's are then taken out. The send link inside them opens the same form as the picker's.
  const instructions = getProviderInstructions({ address, usage: "onboarding", onSendInstructionsClick: openSendForm });
  const { header, steps, footer } = instructions[provider];
  // Continuing is disabled while the step completes, so that a skip under way can't be followed by
  // a move to testing.
  return (
    <SetupStepLayout
      {...frame}
      title={
        <span className={styles.provider}>
          <Icon source={icon} size={36} />
          {name}
        </span>
      }
      primaryButton={{ children: "Continue to testing", disabled: isCompleting, onClick: onContinue }}
    >
      <div className={styles.content}>
        <Text as="div">
          Not your provider? <LinkButton onClick={() => onProviderChange(null)}>Choose a different one</LinkButton>
        </Text>
        {header}
        <InstructionsList steps={steps} />
        <Text as="div">{footer}</Text>
        {sendForm}
      </div>
    </SetupStepLayout>
  );
}
