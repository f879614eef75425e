/*
 * Draws a channel as one toggle button with an icon, a label and a checkbox. It keeps no state:
 * the parent passes `isSelected` and changes it in `onToggle`.
 */
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import styles from "./ChannelsStep.module.css";
import type { ChannelOption } from "./channel-options";

interface ChannelOptionCardProps {
  option: ChannelOption;
  isSelected: boolean;
  /** The channel is connected already. */
  isReadOnly?: boolean;
  /**
   * Unlike `isReadOnly`, this is for a passing state, such as an answer being saved.
   */
  isDisabled?: boolean;
  onToggle?: () => void;
}

/** One of several channels, of which any number can be chosen. */
export function ChannelOptionCard({
  option: { label, icon },
  isSelected,
  isReadOnly = false,
  isDisabled = false,
  onToggle,
}: ChannelOptionCardProps) {
  // The button itself tells assistive technology its state through `aria-pressed`, so the checkbox
  // is only presentational. A read-only card leaves the tab order and gets no click handler, but
  // isn't natively disabled.
  return (
    <button
      type="button"
      aria-label={label}
      aria-pressed={isSelected}
      aria-disabled={isReadOnly || undefined}
      tabIndex={isReadOnly ? -1 : undefined}
      disabled={isDisabled}
      className={classNames(
        styles.card,
        isSelected && styles["card--selected"],
        isReadOnly && styles["card--read-only"],
      )}
      onClick={isReadOnly ? undefined : onToggle}
    >
      {icon && (
        <span className={styles.badge}>
          <Icon source={icon} />
        </span>
      )}
      <Text bold className={styles.label}>
        {label}
      </Text>
      <Checkbox presentational checked={isSelected} disabled={isReadOnly || isDisabled} />
    </button>
  );
}
