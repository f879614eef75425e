/*
 * Edits the instructions in a textarea that grows and shrinks with its text. The text lives in the
 * parent: each change goes out through `onChange` and comes back as `text`, and a layout effect
 * then refits the field before the browser paints. Near the length limit a counter appears, from
 * one character below the maximum.
 */
import { useEffect, useLayoutEffect, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { placeCaretAtEnd } from "@/design-system/focus/focus-move";
import { Text } from "@/design-system/text/Text";
import fieldStyles from "../ProfileField.module.css";
import styles from "./CustomInstructions.module.css";
import { MAX_INSTRUCTIONS_LENGTH } from "./use-custom-instructions";

interface InstructionsEditorProps {
  text: string;
  /**
   * Locks Cancel and shows the spinner on the save button.
   */
  isSaving: boolean;
  /**
   * Shows the notice and enables the save button, so unchanged text can't be saved from here.
   */
  hasChanges: boolean;
  onSave: () => void;
  onCancel: () => void;
  onChange: (text: string) => void;
}

function fitToContent(field: HTMLTextAreaElement | null): void {
  if (!field) return;
  // The height has to be reset before measuring, as `scrollHeight` is never less than the visible
  // height. After deleting text that needed 200px down to 80px, the field would otherwise still
  // measure 200px and never shrink.
  field.style.height = "auto";
  field.style.height = `${field.scrollHeight}px`;
}

export function InstructionsEditor({
  text,
  isSaving,
  hasChanges,
  onSave,
  onCancel,
  onChange,
}: InstructionsEditorProps) {
  const fieldRef = useRef<HTMLTextAreaElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the field grows with its text.
  useLayoutEffect(() => fitToContent(fieldRef.current), [text]);
  // Runs once per mount, so when the editor opens and not on each change, which would throw the
  // caret to the end while typing. The resize listener is needed because a new width wraps the
  // lines differently without any change of `text`.
  useEffect(() => {
    const field = fieldRef.current;
    field?.focus({ preventScroll: true });
    placeCaretAtEnd(field);
    const fit = () => fitToContent(field);
    addEventListener("resize", fit);
    return () => removeEventListener("resize", fit);
  }, []);

  return (
    <div className={styles.editor}>
      <div className={styles.editor__header}>
        <Text size="sm" className={fieldStyles.caption}>
          Custom voice
        </Text>
        {text.length >= MAX_INSTRUCTIONS_LENGTH - 1 && (
          <Text size="sm" bold>
            {text.length}/{MAX_INSTRUCTIONS_LENGTH}
          </Text>
        )}
      </div>
      <Text
        as="textarea"
        ref={fieldRef}
        aria-label="AI Agent instructions"
        placeholder="Describe the role, the style and what to avoid"
        maxLength={MAX_INSTRUCTIONS_LENGTH}
        rows={3}
        className={styles.editor__text}
        value={text}
        onChange={({ target }) => onChange(target.value)}
      />
      <div className={styles.editor__footer}>
        {hasChanges && (
          <Text size="sm" className={styles.editor__notice}>
            You have unsaved changes
          </Text>
        )}
        <Button kind="plain" size="sm" disabled={isSaving} onClick={onCancel}>
          Cancel
        </Button>
        <Button kind="primary" size="sm" disabled={!hasChanges} loading={isSaving} onClick={onSave}>
          Save changes
        </Button>
      </div>
    </div>
  );
}
