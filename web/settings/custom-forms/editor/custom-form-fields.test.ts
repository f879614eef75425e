/*
 * Checks that stored form elements and builder items convert into each other without loss. Each
 * test reads elements through `customFormInitialValues` and saves the result with
 * `customFormFieldsForSave`, against two fixed properties: a Bool and a string with allowed
 * values.
 */
import { expect, test } from "vitest";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import type { ContactFormElement } from "@/services/fernholt/contact-forms/contact-forms.types";
import { customFormSettingsToElements, DEFAULT_REQUIRED_ERROR } from "@/services/fernholt/contact-forms/form-elements";
import { customFormFieldsForSave, customFormInitialValues } from "./custom-form-fields";

/**
 * "deleted" is left out on purpose, so that an element can refer to a property that doesn't exist.
 */
const PROPERTIES: CustomerPropertyDefinition[] = [
  { id: "pets", name: "Pets", type: "bool" },
  { id: "light", name: "Light", type: "string", type_configuration: { allowed_values: ["Sun", "Shade"] } },
];

const read = (elements: ContactFormElement[]) => customFormInitialValues("Form", elements, PROPERTIES, true);
/**
 * The defaults match what saving writes for a plain question, so a round trip can be compared with
 * plain equality.
 */
const question = (ID: string, type: ContactFormElement["type"], rest?: Partial<ContactFormElement>) => ({
  ID,
  type,
  value: `${ID}?`,
  required: false,
  requiredError: DEFAULT_REQUIRED_ERROR,
  ...rest,
});

test("a form's elements survive being read and saved", () => {
  // The Bool field has its own required error, "Say!", which has to survive, while ordinary
  // questions are saved with the default one.
  const elements: ContactFormElement[] = [
    { ID: "intro", type: "header", value: "**Hello**" },
    question("role", "input"),
    question("size", "select", { options: [{ value: "S" }, { value: "L" }] }),
    question("a", "customerField", { customerPropertyID: "pets", optionLabel: "I have a cat", requiredError: "Say!" }),
    question("b", "customerField", { customerPropertyID: "light" }),
    question("c", "customerField", { customerPropertyID: "deleted" }),
  ];
  const values = read(elements);
  // "Sun" and "Shade" come from the property, as the stored element has no options. The deleted
  // field keeps its type but has no answers.
  expect(values.items.map(({ type, data }) => [type, ...data.answers.map(({ label }) => label)])).toEqual([
    ["header"],
    ["question"],
    ["select", "S", "L"],
    ["customer_field:pets", "I have a cat"],
    ["customer_field:light", "Sun", "Shade"],
    ["customer_field:deleted"],
  ]);
  expect(customFormFieldsForSave(values, elements)).toEqual(elements);
});

test("an e-mail address is always required", () => {
  // The stored element says `required: false`, so the true can only come from the conversion.
  expect(customFormFieldsForSave(read([question("mail", "email")]))[0]?.required).toBe(true);
});

test("saving an older form keeps its caption and consent, which the builder doesn't show", () => {
  const stored = customFormSettingsToElements({
    header: "Hi",
    caption: "Us",
    nameLabel: "Name",
    consentMode: "required",
  });
  const values = read(stored);
  // The hidden elements are absent from the items, which is why the save below also needs the
  // stored ones.
  expect(values.items.map(({ type }) => type)).toEqual(["header", "name"]);
  expect(customFormFieldsForSave(values, stored)).toEqual(stored);
});
