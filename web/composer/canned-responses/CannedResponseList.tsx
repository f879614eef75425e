/*
 * Shows the responses of one tag and lets the user pick one by keyboard or mouse while the focus
 * stays in the editor. The arrow keys and the pointer move the same highlighted index, which
 * drives the row's look, the scrolling and the active descendant reported for the editor. Enter or
 * the right arrow picks the highlighted response, and the left arrow goes back to the tags.
 */
import { useEffect, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { stepIndex, usePickerKeys } from "../picker/picker-keys";
import { useActiveDescendant } from "../picker/use-active-descendant";
import styles from "./CannedResponsesPicker.module.css";
import type { CannedResponseTagGroup, CannedResponseValue } from "./canned-response-tags";

interface CannedResponseItemProps {
  response: CannedResponseValue;
  isHighlighted: boolean;
  onHover: () => void;
  onSelect: () => void;
}

/**
 * The button's id is the response's own id, the same one that the list hands to
 * `useActiveDescendant`, so the two must stay equal. The button is out of the tab order.
 */
function CannedResponseItem({ response, isHighlighted, onHover, onSelect }: CannedResponseItemProps) {
  return (
    <li data-testid={`canned-response-item-${response.id}`}>
      <button
        type="button"
        id={response.id}
        tabIndex={-1}
        className={styles.response}
        data-testid="canned-response-picker-list-item"
        data-highlighted={isHighlighted}
        onMouseMove={onHover}
        onClick={onSelect}
      >
        <span dir="auto" className={styles.response__text} data-testid="canned-response-text">
          {response.text}
        </span>
      </button>
    </li>
  );
}

interface CannedResponseListProps {
  tag: CannedResponseTagGroup;
  /** The editor, which keeps the focus. */
  editorRoot: HTMLElement | null;
  onSelect: (response: CannedResponseValue) => void;
  onBack: () => void;
}

/** The responses of one tag. */
export function CannedResponseList({ tag: { name, values }, editorRoot, onSelect, onBack }: CannedResponseListProps) {
  // Its children are the rendered responses in the order of `values`, so an index into one fits
  // the other.
  const listRef = useRef<HTMLUListElement>(null);
  const [highlightedIndex, setHighlightedIndex] = useState(0);
  // A response may be deleted while the list is open.
  const index = Math.min(highlightedIndex, values.length - 1);
  // With the last of five responses highlighted (4) and one deleted, the index becomes min(4, 3) =
  // 3. An empty list gives -1, and the id is then undefined.
  useActiveDescendant(editorRoot, values[index]?.id);

  // Runs only when the index changes. "nearest" leaves the list still if the row is in view
  // already.
  useEffect(() => {
    listRef.current?.children[index]?.scrollIntoView({ block: "nearest", behavior: "smooth" });
  }, [index]);

  // Does nothing for an empty list, where the index is -1.
  const choose = () => values[index] && onSelect(values[index]);
  usePickerKeys({
    // Steps from the clamped index, not from the stored one, which may lie past the end after a
    // deletion.
    ArrowDown: () => setHighlightedIndex(stepIndex(values, index, 1)),
    ArrowUp: () => setHighlightedIndex(stepIndex(values, index, -1)),
    ArrowLeft: onBack,
    ArrowRight: choose,
    Enter: choose,
  });

  return (
    <>
      <div className={styles.title}>
        <Button
          kind="plain"
          size="xs"
          icon={ChevronLeft}
          aria-label="Back to tags"
          data-testid="back-shortcuts-button"
          onMouseDown={(event) => event.preventDefault()}
          onClick={onBack}
        />
        <span className={styles.tag__name}>#{name}</span>
      </div>
      <ul ref={listRef} className={styles.responses} aria-label="Responses">
        {values.map((response, at) => (
          <CannedResponseItem
            key={response.id}
            response={response}
            isHighlighted={at === index}
            onHover={() => setHighlightedIndex(at)}
            onSelect={() => onSelect(response)}
          />
        ))}
      </ul>
    </>
  );
}
