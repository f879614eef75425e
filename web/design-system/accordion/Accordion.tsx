/*
 * Renders a card whose header button shows or hides the body below it. The parent's `isOpen`
 * decides when it is given, otherwise local state does. A click takes the same path in both cases:
 * it writes the local state and then tells the parent.
 */
import { type ReactNode, useId, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Collapsible } from "../motion/Collapsible";
import { Text } from "../text/Text";
import styles from "./Accordion.module.css";

interface AccordionProps {
  label: ReactNode;
  /** Replaces the label while open. */
  openLabel?: ReactNode;
  /** Controls the open state. */
  isOpen?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
  hideChevron?: boolean;
  /** The content reaches from edge to edge. */
  fullWidthContent?: boolean;
  kind?: "error";
  className?: string;
  children: ReactNode;
}

/** A card whose header opens and closes it. */
export function Accordion({
  label,
  openLabel = label,
  isOpen: isOpenByParent,
  onOpen,
  onClose,
  hideChevron = false,
  fullWidthContent = false,
  kind,
  className,
  children,
}: AccordionProps) {
  const [isOpenByItself, setIsOpenByItself] = useState(false);
  // `??` and not `||`: a parent's `false` must count as a decision and keep the card closed.
  const isOpen = isOpenByParent ?? isOpenByItself;
  const contentId = useId();

  function toggle() {
    // Negates the state on screen, not the local one. With `isOpen={false}` a click stores `true`
    // here, yet the card stays closed until the parent passes `true`.
    setIsOpenByItself(!isOpen);
    // `isOpen` is still the value of this render, so an open card reports closing.
    if (isOpen) onClose?.();
    else onOpen?.();
  }

  return (
    <div className={classNames(styles.accordion, kind && styles[`accordion--${kind}`], className)}>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={contentId}
        className={styles.accordion__header}
        onClick={toggle}
      >
        <Text as="div" bold className={styles.accordion__label}>
          {isOpen ? openLabel : label}
        </Text>
        {!hideChevron && (
          <Icon
            source={ChevronDown}
            className={classNames(styles.accordion__chevron, isOpen && styles["accordion__chevron--open"])}
          />
        )}
      </button>
      <Collapsible id={contentId} isOpen={isOpen}>
        <Text
          as="div"
          className={classNames(
            styles.accordion__content,
            fullWidthContent && styles["accordion__content--full-width"],
          )}
        >
          {children}
        </Text>
      </Collapsible>
    </div>
  );
}
