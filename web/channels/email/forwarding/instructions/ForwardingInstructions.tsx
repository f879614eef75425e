import { useState } from "react";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import { track } from "@/services/analytics/analytics.instance";
import { ChatWithUsLink } from "../../ChatWithUsLink";
import type { ForwardingPlacement } from "../../email-analytics";
import styles from "./Instructions.module.css";
import { ProviderSection, type ProviderSectionOptions } from "./ProviderSection";
import { SendForwardingInstructionsForm } from "./SendForwardingInstructionsForm";

interface ForwardingInstructionsProps extends ProviderSectionOptions {
  forwardingAddress: string;
  usage: ForwardingPlacement;
}

export function ForwardingInstructions({ forwardingAddress, usage, ...options }: ForwardingInstructionsProps) {
  // Counts the requests, so that a second one brings the open form into view again; 0 while it is closed.
  const [sendRequests, setSendRequests] = useState(0);

  function openSendForm() {
    track().buttonClicked({ action: "SEND_FORWARDING_INSTRUCTIONS", placement: usage });
    setSendRequests(sendRequests + 1);
  }

  return (
    <div className={styles.instructions}>
      <ProviderSection {...options} address={forwardingAddress} usage={usage} onSendInstructionsClick={openSendForm} />
      <Text as="div" className={styles.secondary}>
        Need help? <LinkButton onClick={openSendForm}>Send instructions</LinkButton> to your email admin
        {options.showProviderPicker && <ChatWithUsLink />}.
      </Text>
      {sendRequests > 0 && (
        <SendForwardingInstructionsForm focusKey={sendRequests} onClose={() => setSendRequests(0)} />
      )}
    </div>
  );
}
