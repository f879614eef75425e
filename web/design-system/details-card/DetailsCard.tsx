/*
 * Renders a card whose body folds away under a label row. A click on the chevron button or on the
 * row ends in `toggle`, which changes the card's own state unless the parent controls it, and then
 * reports to the callbacks. The open state in turn sets the body's maximum height, which follows
 * the measured content. A closed body stays mounted but inert, so its children keep their state.
 */
import { type MouseEvent, memo, type ReactNode, type RefObject, useId, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { useHeightResizer } from "../measurement/use-height-resizer";
import { useAnimationControl } from "../motion/AnimationControlProvider";
import { Text } from "../text/Text";
import styles from "./DetailsCard.module.css";
import { type DetailsCardHeaderAction, HeaderAction } from "./HeaderAction";

/** Interactive elements in the label row, whose clicks don't toggle the card. */
const CONTROLS = "a, button, input, select, textarea, label, [role=button], [role=menu]";

interface DetailsCardProps {
  /**
   * A string also names the toggle button; for other nodes, pass `toggleAriaLabel`.
   */
  label: ReactNode;
  /** A line below the label, also while the card is closed. */
  secondaryLabel?: ReactNode;
  leftNode?: ReactNode;
  labelClassName?: string;
  /**
   * Read on the first render only, and without effect while `isOpen` is given.
   */
  defaultOpen?: boolean;
  /** Controls the open state. */
  isOpen?: boolean;
  /**
   * For a controlled card this is a request, which the parent may ignore.
   */
  onOpen?: () => void;
  onClose?: () => void;
  /** Called when a click toggles the card, or asks the parent to. */
  onClick?: (event: MouseEvent) => void;
  isLabelClickable?: boolean;
  /**
   * Hides the whole heading while open, `leftNode` and `headerAction` included.
   */
  hideLabelOnOpen?: boolean;
  withDivider?: boolean;
  fullSpaceContent?: boolean;
  headerAction?: DetailsCardHeaderAction;
  disableTransition?: boolean;
  toggleAriaLabel?: string;
  id?: string;
  className?: string;
  children?: ReactNode;
}

interface CardToggleProps {
  isOpen: boolean;
  isLabelHidden: boolean;
  bodyId: string;
  label: string;
  /**
   * A ref, because `toggle` is a new function in each render and as a prop would defeat the memo.
   */
  onClick: RefObject<(event: MouseEvent) => void>;
}

/** Memoized: every card of a details column renders again for each chat, and its button stays the same. */
const CardToggle = memo(function CardToggle({ isOpen, isLabelHidden, bodyId, label, onClick }: CardToggleProps) {
  return (
    <Button
      kind={isLabelHidden ? "float" : "plain"}
      size="sm"
      icon={
        <Icon
          source={ChevronDown}
          className={classNames(styles.card__indicator, isOpen && styles["card__indicator--open"])}
        />
      }
      aria-expanded={isOpen}
      aria-controls={bodyId}
      aria-label={label}
      className={classNames(isLabelHidden && styles["card__toggle--top"])}
      onClick={(event) => onClick.current(event)}
    />
  );
});

/** A section of a panel that folds away. */
export function DetailsCard({
  label,
  secondaryLabel,
  leftNode,
  labelClassName,
  defaultOpen = false,
  isOpen: ownersIsOpen,
  onOpen,
  onClose,
  onClick,
  isLabelClickable = true,
  hideLabelOnOpen = false,
  withDivider = false,
  fullSpaceContent = false,
  headerAction,
  disableTransition = false,
  toggleAriaLabel,
  id,
  className,
  children,
}: DetailsCardProps) {
  const [ownIsOpen, setOwnIsOpen] = useState(defaultOpen);
  // Only a missing `isOpen` leaves the card uncontrolled; `false` is a parent's choice to keep it
  // closed.
  const isOpen = ownersIsOpen ?? ownIsOpen;
  const { isAnimationEnabled } = useAnimationControl();
  const isStill = disableTransition || !isAnimationEnabled;
  const { size, handleResizeRef } = useHeightResizer();
  const bodyId = useId();
  const isLabelHidden = hideLabelOnOpen && isOpen;

  // `isOpen` is still the state before the click here, so an open card reports `onClose`.
  // `onClick` comes last, after `onOpen` or `onClose`.
  function toggle(event: MouseEvent) {
    if (ownersIsOpen === undefined) setOwnIsOpen(!isOpen);
    if (isOpen) onClose?.();
    else onOpen?.();
    onClick?.(event);
  }

  const latestToggle = useLatest(toggle);

  function handleRowClick(event: MouseEvent) {
    // The toggle button lies inside the row, so its click bubbles here after `toggle` has run;
    // without this test `onOpen` and `onClick` would be called twice. React also passes clicks out
    // of portals to the parent components, so a click in the header action's menu can arrive too.
    // `Element` rather than `HTMLElement` includes the SVG parts of icons.
    const isOnControl = event.target instanceof Element && event.target.closest(CONTROLS) !== null;
    if (isLabelClickable && !isOnControl) toggle(event);
  }

  // An open body gets the measured height, say 240 pixels, because a CSS transition needs a length
  // and can't run to "none". It gets "none" where nothing is animated or no height is known yet. A
  // closed one gets 0, which only hides it from view; `inert` keeps focus out.
  return (
    <div id={id} className={classNames(styles.card, withDivider && styles["card--with-divider"], className)}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the toggle does the same for the keyboard */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: as above */}
      <div
        className={classNames(
          styles.card__row,
          hideLabelOnOpen && styles["card__row--fading"],
          isLabelHidden && styles["card__row--hidden"],
          !isLabelClickable && styles["card__row--not-clickable"],
        )}
        onClick={handleRowClick}
      >
        <div className={styles.card__heading} aria-hidden={isLabelHidden || undefined} inert={isLabelHidden}>
          {leftNode}
          {typeof label === "string" ? (
            <Text as="div" bold className={classNames(styles.card__label, labelClassName)}>
              {label}
            </Text>
          ) : (
            <div className={classNames(styles.card__label, labelClassName)}>{label}</div>
          )}
          {headerAction && <HeaderAction {...headerAction} />}
        </div>
        <CardToggle
          {...{ isOpen, isLabelHidden, bodyId }}
          label={toggleAriaLabel ?? (typeof label === "string" ? label : "Toggle section")}
          onClick={latestToggle}
        />
      </div>
      {secondaryLabel && (
        <Text as="div" size="sm" className={styles["card__secondary-label"]}>
          {secondaryLabel}
        </Text>
      )}
      <div
        id={bodyId}
        inert={!isOpen}
        className={classNames(styles.card__body, isStill && styles["card__body--no-animation"])}
        style={{ maxHeight: isOpen ? (isStill ? "none" : size || "none") : 0 }}
      >
        <div ref={handleResizeRef}>
          <Text
            as="div"
            size="sm"
            className={classNames(
              styles.card__content,
              fullSpaceContent && styles["card__content--full-space"],
              hideLabelOnOpen && styles["card__content--without-label"],
            )}
          >
            {children}
          </Text>
        </div>
      </div>
    </div>
  );
}
