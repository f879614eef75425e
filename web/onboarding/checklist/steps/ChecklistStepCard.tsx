/*
 * Draws one step as a list item with a header and, if there is something to show, a body that
 * folds out. Whether it is done, skipped or open comes from the step card context, which the list
 * provides, and a click on the header goes back there through `toggle`. The card itself holds no
 * state, so it has to be rendered within that context.
 */
import { type ReactNode, useId, useRef } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Collapsible } from "@/design-system/motion/Collapsible";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Check } from "@/icons/lib/Check";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./ChecklistStepCard.module.css";
import { SkipStepButton } from "./SkipStepButton";
import { useStepCardState } from "./step-card-state";

interface ChecklistStepCardProps {
  title: string;
  /**
   * This or the action makes the step expandable; a badge or a footer alone doesn't.
   */
  description?: ReactNode;
  action?: ReactNode;
  badge?: ReactNode;
  /** Keeps the badge beside the title while the step is open. */
  isBadgeInHeader?: boolean;
  /**
   * Even so, the skip button is gone once the step is done or skipped.
   */
  isSkippable?: boolean;
  /** Below the buttons. */
  footer?: ReactNode;
}

/** A step of the checklist. Its header opens it, unless there is nothing more to show. */
export function ChecklistStepCard({
  title,
  description,
  action,
  badge,
  isBadgeInHeader = false,
  isSkippable = false,
  footer,
}: ChecklistStepCardProps) {
  const { isDone, isSkipped, isExpanded: isOpen, toggle, ...step } = useStepCardState();
  const bodyId = useId();
  // Takes the focus after a skip, as the skip button that had it disappears. It is null while the
  // header is not a button.
  const headerRef = useRef<HTMLButtonElement>(null);
  const isExpandable = Boolean(description || action);
  // The list may hold a step without content as the open one; it still looks closed.
  const isExpanded = isExpandable && isOpen;

  // The same content goes into the button or the plain header. A badge is here while the step is
  // closed and moves to the actions when it opens, unless isBadgeInHeader keeps it here, so it
  // never shows twice.
  const header = (
    <>
      <span className={classNames(styles.indicator, isDone && styles["indicator--done"])}>
        {isDone && <Icon source={Check} size="small" aria-label="Done" />}
      </span>
      <Text
        bold={isExpanded}
        semiBold={!isExpanded}
        className={classNames(styles.title, isDone && styles["title--done"])}
      >
        {title}
      </Text>
      {isSkipped && <Tag size="sm">Skipped</Tag>}
      {(isBadgeInHeader || !isExpanded) && badge}
      {isExpandable && !isExpanded && <Icon source={ChevronDown} className={styles.chevron} />}
    </>
  );
  return (
    <li
      className={classNames(styles.card, isExpanded && styles["card--open"])}
      data-testid={`checklist-${step.stepKey}`}
    >
      {isExpandable ? (
        <button
          ref={headerRef}
          type="button"
          aria-expanded={isExpanded}
          aria-controls={bodyId}
          className={classNames(styles.header, styles["header--button"])}
          onClick={toggle}
        >
          {header}
        </button>
      ) : (
        <div className={styles.header}>{header}</div>
      )}
      {isExpandable && (
        <Collapsible id={bodyId} isOpen={isExpanded}>
          <div className={styles.content}>
            {description && (
              <Text as="p" className={styles.description}>
                {description}
              </Text>
            )}
            <div className={styles.actions}>
              {action}
              {!isBadgeInHeader && isExpanded && badge}
              {isSkippable && !isDone && !isSkipped && (
                <SkipStepButton onSkipped={() => isExpanded && headerRef.current?.focus()} />
              )}
            </div>
            {footer}
          </div>
        </Collapsible>
      )}
    </li>
  );
}
