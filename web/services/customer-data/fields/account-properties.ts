/*
 * Turns a customer's account properties into labelled read-only sections and tells those internal
 * fields from ordinary ones. The section table drives both: its field names yield the prefixes
 * that mark a field as internal, and `buildAccountPropertySections` walks it to pair each name
 * with the workspace's definition and the customer's value. The organization decides first whether
 * there is more than an empty state, and the product codes decide the label of the chat section.
 */
import type { Customer } from "../../agent-chat/customer.types";
import { resolveCustomerFieldValueText } from "../../agent-chat/customers/customer-field-values";
import type { CustomerPropertyDefinition, CustomerPropertyType } from "../customer-properties.types";

/* Our own support workspace keeps these fields about its customers' accounts. They show as read-only sections. */

interface FieldEntry {
  name: string;
  label: string;
  renderer?: "copy" | "products";
}

export interface AccountPropertyField extends FieldEntry {
  definitionId: string;
  type: CustomerPropertyType;
  /**
   * Undefined if the customer has no value for the field. The field still appears as long as
   * another one in its section has a value.
   */
  value: string | undefined;
}

export interface AccountPropertySection {
  id: string;
  label: string;
  fields: AccountPropertyField[];
  emptyState?: "no-organization" | "no-email";
}

const ORGANIZATION = "account_Organization";
const PRODUCTS = "account_Products";
const CHAT_SECTION_ID = "customerPropertiesQuintaro";

const ACCOUNT_SECTION: { id: string; label: string; fields: FieldEntry[] } = {
  id: "customerPropertiesAccount",
  label: "Account",
  fields: [
    { name: ORGANIZATION, label: "Organization" },
    { name: "account_ID", label: "ID", renderer: "copy" },
    { name: "account_No of orgs", label: "No of orgs" },
    { name: PRODUCTS, label: "Products", renderer: "products" },
  ],
};

/**
 * `prefixed("ruxo", ["CRM"])` gives `{ name: "ruxo_CRM", label: "CRM" }`.
 */
const prefixed = (prefix: string, labels: string[]) => labels.map((label) => ({ name: `${prefix}_${label}`, label }));

const SECTIONS = [
  ACCOUNT_SECTION,
  { id: CHAT_SECTION_ID, label: "Quintaro", fields: prefixed("ruxo", ["CRM", "Ghost", "Role"]) },
  { id: "customerPropertiesFernholt", label: "Fernholt", fields: prefixed("fernholt", ["CRM", "Ghost", "Role"]) },
  { id: "customerPropertiesMirrowe", label: "Mirrowe", fields: prefixed("mirrowe", ["CRM", "Ghost"]) },
];

const FIELD_NAMES = SECTIONS.flatMap(({ fields }) => fields.map(({ name }) => name));
/**
 * Takes the part before the first underscore, so `account_No of orgs` gives `account_`. The set
 * reduces the names to one prefix per section. A field such as `account_Region` is therefore
 * internal too, although no section lists it.
 */
const PREFIXES = [...new Set(FIELD_NAMES.map((name) => `${name.split("_")[0]}_`))];

/** Lists of customer fields leave these out. */
export const isInternalAccountProperty = ({ name }: Pick<CustomerPropertyDefinition, "name">): boolean =>
  PREFIXES.some((prefix) => name.startsWith(prefix));

/**
 * ` Ruxo , QUINTARO` gives `["ruxo", "quintaro"]`. Callers can compare with lower-case codes.
 */
export const parseProductCodes = (value = ""): string[] => value.split(",").map((code) => code.trim().toLowerCase());

/** Whether the account uses this application in place of the legacy chat product. */
export function isRuxoAccountProducts(value: string | undefined): boolean {
  const codes = parseProductCodes(value);
  // The legacy code wins: `ruxo,quintaro` gives false.
  return (codes.includes("ruxo") || codes.includes("zidevaz")) && !codes.includes("quintaro");
}

/** The calendar day in UTC, or the value itself if it is no date. */
export function formatPropertyDate(value: string | undefined): string {
  if (!value?.trim()) return "";
  const date = new Date(value);
  // The check has to come first, since `toISOString` throws on an invalid date. A time of 23:30 at
  // the offset -02:00 is 01:30 in UTC and so gives the next day.
  return Number.isNaN(date.getTime()) ? value : date.toISOString().slice(0, 10);
}

/** None in a workspace that defines no such field. */
export function buildAccountPropertySections(
  definitions: CustomerPropertyDefinition[],
  { customer_properties: values, email }: Pick<Customer, "customer_properties" | "email">,
): AccountPropertySection[] {
  const byName = new Map(definitions.map((definition) => [definition.name, definition]));
  // An empty list means that the workspace doesn't use these fields, unlike the empty state below,
  // which means that this customer has no organization.
  if (!FIELD_NAMES.some((name) => byName.has(name))) return [];
  const getValue = (name: string) => resolveCustomerFieldValueText(byName.get(name)?.id, values);
  if (!getValue(ORGANIZATION))
    return [{ ...ACCOUNT_SECTION, fields: [], emptyState: email ? "no-organization" : "no-email" }];

  // The empty array makes `flatMap` drop a field that the workspace doesn't define.
  function resolve(field: FieldEntry): AccountPropertyField | [] {
    const definition = byName.get(field.name);
    return definition
      ? { ...field, definitionId: definition.id, type: definition.type, value: getValue(field.name) }
      : [];
  }
  // The label is chosen by section id, so only the chat section can be renamed. The filter runs
  // last because it needs the resolved values.
  return SECTIONS.map(({ id, label, fields }) => ({
    id,
    label: id === CHAT_SECTION_ID && isRuxoAccountProducts(getValue(PRODUCTS)) ? "Ruxo" : label,
    fields: fields.flatMap(resolve),
  })).filter(({ fields }) => fields.some(({ value }) => value !== undefined));
}
