/*
 * Prepares a pictogram, a picture, the text and the buttons, and then arranges them by variant.
 * Full shows the pictogram or, without an icon, the picture; inline has no place for a picture;
 * setup can show both. A resize observer measures the root element in each variant, but only full
 * turns the result into a class.
 */
import { type ReactElement, type ReactNode, useCallback, useState } from "react";
import { classNames } from "../class-names";
import { sharedResizeObserver } from "../floating/shared-resize-observer";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import styles from "./EmptyState.module.css";

/** The width of a panel column rather than a screen. */
const NARROW = 350;

interface EmptyStateProps {
  title: string;
  description?: ReactNode;
  icon?: ReactElement;
  /** A URL, or one for wide and one for narrow windows. */
  image?: string | { desktop: string; mobile: string };
  /** An `Illustration`, in place of `image`. */
  illustration?: ReactElement;
  actions?: ReactNode;
  /** Fills its container and centers itself. */
  centered?: boolean;
  variant?: "full" | "inline" | "setup";
}

/** Shown where there is no content. */
export function EmptyState({
  title,
  description,
  icon,
  image,
  illustration,
  actions,
  centered = false,
  variant = "full",
}: EmptyStateProps) {
  // Starts as wide, until the observer has measured the element.
  const [isNarrow, setIsNarrow] = useState(false);
  // The empty dependency list keeps the callback the same across renders. Otherwise React would
  // detach and attach the ref each time, and the observing would start again. The width includes
  // padding and borders, and 350 is narrow while 351 is not. Resizing within one side of the limit
  // sets the same value, so it changes nothing on screen.
  const ref = useCallback(
    (element: HTMLDivElement | null) =>
      sharedResizeObserver.observe(element, () => setIsNarrow((element?.offsetWidth ?? 0) <= NARROW)),
    [],
  );

  // Stays undefined without an icon, which lets `??` below fall back to the picture.
  const pictogram = icon && (
    <div
      className={classNames(
        variant === "full" && styles["empty-state__icon--full"],
        variant === "setup" && styles["empty-state__icon--setup"],
      )}
    >
      {icon}
    </div>
  );
  // An illustration takes precedence over an image. With a pair of URLs, a window up to 600 pixels
  // wide loads the mobile one and a wider window the desktop one; a single string serves both. The
  // empty `alt` makes screen readers skip the image, as the title carries the message.
  const picture = illustration ? (
    <div className={styles["empty-state__illustration"]}>{illustration}</div>
  ) : (
    image && (
      <picture>
        {typeof image !== "string" && <source media="(width <= 600px)" srcSet={image.mobile} />}
        <img
          src={typeof image === "string" ? image : image.desktop}
          alt=""
          className={classNames(
            styles["empty-state__image"],
            variant === "setup" && styles["empty-state__image--setup"],
          )}
        />
      </picture>
    )
  );
  const text = (
    <>
      <Heading as="h2" size={variant === "inline" ? "xs" : "sm"} className={styles["empty-state__title"]}>
        {title}
      </Heading>
      {description && (
        <Text as="div" className={styles["empty-state__description"]}>
          {description}
        </Text>
      )}
    </>
  );
  // Full uses the base class alone, while the others add their own, such as
  // `empty-state__actions--inline`.
  const buttons = actions && (
    <div
      className={classNames(
        styles["empty-state__actions"],
        variant !== "full" && styles[`empty-state__actions--${variant}`],
      )}
    >
      {actions}
    </div>
  );

  // In setup, an illustration follows the buttons in the same column as the text, while an image
  // gets a container of its own beside that column's element.
  return (
    <div
      ref={ref}
      className={classNames(
        styles["empty-state"],
        styles[`empty-state--${variant}`],
        centered && styles["empty-state--centered"],
        variant === "full" && isNarrow && styles["empty-state--narrow"],
      )}
    >
      {variant === "full" && (
        <>
          {pictogram ?? picture}
          {text}
          {buttons}
        </>
      )}
      {variant === "inline" && (
        <>
          <div className={styles["empty-state__content-inline"]}>
            {pictogram}
            <div>{text}</div>
          </div>
          {buttons}
        </>
      )}
      {variant === "setup" && (
        <>
          <div className={styles["empty-state__content-setup"]}>
            {pictogram}
            {text}
            {buttons}
            {illustration && picture}
          </div>
          {image && <div className={styles["empty-state__image-container-setup"]}>{picture}</div>}
        </>
      )}
    </div>
  );
}
