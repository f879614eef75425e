/*
 * Draws the mark of a navigation item: nothing for an empty value, a dot hidden from assistive
 * technology, or a small `Badge` for an alert or a count.
 */
import { Badge } from "../badge/Badge";
import styles from "./MainNavigation.module.css";

export type MainNavigationBadgeValue =
  "dot" | null | { type: "dot" } | { type: "alert" } | { type: "counter"; count: number };

export function MainNavigationBadge({ value }: { value?: MainNavigationBadgeValue }) {
  // A counter of 0 gets past this, as its object is truthy.
  if (!value) return null;
  if (value === "dot" || value.type === "dot")
    return <span aria-hidden="true" className={styles["main-navigation__dot"]} />;
  return (
    <Badge
      size="sm"
      className={styles["main-navigation__badge"]}
      {...(value.type === "alert" ? { variant: "alert" } : { count: value.count })}
    />
  );
}
