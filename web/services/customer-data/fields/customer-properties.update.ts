import { rebaseUpdate } from "@/foundation/changes/apply-changes";
import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { customerPropertiesClient } from "../customer-properties.instance";
import type {
  CustomerPropertyDefinition,
  CustomerPropertyDefinitionChanges,
  NewCustomerPropertyDefinition,
} from "../customer-properties.types";
import {
  customerPropertyDefinitionsQuery,
  putCustomerPropertyDefinition,
  removeCustomerPropertyDefinition,
} from "../list-customer-property-definitions";

const createDefinition = createListedOnce(
  toEntityList(customerPropertyDefinitionsQuery, ({ id }) => id),
  (input: NewCustomerPropertyDefinition) => unwrap(customerPropertiesClient().createDefinition(input)),
  (made, { name, type }) => made.name === name && made.type === type,
);

export async function createCustomerField(input: NewCustomerPropertyDefinition) {
  const definition = await createDefinition(input);
  putCustomerPropertyDefinition(definition);
  return definition;
}

export async function updateCustomerField(update: CustomerPropertyDefinitionChanges) {
  const find = (definitions: CustomerPropertyDefinition[]) => definitions.find(({ id }) => id === update.id) ?? {};
  const changes = await rebaseUpdate(find(await customerPropertyDefinitionsQuery.ensure()), update, async () =>
    find(await customerPropertyDefinitionsQuery.fetch()),
  );
  const definition = await unwrap(customerPropertiesClient().updateDefinition({ ...changes, id: update.id }));
  putCustomerPropertyDefinition(definition);
  return definition;
}

export async function deleteCustomerField(id: string): Promise<void> {
  await unwrap(customerPropertiesClient().deleteDefinition({ id }));
  removeCustomerPropertyDefinition(id);
}
