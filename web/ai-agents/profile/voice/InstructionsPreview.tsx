/*
 * Shows the saved instructions, or a sample text when there are none, with a button that starts
 * editing.
 */
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { EditButton } from "../EditButton";
import fieldStyles from "../ProfileField.module.css";
import styles from "./CustomInstructions.module.css";

/**
 * Display only: it stands in for an empty text and isn't passed on to the editor.
 */
const PLACEHOLDER = "You are a calm, welcoming support specialist who...";

interface InstructionsPreviewProps {
  disabled: boolean;
  text: string;
  onStartEditing: () => void;
  /**
   * Adds the single-line style and makes the text bold. In the normal preview just the placeholder
   * is bold.
   */
  singleLinePreview: boolean;
}

/** A click anywhere starts editing, on the button that covers the field. */
export function InstructionsPreview({ disabled, text, onStartEditing, singleLinePreview }: InstructionsPreviewProps) {
  return (
    <div className={styles.preview}>
      <div className={fieldStyles.texts}>
        <Text size="sm" className={fieldStyles.caption}>
          Custom voice
        </Text>
        <Text
          as="div"
          bold={singleLinePreview || !text}
          className={classNames(styles.preview__text, singleLinePreview && styles["preview__text--single-line"])}
        >
          {text || PLACEHOLDER}
        </Text>
      </div>
      <EditButton label="Edit instructions" disabled={disabled} onClick={onStartEditing} />
    </div>
  );
}
