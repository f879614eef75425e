import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { InlineForm } from "@/design-system/form/InlineForm";
import { TicketsIllustration } from "@/design-system/illustration/TicketsIllustration";
import styles from "./setup/Setup.module.css";
import { SupportAddressField } from "./setup/SupportAddressField";
import { useForwardingSetupForm } from "./setup/use-forwarding-setup-form";
import type { ForwardingAddressRow } from "./use-forwarding-addresses";

export function ForwardingEmptyState({ defaultAddress }: { defaultAddress: ForwardingAddressRow }) {
  const { form, saveAndContinue } = useForwardingSetupForm(defaultAddress);
  return (
    <EmptyState
      variant="setup"
      title="Turn your emails into tickets"
      description="Forward a copy of your emails to your Ruxo inbox address to turn them into tickets."
      illustration={<TicketsIllustration />}
      actions={
        <InlineForm form={form} className={styles.inline} submitLabel="Set up forwarding" onSubmit={saveAndContinue}>
          <SupportAddressField form={form} hideLabel />
        </InlineForm>
      }
    />
  );
}
