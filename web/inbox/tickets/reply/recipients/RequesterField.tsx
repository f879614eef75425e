/*
 * Shows the address that a reply goes to, lets the agent edit it in place, and marks it when it
 * differs from the customer's. One function judges the text at two points: in the input, where it
 * yields the error to show, and at saving, where it holds back a faulty text. What passes is
 * trimmed and goes through the hook for unsaved texts to the update of the ticket.
 */
import { useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { useDebouncedValidation } from "@/design-system/input/use-debounced-validation";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { isValidEmail } from "@/foundation/validation/email";
import { Warning } from "@/icons/lib/Warning";
import { useUnsavedText } from "@/stores/unsaved-texts";
import { hasEmailMismatch } from "../../properties/has-email-mismatch";
import styles from "./RecipientsBar.module.css";
import { useChangeRequesterEmail } from "./use-change-requester-email";

interface RequesterFieldProps {
  requesterAddress: string;
  ticketID?: string;
  customerEmail?: string;
}

function findError(text: string): string | undefined {
  if (!text.trim()) return "Email address cannot be empty";
  return isValidEmail(text.trim()) ? undefined : "Enter correct email address";
}

/** The "To:" address, which can be corrected in place. */
export function RequesterField({ requesterAddress, ticketID, customerEmail }: RequesterFieldProps) {
  // The inline edit submits on a click outside it. Ignoring the whole row keeps a click on the
  // label or the warning icon from counting as one.
  const rowRef = useRef<HTMLDivElement>(null);
  const changeRequesterEmail = useChangeRequesterEmail(ticketID, "message_box_to_input");
  // The ticket's ID is part of the field's name, so that a text typed for one ticket isn't taken
  // for another's. Without an ID the field has no name.
  const { save, keeper } = useUnsavedText({
    field: ticketID && `${ticketID} requester`,
    value: requesterAddress,
    onSave: (email) => changeRequesterEmail(email),
  });

  // Used for both the icon's label and the tooltip, so that screen readers get the same warning.
  const notice = `This address differs from the customer's email, ${customerEmail}`;
  return (
    <div ref={rowRef} className={classNames(styles.row, styles.to)}>
      {hasEmailMismatch(requesterAddress, customerEmail) && (
        <Tooltip
          kind="invert"
          placement="top"
          portal
          focusableTrigger
          triggerRenderer={
            <span role="img" aria-label={notice} className={styles.notice}>
              <Icon source={Warning} size="small" color={DesignToken.ContentBasicWarning} />
            </span>
          }
        >
          {notice}
        </Tooltip>
      )}
      <span className={styles.label}>To:</span>
      <InlineEdit
        {...keeper}
        className={styles.requester}
        value={requesterAddress}
        onSave={(text, opened) => !findError(text) && save(text.trim(), opened)}
        showActionButtons={false}
        autoSubmitOnOutsideClick
        ignoredRefs={[rowRef]}
        renderView={({ value }) => (
          <OverflowTooltipText text={value}>
            <span className={styles.address}>{value}</span>
          </OverflowTooltipText>
        )}
        renderEdit={({ value, onChange }) => <EmailInput value={value} onChange={onChange} />}
      />
    </div>
  );
}

/**
 * A component of its own because validation needs state, which begins anew with each input that is
 * mounted. The text itself stays with the inline edit and comes in as `value`.
 */
function EmailInput({ value, onChange }: { value: string; onChange: (value: string) => void }) {
  // Errors appear with a delay while typing. Enter asks for the result at once, and if that is
  // truthy, the key's default action is stopped.
  const { error, setValue, validateImmediately } = useDebouncedValidation({ validate: findError });
  return (
    <Tooltip
      kind="validation"
      placement="top-start"
      portal
      isVisible={error !== undefined}
      triggerRenderer={
        <span className={styles.growing} data-value={value}>
          <input
            // biome-ignore lint/a11y/noAutofocus: the input replaces the value that was just clicked.
            autoFocus
            inputMode="email"
            aria-label="Requester email"
            aria-invalid={error !== undefined}
            data-testid="requester-email-input"
            className={styles.input}
            value={value}
            onChange={({ target }) => {
              // Both calls are needed: this one updates the text that is shown and saved, the next
              // one only feeds the delayed validation.
              onChange(target.value);
              setValue(target.value);
            }}
            onKeyDown={(event) => event.key === "Enter" && validateImmediately(value) && event.preventDefault()}
          />
        </span>
      }
    >
      {error}
    </Tooltip>
  );
}
