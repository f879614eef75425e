/*
 * Runs the creation of a customer field from form to finish in a modal. The creation hook holds
 * the state, and this component supplies its defaults and callbacks, then renders one of two
 * modals from what it returns. While a qualification is pending, the retry modal takes the place
 * of the form and works on the same `creation` object. Otherwise the form shows the field inputs
 * and, unless the caller fixed the category, the control for choosing it.
 */
import { FormModal } from "@/design-system/form-modal/FormModal";
import type { Customer } from "@/services/agent-chat/customer.types";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { trackCustomerFieldCreated } from "@/services/analytics/custom-fields-settings.tracking";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { CustomerFieldCategory } from "@/services/customer-data/fields/use-customer-field-category";
import { CustomerCustomFieldFormFields, type FieldTypeOffer } from "./CustomerCustomFieldFormFields";
import { createFieldLabels } from "./customer-field-texts";
import { FieldCategoryControl } from "./FieldCategoryControl";
import { RetryQualificationModal } from "./RetryQualificationModal";
import { useCreateFieldForm } from "./use-create-field-form";

interface CreateCustomFieldModalProps extends FieldTypeOffer {
  onClose: () => void;
  onFieldCreated?: (definition: CustomerPropertyDefinition, isInQualification: boolean) => void;
  /** For analytics, as is `placement`. */
  location?: string;
  placement?: string;
  /** Fixes the category, in place of the control for it. */
  fieldCategory?: CustomerFieldCategory;
  /**
   * Ignored when `fieldCategory` is given.
   */
  qualificationDefaultChecked?: boolean;
  /**
   * Reaches the form fields through the rest props, like the type offer.
   */
  hideDescription?: boolean;
  labels?: typeof createFieldLabels;
  /**
   * Has an effect only where the category control is shown.
   */
  previewCustomer?: Customer;
}

export function CreateCustomFieldModal({
  onClose,
  onFieldCreated,
  location,
  placement = AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
  fieldCategory,
  qualificationDefaultChecked,
  labels = createFieldLabels,
  previewCustomer,
  ...fields
}: CreateCustomFieldModalProps) {
  // A fixed category decides the starting value alone. With `fieldCategory` set to the customer
  // context and `qualificationDefaultChecked` true, the value is false. The control is then left
  // out, so the user has no input here that changes it.
  const creation = useCreateFieldForm({
    qualificationDefaultChecked: fieldCategory
      ? fieldCategory === CustomerFieldCategory.Qualification
      : qualificationDefaultChecked,
    // The tracked category follows `isInQualification` as reported by the hook, not the
    // `fieldCategory` prop.
    onCreated(definition, isInQualification) {
      const category = isInQualification ? "lead_qualification" : "other";
      trackCustomerFieldCreated(definition, { entryPoint: "modal", category, location, placement });
      onFieldCreated?.(definition, isInQualification);
    },
    onSuccess: onClose,
  });
  // This return must stay below the hook call, as React needs the same hooks on every render.
  if (creation.pendingQualification) return <RetryQualificationModal {...{ creation, labels, onClose }} />;
  const { form } = creation.formProps;
  return (
    <FormModal
      {...creation.formProps}
      size="medium"
      title={labels.heading}
      description={labels.helperCopy}
      submitLabel={labels.createButton}
      submitWhen="valid"
      cancelLabel={labels.cancelButton}
      onClose={onClose}
    >
      <CustomerCustomFieldFormFields {...fields} form={form} />
      {!fieldCategory && <FieldCategoryControl form={form} previewCustomer={previewCustomer} />}
    </FormModal>
  );
}
