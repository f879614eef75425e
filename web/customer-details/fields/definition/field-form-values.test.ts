/*
 * Checks the field form's validation and the update built from its values. Both tables list small
 * changes that are laid over the values of one stored single-choice field, so each case shows only
 * what the user edited.
 */
import { expect, test } from "vitest";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import {
  buildCustomerFieldSchema,
  buildDefinitionUpdate,
  type CustomerFieldFormValues,
  getFieldValues,
} from "./field-form-values";

const SIZE: CustomerPropertyDefinition = {
  id: "1",
  name: "Size",
  description: "Of the pot",
  type: "string",
  type_configuration: { allowed_values: ["S", "L"] },
};
const BUDGET: CustomerPropertyDefinition = { id: "2", name: "Budget", type: "number" };
const choices = (...values: string[]) => ({ choices: values.map((value) => ({ value })) });
const edited = (change: Partial<CustomerFieldFormValues>) => ({ ...getFieldValues(SIZE, false), ...change });

// The padded name and description are longer than their limits as typed, but exactly 128 and 512
// characters once trimmed, so they pass.
test.each<[Partial<CustomerFieldFormValues>, string[]]>([
  [{}, []],
  [{ name: ` ${"x".repeat(128)} `, description: ` ${"x".repeat(512)} ` }, []],
  [{ name: "x".repeat(129), description: "x".repeat(513) }, ["name", "description"]],
  [{ name: "  ", type: "" }, ["name", "type"]],
  [{ name: "budget " }, ["name"]],
  [choices("", " "), ["choices"]],
  [choices("S", "", " s"), ["choices.1.value", "choices.2.value"]],
  [choices("S", "L", " "), []],
  [{ type: "number", ...choices("") }, []],
])("validation, case %#", (change, paths) => {
  // Paths are compared in order, so this also fixes the order of reporting. Passing the id of SIZE
  // keeps its own name from counting as a duplicate, while "budget " matches the other definition.
  const { error } = buildCustomerFieldSchema([SIZE, BUDGET], SIZE.id).safeParse(edited(change));
  expect(error?.issues.map(({ path }) => path.join(".")) ?? []).toEqual(paths);
});

test.each<[Partial<CustomerFieldFormValues>, object]>([
  [{ name: " Size ", ...choices("S ", "L") }, {}],
  [{ description: "" }, { description: "" }],
  [choices("S", "L", " "), {}],
  [choices("L", "S"), { type_configuration: { allowed_values: ["L", "S"] } }],
])("the edit %j sends %j", (change, sent) => {
  expect(buildDefinitionUpdate(edited(change), SIZE)).toEqual({ id: "1", ...sent });
});
