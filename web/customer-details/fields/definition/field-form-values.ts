/*
 * Defines the values of the customer field form, their validation, and their conversion from and
 * to definitions. A form starts empty or from a stored definition, is checked by the schema, and
 * ends as a new definition or a set of changes. The values themselves keep the text as typed: it
 * is trimmed once for the check and again for sending, so both steps must trim in the same way.
 */
import { dropRightWhile, isEqual } from "es-toolkit";
import { z } from "zod";
import {
  type CustomerPropertyDefinition,
  type CustomerPropertyDefinitionChanges,
  CustomerPropertyType,
  type NewCustomerPropertyDefinition,
} from "@/services/customer-data/customer-properties.types";
import { getFieldTypeKey, SINGLE_CHOICE } from "@/services/customer-data/fields/customer-property-type-registry";
import { customerFieldMessages as messages } from "./customer-field-texts";

const MAX_NAME_LENGTH = 128;
const MAX_DESCRIPTION_LENGTH = 512;
const MAX_CHOICE_LENGTH = 128;

const shape = z.object({
  name: z.string(),
  /** A `CustomerFieldTypeKey`; empty until one is chosen. */
  type: z.string(),
  description: z.string(),
  choices: z.array(z.object({ value: z.string() })),
  addToQualification: z.boolean(),
});
export type CustomerFieldFormValues = z.output<typeof shape>;

export const normalizeFieldName = (name: string): string => name.trim().toLowerCase();

/** Enter adds a row after the last choice, which may stay empty. */
const getChoices = ({ choices }: CustomerFieldFormValues) =>
  dropRightWhile(
    choices.map(({ value }) => value.trim()),
    (choice) => !choice,
  );

function checkName(name: string, others: CustomerPropertyDefinition[]): string | undefined {
  if (name.length > MAX_NAME_LENGTH) return messages.nameMaxLengthError(MAX_NAME_LENGTH);
  if (!name) return messages.nameRequiredError;
  const isTaken = others.some((other) => normalizeFieldName(other.name) === normalizeFieldName(name));
  return isTaken ? messages.duplicateNameError : undefined;
}

/**
 * Expects a trimmed choice. The comparison ignores case, so "S" and "s" can't both be in the list.
 */
function checkChoice(choice: string, earlier: string[]): string | undefined {
  if (!choice) return messages.choiceEmptyError;
  if (choice.length > MAX_CHOICE_LENGTH) return messages.choiceMaxLengthError(MAX_CHOICE_LENGTH);
  return earlier.some((other) => other.toLowerCase() === choice.toLowerCase())
    ? messages.choiceDuplicateError
    : undefined;
}

export function buildCustomerFieldSchema(definitions: CustomerPropertyDefinition[], currentDefinitionId?: string) {
  // For a new field there is no current id, so its name is compared with every definition. An
  // edited field is left out, or keeping its name would be reported as a duplicate.
  const others = definitions.filter(({ id }) => id !== currentDefinitionId);
  return shape.superRefine((values, context) => {
    function report(path: (string | number)[], message: string | false | undefined): void {
      if (message) context.addIssue({ code: "custom", path, message });
    }
    report(["name"], checkName(values.name.trim(), others));
    report(["type"], !values.type && messages.typeRequiredError);
    report(
      ["description"],
      values.description.trim().length > MAX_DESCRIPTION_LENGTH &&
        messages.descriptionMaxLengthError(MAX_DESCRIPTION_LENGTH),
    );
    // Rows left over from a single choice don't block a field that has been switched to another
    // type.
    if (values.type !== SINGLE_CHOICE) return;
    const choices = getChoices(values);
    // Blank rows at the end are already dropped, so the list is empty only if every row is blank.
    // The error then belongs to the list, not to a row.
    if (choices.length === 0) return report(["choices"], messages.choicesRequiredError);
    // Comparing with earlier choices only marks the later of two equal ones. For "S", "", " s" the
    // errors land on rows 1 and 2; the positions fit the form's rows because blanks are dropped
    // only at the end.
    for (const [at, choice] of choices.entries())
      report(["choices", at, "value"], checkChoice(choice, choices.slice(0, at)));
  });
}

export const getEmptyFieldValues = (addToQualification: boolean): CustomerFieldFormValues => ({
  name: "",
  type: "",
  description: "",
  choices: [{ value: "" }],
  addToQualification,
});

export const getFieldValues = (
  definition: CustomerPropertyDefinition,
  addToQualification: boolean,
): CustomerFieldFormValues => ({
  name: definition.name,
  type: getFieldTypeKey(definition),
  description: definition.description ?? "",
  choices: (definition.type_configuration?.allowed_values ?? []).map((value) => ({ value })),
  addToQualification,
});

export function buildNewDefinition(values: CustomerFieldFormValues): NewCustomerPropertyDefinition {
  const texts = { name: values.name.trim(), description: values.description.trim() };
  // A single choice is stored as a string type with allowed values, so its key can't be sent as
  // the type. Other keys are sent as they are.
  return values.type === SINGLE_CHOICE
    ? { ...texts, type: CustomerPropertyType.String, type_configuration: { allowed_values: getChoices(values) } }
    : { ...texts, type: values.type as CustomerPropertyType };
}

/** Holds the id and whatever differs from the stored definition. */
export function buildDefinitionUpdate(
  values: CustomerFieldFormValues,
  stored: CustomerPropertyDefinition,
): CustomerPropertyDefinitionChanges {
  const [name, description, choices] = [values.name.trim(), values.description.trim(), getChoices(values)];
  // Order counts: "L", "S" against a stored "S", "L" is a change and sends the whole list. A
  // stored field of another type never sends choices.
  const hasNewChoices =
    getFieldTypeKey(stored) === SINGLE_CHOICE && !isEqual(choices, stored.type_configuration?.allowed_values);
  // The id is present even when nothing changed, and `useEditFieldForm` counts keys on that basis.
  // A cleared description is sent as an empty string, not left out.
  return {
    id: stored.id,
    ...(name !== stored.name.trim() && { name }),
    ...(description !== (stored.description ?? "").trim() && { description }),
    ...(hasNewChoices && { type_configuration: { allowed_values: choices } }),
  };
}
