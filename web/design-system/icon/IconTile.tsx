/*
 * Wraps an `Icon` in a styled span; `size` only adds a modifier class to that span, and the `Icon`
 * inside is passed just its `source`, hence its default `medium`.
 */
import type { IconComponent } from "@/icons/icon-component";
import { classNames } from "../class-names";
import { Icon } from "./Icon";
import styles from "./IconTile.module.css";

interface IconTileProps {
  source: IconComponent;
  size?: "medium" | "large";
  className?: string;
}

/** The icon that a row or a card begins with. */
export function IconTile({ source, size = "medium", className }: IconTileProps) {
  return (
    <span className={classNames(styles["icon-tile"], size === "large" && styles["icon-tile--large"], className)}>
      <Icon source={source} />
    </span>
  );
}
