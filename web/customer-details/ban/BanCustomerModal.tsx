/*
 * Confirms a ban and sends it with the chosen number of days. The choice is held in `days`, starts
 * at the default and is read when the user confirms. `ConfirmModal` runs `ban` and is given the
 * texts for success and failure.
 */
import { useId, useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { unwrap } from "@/foundation/http/api-client";
import { customersClient } from "@/services/agent-chat/customers/customers.instance";
import { track } from "@/services/analytics/analytics.instance";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import styles from "./BanCustomerModal.module.css";
import { BAN_DURATIONS, DEFAULT_BAN_DAYS } from "./ban-durations";
import { getBanEventProperties } from "./ban-event";

/** Asks for how long a website visitor is to be banned, and bans them. */
export function BanCustomerModal({ customerId, onClose }: { customerId: string | undefined; onClose: () => void }) {
  const [days, setDays] = useState(DEFAULT_BAN_DAYS);
  // Gives the radio buttons one group name that differs between instances of the dialog.
  const name = useId();
  // Has to come after the hooks, which must run in the same order on each render.
  if (!customerId) return null;

  // Takes the id as an argument because a function declaration doesn't keep the narrowing from the
  // check above.
  async function ban(id: string) {
    await unwrap(customersClient().ban({ id, ban: { days } }));
    // Not awaited, so the dialog doesn't wait for the list of bans to refresh. If the request
    // throws, neither this nor the analytics event happens.
    void customerBansQuery.invalidate();
    track().chatVisitorBanned(getBanEventProperties());
  }

  return (
    <ConfirmModal
      title="Ban customer"
      kind="destructive"
      confirmLabel="Ban customer"
      successMessage="Customer banned."
      errorMessage="Customer not banned."
      onConfirm={() => ban(customerId)}
      onClose={onClose}
    >
      Their chat will end, and they won't be able to start another from this IP address.
      <fieldset className={styles.durations}>
        <legend>Ban for</legend>
        {BAN_DURATIONS.map((duration) => (
          <RadioButton
            key={duration.days}
            name={name}
            checked={duration.days === days}
            onChange={() => setDays(duration.days)}
          >
            {duration.label}
          </RadioButton>
        ))}
      </fieldset>
    </ConfirmModal>
  );
}
