/*
 * Creates, changes and deletes custom field definitions, and copies each result into the cached
 * list. The cache is touched only after the service has answered, so a rejected request leaves the
 * list as it was and the error reaches the caller.
 */
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import type { Attempt } from "@/foundation/http/create-once";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { customerPropertiesClient } from "../customer-properties.instance";
import type { CustomerPropertyDefinitionChanges, NewCustomerPropertyDefinition } from "../customer-properties.types";
import {
  customerPropertyDefinitionsQuery,
  putCustomerPropertyDefinition,
  removeCustomerPropertyDefinition,
} from "../list-customer-property-definitions";

const createDefinition = createListedOnce(
  toEntityList(customerPropertyDefinitionsQuery, ({ id }) => id),
  {
    create: (input: NewCustomerPropertyDefinition) => unwrap(customerPropertiesClient().createDefinition(input)),
    // Only name and type identify a definition as the requested one. A different description or
    // set of allowed values doesn't matter here.
    isRequested: (made, { name, type }) => made.name === name && made.type === type,
    // The update request leaves `type` out, so a definition of another type is deleted instead of
    // updated.
    update: ({ id, type: madeType }, { type, ...changes }) =>
      type === madeType
        ? unwrap(customerPropertiesClient().updateDefinition({ ...changes, id }))
        : unwrapDeletion(customerPropertiesClient().deleteDefinition({ id })),
  },
);

export async function createCustomerField(input: NewCustomerPropertyDefinition, attempt: Attempt) {
  const definition = await createDefinition(input, attempt);
  putCustomerPropertyDefinition(definition);
  return definition;
}

export async function updateCustomerField(
  update: CustomerPropertyDefinitionChanges,
  opened: Partial<CustomerPropertyDefinitionChanges>,
) {
  // Hands over the values that the edit began from, the edit itself and a fresh read, because the
  // cached list may lack a change made meanwhile. A definition that is no longer listed reads as
  // `{}`.
  const changes = await rebaseUpdate({ ...opened, id: update.id }, update, async () => {
    const definitions = await customerPropertyDefinitionsQuery.fetch();
    return definitions.find(({ id }) => id === update.id) ?? {};
  });
  const definition = await unwrap(customerPropertiesClient().updateDefinition({ ...changes, id: update.id }));
  putCustomerPropertyDefinition(definition);
  return definition;
}

export async function deleteCustomerField(id: string): Promise<void> {
  await unwrapDeletion(customerPropertiesClient().deleteDefinition({ id }));
  removeCustomerPropertyDefinition(id);
}
