/*
 * Draws the chip as a group around a main button, with a remove button or two date arrows beside
 * it when the props ask for them. Hover, keyboard focus and the open state decide together whether
 * the remove button takes the place of the leading icon. Props that aren't named here, such as
 * `onClick`, go to the main button, while `className` goes to the group. The value is drawn by
 * `FilterButtonValue`, which reports through `onTextOverflowChange` when it starts or stops being
 * cut off.
 */
import {
  type ButtonHTMLAttributes,
  type FocusEvent,
  isValidElement,
  type KeyboardEvent,
  type MouseEvent,
  type ReactElement,
  type ReactNode,
  useState,
} from "react";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { Close } from "@/icons/lib/Close";
import { classNames } from "../class-names";
import { followRemoval } from "../focus/focus-return";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import styles from "./Filter.module.css";
import { FilterButtonValue } from "./FilterButtonValue";

/**
 * The native `value` gives way to a node to display. `type` and `disabled` can't be passed because
 * the chip sets them itself, the latter from `readOnly`.
 */
export interface FilterButtonProps
  extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, "value" | "type" | "disabled"> {
  size?: "md" | "sm" | "xs";
  /** With arrows that step the dates. */
  mode?: "default" | "date";
  label?: string;
  /** Names the filter where its label doesn't show. */
  filterName?: string;
  value?: ReactNode;
  /** How many options are selected, of which the value shows the first. */
  totalOptions?: number;
  /**
   * Either a component, which the chip sizes itself, or a finished element, which is shown as it
   * is.
   */
  icon?: IconComponent | ReactElement;
  isOpen?: boolean;
  onRemove?: () => void;
  /** A primary filter is always in its toolbar; a secondary one was added and can be removed. */
  kind?: "primary" | "secondary";
  onChevronLeftClick?: () => void;
  onChevronRightClick?: () => void;
  isChevronLeftDisabled?: boolean;
  isChevronRightDisabled?: boolean;
  hasError?: boolean;
  readOnly?: boolean;
  /**
   * Called when the truncation changes, not on every render.
   */
  onTextOverflowChange?: (isCutOff: boolean) => void;
  "data-testid"?: string;
}

/**
 * The keys that make a browser click a focused button. The remove button acts on the key press
 * instead, so it has to recognise them itself.
 */
const REMOVE_KEYS: readonly string[] = [KeyboardKeys.Enter, KeyboardKeys.Spacebar];

export function FilterButton({
  size = "md",
  mode = "default",
  label,
  filterName = label,
  value,
  totalOptions = 0,
  icon,
  isOpen = false,
  onRemove,
  kind,
  onChevronLeftClick,
  onChevronRightClick,
  isChevronLeftDisabled = false,
  isChevronRightDisabled = false,
  hasError = false,
  readOnly = false,
  onTextOverflowChange,
  className,
  ...button
}: FilterButtonProps) {
  const [isHovered, setIsHovered] = useState(false);
  // True only when the focus is one that the browser would show, so a mouse click on the chip
  // doesn't normally set it.
  const [hasKeyboardFocus, setHasKeyboardFocus] = useState(false);
  // A secondary chip that is closed and not hovered shows its icon; hovering, keyboard focus or
  // opening swaps that for the remove button. While it is open the button stays, even when the
  // pointer leaves. A read-only chip never gets one.
  const showRemove = kind === "secondary" && !readOnly && (isHovered || hasKeyboardFocus || isOpen);
  const isDate = mode === "date";
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  // The smallest size drops the label, and so does an empty one. `getButtonName` then has to make
  // up for the missing text.
  const showLabel = size !== "xs" && Boolean(label);

  // Returns undefined where the button's own text is name enough. With the label "Team" and the
  // value "Sales" at size "md", the visible text is the name. At size "xs" a single "Sales" is
  // returned as it is, but with 3 options the result is undefined, so that the "+2" of the badge
  // is read too. An "xs" chip without a value falls back to `filterName`.
  function getButtonName(): string | undefined {
    if (!value) return showLabel ? undefined : filterName;
    // A name must include all the text that the button shows.
    return typeof value === "string" && !showLabel && totalOptions <= 1 ? value : undefined;
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend of its own.
    <div
      role="group"
      aria-label={filterName}
      className={classNames(
        styles["filter-button"],
        size !== "md" && styles[`filter-button--${size}`],
        isDate && styles["filter-button--date"],
        kind === "secondary" && styles["filter-button--secondary"],
        hasError && styles["filter-button--error"],
        isOpen && styles["filter-button--is-open"],
        readOnly && styles["filter-button--read-only"],
        className,
      )}
      // A tap counts as hovering before it counts as a press, and would end on what hovering shows.
      onPointerEnter={({ pointerType }) => setIsHovered(pointerType === "mouse")}
      onPointerLeave={() => setIsHovered(false)}
      onFocus={(event) => setHasKeyboardFocus(event.target.matches(":focus-visible"))}
      onBlur={(event: FocusEvent) => {
        // Moving the focus from the chip to its remove button or an arrow stays inside the group
        // and must not hide the remove button. When the focus leaves the page `relatedTarget` is
        // null, which `contains` answers with false, so the flag is cleared.
        if (!event.currentTarget.contains(event.relatedTarget)) setHasKeyboardFocus(false);
      }}
    >
      {isDate && (
        <DateArrow
          label="Previous date"
          icon={ChevronLeft}
          isDisabled={isChevronLeftDisabled}
          onClick={onChevronLeftClick}
        />
      )}
      <button
        {...button}
        type="button"
        aria-expanded={isOpen}
        aria-label={getButtonName()}
        disabled={readOnly}
        className={styles["filter-button__main"]}
      >
        {icon && !showRemove && <LeadingIcon icon={icon} isSmall={size === "xs"} />}
        <span className={styles["filter-button__content"]}>
          {showLabel && (
            <Text bold className={styles["filter-button__content__label"]}>
              {label}
            </Text>
          )}
          <FilterButtonValue value={value} onTextOverflowChange={onTextOverflowChange} />
          {totalOptions > 1 && (
            <Text bold size="xs" className={styles["filter-button__badge"]}>
              {`+${totalOptions - 1}`}
            </Text>
          )}
        </span>
        {kind === "primary" && !isDate && !readOnly && (
          <Icon source={Chevron} size="small" className={styles["filter-button__button-icon"]} />
        )}
      </button>
      {/* Displayed in the icon's place, but after the chip in the DOM, for the tab order and for menus that look up the chip. */}
      {showRemove && <RemoveButton label={`Remove ${filterName} filter`} onRemove={onRemove} />}
      {isDate && (
        <DateArrow
          label="Next date"
          icon={ChevronRight}
          isDisabled={isChevronRightDisabled}
          onClick={onChevronRightClick}
        />
      )}
    </div>
  );
}

