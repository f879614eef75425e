import type { ReactNode } from "react";
import { Link } from "react-router";
import { ListItem } from "@/design-system/list-item/ListItem";
import styles from "./CannedResponsesPicker.module.css";

interface PickerSettingsItemProps {
  children: ReactNode;
  /** A switch here is toggled by a click anywhere on the row. */
  rightNode?: ReactNode;
  /** Makes the row a link to this path. */
  to?: string;
}

/** A row in the settings of the canned responses picker. */
export function PickerSettingsItem({ children, rightNode, to }: PickerSettingsItemProps) {
  const row = {
    className: styles.setting,
    children: (
      <ListItem className={styles.setting__content} rightNode={rightNode}>
        {children}
      </ListItem>
    ),
  };
  if (to) return <Link {...row} to={to} />;
  // biome-ignore lint/a11y/noLabelWithoutControl: the control is `rightNode`.
  return <label {...row} />;
}
