/*
 * Wraps the endpoints that manage the definitions of custom customer fields and set their values.
 * Failures are raised as `CDPApiError`, which `isCDPNotFound` relies on. Definitions come back as
 * JSON, while deleting one or setting values returns plain text.
 */
import { omit } from "es-toolkit";
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { CDPApiError } from "./cdp-api.error";
import type {
  CustomerPropertyDefinition,
  CustomerPropertyDefinitionChanges,
  CustomerPropertyValue,
  NewCustomerPropertyDefinition,
} from "./customer-properties.types";

/**
 * Body of the request that sets several fields of one customer at once.
 */
interface CustomerPropertyValues {
  customer_id: string;
  /** By the id of the definition; null clears the field. */
  properties: Record<string, CustomerPropertyValue | null>;
}

/** A field's format is immutable, and the service rejects updates that include it. */
function withoutFormat({ type_configuration: configuration, ...changes }: CustomerPropertyDefinitionChanges) {
  // Only `format` is dropped: a configuration with `allowed_values` and `format` goes out with
  // `allowed_values` alone. Without a configuration the key is left out altogether.
  return configuration ? { ...changes, type_configuration: omit(configuration, ["format"]) } : changes;
}

export const customerPropertiesClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "cdp",
    ErrorClass: CDPApiError,
  });
  return {
    listDefinitions: () =>
      client.post<{ properties: CustomerPropertyDefinition[] }>("v1/get_customer_properties_definitions", { json: {} }),
    createDefinition: (json: NewCustomerPropertyDefinition) =>
      client.post<CustomerPropertyDefinition>("v1/create_customer_property_definition", { json }),
    updateDefinition: (changes: CustomerPropertyDefinitionChanges) =>
      client.post<CustomerPropertyDefinition>("v1/update_customer_property_definition", {
        json: withoutFormat(changes),
      }),
    // `responseType` makes the client read the body as text instead of parsing it as JSON.
    deleteDefinition: (json: { id: string }) =>
      client.post<string>("v1/delete_customer_property_definition", { json, responseType: "text" }),
    setValues: (json: CustomerPropertyValues) =>
      client.post<string>("v1/set_customer_properties_values", { json, responseType: "text" }),
  };
});