function LeadingIcon({ icon, isSmall }: { icon: IconComponent | ReactElement; isSmall: boolean }) {
  // A component is a function or an object that isn't an element, so this check tells the two
  // forms apart. `isSmall` has no effect on a finished element.
  if (isValidElement(icon)) return <span className={styles["filter-button__custom-button-icon"]}>{icon}</span>;
  return <Icon source={icon} size={isSmall ? "small" : "medium"} className={styles["filter-button__button-icon"]} />;
}

/** Acts on press rather than click; the click that follows lands on the next filter. */
function RemoveButton({ label, onRemove }: { label: string; onRemove: (() => void) | undefined }) {
  const remove = (event: MouseEvent<HTMLElement> | KeyboardEvent<HTMLElement>) => {
    // Keeps a mouse press from moving the focus to this button, and a key press from also
    // producing a click.
    event.preventDefault();
    event.stopPropagation();
    // Has to come before `onRemove`, which may take the chip out of the DOM together with the
    // button that is passed here.
    followRemoval(event.currentTarget);
    onRemove?.();
  };
  return (
    <button
      type="button"
      aria-label={label}
      className={styles["filter-button__remove"]}
      onMouseDown={remove}
      onKeyDown={(event) => REMOVE_KEYS.includes(event.key) && remove(event)}
      onClick={(event) => event.stopPropagation()}
    >
      <Icon source={Close} size="small" />
    </button>
  );
}

interface DateArrowProps {
  label: string;
  icon: IconComponent;
  isDisabled: boolean;
  onClick: (() => void) | undefined;
}

/**
 * A disabled arrow is only marked with `aria-disabled` and taken out of the tab order. It still
 * receives clicks, so the handler must check `isDisabled` itself.
 */
function DateArrow({ label, icon, isDisabled, onClick }: DateArrowProps) {
  return (
    <button
      type="button"
      aria-label={label}
      aria-disabled={isDisabled}
      tabIndex={isDisabled ? -1 : 0}
      className={styles["filter-button__date-button"]}
      onClick={(event) => {
        // Comes before the check, so that a click on a disabled arrow doesn't reach handlers
        // further up either.
        event.stopPropagation();
        if (!isDisabled) onClick?.();
      }}
    >
      <Icon
        source={icon}
        size="small"
        className={classNames(
          styles["filter-button__button-icon"],
          isDisabled && styles["filter-button__button-icon--disabled"],
        )}
      />
    </button>
  );
}
