/*
 * Renders a message with an icon, an optional title, up to two actions and an optional close
 * button. The kind selects the icon, its color, a style and how assistive technology announces the
 * message. Visibility isn't kept here: closing just calls `onClose`, and the owner has to remove
 * the alert.
 */
import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Close } from "@/icons/lib/Close";
import { Info } from "@/icons/lib/Info";
import { Warning } from "@/icons/lib/Warning";
import { Button, type ButtonProps } from "../button/Button";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./Alert.module.css";

export type AlertKind = "info" | "success" | "warning" | "error";

interface AlertProps {
  kind?: AlertKind;
  title?: string;
  children?: ReactNode;
  /**
   * Spread after the alert's own button defaults, so a `size` given here wins over "sm".
   */
  primaryButton?: ButtonProps;
  secondaryButton?: ButtonProps;
  /**
   * Leaving it out keeps the default arrangement of the style sheet.
   */
  actionsLayout?: "vertical";
  /**
   * Called without the click event. The close button exists just when this is given.
   */
  onClose?: () => void;
  /**
   * The close button shows an icon alone, so this text is its accessible name.
   */
  closeLabel?: string;
  /** The compact form is for forms, dialogs and lists. */
  variant?: "inline" | "full";
  className?: string;
  "data-testid"?: string;
}

/**
 * The `Record` type makes the compiler ask for an entry here when a kind is added.
 */
const ICONS: Record<AlertKind, { source: IconComponent; color: DesignToken }> = {
  info: { source: Info, color: DesignToken.ContentBasicInfo },
  success: { source: CheckCircle, color: DesignToken.ContentBasicPositive },
  warning: { source: Warning, color: DesignToken.ContentBasicWarning },
  error: { source: AlertCircle, color: DesignToken.ContentBasicNegative },
};

/** An inline message. */
export function Alert({
  kind = "info",
  title,
  children,
  primaryButton,
  secondaryButton,
  actionsLayout,
  onClose,
  closeLabel = "Close",
  variant = "full",
  className,
  "data-testid": testId,
}: AlertProps) {
  // Errors and warnings get the role `alert`, which screen readers announce at once; the other
  // kinds get `status`, which waits for a pause.
  return (
    <div
      role={kind === "error" || kind === "warning" ? "alert" : "status"}
      data-testid={testId}
      className={classNames(styles.alert, styles[`alert--${kind}`], styles[`alert--${variant}`], className)}
    >
      <div className={styles.alert__body}>
        <div className={styles.alert__text}>
          <Icon {...ICONS[kind]} className={styles.alert__icon} />
          {title && (
            <Text as="div" bold>
              {title}
            </Text>
          )}
          <Text as="div">{children}</Text>
        </div>
        {(primaryButton || secondaryButton) && (
          <div
            className={classNames(
              styles.alert__actions,
              actionsLayout === "vertical" && styles["alert__actions--vertical"],
            )}
          >
            {primaryButton && <Button size="sm" {...primaryButton} />}
            {secondaryButton && <Button size="sm" kind="text" {...secondaryButton} />}
          </div>
        )}
      </div>
      {onClose && (
        <Button
          kind="plain"
          size="xs"
          icon={Close}
          aria-label={closeLabel}
          className={styles.alert__close}
          onClick={() => onClose()}
        />
      )}
    </div>
  );
}
