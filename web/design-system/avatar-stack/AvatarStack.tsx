import type { CSSProperties, ReactNode } from "react";
import { Avatar, type AvatarProps, type AvatarSize } from "../avatar/Avatar";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./AvatarStack.module.css";

export type StackAvatar = Pick<AvatarProps, "type" | "text" | "src" | "alt">;

export type AvatarStackItem =
  { type: "avatar"; avatar: StackAvatar } | { type: "overflow"; hiddenAvatars: StackAvatar[] };

interface AvatarStackProps {
  avatars: StackAvatar[];
  maxVisible: number;
  /** How far each avatar covers the one before it, in pixels. */
  overlap?: number;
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
  size = "sm",
  shape = "circle",
  tooltip = false,
  tooltipProps,
  tooltipContent,
  className,
  "aria-label": label,
}: AvatarStackProps) {
  const hiddenAvatars = avatars.slice(maxVisible);
  const place: CSSProperties = { "--overlap": `${-overlap}px` };

  const renderItem = (key: string, item: AvatarStackItem, element: ReactNode) => {
    const content = tooltip && tooltipContent?.(item);
    if (!content)
      return (
        <div key={key} className={styles["avatar-stack__item"]}>
          {element}
        </div>
      );
    return (
      <Tooltip
        key={key}
        kind="invert"
        {...tooltipProps}
        triggerClassName={classNames(styles["avatar-stack__item"], tooltipProps?.triggerClassName)}
        triggerRenderer={element}
      >
        {content}
      </Tooltip>
    );
  };

  return (
    <div
      {...(label && { role: "group", "aria-label": label })}
      className={classNames(styles["avatar-stack"], className)}
      style={place}
    >
      {avatars
        .slice(0, maxVisible)
        .map((avatar, at) =>
          renderItem(
            `${at} ${avatar.text ?? avatar.src}`,
            { type: "avatar", avatar },
            <Avatar {...avatar} size={size} shape={shape} />,
          ),
        )}
      {hiddenAvatars.length > 0 &&
        renderItem(
          "overflow",
          { type: "overflow", hiddenAvatars },
          <span className={classNames(styles["avatar-stack__overflow"], styles[`avatar-stack__overflow--${shape}`])}>
            <Text size="xs" semiBold>
              +{hiddenAvatars.length}
            </Text>
          </span>,
        )}
    </div>
  );
}
