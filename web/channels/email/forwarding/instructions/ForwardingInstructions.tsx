import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import { ChatWithUsLink } from "../../ChatWithUsLink";
import type { ForwardingPlacement } from "../../email-analytics";
import styles from "./Instructions.module.css";
import { ProviderSection, type ProviderSectionOptions } from "./ProviderSection";
import { useSendInstructionsForm } from "./use-send-instructions-form";

interface ForwardingInstructionsProps extends ProviderSectionOptions {
  forwardingAddress: string;
  usage: ForwardingPlacement;
}

export function ForwardingInstructions({ forwardingAddress, usage, ...options }: ForwardingInstructionsProps) {
  const { openSendForm, sendForm } = useSendInstructionsForm(usage);
  return (
    <div className={styles.instructions}>
      <ProviderSection {...options} address={forwardingAddress} usage={usage} onSendInstructionsClick={openSendForm} />
      <Text as="div" className={styles.secondary}>
        Need help? <LinkButton onClick={openSendForm}>Send instructions</LinkButton> to your email admin
        {options.showProviderPicker && <ChatWithUsLink />}.
      </Text>
      {sendForm}
    </div>
  );
}
