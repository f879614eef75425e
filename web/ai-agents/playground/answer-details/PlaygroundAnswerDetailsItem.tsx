/*
 * Renders one collapsible entry of an answer list: a heading button with the title and time, and a
 * scrollable body below it. The parent owns the expanded state and hears of each click through a
 * callback, so the entry only reflects what it is told. The body's wrapper stays in the DOM while
 * closed but is inert, which keeps the keyboard and screen readers out of it. The children mount
 * on the first expansion and remain mounted afterwards.
 */
import { type ReactNode, type Ref, useId, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import fadeStyles from "@/design-system/measurement/scroll-fade.module.css";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { Text } from "@/design-system/text/Text";
import { dateToInstant } from "@/foundation/format/date.convert";
import { formatDate } from "@/foundation/format/date.format";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import styles from "./AnswerDetails.module.css";

interface PlaygroundAnswerDetailsItemProps {
  title: string;
  /** In milliseconds. */
  time: number;
  /** The title is a question that waits for its answer. */
  isTitlePending?: boolean;
  /**
   * Only adds the animated class to the body. Expanding works the same without it.
   */
  isAnimated: boolean;
  isExpanded: boolean;
  /** It has the whole list to itself. */
  isOnlyAnswer: boolean;
  onToggle: () => void;
  triggerRef?: Ref<HTMLButtonElement>;
  children: ReactNode;
}

export function PlaygroundAnswerDetailsItem({
  title,
  time,
  isTitlePending = false,
  isAnimated,
  isExpanded,
  isOnlyAnswer,
  onToggle,
  triggerRef,
  children,
}: PlaygroundAnswerDetailsItemProps) {
  // The ref, the scroll handler and both fade flags go to the one section that holds the content,
  // since that is the element that scrolls.
  const { ref, isTopFade, isBottomFade, onScroll } = useScrollFade();
  // Ties the button and the section to each other: aria-controls points to the body,
  // aria-labelledby back to the header. Fixed ids would collide as soon as two entries are on the
  // page.
  const id = useId();
  // The content loads when it is first needed, and then stays for the closing animation.
  const [wasExpanded, setWasExpanded] = useState(isExpanded);
  // Setting state while rendering makes React render again at once, so the content is there when
  // the entry opens, without an extra effect. The check on wasExpanded stops this from looping.
  // Nothing sets it back: an entry that starts closed goes from false to true on its first
  // opening, and stays true when it closes.
  if (isExpanded && !wasExpanded) setWasExpanded(true);
  return (
    <div className={classNames(styles.item, isExpanded && styles["item--expanded"])}>
      <h2 className={styles.item__heading}>
        <button
          ref={triggerRef}
          type="button"
          id={`${id}-header`}
          aria-expanded={isExpanded}
          aria-controls={`${id}-body`}
          className={styles.item__header}
          onClick={onToggle}
        >
          <Text
            as="span"
            size="sm"
            className={classNames(styles.item__title, isTitlePending && styles["item__title--pending"])}
          >
            {title}
          </Text>
          <Text as="span" size="xs" className={styles.text}>
            {formatDate(dateToInstant(new Date(time)), { hour: "2-digit", minute: "2-digit" })}
          </Text>
          <Icon source={ChevronDown} size={20} className={styles.item__chevron} />
        </button>
      </h2>
      <div className={classNames(styles.item__body, isAnimated && styles["item__body--animated"])} inert={!isExpanded}>
        <section
          ref={ref}
          id={`${id}-body`}
          aria-labelledby={`${id}-header`}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard scrolls it.
          tabIndex={0}
          data-top-fade={isTopFade}
          data-bottom-fade={isBottomFade}
          className={classNames(
            fadeStyles["scroll-fade"],
            styles.item__content,
            isOnlyAnswer && styles["item__content--only"],
          )}
          onScroll={onScroll}
        >
          {wasExpanded && <div className={styles.item__inner}>{children}</div>}
        </section>
      </div>
    </div>
  );
}
