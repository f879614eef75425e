/*
 * Draws the card of one form element: a header with the drag handle, heading and delete button,
 * and a body that is mounted only while the card is open. Whether it is open is derived from
 * `state`, `collapsible` and the two drag props, so a drag closes the card without losing what the
 * user had chosen. Two effects move focus into the mounted body: one to the first invalid input
 * when the user reopens a card, the other to the text field of an element just added. Both return
 * the function from `focusFirst` as their cleanup, so unmounting ends the search.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { classNames } from "@/design-system/class-names";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { TEXT_FIELDS } from "@/design-system/focus/go-on-to-field";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import type { IconComponent } from "@/icons/icon-component";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Delete } from "@/icons/lib/Delete";
import type { CardControls } from "./builder-items";
import styles from "./FormFieldElement.module.css";

interface FormFieldElementProps extends CardControls {
  icon: IconComponent;
  title: string;
  /** Replaces the title while the card is closed, unless it is empty. */
  collapsedTitle?: string;
  /** After the title while the card is closed. */
  badge?: ReactNode;
  kind?: "default" | "error";
  collapsible?: boolean;
  /** Shown while the card is closed, when the inputs can't show theirs. */
  error?: string;
  required?: boolean;
  /** With this or `requiredLocked`, the card has a Required checkbox. */
  onRequiredChange?: (required: boolean) => void;
  /**
   * The checkbox is then shown checked and disabled, whatever `required` says.
   */
  requiredLocked?: boolean;
  children: ReactNode;
}

/**
 * The first attempt runs at once and counts as 1, so the search waits for at most 20 animation
 * frames and then ends silently.
 */
const MAX_FOCUS_FRAMES = 21;

/** A rich-text field can take a few frames to become focusable. Returns a function that gives up. */
function focusFirst(selector: string, body: HTMLElement | null, onFocus = noop): () => void {
  let frame = 0;
  function attempt(count: number) {
    // Queried afresh on each attempt, since the input may not have been there the last time. With
    // a null body nothing matches and the attempts simply run out.
    const input = body?.querySelector<HTMLElement>(selector);
    input?.focus();
    // `focus()` doesn't report whether it worked, so the active element is compared instead.
    // Success schedules no further frame, so `onFocus` runs at most once.
    if (input && document.activeElement === input) onFocus();
    else if (count < MAX_FOCUS_FRAMES) frame = requestAnimationFrame(() => attempt(count + 1));
  }
  attempt(1);
  // `frame` holds the latest request, so cancelling that one ends the whole chain.
  return () => cancelAnimationFrame(frame);
}

/** The card of one element of a form. Its inputs exist only while it is open. */
export function FormFieldElement({
  icon,
  title,
  collapsedTitle,
  badge,
  kind = "default",
  collapsible = true,
  defaultOpen = true,
  isNew = false,
  error,
  required = false,
  onRequiredChange,
  requiredLocked = false,
  removable = true,
  onDelete,
  onFocus,
  draggableButton,
  isDragging = false,
  isOverlay = false,
  children,
}: FormFieldElementProps) {
  // "reopened" is kept apart from "open" so that a card that starts open doesn't pull focus to its
  // errors. Only a click on the toggle sets it.
  const [state, setState] = useState<"open" | "closed" | "reopened">(defaultOpen ? "open" : "closed");
  const isOpen = !isDragging && !isOverlay && (!collapsible || state !== "closed");
  const id = useId();
  const body = useRef<HTMLDivElement>(null);
  const hasError = useRef(false);
  // The ref lets the effect below read the current error without depending on it. As a dependency,
  // an error that appears while the user types could move the focus.
  hasError.current = error !== undefined;
  useEffect(() => {
    if (state === "reopened" && hasError.current) return focusFirst('[aria-invalid="true"]', body.current);
  }, [state]);
  // Keeps the values of the first render, so a later change of `isNew` neither cancels the search
  // for a text field nor starts one. The overlay copy of a dragged card doesn't take focus.
  const [wasAdded] = useState(isNew && !isOverlay);
  useEffect(() => {
    // What is typed takes the place of the sample text.
    if (wasAdded) return focusFirst(TEXT_FIELDS, body.current, () => document.execCommand("selectAll"));
  }, [wasAdded]);

  // Shared by the toggle button and the plain heading. The id sits on the title alone, so the
  // badge and the error stay out of the group's accessible name.
  const heading = (
    <>
      <Icon source={icon} size="small" className={styles.icon} />
      <Text id={id} bold className={styles.title}>
        {(!isOpen && collapsedTitle) || title}
      </Text>
      {!isOpen && badge}
      {!isOpen && error && <Pill kind="error" size="sm" icon={AlertCircle} value={error} />}
    </>
  );
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't hold the card's buttons.
    <div
      role="group"
      aria-labelledby={id}
      onFocus={onFocus}
      className={classNames(styles.card, kind === "error" && styles["card--error"])}
    >
      <div className={styles.header}>
        {draggableButton}
        {collapsible ? (
          <button
            type="button"
            aria-expanded={isOpen}
            className={classNames(styles.heading, styles.toggle)}
            onClick={() => setState(isOpen ? "closed" : "reopened")}
          >
            {heading}
            <Icon source={ChevronDown} className={styles.chevron} />
          </button>
        ) : (
          <div className={styles.heading}>{heading}</div>
        )}
        {onDelete && (
          <div className={styles.delete}>
            {removable && (
              <Button
                kind="plain"
                size="sm"
                icon={Delete}
                aria-label="Delete element"
                tooltipContent={isOverlay ? undefined : "Delete"}
                tooltipProps={{ placement: "top", portal: true }}
                onClick={passFocusOn(onDelete)}
              />
            )}
          </div>
        )}
      </div>
      {isOpen && (
        <div ref={body} className={styles.body}>
          {children}
          {(onRequiredChange || requiredLocked) && (
            <Checkbox
              checked={requiredLocked || required}
              disabled={requiredLocked}
              onChange={({ target }) => onRequiredChange?.(target.checked)}
            >
              Required
            </Checkbox>
          )}
        </div>
      )}
    </div>
  );
}
