/*
 * Lays out a promotional message with up to two buttons, optional extra content and an optional
 * close button. The buttons arrive as plain objects, and a local helper merges each one over
 * defaults that depend on the banner's kind before it becomes a `Button`. Optional parts, wrappers
 * included, are rendered only when their prop is truthy. The component holds no state, so closing
 * only calls `onClose`, and the owner decides what happens to the banner.
 */
import type { ReactNode } from "react";
import { ThemeClassName } from "@/foundation/theme/theme.types";
import { Close } from "@/icons/lib/Close";
import { Button, type ButtonProps } from "../button/Button";
import { classNames } from "../class-names";
import { passFocusOn } from "../focus/focus-return";
import styles from "./PromoBanner.module.css";

/**
 * `children` and `onClick` are left out so that the text and the handler each have one way in,
 * `label` and `handleClick`, and both are required.
 */
export interface PromoBannerButton extends Omit<ButtonProps, "children" | "onClick"> {
  label: ReactNode;
  handleClick: NonNullable<ButtonProps["onClick"]>;
}

interface PromoBannerProps {
  children?: ReactNode;
  primaryButton?: PromoBannerButton;
  secondaryButton?: PromoBannerButton;
  /** An image, for example. */
  additionalContent?: ReactNode;
  variant?: "horizontal" | "vertical";
  kind?: "default" | "dark";
  /**
   * Its presence is what makes the close button appear.
   */
  onClose?: () => void;
  className?: string;
  contentClassName?: string;
  additionalContentClassName?: string;
}

export function PromoBanner({
  children,
  primaryButton,
  secondaryButton,
  additionalContent,
  variant = "horizontal",
  kind = "default",
  onClose,
  className,
  contentClassName,
  additionalContentClassName,
}: PromoBannerProps) {
  // Dark affects three things: the banner's own dark class, the theme class on the outer wrapper,
  // which gives the content dark theme colours on a light page too, and the default kind of the
  // primary button.
  const isDark = kind === "dark";
  // The object's own props are spread after the defaults, so a primary button on a dark banner is
  // `primary` unless it brings its own `kind`. Class names are joined instead, so neither side's
  // is lost.
  const renderButton = ({ label, handleClick, ...button }: PromoBannerButton, defaults: ButtonProps) => (
    <Button
      {...defaults}
      {...button}
      className={classNames(defaults.className, button.className)}
      onClick={handleClick}
    >
      {label}
    </Button>
  );
  return (
    <div
      className={classNames(
        styles["main-wrapper"],
        isDark && styles["promo-banner--dark"],
        isDark && ThemeClassName.dark,
        className,
      )}
    >
      <div className={classNames(styles["promo-banner"], variant === "vertical" && styles["promo-banner--vertical"])}>
        <div className={classNames(styles["promo-banner__content"], contentClassName)}>
          <div>{children}</div>
          {(primaryButton || secondaryButton) && (
            <div className={styles["promo-banner__content__cta"]}>
              {primaryButton && renderButton(primaryButton, { kind: isDark ? "primary" : "highlight" })}
              {secondaryButton &&
                renderButton(secondaryButton, {
                  kind: "text",
                })}
            </div>
          )}
        </div>
        {additionalContent && (
          <div className={classNames(styles["promo-banner__additional-content"], additionalContentClassName)}>
            {additionalContent}
          </div>
        )}
        {onClose && (
          <div className={styles["promo-banner__close"]}>
            <Button
              kind="plain"
              size="sm"
              icon={Close}
              aria-label="Close banner"
              onClick={passFocusOn(() => onClose())}
            />
          </div>
        )}
      </div>
    </div>
  );
}
