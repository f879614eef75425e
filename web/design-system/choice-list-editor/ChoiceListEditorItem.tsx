/*
 * Renders one row of the choice editor: the content, a remove button if it applies, and a further
 * node at the end. The remove handler goes through `passFocusOn`, because the pressed button
 * disappears along with its row.
 */
import { memo, type ReactNode } from "react";
import { Close } from "@/icons/lib/Close";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { passFocusOn } from "../focus/focus-return";
import styles from "./ChoiceListEditor.module.css";

export interface ChoiceListEditorItemProps {
  /** Mostly an input for the choice's text. */
  content: ReactNode;
  rightNode?: ReactNode;
  /** Shows the remove button, if there is a handler for it. */
  dismissible?: boolean;
  /**
   * The button has only an icon, so this is its accessible name.
   */
  dismissLabel?: string;
  onClose?: () => void;
  /**
   * Marks the row and disables the remove button; controls inside `content` and `rightNode` have
   * to be disabled by the caller.
   */
  disabled?: boolean;
}

/**
 * `memo` helps only while the props keep their identity; a `content` element or `onClose` function
 * created anew in each render makes the row render again.
 */
export const ChoiceListEditorItem = memo(function ChoiceListEditorItem({
  content,
  rightNode,
  dismissible = false,
  dismissLabel = "Remove choice",
  onClose,
  disabled = false,
}: ChoiceListEditorItemProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: the parent list is also defined by its role.
    <div role="listitem" className={styles["choice-list-editor__item-wrapper"]}>
      <div
        aria-disabled={disabled || undefined}
        className={classNames(
          styles["choice-list-editor__item"],
          disabled && styles["choice-list-editor__item--disabled"],
        )}
      >
        <div className={styles["choice-list-editor__item-content"]}>{content}</div>
        {dismissible && onClose && (
          <Button
            kind="plain"
            size="xs"
            icon={Close}
            aria-label={dismissLabel}
            disabled={disabled}
            className={styles["choice-list-editor__dismiss-button"]}
            onClick={passFocusOn(onClose)}
          />
        )}
        {rightNode && <div className={styles["choice-list-editor__item-action"]}>{rightNode}</div>}
      </div>
    </div>
  );
});
