/*
 * Renders one detected e-mail address or phone number inside a message, with a floating bar that
 * copies it or saves it to the customer's profile. While the bar has an anchor, the detail adds
 * one to a count that it shares with the message's other details. A save runs from idle through
 * saving to saved, and back to idle after two seconds; a failed one returns straight to idle, so
 * it can be tried again.
 */
import { type Dispatch, type SetStateAction, useEffect, useState } from "react";
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { Button } from "@/design-system/button/Button";
import { FloatingActions } from "@/design-system/floating-actions/FloatingActions";
import { useFloatingActions } from "@/design-system/floating-actions/use-floating-actions";
import { Check } from "@/icons/lib/Check";
import { PersonAdd } from "@/icons/lib/PersonAdd";
import type { Customer } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { updateCustomer } from "@/services/customer-data/customers.update";
import { isInArchive } from "../feed-analytics";
import styles from "./ContactDetail.module.css";
import type { ContactRange } from "./contact-ranges";

const SAVED_DURATION = 2000;

const KINDS = {
  email: { field: "email", noun: "e-mail" },
  phone: { field: "phone_number", noun: "phone number" },
} as const;

interface ContactDetailProps {
  range: ContactRange;
  customer?: Customer;
  /** Counts the details of one message that show their actions. */
  setActiveCount: Dispatch<SetStateAction<number>>;
}

export function ContactDetail({ range: { type, value, e164 }, customer, setActiveCount }: ContactDetailProps) {
  const { field, noun } = KINDS[type];
  const [status, setStatus] = useState<"idle" | "saving" | "saved">("idle");
  // A save can fill the very field that is checked here. The status check keeps the button in
  // place meanwhile, so that it can still say "Saved".
  const offersSave = customer !== undefined && (!customer[field] || status !== "idle");
  const placement = offersSave ? "top" : "right-start";
  const { anchor, barRef, itemProps, onPointerExit } = useFloatingActions({ placement });

  const isActive = anchor !== null;
  // The cleanup takes back the one that was added, also when the detail unmounts with its bar
  // showing; otherwise the message would stay active for good.
  useEffect(() => {
    if (!isActive) return;
    setActiveCount((count) => count + 1);
    return () => setActiveCount((count) => count - 1);
  }, [isActive, setActiveCount]);

  useEffect(() => {
    if (status !== "saved") return;
    const timer = setTimeout(() => setStatus("idle"), SAVED_DURATION);
    return () => clearTimeout(timer);
  }, [status]);

  async function save(): Promise<void> {
    // `aria-disabled` doesn't stop clicks by itself, so this check keeps a second click from
    // sending the update again.
    if (!customer || status !== "idle") return;
    setStatus("saving");
    // The international form goes first where there is one: "912 345 678" is stored as
    // "+351912345678". An e-mail address has none and is saved as written.
    const isSaved = await updateCustomer({ [field]: e164 ?? value }, customer);
    setStatus(isSaved ? "saved" : "idle");
    if (!isSaved) return;
    track().customerDetailsEdited({
      attribute_name: type,
      location: isInArchive() ? "archive" : "chats",
      placement: "contact_detection",
    });
  }

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the focus reveals the actions.
    <span {...itemProps} className={styles.detail} tabIndex={0}>
      {value}
      <FloatingActions
        anchor={anchor}
        ref={barRef}
        label={`Actions for ${value}`}
        placement={placement}
        barPortalRoot={document.body}
        barClassName={styles.actions}
        onPointerExit={onPointerExit}
      >
        {offersSave && (
          <Button
            kind="plain"
            size="xs"
            icon={status === "saved" ? Check : PersonAdd}
            loading={status === "saving"}
            aria-disabled={status !== "idle"}
            onClick={save}
          >
            {status === "saved" ? "Saved" : `Save ${noun}`}
          </Button>
        )}
        <CopyMessageButton text={value} ariaLabel={`Copy ${noun}`} tooltip={`Copy ${noun}`} />
      </FloatingActions>
    </span>
  );
}
