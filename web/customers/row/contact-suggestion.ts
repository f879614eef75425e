/*
 * Turns a value suggested for a customer's email or phone into an object that a view can show,
 * accept or reject. Both decisions are saved with `updateCustomer` and tracked, without a success
 * toast.
 */
import type { ContactField, LeadSuggestion } from "@/customer-details/customer-card/ContactSection";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import type { Customer } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { type CustomerEdit, updateCustomer } from "@/services/customer-data/customers.update";

/**
 * Also gives the name of the suggestion: "phone" reads `phone_number` and
 * `suggested_phone_number`.
 */
export const CONTACT_KEYS = { email: "email", phone: "phone_number" } as const;

/** The detail that was found for an empty field, if any. Accepting and rejecting are optimistic, so neither is pending. */
export function getContactSuggestion(customer: Customer, field: ContactField): LeadSuggestion | undefined {
  const key = CONTACT_KEYS[field];
  const value = customer[`suggested_${key}`];
  // A value of the customer's own always wins. Accepting therefore ends the suggestion by filling
  // the field, while rejecting has to set the suggested key to null.
  if (!value || customer[key]) return undefined;
  // A function, so that the location is read when the event happens and not when the suggestion is
  // built.
  const describe = () => ({ field, location: getLocationFromPathname(getCurrentPath()) });
  const save = (changes: CustomerEdit) => void updateCustomer(changes, customer, { showSuccessToast: false });
  return {
    value,
    onDisplayed: () => track().leadSuggestionDisplayed(describe()),
    onAccept() {
      save({ [key]: value });
      track().leadSuggestionAccepted(describe());
    },
    onReject() {
      save({ [`suggested_${key}`]: null });
      track().leadSuggestionRejected(describe());
    },
  };
}
