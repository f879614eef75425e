import { useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { MAX_NAME_LENGTH } from "@/foundation/format/ease-layout";
import { safeLink } from "@/foundation/links/safe-link";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Delete } from "@/icons/lib/Delete";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { TicketEditState, useTicketEditState } from "../../properties/use-can-edit-ticket-state";
import styles from "./TicketMessageAttachments.module.css";

const DeleteTicketAttachmentModal = lazyWithRetry(
  async () => (await import("./DeleteTicketAttachmentModal")).DeleteTicketAttachmentModal,
);

const DELETE = "Delete attachment for your team";
const CANNOT_DELETE = "You can't delete attachments from\nsignatures and canned responses.";

interface TicketMessageAttachmentsProps {
  ticketID: string;
  eventID: string;
  attachments: TicketAttachment[];
  isEmptyMessage?: boolean;
}

export function TicketMessageAttachments({ attachments, isEmptyMessage, ...message }: TicketMessageAttachmentsProps) {
  const canDelete = useTicketEditState(message.ticketID) === TicketEditState.Default;
  const [indexToDelete, setIndexToDelete] = useState<number | null>(null);
  const closeModal = () => setIndexToDelete(null);
  return (
    <div className={classNames(styles["message-attachments"], isEmptyMessage && styles["message-attachments--empty"])}>
      <Text size="xs" className={styles.label}>
        Attachments
      </Text>
      <ul className={styles["message-attachments__list"]}>
        {attachments.map((attachment, index) => (
          <TicketMessageAttachment
            key={attachment.ID ?? attachment.cid}
            attachment={attachment}
            onDelete={canDelete ? () => setIndexToDelete(index) : undefined}
          />
        ))}
      </ul>
      {indexToDelete !== null && (
        <LazyDialog onClose={closeModal}>
          <DeleteTicketAttachmentModal {...message} attachmentIndex={indexToDelete} onClose={closeModal} />
        </LazyDialog>
      )}
    </div>
  );
}

function TicketMessageAttachment({ attachment, onDelete }: { attachment: TicketAttachment; onDelete?: () => void }) {
  const { url, removed, external } = attachment;
  // A direction override would show "fdp.exe" as "exe.pdf".
  const name = attachment.name.replace(/\p{Bidi_Control}/gu, "").slice(-MAX_NAME_LENGTH);
  const type = fileTypeOfExtension(fileExtension(name));
  const deleteLabel = external ? CANNOT_DELETE : DELETE;
  return (
    <li className={styles.item}>
      <Avatar
        type="icon"
        size="3xs"
        shape="rounded-square"
        icon={fileTypeIcon(type)}
        backgroundColor={fileTypeColor(type)}
      />
      {removed ? (
        <Tooltip
          kind="invert"
          placement="top"
          focusableTrigger
          triggerRenderer={<span className={styles["message-attachments__item-link--removed"]}>{name}</span>}
        >
          This attachment was deleted for your team.
        </Tooltip>
      ) : (
        <a className={styles.link} href={safeLink(url) ?? undefined} target="_blank" rel="noopener noreferrer">
          {name}
        </a>
      )}
      {!removed && onDelete && (
        <span className={styles.delete}>
          <Button
            kind="text"
            size="xs"
            icon={Delete}
            aria-label={deleteLabel}
            tooltipContent={<span className={styles.tooltip}>{deleteLabel}</span>}
            disabled={external}
            onClick={onDelete}
          />
        </span>
      )}
    </li>
  );
}
