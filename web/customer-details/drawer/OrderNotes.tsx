/*
 * Shows the note of an order and lets the agent edit it in place. `useUnsavedText` stands between
 * the inline editor and `onUpdateNote`: its `keeper` props go to the editor, and what the editor
 * submits goes through its `save`.
 */
import { InlineEdit } from "@/design-system/inline-edit/InlineEdit";
import { ValueLine } from "@/design-system/inline-edit/ValueLine";
import { Text } from "@/design-system/text/Text";
import { Textarea } from "@/design-system/textarea/Textarea";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { useUnsavedText } from "@/stores/unsaved-texts";
import { Placeholder } from "../customer-card/CardRow";
import styles from "./OrderDetails.module.css";

function NoteView({ note }: { note: string }) {
  // An empty note gets a prompt instead of an empty line, which would leave nothing visible to
  // click and a tooltip without text.
  if (!note) return <Placeholder>Add note</Placeholder>;
  return (
    <Tooltip
      kind="invert"
      placement="left"
      portal
      hoverOnDelay={400}
      triggerRenderer={<div className={styles.note}>{note}</div>}
    >
      <div className={styles["note-tooltip"]}>{note}</div>
    </Tooltip>
  );
}

interface OrderNotesProps {
  orderId: string;
  note: string;
  /** Resolves to false if the note couldn't be saved. */
  onUpdateNote: (note: string, opened?: string) => Promise<boolean>;
}

/** Key it by its order. After a failed update the field goes on showing the edited text. */
export function OrderNotes({ orderId, note, onUpdateNote }: OrderNotesProps) {
  // The order's id is part of the field name, so orders "41" and "42" use "41 note" and "42 note"
  // and don't share an unsaved text.
  const { save, keeper } = useUnsavedText({
    field: `${orderId} note`,
    value: note,
    onSave: onUpdateNote,
    checksConflicts: true,
  });
  // The editor doesn't wait for the result of `save`, hence the `void`. Clicking outside submits
  // too, so leaving the field is not a way to cancel. `opened` is handed on along with the text
  // and must not be dropped.
  return (
    <ValueLine className={styles.notes}>
      <Text as="div" bold>
        Notes
      </Text>
      <InlineEdit
        {...keeper}
        value={note}
        onSave={(text, opened) => void save(text, opened)}
        autoSubmitOnOutsideClick
        renderView={({ value }) => <NoteView note={value} />}
        renderEdit={({ value, onChange }) => (
          <Textarea autoFocus aria-label="Order note" value={value} onChange={({ target }) => onChange(target.value)} />
        )}
      />
    </ValueLine>
  );
}
