/*
 * Renders a button whose label is unfolded by a class, set from isExpanded if given and from the
 * pointer otherwise. Other button attributes pass through to the element.
 */
import { type ButtonHTMLAttributes, type Ref, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./AnimatedButton.module.css";

interface AnimatedButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  icon: IconComponent;
  /**
   * Also the button's aria-label, since the visible label is hidden from screen readers.
   */
  text: string;
  /** Controls the label; otherwise the pointer does. */
  isExpanded?: boolean;
  /** Nothing stands beside the button. */
  standalone?: boolean;
  ref?: Ref<HTMLButtonElement>;
}

/** An icon that unfolds its label under the pointer. */
export function AnimatedButton({ icon, text, isExpanded, standalone, className, ...props }: AnimatedButtonProps) {
  const [isHovered, setIsHovered] = useState(false);
  // Setting state while rendering is fine here, as the condition is false on the next pass.
  // Clearing the hover keeps the label folded if isExpanded later goes back to undefined.
  if (isExpanded === false && isHovered) setIsHovered(false);
  return (
    <button
      type="button"
      aria-label={text}
      {...props}
      className={classNames(
        styles["animated-button"],
        (isExpanded ?? isHovered) && styles.expanded,
        standalone && styles.standalone,
        className,
      )}
      onPointerEnter={() => setIsHovered(true)}
      onPointerLeave={() => setIsHovered(false)}
    >
      <span className={styles["animated-button__icon"]}>
        <Icon source={icon} size="small" />
      </span>
      <span className={styles["animated-button__label"]} aria-hidden>
        <span>{text}</span>
      </span>
    </button>
  );
}
