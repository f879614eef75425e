/*
 * Offers another attempt at adding an already created field to the qualification. The retry and
 * its progress come from the creation object of the form that made the field, so this modal keeps
 * no state of its own.
 */
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { createFieldLabels, getQualificationError } from "./customer-field-texts";
import type { CreateFieldForm } from "./use-create-field-form";

interface RetryQualificationModalProps {
  /**
   * Must be the object of the creation that is pending, as it carries the retry to run.
   */
  creation: CreateFieldForm;
  labels?: typeof createFieldLabels;
  onClose: () => void;
}

/** For a new field that didn't reach the qualification. Closing leaves it under the customer context. */
export function RetryQualificationModal({
  creation,
  labels = createFieldLabels,
  onClose,
}: RetryQualificationModalProps) {
  const { isRetryingQualification: isRetrying, retryQualification } = creation;
  const footer = (
    <>
      <Button disabled={isRetrying} onClick={() => onClose()}>
        {labels.retryDoneButton}
      </Button>
      <Button kind="primary" loading={isRetrying} onClick={retryQualification}>
        {labels.retryQualificationButton}
      </Button>
    </>
  );
  // During a retry the modal has no close handler and the done button is disabled, so it stays
  // until the attempt ends. The text is the one for a transient error, whatever the earlier
  // outcome was.
  return (
    <ModalPortal>
      <Modal size="medium" title={labels.heading} footer={footer} onClose={isRetrying ? undefined : onClose}>
        <Text as="div">{getQualificationError("add", "transient", "added")}</Text>
      </Modal>
    </ModalPortal>
  );
}
