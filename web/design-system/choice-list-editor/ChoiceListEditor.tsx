import type { KeyboardEvent } from "react";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { Add } from "@/icons/lib/Add";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import styles from "./ChoiceListEditor.module.css";
import { ChoiceListEditorItem, type ChoiceListEditorItemProps } from "./ChoiceListEditorItem";

interface ChoiceListEditorProps {
  items: (ChoiceListEditorItemProps & { id: string })[];
  /** Adds a button under the rows. */
  onAddItem?: () => void;
  addItemLabel?: string;
  id?: string;
  className?: string;
  "data-testid"?: string;
}

/** The choices of a question, one row each. */
export function ChoiceListEditor({
  items,
  onAddItem,
  addItemLabel = "Add choice",
  className,
  ...others
}: ChoiceListEditorProps) {
  /** Enter goes on to the next choice, and adds one after the last. */
  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    if (event.key !== "Enter" || event.ctrlKey || event.metaKey || event.defaultPrevented || isComposing(event)) return;
    const inputs = [...event.currentTarget.querySelectorAll("input")];
    const at = inputs.indexOf(event.target as HTMLInputElement);
    if (at < 0) return;
    event.preventDefault();
    const next = inputs[at + 1];
    if (next) next.focus();
    else if (inputs[at]?.value.trim()) onAddItem?.();
  }

  return (
    <div {...others} className={classNames(styles["choice-list-editor"], className)}>
      {/* biome-ignore lint/a11y/useSemanticElements: the rows hold whole controls, which a list's styles would reach. */}
      <div role="list" onKeyDown={handleKeyDown} className={styles["choice-list-editor__items"]}>
        {items.map(({ id, ...item }) => (
          <ChoiceListEditorItem key={id} {...item} />
        ))}
      </div>
      {onAddItem && (
        <div className={styles["choice-list-editor__footer"]}>
          <Button kind="secondary" size="sm" icon={Add} onClick={onAddItem}>
            {addItemLabel}
          </Button>
        </div>
      )}
    </div>
  );
}
