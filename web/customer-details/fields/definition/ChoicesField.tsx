/*
 * Edits the list of choices of a single-choice field as a react-hook-form field array. Each row is
 * a text field bound to its position in `choices`, and the editor's add and remove actions go
 * through the same array. Once the list has an error, key presses and removals validate it as a
 * whole again.
 */
import { useFieldArray, useFormState } from "react-hook-form";
import { ChoiceListEditor } from "@/design-system/choice-list-editor/ChoiceListEditor";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { TextField } from "@/design-system/form/bound-fields";
import type { SchemaForm } from "@/design-system/form/use-schema-form";
import { Text } from "@/design-system/text/Text";
import type { CustomerFieldFormValues } from "./field-form-values";

export type CustomerFieldForm = SchemaForm<CustomerFieldFormValues, CustomerFieldFormValues>;

export function ChoicesField({ form: { control, trigger } }: { form: CustomerFieldForm }) {
  const { fields, append, remove } = useFieldArray({ control, name: "choices" });
  const { errors } = useFormState({ control, name: "choices" });
  // A choice's error can depend on the others, and the list's own error on all of them.
  const revalidate = () => void trigger("choices");

  // Validates only when an error is already present, so a removal doesn't bring up errors in a
  // list that had none. `errors` here comes from the render before the removal.
  function removeChoice(at: number): void {
    remove(at);
    if (errors.choices) revalidate();
  }

  // The row keeps the array's `id`, while its name and label follow its position. After removing
  // the first of three choices, the second becomes `choices.0.value` with the label "Choice 1".
  // The last remaining row isn't dismissible, so the user can't empty the list here.
  const items = fields.map(({ id }, at) => ({
    id,
    dismissible: fields.length > 1,
    dismissLabel: `Remove choice ${at + 1}`,
    onClose: () => removeChoice(at),
    content: (
      <TextField
        control={control}
        name={`choices.${at}.value`}
        aria-label={`Choice ${at + 1}`}
        autoFocus={at === 0 && isChoiceClicked()}
        placeholder="Enter a choice"
        onKeyUp={errors.choices && revalidate}
      />
    ),
  }));
  return (
    <FieldGroup
      role="group"
      aria-label="Choices"
      error={errors.choices?.root?.message ?? errors.choices?.message}
      stretch
    >
      <Text size="sm">Choices</Text>
      <ChoiceListEditor items={items} onAddItem={() => append({ value: "" })} />
    </FieldGroup>
  );
}
