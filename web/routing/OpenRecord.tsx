import { type ReactNode, useState } from "react";
import { useNavigate } from "react-router";
import { Redirect } from "./Redirect";

interface OpenRecordProps<Entity> {
  /** Absent if it doesn't exist, or no longer does. */
  record: Entity | undefined;
  listPath: string;
  /** Tells who has the record open why its screen closes. */
  reason?: string;
  /** Hand `onCancel` to the form: once the record is gone, whoever drops their changes leaves, too. */
  children: (record: Entity, onCancel: (() => void) | undefined) => ReactNode;
}

/**
 * Shows a record, and leads back to the list once it is gone. Until the user has left, the screen stays as it was, so
 * that it can ask about unsaved changes. Key it by the record's id.
 */
export function OpenRecord<Entity>({ record, listPath, reason, children }: OpenRecordProps<Entity>) {
  const navigate = useNavigate();
  const [shown, setShown] = useState(record);
  if (record !== undefined && record !== shown) setShown(record);
  const leave = record === undefined ? () => void navigate(listPath, { replace: true }) : undefined;
  return (
    <>
      {shown !== undefined && children(shown, leave)}
      {record === undefined && <Redirect to={listPath} reason={reason} />}
    </>
  );
}
