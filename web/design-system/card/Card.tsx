/*
 * Lays out a card from top to bottom: a header, the body, the expanded content and a row of
 * buttons. Only the expanded state is kept here; the rest comes from props. The header depends on
 * `title` and the button row on there being something to put in it, and the expander at its end
 * toggles the content above the row.
 */
import { type ComponentPropsWithRef, type ReactNode, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { Button } from "../button/Button";
import type { ButtonKind } from "../button/button.types";
import { classNames } from "../class-names";
import { Divider } from "../divider/Divider";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./Card.module.css";

export interface CardButtonOption {
  kind?: ButtonKind;
  onClick?: () => void;
  /**
   * Serves as the button's React key as well, so labels have to be unique within a card.
   */
  children: string;
}

/**
 * The native `title` attribute is left out because `title` is a heading here; it isn't passed on
 * to the `div`, so no browser tooltip appears.
 */
interface CardProps extends Omit<ComponentPropsWithRef<"div">, "title"> {
  title?: string;
  /**
   * Part of the header, so it needs a title as well.
   */
  description?: string;
  /** An image above the title; without a title it doesn't show. */
  src?: string;
  /**
   * Defaults to the title plus "image", such as "Shoes image"; an empty string is kept and marks
   * the image as decorative.
   */
  alt?: string;
  /** Shown only when the card is expanded. */
  expandableContent?: ReactNode;
  buttonsOptions?: CardButtonOption[];
}

export function Card({
  title,
  description,
  src,
  alt,
  expandableContent,
  buttonsOptions = [],
  className,
  children,
  ...others
}: CardProps) {
  // The expanded content is unmounted while hidden, so state inside it is lost when the card is
  // collapsed.
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <div {...others} className={classNames(styles.card, className)}>
      {title && (
        <div className={classNames(styles.card__header, !src && styles["card__header__no-image"])}>
          {src && <img className={styles.card__header__image} src={src} alt={alt ?? `${title} image`} />}
          <div className={styles.card__header__heading}>
            <Heading size="xs" className={styles.card__header__heading__title}>
              {title}
            </Heading>
            {description && (
              <Text as="p" size="sm" className={styles.card__header__heading__description}>
                {description}
              </Text>
            )}
          </div>
        </div>
      )}
      <Text as="div" className={styles.card__content}>
        {children}
      </Text>
      {isExpanded && (
        <Text as="div" className={styles["card__expanded-content"]}>
          {expandableContent}
        </Text>
      )}
      {(buttonsOptions.length > 0 || expandableContent) && (
        <div>
          <Divider className={styles.card__actions__line} />
          <div className={styles.card__actions__buttons}>
            {buttonsOptions.map(({ kind, onClick, children: label }) => (
              <Button key={label} size="sm" kind={kind} onClick={onClick}>
                {label}
              </Button>
            ))}
            {expandableContent && (
              <Button
                kind="link"
                size="sm"
                icon={isExpanded ? ChevronUp : ChevronDown}
                iconPosition="right"
                aria-expanded={isExpanded}
                className={styles["card__actions__buttons-expander"]}
                onClick={() => setIsExpanded(!isExpanded)}
              >
                {isExpanded ? "Hide" : "Show more"}
              </Button>
            )}
          </div>
        </div>
      )}
    </div>
  );
}
