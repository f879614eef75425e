import { isEqual } from "es-toolkit";
import { useState } from "react";
import { Editor, type Path } from "slate";
import { Slate } from "slate-react";
import { classNames } from "@/design-system/class-names";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { createTicketEditor } from "./create-ticket-editor";
import { toEditableDocument } from "./editable-document";
import { changeAndForgetHistory, ensureSelection } from "./editor-commands";
import { TextFormattingToolbar } from "./formatting/TextFormattingToolbar";
import { TicketEditable, type TicketEditableProps } from "./TicketEditable";
import styles from "./TicketRichTextField.module.css";

interface TicketRichTextFieldProps
  extends Omit<TicketEditableProps, "onChange" | "justInsertedLinkPath" | "setJustInsertedLinkPath"> {
  /** Read once. */
  initialValue: RichTextDocument;
  onChange: (document: RichTextDocument) => void;
  hasError: boolean;
  /** Needs a `FileUploadProvider` around the field. */
  includeAttachment?: boolean;
}

function createEditor(stored: RichTextDocument) {
  const editor = createTicketEditor({ keepFormatting: () => true });
  editor.children = toEditableDocument(stored);
  changeAndForgetHistory(editor, () => Editor.normalize(editor, { force: true }));
  // A dialog focuses the field, and Safari enters nothing without a caret.
  ensureSelection(editor);
  return { editor, stored, normalized: editor.children };
}

/** The ticket editor as a field of a form, such as for a signature or a canned response. */
export function TicketRichTextField({
  initialValue,
  onChange,
  hasError,
  includeAttachment,
  ...editable
}: TicketRichTextFieldProps) {
  const [{ editor, stored, normalized }] = useState(() => createEditor(initialValue));
  const [justInsertedLinkPath, setJustInsertedLinkPath] = useState<Path | null>(null);
  const { readOnly } = editable;
  return (
    <Slate
      editor={editor}
      initialValue={normalized}
      // Normalizing the stored document is not an edit.
      onValueChange={(document) => onChange(isEqual(document, normalized) ? stored : document)}
    >
      <div className={classNames(styles.box, hasError && styles["box--error"], readOnly && styles["box--read-only"])}>
        <div className={styles.text}>
          <TicketEditable
            {...editable}
            {...{ justInsertedLinkPath, setJustInsertedLinkPath }}
            role="textbox"
            aria-readonly={readOnly}
            aria-invalid={hasError}
            // Slate sets a minimum height inline, which only `style` overrides.
            style={{ minHeight: "calc(var(--spacing-20) + var(--spacing-2))" }}
          />
        </div>
        {!readOnly && (
          <TextFormattingToolbar includeImage withSpacing {...{ includeAttachment, setJustInsertedLinkPath }} />
        )}
      </div>
    </Slate>
  );
}
