/*
 * Manages the definitions of a business's customer fields and the values that customers have for
 * them. `define` wraps each call in the account check and the reading of the body. Definitions
 * live in `customerFields`, while each customer keeps values by field id in `customer_properties`,
 * so deleting a field has to clean up both places. Changes are pushed to clients, and segments are
 * worked out again for customers whose values changed.
 */
import { mergeCustomerProperties } from "@/services/agent-chat/customers/merge-customer";
import type {
  CustomerPropertyDefinition,
  CustomerPropertyValue,
} from "@/services/customer-data/customer-properties.types";
import { CustomerPropertyType } from "@/services/customer-data/customer-properties.types";
import type { Backend } from "../../backend";
import {
  type Fields,
  getChoice,
  getObject,
  getOptionalObject,
  getOptionalText,
  getOptionalTexts,
  getText,
} from "../../fields";
import { invalid, notFound, ServiceError } from "../../service-error";
import { newId } from "../../workspace/ids";
import { updateSegments } from "../../workspace/segments";
import { answer, readJson, requireAccount, type SandboxContext, type Service } from "../service";

const MAX_NAME_LENGTH = 128;

/**
 * What `typeof` must give for a value of each type. The `Record` type makes the compiler ask for
 * an entry here when a type is added.
 */
const VALUE_KINDS: Record<CustomerPropertyType, "string" | "number" | "boolean"> = {
  bool: "boolean",
  number: "number",
  string: "string",
  text: "string",
  link: "string",
  timestamp: "string",
};

function checkValue(
  { name, type, type_configuration }: CustomerPropertyDefinition,
  value: unknown,
): CustomerPropertyValue {
  const allowed = type_configuration?.allowed_values;
  // A field with no list of choices, or an empty one, takes any value of its type. Choices are
  // compared strictly, without conversion.
  const isKnown = !allowed?.length || allowed.some((choice) => choice === value);
  // Both tests must pass. For a number field 5 goes through and "5" is refused, as its `typeof` is
  // "string".
  if (typeof value !== VALUE_KINDS[type] || !isKnown) throw invalid(`This is no value for "${name}"`);
  return value as CustomerPropertyValue;
}

/**
 * Returns an empty object when the request has no configuration. Spread or assigned, that changes
 * nothing, so an update without it keeps the stored choices.
 */
function readConfiguration(body: Fields): Pick<CustomerPropertyDefinition, "type_configuration"> {
  const configuration = getOptionalObject(body, "type_configuration");
  return configuration
    ? { type_configuration: { allowed_values: getOptionalTexts(configuration, "allowed_values") } }
    : {};
}

/** The business's own fields, and what they say of each customer. */
export function defineCustomerData(service: Service, backend: Backend): void {
  const { pushes } = backend;

  const define = (name: string, call: (body: Fields) => unknown) =>
    service.post(`/cdp/v1/${name}`, async (c: SandboxContext) => {
      requireAccount(backend, c);
      return answer(c, call(await readJson(c)));
    });

  function findField(id: string): CustomerPropertyDefinition {
    const field = backend.workspace.customerFields.find((candidate) => candidate.id === id);
    if (!field) throw notFound("Customer field");
    return field;
  }

  // Names are trimmed before they are measured and compared, so " City " clashes with "City",
  // while "city" does not. A name of blanks alone is refused. `own` is the definition being
  // renamed, which may keep its name.
  function readName(body: Fields, own?: CustomerPropertyDefinition): string {
    const name = getText(body, "name").trim();
    if (!name || name.length > MAX_NAME_LENGTH) throw invalid(`The name needs 1 to ${MAX_NAME_LENGTH} characters`);
    if (backend.workspace.customerFields.some((field) => field !== own && field.name === name)) {
      throw new ServiceError("validation", "The name is taken", { status: 409 });
    }
    return name;
  }

  define("get_customer_properties_definitions", () => ({ properties: backend.workspace.customerFields }));

  define("create_customer_property_definition", (body) => {
    const definition: CustomerPropertyDefinition = {
      id: newId(),
      name: readName(body),
      description: getOptionalText(body, "description"),
      type: getChoice(body, "type", Object.values(CustomerPropertyType)),
      ...readConfiguration(body),
    };
    backend.workspace.customerFields.push(definition);
    pushes.send("customer_property_definition_created", { definition });
    return definition;
  });

  define("update_customer_property_definition", (body) => {
    const definition = findField(getText(body, "id"));
    if (body.name !== undefined) definition.name = readName(body, definition);
    // A missing description keeps the old one.
    definition.description = getOptionalText(body, "description") ?? definition.description;
    Object.assign(definition, readConfiguration(body));
    pushes.send("customer_property_definition_updated", { definition });
    return definition;
  });

  define("delete_customer_property_definition", (body) => {
    const { id } = findField(getText(body, "id"));
    const { workspace } = backend;
    // Ids are matched here, and a new array replaces the old one, so read
    // `workspace.customerFields` afresh after this.
    workspace.customerFields = workspace.customerFields.filter((field) => field.id !== id);
    pushes.send("customer_property_definition_deleted", { id });
    for (const customer of workspace.customers.values()) {
      // Customers without a value for the field are passed over, which spares them a new working
      // out of their segments.
      if (!customer.customer_properties?.[id]) continue;
      // Copies the values without the deleted one and leaves the old object as it was. The
      // segments are updated after that, so that they see the customer without the value.
      const { [id]: _, ...others } = customer.customer_properties;
      customer.customer_properties = others;
      updateSegments(backend, customer);
    }
  });

  define("set_customer_properties_values", (body) => {
    const customer = backend.workspace.customers.get(getText(body, "customer_id"));
    if (!customer) throw notFound("Customer");
    // Checks every value before the customer is touched, so one unknown field or wrong value
    // throws and nothing is half applied. A null skips the check and reaches the merge as null,
    // while a value is wrapped: 5 becomes `{ value: 5 }`.
    const changes = Object.entries(getObject(body, "properties")).map(
      ([id, value]) => [id, value === null ? null : { value: checkValue(findField(id), value) }] as const,
    );
    const properties = Object.fromEntries(changes);
    Object.assign(customer, mergeCustomerProperties(customer, properties));
    // Pushes the changes of this request under the customer's id, not the customer's full set of
    // values.
    pushes.send("customer_properties_values_updated", { customer_id: customer.id, properties });
    // Has to follow the merge, as segments depend on the values just written.
    updateSegments(backend, customer);
  });
}
