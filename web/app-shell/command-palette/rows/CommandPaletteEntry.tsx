/*
 * Lays out the content of a palette row: picture, name, appendix, description and an end node. It
 * reports the choice to analytics and leaves selection, navigation and closing to
 * CommandPaletteItem, to which the remaining props pass through.
 */
import type { ReactNode } from "react";
import { Avatar, type AvatarProps } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { track } from "@/services/analytics/analytics.instance";
import styles from "../CommandPalette.module.css";
import { CommandPaletteItem, type CommandPaletteItemProps } from "./CommandPaletteItem";

interface CommandPaletteEntryProps extends Omit<CommandPaletteItemProps, "children"> {
  name: string;
  description?: string;
  /**
   * Wins over the avatar if both are given. With neither, the picture's element stays but is
   * empty.
   */
  icon?: IconComponent;
  avatar?: AvatarProps;
  /** Beside the name. */
  appendix?: ReactNode;
  rightNode?: ReactNode;
  kind?: "primary" | "secondary";
  /** What kind of result was chosen. */
  analyticsEventTypes?: string[];
}

/**
 * The label for screen readers joins name and description, as in "Anna - with Tom". An empty
 * description counts as none.
 */
export function CommandPaletteEntry({
  name,
  description,
  icon,
  avatar,
  appendix,
  rightNode,
  kind = "primary",
  analyticsEventTypes = [],
  onClick,
  ...item
}: CommandPaletteEntryProps) {
  return (
    <CommandPaletteItem
      {...item}
      aria-label={description ? `${name} - ${description}` : name}
      onClick={() => {
        // Sends one event per type before the caller's handler runs. CommandPaletteItem doesn't
        // call this handler for a disabled row, so nothing is tracked then.
        for (const type of analyticsEventTypes) track().commandPaletteResultClicked({ type });
        onClick?.();
      }}
    >
      <span className={styles.palette__picture}>
        {icon ? (
          <Icon source={icon} size="small" color={DesignToken.ContentBasicPrimary} />
        ) : (
          avatar && <Avatar size="xs" {...avatar} />
        )}
      </span>
      <span
        dir="auto"
        className={classNames(styles.palette__name, kind === "secondary" && styles["palette__name--secondary"])}
      >
        {name}
      </span>
      {appendix}
      {description && <span className={styles.palette__description}>- {description}</span>}
      {rightNode && <span className={styles.palette__end}>{rightNode}</span>}
    </CommandPaletteItem>
  );
}
