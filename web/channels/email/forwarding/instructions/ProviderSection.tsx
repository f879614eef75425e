import { useEffect, useRef, useState } from "react";
import { Accordion } from "@/design-system/accordion/Accordion";
import { InstructionsList } from "@/design-system/instructions-list/InstructionsList";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import { trackInstructionsOpened } from "../../email-analytics";
import { RowsSkeleton } from "../../RowsSkeleton";
import styles from "./Instructions.module.css";
import { PROVIDERS, ProviderPicker, ProviderTitle } from "./ProviderPicker";
import { getProviderInstructions, type InstructionsContext } from "./provider-instructions";

export interface ProviderSectionOptions {
  /** The provider whose instructions are shown alone: the detected one, until `onProviderChange` reports another. */
  focusedProvider?: EmailProvider | null;
  /** Called with null when the user wants to choose again. */
  onProviderChange?: (provider: EmailProvider | null) => void;
  isDetectingProvider?: boolean;
  /** Without a focused provider, offers cards to pick one instead of accordions. */
  showProviderPicker?: boolean;
  /** The first accordion starts open. */
  defaultOpen?: boolean;
  hideProviderTitle?: boolean;
}

export function ProviderSection({
  focusedProvider = null,
  onProviderChange,
  isDetectingProvider = false,
  showProviderPicker = false,
  defaultOpen = false,
  hideProviderTitle = false,
  ...context
}: ProviderSectionOptions & InstructionsContext) {
  const { usage } = context;
  const instructions = getProviderInstructions(context);
  const [openProvider, setOpenProvider] = useState<EmailProvider | null>(defaultOpen ? EmailProvider.Gmail : null);
  const trackedProvider = useRef<EmailProvider>(null);

  useEffect(() => {
    if (isDetectingProvider || !focusedProvider || focusedProvider === trackedProvider.current) return;
    trackedProvider.current = focusedProvider;
    trackInstructionsOpened(usage, "auto_detected");
  }, [isDetectingProvider, focusedProvider, usage]);

  function pick(provider: EmailProvider) {
    trackedProvider.current = provider;
    trackInstructionsOpened(usage, "manual");
    onProviderChange?.(provider);
  }

  function open(provider: EmailProvider) {
    trackInstructionsOpened(usage, "manual");
    setOpenProvider(provider);
  }

  if (isDetectingProvider)
    return <RowsSkeleton rows={4} withTitle={!hideProviderTitle} data-testid="provider-section-skeleton" />;

  if (focusedProvider) {
    return (
      <div className={styles.section}>
        <Text as="div" className={styles.heading}>
          {!hideProviderTitle && <ProviderTitle provider={focusedProvider} size={36} />}
          <LinkButton onClick={() => onProviderChange?.(null)}>Choose another provider</LinkButton>
        </Text>
        {instructions[focusedProvider].header}
        <InstructionsList steps={instructions[focusedProvider].steps} />
      </div>
    );
  }

  if (showProviderPicker) {
    return (
      <div className={styles.section}>
        <Text>Choose your email provider</Text>
        <ProviderPicker onSelect={pick} />
      </div>
    );
  }

  return (
    <div className={styles.accordions}>
      {PROVIDERS.map((provider) => (
        <Accordion
          key={provider}
          label={<ProviderTitle provider={provider} size={24} />}
          isOpen={provider === openProvider}
          onOpen={() => open(provider)}
          onClose={() => setOpenProvider(null)}
        >
          <div className={styles.section}>
            {instructions[provider].header}
            <InstructionsList steps={instructions[provider].steps} />
            <div className={styles.secondary}>{instructions[provider].footer}</div>
          </div>
        </Accordion>
      ))}
    </div>
  );
}
