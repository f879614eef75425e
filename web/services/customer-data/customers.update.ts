/*
 * Writes edits of a customer to the service while showing them in the local caches at once. Both
 * the plain record fields and the custom properties go through `writeOptimistically`, which gets
 * the old value, the new value, a function that puts values into the caches, and one that sends
 * the request. A failed request is followed by a look at the stored customer. `report` turns the
 * outcome into a toast and a boolean, and `writeCustomer` is the way in for callers that want
 * neither.
 */
import { isEqual, omit } from "es-toolkit";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import type { Customer } from "../agent-chat/customer.types";
import { applyCustomerUpdate } from "../agent-chat/customers/apply-customer-update";
import { readCustomer, setCustomerData } from "../agent-chat/customers/customers";
import { customersClient } from "../agent-chat/customers/customers.instance";
import { mergeCustomerProperties } from "../agent-chat/customers/merge-customer";
import { track } from "../analytics/analytics.instance";
import { AnalyticsPlacement } from "../analytics/chats/chat-analytics.constants";
import { customerPropertiesClient } from "./customer-properties.instance";
import type { CustomerPropertyValue } from "./customer-properties.types";
import { updateMergedCustomer } from "./merged-customers";
import { mergedCustomerQuery } from "./merged-customers.get";
import { type WriteOutcome, writeOptimistically } from "./write-optimistically";

/** Null dismisses a suggestion or ends the VIP status. */
export type CustomerEdit = Pick<
  Customer,
  "name" | "email" | "phone_number" | "suggested_email" | "suggested_phone_number" | "relationship_level"
>;

/**
 * Only `saved` gives true. An outcome other than `failed` and `saved` shows no toast and gives
 * false, so a caller can't tell it from a failure by the result.
 */
function report(outcome: WriteOutcome, showSuccessToast = true): boolean {
  if (outcome === "failed") showToast({ kind: "error", content: "Couldn't update customer info." });
  if (outcome === "saved" && showSuccessToast) showToast({ kind: "success", content: "Customer info updated." });
  return outcome === "saved";
}

/**
 * Both writers pass the result to `catch`, so the stored customer is fetched only after a request
 * has failed. `isSaved` then compares it with what was to be written.
 */
const orFindSaved = (id: string, isSaved: (stored: Customer) => boolean) =>
  orFind(async () => isSaved(await mergedCustomerQuery.fetch(id)));

/** Saves changes of a customer's record optimistically, without any toast. */
export function writeCustomer(changes: CustomerEdit, customer: Customer): Promise<WriteOutcome> {
  const { id } = customer;
  // Sorted so that the joined `field` doesn't depend on key order: `{ phone_number, email }` and
  // `{ email, phone_number }` both give `email,phone_number`.
  const fields = Object.keys(changes).sort() as (keyof CustomerEdit)[];
  // Null and undefined count as equal. A dismissed `suggested_email`, sent as null, thus matches a
  // stored record that lacks the field.
  const isSaved = (stored: Customer) => fields.every((field) => (stored[field] ?? null) === (changes[field] ?? null));
  // `previous` has the same keys as `value`, so `apply` can take either and touches no field
  // outside this edit.
  return writeOptimistically<CustomerEdit>({
    field: fields.join(),
    before: customer,
    after: { ...customer, ...changes },
    previous: Object.fromEntries(fields.map((field) => [field, customer[field]])),
    value: changes,
    // Starts from the live record if there is one, since `customer` may be older and would bring
    // back outdated values of other fields.
    apply: (values) => applyCustomerUpdate({ ...(readCustomer(id) ?? customer), ...values }, values),
    send: () => unwrap<unknown>(customersClient().update({ id, ...changes })).catch(orFindSaved(id, isSaved)),
  });
}

/** Saves changes of a customer's record optimistically and shows the outcome. Resolves to whether they were saved. */
export async function updateCustomer(
  changes: CustomerEdit,
  customer: Customer,
  { showSuccessToast = true } = {},
): Promise<boolean> {
  return report(await writeCustomer(changes, customer), showSuccessToast);
}

export type CustomerPropertyLocation = "chats" | "archive" | "traffic" | "tickets" | "customers";

interface CustomerPropertyWrite {
  customer: Customer;
  definitionId: string;
  location?: CustomerPropertyLocation;
  /** The field's category, for analytics. */
  category?: string;
  /**
   * Runs only after a confirmed save, and gets null if the field was cleared.
   */
  onWriteSuccess?: (value: CustomerPropertyValue | null) => void;
}

/** Saves a custom field's value optimistically; null clears it. */
export function useCustomerPropertyWrite(options: CustomerPropertyWrite) {
  const { customer, definitionId, location, category, onWriteSuccess } = options;

  function apply(entry: { value: unknown } | null): void {
    const update = (record: Customer) => mergeCustomerProperties(record, { [definitionId]: entry });
    const live = readCustomer(customer.id);
    // The live record is written only if this customer is loaded there, while the merged customer
    // is updated in either case.
    if (live) setCustomerData(omit(update(live), ["statistics"]));
    updateMergedCustomer(customer.id, update);
  }

  /** Resolves to whether the value was saved. */
  async function onSave(value: CustomerPropertyValue | null): Promise<boolean> {
    const previous = customer.customer_properties?.[definitionId] ?? null;
    // Keeps the other attributes of the earlier entry and replaces just `value`. Null drops the
    // entry as a whole.
    const entry = value === null ? null : { ...previous, value };
    // A missing entry reads as null, so a cleared field is confirmed both by an absent entry and
    // by one without a value.
    const isSaved = ({ customer_properties }: Customer) =>
      isEqual(customer_properties?.[definitionId]?.value ?? null, value);
    const outcome = await writeOptimistically({
      field: definitionId,
      before: customer,
      after: mergeCustomerProperties(customer, { [definitionId]: entry }),
      previous,
      value: entry,
      apply,
      send: () =>
        unwrap<unknown>(
          customerPropertiesClient().setValues({ customer_id: customer.id, properties: { [definitionId]: value } }),
        ).catch(orFindSaved(customer.id, isSaved)),
    });
    // Anything but a confirmed save ends here, which keeps unsaved edits out of the analytics and
    // away from the callback.
    if (!report(outcome)) return false;
    track().customerDetailsEdited({
      attribute_name: "customer_property",
      location,
      placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
      customer_field_category: category,
    });
    onWriteSuccess?.(value);
    return true;
  }

  return { onSave };
}
