/*
 * Shows one contact detail of a customer as a card row, an e-mail address or a phone number, with
 * the icon, check, format and wording looked up by field in one table. A row takes one of three
 * forms: a suggested value to accept or reject, a skeleton, or the editable text. A value of the
 * field's own rules out the first two. Editing, copying and accepting work on the raw value, and
 * only what is displayed gets formatted.
 */
import { useEffect, useEffectEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { Link } from "@/design-system/link/Link";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { getConfig } from "@/foundation/config/config.instance";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { Call } from "@/icons/lib/Call";
import { Check } from "@/icons/lib/Check";
import { Close } from "@/icons/lib/Close";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { track } from "@/services/analytics/analytics.instance";
import { CARD_TOOLTIP, CardRow, CutText, Placeholder } from "./CardRow";
import styles from "./CustomerCard.module.css";
import { checkEmail, checkPhone } from "./contact-checks";
import { EditableText, type EditingProps } from "./EditableText";

/**
 * Both entries need the same keys, as the components read them by field without asking which one
 * they have. `noun` stands within sentences and button labels, so it is in lower case.
 */
const FIELDS = {
  email: {
    icon: EmailLetter,
    noun: "email",
    check: checkEmail,
    format: (email: string) => email,
    inputPlaceholder: "Enter email address",
    placeholders: { editable: "Add email", readOnly: "No email" },
    noticeLink: "How we collect emails",
  },
  phone: {
    icon: Call,
    noun: "phone number",
    check: checkPhone,
    format: formatPhoneNumber,
    inputPlaceholder: "Enter phone number",
    placeholders: { editable: "Add phone number", readOnly: "No phone" },
    noticeLink: "How we collect phone numbers",
  },
};
export type ContactField = keyof typeof FIELDS;

/**
 * Analytics gets the name of the copied attribute, not the copied text.
 */
export function CopyDetailButton({ attribute, text }: { attribute: ContactField | "name"; text: string }) {
  return (
    <InlineCopyButton
      textToCopy={text}
      onCopy={() => track().customerDetailsCopied({ attribute_name: attribute, used_with: "button" })}
    />
  );
}

/** A value that a form on the business's website has collected. */
export interface LeadSuggestion {
  value: string;
  /**
   * Disables both buttons, while the value stays visible.
   */
  isDisabled?: boolean;
  onAccept: (value: string) => void;
  onReject: () => void;
  onDisplayed?: () => void;
}

export function LeadSuggestionControls({ field, suggestion }: { field: ContactField; suggestion: LeadSuggestion }) {
  const { noun, format, noticeLink } = FIELDS[field];
  const { value, isDisabled, onAccept, onReject } = suggestion;
  // Reads the newest `onDisplayed` without making it a dependency, so a new callback on a later
  // render doesn't report again.
  const reportDisplayed = useEffectEvent(() => suggestion.onDisplayed?.());
  // Runs on mount and when the value changes, not when only the suggestion object is a new one.
  // `void` makes the effect return undefined, since React would take any other result for a
  // cleanup function.
  useEffect(() => void (value && reportDisplayed()), [value]);
  const button = { kind: "plain", size: "xs", disabled: isDisabled, className: styles.fixed } as const;
  return (
    <>
      <Tooltip
        {...CARD_TOOLTIP}
        focusableTrigger
        triggerClassName={styles.suggestion}
        triggerRenderer={<span>{format(value)}</span>}
      >
        <div>
          We found a new lead opportunity, this {noun} was submitted in a form on your site. Accept to add it to the
          profile.
        </div>
        <Link
          href={`${getConfig().web.serviceCookiesNotice}#other-technologies`}
          target="_blank"
          rel="noopener noreferrer"
        >
          {noticeLink}
        </Link>
      </Tooltip>
      <Button {...button} icon={Check} aria-label={`Accept suggested ${noun}`} onClick={() => onAccept(value)} />
      <Button {...button} icon={Close} aria-label={`Reject suggested ${noun}`} onClick={onReject} />
    </>
  );
}

interface ContactSectionProps extends EditingProps {
  customerId: string;
  field: ContactField;
  value: string | undefined;
  /** Shown only while the field has no value of its own. */
  suggestion?: LeadSuggestion;
  isLoading: boolean;
}

/** The customer's e-mail address or phone number. */
export function ContactSection({
  customerId,
  field,
  value = "",
  suggestion,
  isLoading,
  ...editing
}: ContactSectionProps) {
  const { icon, check, format, inputPlaceholder, placeholders } = FIELDS[field];
  // Invites an edit under the same condition as `EditableText` offers one: `editable` and a save
  // handler. With only one of them, the text is "No email" rather than "Add email".
  const placeholder = editing.editable && editing.onSave ? placeholders.editable : placeholders.readOnly;
  // The suggestion comes before the skeleton, so it shows even while the customer is loading. A
  // field that has a value fails both conditions and shows its text at once, loading or not.
  return (
    <CardRow icon={icon}>
      {suggestion && !value ? (
        <LeadSuggestionControls field={field} suggestion={suggestion} />
      ) : isLoading && !value ? (
        // Within the editor, it would be a button without a name.
        <Placeholder isLoading />
      ) : (
        <EditableText
          {...editing}
          {...{ value, check, inputPlaceholder }}
          field={`${customerId} ${field}`}
          actions={value ? <CopyDetailButton attribute={field} text={value} /> : undefined}
        >
          {value ? <CutText text={format(value)} /> : <Placeholder>{placeholder}</Placeholder>}
        </EditableText>
      )}
    </CardRow>
  );
}
