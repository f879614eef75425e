/*
 * Confirms the lifting of a ban and sends the request. `UnbanModal` does the work for any ban
 * target, while `UnbanCustomerModal` derives that target and the displayed name from a customer.
 * The list of bans is refreshed after each attempt, but only a success is tracked.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { cutName } from "@/foundation/format/ease-layout";
import { unwrapDeletion } from "@/foundation/http/api-client";
import { LockOpen } from "@/icons/lib/LockOpen";
import type { Customer } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import { type BanTarget, customerBansClient } from "@/services/configuration/customer-bans.instance";
import { useIsCustomerBanned } from "@/services/configuration/use-is-customer-banned";
import { getBanEventProperties } from "./ban-event";

interface UnbanModalProps {
  /** A name or an IP address. */
  customerName: string | null;
  /**
   * Names either an IP address or a customer id.
   */
  unbanCustomerRequest: BanTarget;
  onClose: () => void;
}

export function UnbanModal({ customerName, unbanCustomerRequest, onClose }: UnbanModalProps) {
  async function unban() {
    try {
      await unwrapDeletion(customerBansClient().unban(unbanCustomerRequest));
    } finally {
      // Runs after a failure too, so the list catches up if the ban had already changed. The error
      // still reaches `ConfirmModal`.
      void customerBansQuery.invalidate();
    }
    // Reached only if the request didn't throw.
    track().chatVisitorUnbanned(getBanEventProperties());
  }
  return (
    <ConfirmModal
      title="Unban customer?"
      icon={LockOpen}
      confirmLabel="Unban customer"
      successMessage="Customer unbanned."
      errorMessage="Customer not unbanned."
      onConfirm={unban}
      onClose={onClose}
    >
      {customerName ?? "This customer"} will be able to chat with you again.
    </ConfirmModal>
  );
}

/** Lifts a customer's ban: that of their IP address if there is one. */
export function UnbanCustomerModal({ customer, onClose }: { customer: Customer; onClose: () => void }) {
  const bannedIp = useIsCustomerBanned(customer).ban?.ip;
  // Without a banned IP address the request needs the customer's id; with neither there is nothing
  // to lift.
  if (!bannedIp && !customer.id) return null;
  // A blank name such as "  " is trimmed to nothing and passed as null, so the text reads "This
  // customer".
  return (
    <UnbanModal
      customerName={cutName(customer.name?.trim()) || null}
      unbanCustomerRequest={bannedIp ? { ip: bannedIp } : { customer_id: customer.id }}
      onClose={onClose}
    />
  );
}
