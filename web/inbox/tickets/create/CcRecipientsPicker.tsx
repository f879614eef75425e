/*
 * Lets the agent switch on further recipients for a new ticket and enter their addresses as tags.
 * The form holds the addresses as plain strings: the tags are built from them on render, and an
 * edit is turned back into strings before it reaches the form. The customer's address comes in as
 * a prop, so both the red tags and the error follow it.
 */
import { uniqBy } from "es-toolkit";
import type { Control } from "react-hook-form";
import { isChoiceClicked } from "@/design-system/focus/go-on-to-field";
import { CheckboxField, useBoundField } from "@/design-system/form/bound-fields";
import { EmailTagInput } from "@/design-system/tag-input/EmailTagInput";
import { getTagValue, type TagItem } from "@/design-system/tag-input/tag-input.types";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { getRecipientError, isSameEmail, MOST_RECIPIENTS, REQUESTER_IN_CC } from "../details/recipients";
import styles from "./CreateTicket.module.css";
import type { NewTicketValues } from "./use-new-ticket-form";

const EXPLANATION = (
  <>
    Reach multiple recipients
    <br />
    with your message <br />
    by adding them to the loop.
  </>
);

interface CcRecipientsPickerProps extends Pick<NewTicketValues, "isCcEnabled" | "contactEmail"> {
  control: Control<NewTicketValues, unknown, unknown>;
}

export function CcRecipientsPicker({ control, isCcEnabled, contactEmail }: CcRecipientsPickerProps) {
  // Switching the checkbox off hides the input but leaves this value in place, so the addresses
  // are back when it is switched on again.
  const { value, onChange } = useBoundField<NewTicketValues, string[]>({ control, name: "cc" });
  // Computed here, since it also changes with the customer's address, which doesn't revalidate this field.
  const errors = value.flatMap((email) => getRecipientError(email, contactEmail, []) ?? []);
  // Any other error goes before REQUESTER_IN_CC, whatever the order of the addresses. That one is
  // shown when it is the only kind, and an empty list gives undefined.
  const error = errors.find((message) => message !== REQUESTER_IN_CC) ?? errors[0];

  function change(tags: TagItem[]): void {
    onChange(uniqBy(tags.map(getTagValue).filter(Boolean), (email) => email.toLowerCase()));
  }

  return (
    <div className={styles.cc}>
      <div className={styles["cc-toggle"]}>
        <CheckboxField control={control} name="isCcEnabled">
          Add more recipients
        </CheckboxField>
        <LabelInfoTooltip content={EXPLANATION} />
      </div>
      {isCcEnabled && (
        <EmailTagInput
          autoFocus={isChoiceClicked()}
          aria-label="Other recipients"
          placeholder="Enter recipient email"
          description="Use enter to add another recipient."
          maxTags={MOST_RECIPIENTS}
          tags={value.map(
            (email): TagItem => (isSameEmail(email, contactEmail) ? { value: email, kind: "error" } : email),
          )}
          onChange={change}
          error={Boolean(error)}
          errorMessage={error}
        />
      )}
    </div>
  );
}
