import { unwrap } from "@/foundation/http/api-client";
import { customerPropertiesClient } from "../customer-properties.instance";
import type { CustomerPropertyDefinitionChanges, NewCustomerPropertyDefinition } from "../customer-properties.types";
import { putCustomerPropertyDefinition, removeCustomerPropertyDefinition } from "../list-customer-property-definitions";

export async function createCustomerField(input: NewCustomerPropertyDefinition) {
  const definition = await unwrap(customerPropertiesClient().createDefinition(input));
  putCustomerPropertyDefinition(definition);
  return definition;
}

export async function updateCustomerField(changes: CustomerPropertyDefinitionChanges) {
  const definition = await unwrap(customerPropertiesClient().updateDefinition(changes));
  putCustomerPropertyDefinition(definition);
  return definition;
}

export async function deleteCustomerField(id: string): Promise<void> {
  await unwrap(customerPropertiesClient().deleteDefinition({ id }));
  removeCustomerPropertyDefinition(id);
}
