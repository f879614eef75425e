/*
 * Saves edits of a customer's name, phone and e-mail, tracking each one before `updateCustomer`
 * sends it. An e-mail edit also stores a snapshot of the customer in `before`, and the update
 * counts as pending while that snapshot is there. It goes away once pushed data shows the merge,
 * or when `MERGE_WAIT` is over; for a customer who was offline the profile is reloaded first.
 */
import { isEqual } from "es-toolkit";
import { useEffect, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import type { Customer } from "@/services/agent-chat/customer.types";
import { setCustomerData } from "@/services/agent-chat/customers/customers";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import {
  type CustomerEdit,
  type CustomerPropertyLocation,
  updateCustomer,
} from "@/services/customer-data/customers.update";
import { mergedCustomerQuery } from "@/services/customer-data/merged-customers.get";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

/** How long the service may take to merge two profiles. */
const MERGE_WAIT = 3000;

async function reloadProfile(id: string): Promise<void> {
  try {
    setCustomerData(await mergedCustomerQuery.fetch(id), { isCompleteProfile: true });
  } catch (error) {
    // The error ends here, so the caller still gets to end the pending state.
    logError("Failed to load customer:", error);
    showToast({ kind: "error", content: "Couldn't load customer details." });
  }
}

/** A new e-mail address may merge the customer with another profile, so their figures are uncertain for a while. */
export function usePendingCustomerUpdate(customer: Customer) {
  const [before, setBefore] = useState<Customer | null>(null);
  // Pushes bring the merged figures of a customer who is online.
  const hasMerged =
    before?.online && before.email !== customer.email && !isEqual(before.statistics, customer.statistics);
  // Setting state while rendering makes React render again at once; `before` is null by then, so
  // this doesn't loop.
  if (hasMerged) setBefore(null);

  useEffect(() => {
    if (!before) return;
    const timer = setTimeout(async () => {
      if (!before.online) await reloadProfile(before.id);
      // The cleanup can stop the timer but not a reload under way. If a newer edit has replaced
      // the snapshot meanwhile, this leaves it to its own timer.
      setBefore((current) => (current === before ? null : current));
    }, MERGE_WAIT);
    return () => clearTimeout(timer);
  }, [before]);

  // The copy is a new object even for an unchanged customer, so a second edit restarts the effect
  // and its full wait.
  return { isPendingCustomerUpdate: before !== null, onEmailEdited: () => setBefore({ ...customer }) };
}

/** The props with which a `CustomerCard` saves its edits. */
export function useCustomerEdits(customer: Customer, location: CustomerPropertyLocation) {
  const { isPendingCustomerUpdate, onEmailEdited } = usePendingCustomerUpdate(customer);

  function save(attribute: string, changes: CustomerEdit): Promise<boolean> {
    track().customerDetailsEdited({
      attribute_name: attribute,
      location,
      placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
    });
    return updateCustomer(changes, customer);
  }

  return {
    isPendingCustomerUpdate,
    onNameSave: (name: string) => save("name", { name }),
    onPhoneSave: (phone_number: string) => save("phone", { phone_number }),
    onEmailSave(email: string) {
      // The snapshot is taken before the save, while `customer` still holds the old address that
      // `hasMerged` compares with.
      onEmailEdited();
      useInboxTicketsStore.getState().setRecentCustomerEmailEdit(customer.id);
      return save("email", { email });
    },
  };
}
