/*
 * Makes a whole card act as a radio button, with the selection held by the parent. A click, Enter
 * or Space calls onClick, while an arrow key looks up the neighbouring card in the DOM, focuses it
 * and clicks it. The cards don't know each other through React, so they need a common ancestor
 * with the radiogroup role for the arrows to work.
 */
import type { KeyboardEvent, ReactNode } from "react";
import { classNames } from "../class-names";
import { RadioButton } from "../radio-button/RadioButton";
import { Text } from "../text/Text";
import styles from "./SelectableCard.module.css";

/**
 * Other keys give undefined, which the key handler treats as no step.
 */
const ARROW_STEPS: Record<string, number> = { ArrowUp: -1, ArrowLeft: -1, ArrowDown: 1, ArrowRight: 1 };

/** As the browser does for radio buttons. */
function chooseNeighbour(card: HTMLElement, step: number): void {
  // In document order. Outside a radio group the list is empty, and the arrow key then does
  // nothing.
  const cards = [...(card.closest("[role=radiogroup]")?.querySelectorAll<HTMLElement>("[role=radio]") ?? [])];
  const enabled = cards.filter((other) => other.ariaDisabled !== "true");
  // With three enabled cards, a step from the last gives 3 % 3 = 0, the first. A step back from
  // the first gives -1 % 3 = -1, which at() reads as the last.
  const next = enabled.at((enabled.indexOf(card) + step) % enabled.length);
  next?.focus();
  // Runs the neighbour's own onClick, so its parent selects it just as it would after a mouse
  // click.
  next?.click();
}

interface SelectableCardProps {
  /**
   * A plain string also becomes the accessible name; for other content, pass aria-label if the
   * name should be set explicitly.
   */
  label?: ReactNode;
  description?: ReactNode;
  /** Any content: beside the label, or as a thumbnail above it. */
  customElement?: ReactNode;
  selected: boolean;
  disabled?: boolean;
  /** Shows a radio button. */
  selectionType?: "radio";
  variant?: "interactive" | "thumbnail";
  contentClassName?: string;
  "aria-label"?: string;
  /**
   * Also called when an arrow key arrives from a neighbour, and again for a card that is already
   * selected.
   */
  onClick: () => void;
}

/** One of several choices that belong into a radio group. */
export function SelectableCard({
  label,
  description,
  customElement,
  selected,
  disabled = false,
  selectionType,
  variant = "interactive",
  contentClassName,
  "aria-label": ariaLabel = typeof label === "string" ? label : undefined,
  onClick,
}: SelectableCardProps) {
  function handleKeyDown(event: KeyboardEvent<HTMLElement>) {
    // Keys pressed inside the card's content, such as in a link in customElement, bubble up to
    // here and are left to that element.
    if (disabled || event.target !== event.currentTarget) return;
    const step = ARROW_STEPS[event.key];
    if (!step && event.key !== "Enter" && event.key !== " ") return;
    // Space and the arrow keys would otherwise scroll the page. Other keys, such as Tab, have
    // returned before this and keep their effect.
    event.preventDefault();
    if (step) chooseNeighbour(event.currentTarget, step);
    else onClick();
  }

  const isThumbnail = variant === "thumbnail";
  return (
    // biome-ignore lint/a11y/useSemanticElements: the whole card is the control.
    <div
      role="radio"
      aria-checked={selected}
      aria-disabled={disabled || undefined}
      aria-label={ariaLabel}
      tabIndex={disabled ? -1 : 0}
      className={classNames(
        styles["selectable-card"],
        variant === "thumbnail" && styles["selectable-card--thumbnail"],
        selected && styles["selectable-card--selected"],
        disabled && styles["selectable-card--disabled"],
      )}
      onClick={disabled ? undefined : onClick}
      onKeyDown={handleKeyDown}
    >
      {isThumbnail && <div className={styles["selectable-card__thumbnail"]}>{customElement}</div>}
      <div className={classNames(styles["selectable-card__content"], contentClassName)}>
        {selectionType === "radio" && (
          <RadioButton
            presentational
            checked={selected}
            disabled={disabled}
            className={styles["selectable-card__radio"]}
          />
        )}
        <div className={styles["selectable-card__texts"]}>
          {label && (
            <Text as="div" bold>
              {label}
            </Text>
          )}
          {description && (
            <Text as="div" size="sm" className={styles["selectable-card__description"]}>
              {description}
            </Text>
          )}
          {!isThumbnail && customElement}
        </div>
      </div>
    </div>
  );
}
