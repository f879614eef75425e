import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { smsCampaignDocumentQuery } from "@/services/sms/registration/campaigns";
import styles from "./Documents.module.css";
import { formatDocumentSize } from "./format-document-size";

/**
 * A missing type counts as an empty string and gives "other", which is also the icon during
 * loading. "image/png" gives "image".
 */
function getFileType(contentType = "") {
  if (contentType === "application/pdf") return "pdf";
  return contentType.startsWith("image/") ? "image" : "other";
}

/** An uploaded document. The review shows it without `onRemove`. */
export function DocumentRow({ documentId, onRemove }: { documentId: string; onRemove?: () => void }) {
  const { data, isLoadingError, isFetching, refetch } = smsCampaignDocumentQuery.useQuery(documentId);
  // Falls back to the id while there is no data, and also when the stored name is blank.
  const name = data?.document_name.trim() || documentId;
  const type = getFileType(data?.content_type);
  // Mentions removal only where the row has a button for it.
  const failure = onRemove
    ? "Could not load file details. Retry or remove this document."
    : "Could not load file details.";
  const placeholder = isLoadingError ? failure : "Loading file details…";
  // Details that are present win over the placeholder. The label of "Remove" includes the id, so
  // two documents with the same name can still be told apart by a screen reader.
  return (
    <div className={classNames(styles.row, styles.document)}>
      <Icon source={fileTypeIcon(type)} color={fileTypeColor(type)} size="large" />
      <div className={styles.texts}>
        <Text>{name}</Text>
        <Text size="sm" className={styles.muted}>
          {data ? formatDocumentSize(data.content_length) : placeholder}
        </Text>
      </div>
      {isLoadingError && (
        <Button size="sm" aria-label={`Retry file details for ${name}`} loading={isFetching} onClick={() => refetch()}>
          Retry
        </Button>
      )}
      {onRemove && (
        <Button kind="plain" size="sm" aria-label={`Remove ${name} (${documentId})`} onClick={onRemove}>
          Remove
        </Button>
      )}
    </div>
  );
}
