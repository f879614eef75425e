/*
 * Asks for an address to send the chat's transcript to, and confirms once it is sent. The parent
 * owns the sending and the `sent` flag, which swaps the form for the confirmation inside the same
 * modal.
 */
import { useId } from "react";
import { WidgetActionButton } from "../../elements/buttons";
import { CheckIcon, MailIcon } from "../../elements/icons/widget-icons";
import { ModalHeading, WidgetModal } from "../../elements/WidgetModal";
import { FormContainer } from "../../forms/FormContainer";
import { EmailField } from "../../forms/fields/TextFields";
import { useLocalize } from "../../store/store-context";
import { getTranscriptLabel, type TranscriptProps, useRememberedTranscriptForm } from "./transcript-form";

export function EmailTranscriptModal({ email, sent, onSubmit, onClose }: TranscriptProps & { onClose: () => void }) {
  const localize = useLocalize();
  // Both headings carry this id, so the modal keeps its accessible name when the form gives way to
  // the confirmation.
  const headingId = useId();
  // Each change is stored here, and what is stored wins over the `email` prop when the form opens
  // again. It is dropped only after `onSubmit` resolves, so a failed sending keeps what was typed.
  const remembered = useRememberedTranscriptForm();

  // Splitting and joining fills in each `%s` and inserts the address literally, where `replace`
  // would treat a `$&` in it as a pattern.
  return (
    <WidgetModal labelledBy={headingId} icon={sent ? <CheckIcon /> : <MailIcon />} onClose={onClose}>
      {sent ? (
        <>
          <ModalHeading as="p" id={headingId} role="alert" style={{ overflowWrap: "anywhere" }}>
            {localize("chat_transcript_sent").split("%s").join(email)}
          </ModalHeading>
          <WidgetActionButton autoFocus onClick={onClose}>
            {localize("got_it")}
          </WidgetActionButton>
        </>
      ) : (
        <>
          <ModalHeading id={headingId}>{getTranscriptLabel(localize)}</ModalHeading>
          <FormContainer<{ email?: string }>
            id="email_transcript"
            initialValues={remembered.get() ?? { email }}
            submitLabel={localize("send")}
            validate={(values) => (values.email ? {} : { email: localize("survey_fill_in_required_fields") })}
            onChange={remembered.set}
            onSubmit={(values) => onSubmit(values.email ?? "").then(remembered.destroy)}
          >
            <EmailField name="email" required ariaLabel={localize("enter_email_address")} />
          </FormContainer>
        </>
      )}
    </WidgetModal>
  );
}
