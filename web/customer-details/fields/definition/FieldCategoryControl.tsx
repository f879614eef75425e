/*
 * Lets the user put a field into the lead qualification or the customer context. The choice is one
 * boolean form value, `addToQualification`, written both by the radio buttons and by opening a
 * card in the preview. Both are drawn from that value again, so they stay in step. The watched
 * field name goes to the preview, which shows it as the user types.
 */
import { useId } from "react";
import { useWatch } from "react-hook-form";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { useBoundField } from "@/design-system/form/bound-fields";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { Text } from "@/design-system/text/Text";
import type { Customer } from "@/services/agent-chat/customer.types";
import { CustomerFieldCategory } from "@/services/customer-data/fields/use-customer-field-category";
import { usePropertyQualification } from "@/services/customer-data/fields/use-property-qualification";
import type { CustomerFieldForm } from "./ChoicesField";
import { CustomerFieldCategoryPreview } from "./CustomerFieldCategoryPreview";
import { categoryLabels } from "./customer-field-texts";
import styles from "./FieldForm.module.css";
import type { CustomerFieldFormValues } from "./field-form-values";

/**
 * `value` is what gets written to `addToQualification`, so true stands for the qualification and
 * false for the customer context.
 */
const OPTIONS = [
  {
    value: true,
    label: categoryLabels.qualification,
    description: "A lead becomes qualified once all these fields are filled in.",
  },
  {
    value: false,
    label: categoryLabels.context,
    description: "Helps your team know the customer, without affecting qualification.",
  },
];

interface FieldCategoryControlProps {
  form: CustomerFieldForm;
  previewCustomer?: Customer;
}

/** Chooses a field's category, beside a preview of where the field will show. Nothing while categories are off. */
export function FieldCategoryControl({ form: { control }, previewCustomer }: FieldCategoryControlProps) {
  // The two flags differ in effect: with `isFlagOn` false nothing is rendered, while with
  // `isAvailable` false the control shows but is disabled and explains why.
  const { isFlagOn, isAvailable } = usePropertyQualification();
  const { value, onChange } = useBoundField<CustomerFieldFormValues, boolean>({ control, name: "addToQualification" });
  const fieldName = useWatch({ control, name: "name" });
  // Serves as the id of the visible label and as the name of the radio buttons. Being unique per
  // instance, it keeps two of these controls on one page from sharing a radio group.
  const id = useId();
  // Has to come after the hooks above, which React must see in the same order on every render.
  if (!isFlagOn) return null;
  // Changes only what is displayed. With a form value of true and the qualification unavailable,
  // the customer context appears selected, but the form value isn't overwritten here. If the
  // qualification becomes available again, the original choice shows once more.
  const isQualification = value && isAvailable;
  return (
    <div className={styles.category}>
      <FieldGroup role="radiogroup" aria-labelledby={id}>
        <Text id={id} size="sm">
          Field category
        </Text>
        {OPTIONS.map((option) => (
          <RadioButton
            key={option.label}
            name={id}
            description={option.description}
            disabled={!isAvailable}
            checked={option.value === isQualification}
            onChange={() => onChange(option.value)}
          >
            {option.label}
          </RadioButton>
        ))}
        {!isAvailable && (
          <Text size="sm" className={styles.secondary}>
            Qualification isn't available right now. You can change the category later.
          </Text>
        )}
      </FieldGroup>
      <CustomerFieldCategoryPreview
        category={isQualification ? CustomerFieldCategory.Qualification : CustomerFieldCategory.CustomerContext}
        fieldName={fieldName}
        customer={previewCustomer}
        qualificationDisabled={!isAvailable}
        onCategoryChange={(category) => onChange(category === CustomerFieldCategory.Qualification)}
      />
    </div>
  );
}
