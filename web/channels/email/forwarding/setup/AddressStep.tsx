/*
 * Renders the form for a support address and its assignment, both as the first step of the set-up
 * and as a plain edit. The form hook owns the values and the saving; this component picks the save
 * action, the fields and the button texts that suit the mode. It also reports the form's saving
 * and dirty flags upwards, because the dialog around it has to know them before it closes.
 */
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { Form } from "@/design-system/form/Form";
import { ForwardingAddressField } from "../instructions/ForwardingAddressField";
import type { ForwardingAddressRow } from "../use-forwarding-addresses";
import { AssignmentFields } from "./AssignmentFields";
import styles from "./Setup.module.css";
import { SetupFooter } from "./SetupFooter";
import { SupportAddressField } from "./SupportAddressField";
import { useForwardingSetupForm } from "./use-forwarding-setup-form";

/**
 * The part of the form's state that the surrounding dialog uses to guard its closing.
 */
export interface AddressState {
  isSaving: boolean;
  isDirty: boolean;
}

export const UNTOUCHED: AddressState = { isSaving: false, isDirty: false };

interface AddressStepProps {
  row: ForwardingAddressRow | undefined;
  /** The instructions and the test follow; otherwise the step is a plain edit. */
  isSetupFlow: boolean;
  /**
   * Must keep the same identity between renders, as a state setter does. An inline function that
   * sets state in the parent would start the effect below again after every report.
   */
  onStateChange: (state: AddressState) => void;
  onCancel: () => void;
}

export function AddressStep({ row, isSetupFlow, onStateChange, onCancel }: AddressStepProps) {
  const { form, saveAndContinue, saveAndClose } = useForwardingSetupForm(row);
  const { isSaving, isDirty } = form;

  useEffect(() => {
    onStateChange({ isSaving, isDirty });
    // Resets the parent when the step goes away; otherwise the dialog would still see unsaved
    // changes while a later step is shown.
    return () => onStateChange(UNTOUCHED);
  }, [isSaving, isDirty, onStateChange]);

  // In the set-up "Continue" works without changes, so a user who came back from the instructions
  // can go on with the saved address. A plain edit needs a change before it can be submitted.
  return (
    <Form noValidate onSubmit={isSetupFlow ? saveAndContinue : saveAndClose}>
      <div className={styles.fields}>
        <SupportAddressField form={form} />
        {!isSetupFlow && row && (
          <ForwardingAddressField
            address={row.address.email}
            label="Forward to"
            description="Your Ruxo inbox address."
          />
        )}
        <AssignmentFields form={form} isDefaultMailbox={row?.isDefault ?? false} />
      </div>
      <SetupFooter step={isSetupFlow ? 1 : undefined}>
        {/* Blurring the field would show its error and move the button away in the middle of the click. */}
        <Button disabled={isSaving} onMouseDown={(event) => event.preventDefault()} onClick={onCancel}>
          Cancel
        </Button>
        <Button kind="primary" type="submit" loading={isSaving} disabled={!isSetupFlow && !form.isDirty}>
          {isSetupFlow ? "Continue" : "Update address"}
        </Button>
      </SetupFooter>
    </Form>
  );
}
