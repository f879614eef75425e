/*
 * Draws the inputs of the ticket field form for both new and stored fields. The form object comes
 * from `useTicketFieldForm`, which owns the values and the validation, while the inputs here bind
 * to it by name. The list of choices appears when the type is single choice and reports its errors
 * as one message for the whole list.
 */
import { useFieldArray } from "react-hook-form";
import { ChoiceListEditor } from "@/design-system/choice-list-editor/ChoiceListEditor";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { MultiPickerField, PickerField, RadioGroupField, TextField } from "@/design-system/form/bound-fields";
import { Input } from "@/design-system/input/Input";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Text } from "@/design-system/text/Text";
import { TicketFieldRoleLevel, TicketFieldType } from "@/services/fernholt/help-desk.types";
import type { useTicketFieldForm } from "./use-ticket-field-form";

/**
 * Derived from the hook, so a change to the form's values or result reaches these components
 * through the type checker.
 */
type TicketFieldForm = ReturnType<typeof useTicketFieldForm>;

export const TYPE_OPTIONS: PickerOption[] = [
  { key: TicketFieldType.SingleLine, name: "Single-line text" },
  { key: TicketFieldType.MultiLine, name: "Multi-line text" },
  { key: TicketFieldType.Date, name: "Date" },
  { key: TicketFieldType.Url, name: "Link" },
  { key: TicketFieldType.SingleChoice, name: "Single choice" },
];

/**
 * The labels describe who may edit. `getRoleLevelReason` applies the same levels when a value is
 * about to be filled in, so the two have to stay in step.
 */
export const ROLE_LEVEL_OPTIONS = [
  { value: TicketFieldRoleLevel.Normal, label: "Admins and members" },
  { value: TicketFieldRoleLevel.Owner, label: "Admins only" },
  { value: TicketFieldRoleLevel.ReadOnly, label: "API only" },
];

/**
 * Edits the `choices` array of the form. Rows are keyed by the `id` that `useFieldArray`
 * generates, not by the choice's own `ID`, which a new choice doesn't have yet.
 */
function Choices({ form }: { form: TicketFieldForm }) {
  const { fields, append, remove } = useFieldArray({ control: form.control, name: "choices" });
  // An error of the whole array can sit on the array itself or under `root`, depending on how it
  // was raised, so both places are read below.
  const error = form.formState.errors.choices;
  // The rule is about the whole list, so a change in one input has to check all of them.
  const check = () => void form.trigger("choices");
  return (
    <FieldGroup error={error?.message ?? error?.root?.message} stretch>
      <Text size="sm">Choices</Text>
      <ChoiceListEditor
        addItemLabel="Add choice"
        onAddItem={() => append({ displayName: "" })}
        items={fields.map(({ id }, index) => ({
          id,
          dismissible: fields.length > 1,
          // The last remaining row isn't dismissible, so the editor keeps at least one input.
          onClose() {
            remove(index);
            // Has to follow the removal, so that the check sees the shortened list. Removing one
            // of two equal choices, for example, clears the message about duplicates.
            check();
          },
          content: (
            <Input
              inputSize="sm"
              aria-label={`Choice ${index + 1}`}
              autoFocus={index === 0 && isChoiceClicked()}
              {...form.register(`choices.${index}.displayName`, { onChange: check })}
            />
          ),
        }))}
      />
    </FieldGroup>
  );
}

interface TicketFieldFormFieldsProps {
  form: TicketFieldForm;
  teamOptions: PickerOption[];
  /**
   * Set while the teams are still loading.
   */
  isTeamsDisabled?: boolean;
  /** A stored field keeps its type. */
  isTypeFixed?: boolean;
}

export function TicketFieldFormFields({ form, teamOptions, isTeamsDisabled, isTypeFixed }: TicketFieldFormFieldsProps) {
  // `isTypeFixed` also tells a stored field from a new one: the name is focused at once for a new
  // field but not for a stored one. `form.watch` rerenders on a change of type, which makes the
  // choices come and go. Their values aren't cleared here; the payload leaves them out for other
  // types.
  const { control } = form;
  return (
    <>
      <TextField
        control={control}
        name="displayName"
        labelText="Name"
        placeholder="Enter field name"
        autoFocus={!isTypeFixed}
      />
      <PickerField
        control={control}
        name="type"
        labelText="Type"
        options={TYPE_OPTIONS}
        hideClearButton
        disabled={isTypeFixed}
      />
      {form.watch("type") === TicketFieldType.SingleChoice && <Choices form={form} />}
      <MultiPickerField
        control={control}
        name="teamIDs"
        labelText="Teams"
        placeholder="Select teams"
        selectAllOptionText="Select all"
        options={teamOptions}
        disabled={isTeamsDisabled}
      />
      <RadioGroupField control={control} name="roleLevel" labelText="Who can edit" options={ROLE_LEVEL_OPTIONS} />
    </>
  );
}
