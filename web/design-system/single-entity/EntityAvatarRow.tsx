/*
 * Lays out avatars in the given order inside one container, with one shape, size, class and style
 * for all of them.
 */
import type { CSSProperties } from "react";
import { Avatar, type AvatarProps } from "../avatar/Avatar";
import { classNames } from "../class-names";
import styles from "./SingleEntity.module.css";

interface EntityAvatarRowProps {
  avatars: (AvatarProps & { key?: string })[];
  shape?: AvatarProps["shape"];
  size?: AvatarProps["size"];
  avatarsClassName?: string;
  avatarsStyle?: CSSProperties;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

export function EntityAvatarRow({
  avatars,
  shape,
  size = "xs",
  avatarsClassName,
  avatarsStyle,
  className,
  ...box
}: EntityAvatarRowProps) {
  // Shape and size come after the avatar's own props and override them, even with undefined. The
  // key is taken out of the spread, and the position stands in where none is given.
  return (
    <div {...box} className={classNames(styles.container, className)}>
      {avatars.map(({ key, ...avatar }, at) => (
        <Avatar
          {...avatar}
          key={key ?? at}
          shape={shape}
          size={size}
          className={classNames(styles.avatar, avatarsClassName)}
          style={avatarsStyle}
        />
      ))}
    </div>
  );
}
