/*
 * Holds the checks and steps around saving a custom form. The schema reports at most one error for
 * the name and one for the items. Suggested customer fields are turned into real properties
 * through `resolvePendingCustomerProperty`, which hands back a function to apply to the item
 * later. `saveCustomForm` trims the name, persists the values and then records the event.
 */
import { z } from "zod";
import { createFieldInCategory } from "@/customer-details/fields/definition/create-field";
import type { QualificationFailure } from "@/customer-details/fields/definition/customer-field-texts";
import { track } from "@/services/analytics/analytics.instance";
import type { BuilderItem } from "../../form-builder/builder-items";
import { validateItem } from "../../form-builder/validate-item";
import { type CustomFormValues, toCustomerFieldType } from "./custom-form-fields";

export const hasQuestions = (items: BuilderItem[]): boolean => items.some(({ type }) => type !== "header");

/**
 * Checks run from the cheapest problem to fix: an empty name, then an unavailable list, then a
 * duplicate. An unavailable list counts as an error, so a possible duplicate isn't let through
 * unnoticed.
 */
function getNameError(name: string, otherNames: string[] | undefined): string | undefined {
  if (name.trim() === "") return "Enter a form name.";
  if (!otherNames) return "We couldn't check whether this name is taken. Try again.";
  // Surrounding spaces are ignored but case isn't: "Intake " clashes with "Intake", while "intake"
  // doesn't.
  return otherNames.some((other) => other.trim() === name.trim()) ? "Another form already has this name." : undefined;
}

function getItemsError(items: BuilderItem[]): string | undefined {
  if (items.length === 0) return "Add at least one element to the form.";
  if (!hasQuestions(items)) return "Add at least one question. A form can't consist of messages only.";
  // Shows the first invalid item's message only, in form order.
  return items.map(validateItem).find(Boolean);
}

/** `getOtherNames` resolves to undefined when the other forms can't be loaded. */
export const createCustomFormSchema = (getOtherNames: () => Promise<string[] | undefined>) =>
  z.custom<CustomFormValues>().superRefine(async ({ name, items }, context) => {
    // Both checks run each time, so a wrong name doesn't hide a problem with the items.
    const errors = { name: getNameError(name, await getOtherNames()), items: getItemsError(items) };
    for (const [field, message] of Object.entries(errors))
      if (message) context.addIssue({ code: "custom", path: [field], message });
  });

export interface ResolvedProperty {
  /** Turns the item, as it is by now, into an ordinary customer field. */
  resolve: (item: BuilderItem) => BuilderItem;
  /**
   * Set when the property was created but couldn't be added to qualification; the item is usable
   * all the same.
   */
  qualificationFailure?: QualificationFailure;
}

/** Creates the property of a suggested customer field. Rejects if none was created. */
export async function resolvePendingCustomerProperty(
  item: BuilderItem,
  canQualify: boolean,
): Promise<ResolvedProperty> {
  // An item with nothing pending resolves to itself and sends no request.
  if (!item.data.pendingCustomerProperty) return { resolve: (current) => current };
  const { addToQualification, ...input } = item.data.pendingCustomerProperty;
  const { definition, outcome } = await createFieldInCategory(input, canQualify && addToQualification);
  // `resolve` works on the item passed to it, not on the one creation started with, so a question
  // edited in the meantime is kept. The item's ID stays the same while its type changes from the
  // temporary ID to the property's.
  return {
    resolve: ({ id, data: { pendingCustomerProperty: _created, ...data } }) => ({
      id,
      type: toCustomerFieldType(definition.id),
      data: { ...data, customerPropertyID: definition.id, customerPropertyType: definition.type },
    }),
    qualificationFailure: outcome === "success" ? undefined : outcome,
  };
}

export async function saveCustomForm(
  values: CustomFormValues,
  persist: (values: CustomFormValues) => Promise<unknown>,
) {
  // The values are copied, so the trimmed name is sent without changing what the editor holds. If
  // this rejects, no save is tracked.
  await persist({ ...values, name: values.name.trim() });
  track().customFormSaved({ publish_state: values.isEnabled ? "published" : "draft" });
}
