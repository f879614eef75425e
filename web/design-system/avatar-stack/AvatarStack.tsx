/*
 * Shows the first avatars of a list overlapping each other, and sums up the rest in one last
 * avatar with their number. Both kinds go through `renderItem`, which adds a tooltip if there is
 * content for it. The caller's `tooltipContent` tells them apart by the item's `type`.
 */
import { Fragment, type ReactNode } from "react";
import { Avatar, type AvatarProps, type AvatarSize } from "../avatar/Avatar";
import { classNames } from "../class-names";
import { DesignToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./AvatarStack.module.css";

/**
 * Size and shape are left out because the stack sets them for all its avatars alike.
 */
export type StackAvatar = Pick<AvatarProps, "type" | "text" | "src" | "alt" | "icon" | "iconColor" | "backgroundColor">;

export type AvatarStackItem =
  { type: "avatar"; avatar: StackAvatar } | { type: "overflow"; hiddenAvatars: StackAvatar[] };

interface AvatarStackProps {
  avatars: StackAvatar[];
  /**
   * The overflow avatar comes on top of this: 5 avatars with a maximum of 3 give 3 and a "+2".
   */
  maxVisible: number;
  /** How far each avatar covers the one before it, in pixels; never more than a quarter of it. */
  overlap?: number;
  /** Each avatar covers the one after it instead. */
  firstOnTop?: boolean;
  size?: AvatarSize;
  shape?: AvatarProps["shape"];
  tooltip?: boolean;
  /** One tooltip for each avatar, and one for those that don't fit. */
  tooltipMode?: "individual";
  tooltipProps?: Omit<TooltipProps, "children" | "triggerRenderer">;
  tooltipContent?: (item: AvatarStackItem) => ReactNode;
  className?: string;
  "aria-label"?: string;
}

export function AvatarStack({
  avatars,
  maxVisible,
  overlap = 8,
  firstOnTop = false,
  size = "sm",
  shape = "circle",
  tooltip = false,
  tooltipProps,
  tooltipContent,
  className,
  "aria-label": label,
}: AvatarStackProps) {
  const hiddenAvatars = avatars.slice(maxVisible);
  const look = {
    size,
    shape,
    className: classNames(styles["avatar-stack__item"], styles[`avatar-stack__item--${shape}`]),
  };

  // Empty content, or `tooltip` being off, leaves the bare avatar. `tooltipProps` can replace the
  // kind, but not the trigger.
  const renderItem = (key: string, item: AvatarStackItem, avatar: ReactNode) => {
    const content = tooltip && tooltipContent?.(item);
    if (!content) return <Fragment key={key}>{avatar}</Fragment>;
    return (
      <Tooltip key={key} kind="invert" {...tooltipProps} triggerRenderer={avatar}>
        {content}
      </Tooltip>
    );
  };

  // The index in the key keeps two people of the same name apart. With `firstOnTop` and a maximum
  // of 3 the avatars get the z-indexes 3, 2 and 1, reversing the usual stacking, and the overflow
  // avatar loses its left margin. 99 hidden avatars read "+99", 100 read "99+".
  return (
    <div
      {...(label && { role: "group", "aria-label": label })}
      className={classNames(styles["avatar-stack"], className)}
      style={{ "--overlap": `${overlap}px` }}
    >
      {avatars
        .slice(0, maxVisible)
        .map((avatar, at) =>
          renderItem(
            `${at} ${avatar.text ?? avatar.src}`,
            { type: "avatar", avatar },
            <Avatar {...avatar} {...look} style={firstOnTop ? { zIndex: maxVisible - at } : undefined} />,
          ),
        )}
      {hiddenAvatars.length > 0 &&
        renderItem(
          "overflow",
          { type: "overflow", hiddenAvatars },
          <Avatar
            {...look}
            style={firstOnTop ? { marginLeft: 0 } : undefined}
            type="text"
            text={hiddenAvatars.length > 99 ? "99+" : `+${hiddenAvatars.length}`}
            backgroundColor={DesignToken.SurfaceInvertPrimary}
          />,
        )}
    </div>
  );
}
