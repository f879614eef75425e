/*
 * Lays out a filter's popover: a header, the editor, and below them an optional checkbox that
 * reveals a second editor. It keeps no state of its own. The parent passes `compareChecked` and is
 * expected to change it when `onCompareToggle` is called.
 */
import type { ReactNode } from "react";
import { noop } from "@/foundation/async/noop";
import type { IconComponent } from "@/icons/icon-component";
import { Checkbox } from "../checkbox/Checkbox";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { InfoNote } from "../tooltip/InfoNote";
import styles from "./FilterPopoverContent.module.css";

interface FilterPopoverContentProps {
  label: string;
  icon?: IconComponent;
  /** The editor. */
  filterNode: ReactNode;
  headerRight?: ReactNode;
  tooltip?: ReactNode;
  /** Offers a second value to compare with. */
  compareSupported?: boolean;
  /**
   * Has an effect only together with `compareSupported`, and while the checkbox is enabled.
   */
  compareChecked?: boolean;
  compareCheckboxDisabled?: boolean;
  onCompareToggle?: () => void;
  compareLabel?: string;
  /**
   * Mounted only while the comparison is on, so state inside it is lost when the box is unchecked.
   */
  compareNode?: ReactNode;
  className?: string;
}

/** What the popover of a filter holds. */
export function FilterPopoverContent({
  label,
  icon,
  filterNode,
  headerRight,
  tooltip,
  compareSupported = false,
  compareChecked = false,
  compareCheckboxDisabled = false,
  onCompareToggle = noop,
  compareLabel = "Compare to",
  compareNode,
  className,
}: FilterPopoverContentProps) {
  // A disabled box looks unchecked and hides `compareNode` even if `compareChecked` is true. The
  // parent's flag is left alone, so the comparison returns once the box is enabled.
  const isCompared = compareChecked && !compareCheckboxDisabled;
  return (
    <div className={classNames(styles["filter-popover-content"], className)}>
      <div className={styles["filter-popover-content__header"]}>
        <Text as="div" bold className={styles["filter-popover-content__label"]}>
          {icon && <Icon source={icon} />}
          {label}
          {tooltip && (
            <InfoNote text="More information" placement="top-start">
              {tooltip}
            </InfoNote>
          )}
        </Text>
        {headerRight}
      </div>
      {filterNode}
      {compareSupported && (
        <Checkbox
          className={styles["filter-popover-content__compare"]}
          checked={isCompared}
          disabled={compareCheckboxDisabled}
          onChange={onCompareToggle}
        >
          {compareLabel}
        </Checkbox>
      )}
      {compareSupported && isCompared && (
        <div className={styles["filter-popover-content__compare-node"]}>{compareNode}</div>
      )}
    </div>
  );
}
