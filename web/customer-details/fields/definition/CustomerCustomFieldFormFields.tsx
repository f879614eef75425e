/*
 * Renders the inputs shared by forms that define a customer field, all bound to the form passed
 * in. The watched type decides whether the choices editor appears, and the type offer decides what
 * the picker lists. The only state kept here is whether a hidden description has been unfolded.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { Button } from "@/design-system/button/Button";
import { PickerField, TextareaField, TextField } from "@/design-system/form/bound-fields";
import {
  CUSTOMER_FIELD_TYPE_KEYS,
  CUSTOMER_FIELD_TYPES,
  type CustomerFieldTypeKey,
  SINGLE_CHOICE,
} from "@/services/customer-data/fields/customer-property-type-registry";
import { ChoicesField, type CustomerFieldForm } from "./ChoicesField";
import { createFieldLabels } from "./customer-field-texts";
import styles from "./FieldForm.module.css";

export interface FieldTypeOffer {
  /**
   * Left out, it offers every type in the registry. An empty array offers none beyond those that
   * are coming soon.
   */
  allowedTypeKeys?: readonly CustomerFieldTypeKey[];
  /** Listed, but not selectable. */
  comingSoonTypeKeys?: readonly CustomerFieldTypeKey[];
}

interface CustomerCustomFieldFormFieldsProps extends FieldTypeOffer {
  form: CustomerFieldForm;
  /** An existing field keeps its type. */
  typeFieldMode?: "editable" | "readonly";
  /** Puts the description behind a toggle. */
  hideDescription?: boolean;
}

/**
 * Merges both lists without duplicates, in order of first appearance. With allowed types A and B
 * and coming soon types B and C, the result is A, B, C, where B and C are disabled: being listed
 * as coming soon wins over being allowed.
 */
function getTypeOptions({ allowedTypeKeys = CUSTOMER_FIELD_TYPE_KEYS, comingSoonTypeKeys = [] }: FieldTypeOffer) {
  return [...new Set([...allowedTypeKeys, ...comingSoonTypeKeys])].map((key) => {
    const { label, icon } = CUSTOMER_FIELD_TYPES[key];
    const disabled = comingSoonTypeKeys.includes(key);
    return { key, name: label, icon, disabled, secondaryText: disabled ? "Coming soon" : undefined };
  });
}

/** The name, type, choices and description of a customer field. */
export function CustomerCustomFieldFormFields({
  form,
  typeFieldMode = "editable",
  hideDescription = false,
  ...offer
}: CustomerCustomFieldFormFieldsProps) {
  const { control } = form;
  // Watching the value renders this component again when the type changes, which adds or removes
  // the choices editor at once.
  const type = useWatch({ control, name: "type" });
  // Matters only with `hideDescription`; otherwise the description shows whatever this holds.
  const [isExpanded, setIsExpanded] = useState(false);
  // A fixed type disables the picker and also keeps the name field from taking the focus on
  // opening. The choices stay editable, since they depend on the type alone.
  const isTypeFixed = typeFieldMode === "readonly";
  return (
    <>
      <TextField
        control={control}
        name="name"
        labelText="Field name"
        placeholder="Such as Company size"
        autoFocus={!isTypeFixed}
      />
      <PickerField
        control={control}
        name="type"
        labelText="Field type"
        description="The type can't be changed once the field exists."
        placeholder="Choose a type"
        options={getTypeOptions(offer)}
        disabled={isTypeFixed}
        hideClearButton
      />
      {type === SINGLE_CHOICE && <ChoicesField form={form} />}
      {hideDescription && (
        <Button
          kind="link"
          size="sm"
          className={styles.toggle}
          aria-expanded={isExpanded}
          onClick={() => setIsExpanded(!isExpanded)}
        >
          {isExpanded ? createFieldLabels.lessOptionsLabel : createFieldLabels.moreOptionsLabel}
        </Button>
      )}
      {(!hideDescription || isExpanded) && (
        <TextareaField
          control={control}
          name="description"
          labelText="Description (optional)"
          placeholder="Tell your team what belongs in this field"
          rows={2}
        />
      )}
    </>
  );
}
