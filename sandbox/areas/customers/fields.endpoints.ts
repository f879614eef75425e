/*
 * Manages the custom fields of customers and the values stored in them. Definitions live in
 * `workspace.customerFields`, and each change to one is pushed to the agents. Deleting a
 * definition also cleans up the segments and customers that use it, while setting values goes
 * through `setCustomerFields` after each has been checked against its definition.
 */
import { z } from "zod";
import {
  type CustomerPropertyDefinition,
  CustomerPropertyType,
  type CustomerPropertyValue,
} from "@/services/customer-data/customer-properties.types";
import { removePropertyFromDefinition } from "@/services/customer-data/segments/segment-tree";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { anyObject, strings } from "../../core/schemas";
import { found, invalid, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { setCustomerFields } from "./change-customer";
import { requireCustomerAccess } from "./require-customer-access";
import { requireFieldManager } from "./require-field-manager";
import { updateSegments } from "./segments";

const MAX_NAME_LENGTH = 128;

/**
 * What `typeof` must return for a value of each type. Links and timestamps are only checked for
 * being strings, not for their format.
 */
const VALUE_KINDS: Record<CustomerPropertyType, "string" | "number" | "boolean"> = {
  bool: "boolean",
  number: "number",
  string: "string",
  text: "string",
  link: "string",
  timestamp: "string",
};

/**
 * Throws unless the value has the right kind and, where choices are defined, is one of them.
 */
function checkValue(
  { name, type, type_configuration }: CustomerPropertyDefinition,
  value: unknown,
): CustomerPropertyValue {
  const allowed = type_configuration?.allowed_values;
  // A missing or empty list allows any value of the type. The comparison is strict, so "1" doesn't
  // match a choice of 1.
  const isKnown = !allowed?.length || allowed.some((choice) => choice === value);
  if (typeof value !== VALUE_KINDS[type] || !isKnown) throw invalid(`This is no value for "${name}"`);
  return value as CustomerPropertyValue;
}

/**
 * Names are trimmed before their length is checked, so one of only spaces fails.
 */
const definitionFields = z
  .object({
    name: z.string().trim().min(1).max(MAX_NAME_LENGTH),
    description: z.string(),
    type_configuration: z.object({ allowed_values: strings.optional() }),
  })
  .partial();

/**
 * An unknown ID ends the request here, so callers can use the result without a check.
 */
const findField = ({ customerFields }: Workspace, id: string): CustomerPropertyDefinition =>
  found(
    customerFields.find((field) => field.id === id),
    "Customer field",
  );

/**
 * A definition doesn't clash with itself, so it can be saved under its own name. On creation there
 * is no ID, and all definitions are compared. An update without a name passes, as no stored name
 * equals undefined. Names that differ in case are different.
 */
function requireFreeName({ customerFields }: Workspace, { id, name }: { id?: string; name?: string }): void {
  if (customerFields.some((field) => field.id !== id && field.name === name)) {
    throw new ServiceError("validation", "The name is taken", { status: 409 });
  }
}

export const endpoints = [
  ruxoApi.post("/cdp/v1/get_customer_properties_definitions", {
    response: wire<{ properties: CustomerPropertyDefinition[] }>(),
    handle: ({ workspace }) => ({ properties: workspace.customerFields }),
  }),

  ruxoApi.post("/cdp/v1/create_customer_property_definition", {
    authorize: requireFieldManager,
    body: definitionFields.required({ name: true }).extend({ type: z.enum(CustomerPropertyType) }),
    response: wire<CustomerPropertyDefinition>(),
    handle({ workspace, pushes, body }) {
      // Has to come before the push, or the definition would clash with itself no more and a
      // duplicate would be stored.
      requireFreeName(workspace, body);
      const definition = { id: newId(), ...body };
      workspace.customerFields.push(definition);
      pushes.send("customer_property_definition_created", { definition });
      return definition;
    },
  }),

  ruxoApi.post("/cdp/v1/update_customer_property_definition", {
    authorize: requireFieldManager,
    body: definitionFields.extend({ id: z.string() }),
    response: wire<CustomerPropertyDefinition>(),
    handle({ workspace, pushes, body }) {
      const definition = findField(workspace, body.id);
      requireFreeName(workspace, body);
      // Only the keys that were sent are overwritten. `type` isn't in the body schema, so it stays
      // what it was at creation. A sent `type_configuration` replaces the old one as a whole.
      Object.assign(definition, body);
      pushes.send("customer_property_definition_updated", { definition });
      return definition;
    },
  }),

  ruxoApi.post("/cdp/v1/delete_customer_property_definition", {
    authorize: requireFieldManager,
    body: z.object({ id: z.string() }),
    handle({ backend, workspace, pushes, body }) {
      const { id } = findField(workspace, body.id);
      // Segments lose their conditions on the field before memberships are worked out again below.
      for (const segment of workspace.segments)
        segment.definition = removePropertyFromDefinition(segment.definition, id);
      workspace.customerFields = workspace.customerFields.filter((field) => field.id !== id);
      pushes.send("customer_property_definition_deleted", { id });
      for (const customer of workspace.customers.values()) {
        // Customers without a value for the field are left as they are.
        if (!customer.customer_properties?.[id]) continue;
        // Copies everything except the deleted field into a new object.
        const { [id]: _, ...others } = customer.customer_properties;
        customer.customer_properties = others;
        updateSegments(backend, customer);
      }
    },
  }),

  ruxoApi.post("/cdp/v1/set_customer_properties_values", {
    authorize: requireCustomerAccess,
    body: z.object({ customer_id: z.string(), properties: anyObject }),
    handle({ backend, workspace, body }) {
      const customer = found(workspace.customers.get(body.customer_id), "Customer");
      // All values are checked before any is stored, so a single bad one leaves the customer
      // unchanged. Null skips the check, since it clears the field.
      const changes = Object.entries(body.properties).map(
        ([id, value]) => [id, value === null ? null : { value: checkValue(findField(workspace, id), value) }] as const,
      );
      setCustomerFields(backend, customer, Object.fromEntries(changes));
    },
  }),
];
