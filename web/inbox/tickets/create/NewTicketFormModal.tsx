/*
 * Loads what the form for a new ticket needs, and shows a skeleton, an error or the form in a
 * modal of the same frame. One form object holds the values: text fields bind to it through
 * control, while the property rows and the composer report changes that setFormValues writes into
 * it. A successful submit doesn't close anything here, because the modal slot has by then passed
 * to the success dialog.
 */
import { Suspense, useState } from "react";
import { useNavigate } from "react-router";
import { DetailsError, DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { FieldError } from "@/design-system/field/FieldError";
import { TextField } from "@/design-system/form/bound-fields";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { HttpStatus } from "@/foundation/http/http-status";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { FernholtApiError } from "@/services/fernholt/fernholt-api.error";
import { isSameEmail } from "../details/recipients";
import { NewTicketComposer, type NewTicketComposerChange } from "../reply/NewTicketComposer";
import { CcRecipientsPicker } from "./CcRecipientsPicker";
import styles from "./CreateTicket.module.css";
import { setFormValues } from "./set-form-values";
import { TicketFormFields } from "./TicketFormFields";
import { type NewTicketDescriptor, useNewTicketForm } from "./use-new-ticket-form";
import { type TicketFormData, useTicketFormData } from "./use-ticket-form-data";

/**
 * Shared by the loading modal and the form, so the frame stays the same when the data arrives. A
 * press on the overlay must not close it, as that would lose what was typed.
 */
const FRAME = { title: "Create new ticket", size: "medium", closeOnOverlayPress: false } as const;
/**
 * Errors for which no retry is offered, just the way back to the Inbox.
 */
const FINAL_STATUSES: number[] = [HttpStatus.NotFound, HttpStatus.UnprocessableEntity];

interface NewTicketFormModalProps {
  modal: NewTicketDescriptor;
  onClose: () => void;
}

/**
 * Kept apart from NewTicketFormModal so that it mounts once the data is there: its hook takes the
 * loaded data as an argument, and hooks can't be called conditionally.
 */
function NewTicketForm({ modal, data, onClose }: NewTicketFormModalProps & { data: TicketFormData }) {
  const { form, create, cleanUpRef } = useNewTicketForm(data, modal);
  // Set by the composer. While it is true, the form gets a reason to hold back the submit, so that
  // a ticket doesn't leave before its file is uploaded.
  const [isUploading, setIsUploading] = useState(false);
  const { control, formState } = form;
  // Without arguments, watch subscribes to every field. The rows and the recipients picker rely on
  // this to get fresh values, for instance a new contactEmail to compare the other recipients
  // with.
  const values = form.watch();
  const { contactEmail, contactName, isCcEnabled } = values;
  // The hint below the address needs both a callback from the opener and an address that still
  // matches the suggested one. It goes away as soon as the agent types a different address.
  const isSuggestedEmailInUse =
    modal.contact?.onSuggestedEmailUsed && isSameEmail(contactEmail, modal.contact.email ?? "");
  const messageError = formState.errors.message?.message;

  // Unwraps the composer's message to its rich text and passes the other changes on as they are. A
  // change without a message leaves out the key, so the text already in the form isn't
  // overwritten.
  function handleComposerChange({ message, ...changes }: NewTicketComposerChange): void {
    // The signature that the first click inserts must not show the message as missing.
    setFormValues(form, { ...changes, ...(message && { message: message.richTextObj }) }, formState.isSubmitted);
  }

  return (
    <FormModal
      {...FRAME}
      form={form}
      submitLabel="Create ticket"
      submitBlockedReason={isUploading ? "Wait for the upload to finish" : undefined}
      errorMessage="Couldn't create ticket."
      onSubmit={create}
      // The success dialog has taken the modal slot, which closing would empty.
      onDone={noop}
      onClose={onClose}
    >
      <TextField control={control} name="subject" labelText="Subject" placeholder="Enter subject" />
      <div className={styles.customer}>
        <TextField
          control={control}
          name="contactEmail"
          type="email"
          labelText="Customer email"
          description={isSuggestedEmailInUse ? "Will be saved to customer profile" : undefined}
        />
        <TextField control={control} name="contactName" labelText="Customer name" />
      </div>
      <CcRecipientsPicker {...{ control, isCcEnabled, contactEmail }} />
      <TicketFormFields
        {...{ data, values }}
        withAssignToMe
        teamError={formState.errors.teamID?.message}
        onChange={(changes) => setFormValues(form, changes)}
      />
      <div>
        <Suspense fallback={<DetailsSkeleton />}>
          <NewTicketComposer
            hasError={Boolean(messageError)}
            customVariableValues={{ requesterName: contactName, requesterEmail: contactEmail }}
            cleanUpRef={cleanUpRef}
            uploadingCallback={setIsUploading}
            onChange={handleComposerChange}
          />
        </Suspense>
        {messageError && <FieldError>{messageError}</FieldError>}
      </div>
    </FormModal>
  );
}

function NewTicketCreationFallback({ onClose }: { onClose: () => void }) {
  const navigate = useNavigate();
  // Closes the modal before leaving, so that it doesn't stay open over the Inbox.
  function goToInbox(): void {
    onClose();
    void navigate("/inbox/");
    showToast({ kind: "success", content: "Redirected to Inbox." });
  }
  return (
    <EmptyState
      centered
      icon={<Icon source={AlertCircle} />}
      title="Couldn't create ticket."
      actions={<Button onClick={goToInbox}>Back to Inbox</Button>}
    />
  );
}

export function NewTicketFormModal(props: NewTicketFormModalProps) {
  const { data, error, retry } = useTicketFormData();
  // Data is checked before the error, so an error that arrives while data is still there doesn't
  // replace the form and lose its input.
  if (data) return <NewTicketForm {...props} data={data} />;
  // The class check comes first, since other errors needn't have a status. A 404 gives the
  // fallback, whereas a 500 or a failed connection gives the message with a retry.
  const isFinal = error instanceof FernholtApiError && FINAL_STATUSES.includes(error.status);
  return (
    <ModalPortal>
      <Modal {...FRAME} onClose={props.onClose}>
        {!error && <DetailsSkeleton />}
        {isFinal && <NewTicketCreationFallback onClose={props.onClose} />}
        {error && !isFinal && <DetailsError message="Couldn't load the form." onRetry={retry} />}
      </Modal>
    </ModalPortal>
  );
}
