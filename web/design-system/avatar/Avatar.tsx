/*
 * Draws a person, team or thing as a picture, an initial or an icon, on a coloured background with
 * an optional status or badge in the corner. `type` decides which one of image, name and icon may
 * be used; if that one is missing, the fallback icon shows. The only state is the image URL that
 * last failed to load.
 */
import { type ComponentPropsWithRef, type ReactNode, useState } from "react";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import { Person } from "@/icons/lib/Person";
import { classNames } from "../class-names";
import { StatusBadge } from "../status-badge/StatusBadge";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./Avatar.module.css";
import { AvatarBadge, type AvatarBadgeProps } from "./AvatarBadge";
import { AvatarInitial } from "./AvatarInitial";
import { getAvatarColor } from "./get-avatar-color";
import { getInitials } from "./get-initials";

/**
 * Maps each avatar size to a size of the status badge. The keys also define `AvatarSize`, so a new
 * avatar size starts here.
 */
const STATUS_SIZES = {
  "3xs": "3XS",
  "2xs": "2XS",
  xs: "XS",
  sm: "SM",
  md: "SM",
  lg: "MD",
  xl: "LG",
  "2xl": "XL",
  "3xl": "2XL",
} as const;

export type AvatarSize = keyof typeof STATUS_SIZES;

export interface AvatarProps extends Omit<ComponentPropsWithRef<"span">, "children">, Partial<AvatarBadgeProps> {
  type: "image" | "text" | "icon";
  /** The URL of the image. */
  src?: string;
  /** The name that the initial and the colour come from. */
  text?: string;
  icon?: IconComponent;
  iconColor?: DesignToken;
  /**
   * Names an image, an icon or the fallback. An image without it uses `text`, then "Avatar"; an
   * empty string is kept and marks the image as decorative.
   */
  alt?: string;
  size?: AvatarSize;
  shape?: "circle" | "rounded-square";
  /**
   * Applies only behind an initial or an own icon, not behind an image or the fallback.
   */
  backgroundColor?: DesignToken;
  /** `available` or `unavailable`; anything else counts as offline. Replaces the badge. */
  status?: string;
  /** Replaces the default person icon, shown when there is no image, name or icon. */
  customFallbackIcon?: IconComponent;
}

export function Avatar({
  type,
  src,
  text,
  icon: OwnIcon,
  iconColor,
  alt,
  size = "md",
  shape = "circle",
  backgroundColor,
  status,
  customFallbackIcon: FallbackIcon = Person,
  badgeIcon,
  badgeColor,
  badgeIconColor,
  badgeLabel,
  className,
  style,
  ...others
}: AvatarProps) {
  const [brokenSource, setBrokenSource] = useState<string>();
  // Remembers the failed URL rather than a flag, so a new `src` is tried at once without a reset,
  // while the same one isn't requested again.
  const image = type === "image" && src !== brokenSource ? src : undefined;
  const name = type === "text" ? text : undefined;
  const ShownIcon = type === "icon" ? OwnIcon : undefined;
  // The caller's colour wins over the one from the name. Without a name or an own icon this is
  // empty, and the neutral surface colour is used below.
  const color = (name || ShownIcon) && (backgroundColor ?? getAvatarColor(text));

  let content: ReactNode;
  if (image)
    content = (
      <img
        className={styles.avatar__image}
        src={image}
        alt={alt ?? (text || "Avatar")}
        onError={() => setBrokenSource(image)}
      />
    );
  else if (name) content = <AvatarInitial size={size}>{getInitials(name, 1)}</AvatarInitial>;
  else if (ShownIcon) content = <ShownIcon aria-hidden="true" {...(iconColor && { color: cssVar(iconColor) })} />;
  else content = <FallbackIcon aria-hidden="true" color={cssVar(DesignToken.ContentBasicPlaceholder)} />;

  // An image carries its own `alt`, so the outer element gets a role and label only for icons. The
  // caller's attributes follow and can replace them, and `style` can replace the background colour
  // in the same way.
  return (
    <span
      {...(alt && !image && !name && { role: "img", "aria-label": alt })}
      {...others}
      className={classNames(styles.avatar, styles[`avatar--${size}`], styles[`avatar--${shape}`], className)}
      style={{ "--avatar-bg-color": cssVar(color || DesignToken.SurfaceSecondaryDefault), ...style }}
    >
      <span
        // A single letter only disturbs those who hear it.
        aria-hidden={name ? true : undefined}
        className={classNames(styles.avatar__content, status && styles["avatar__content--notched"])}
      >
        {content}
      </span>
      {status && (
        <span className={styles.avatar__status}>
          <StatusBadge kind={getStatusKind(status)} size={STATUS_SIZES[size]} />
        </span>
      )}
      {badgeIcon && !status && <AvatarBadge {...{ badgeIcon, badgeColor, badgeIconColor, badgeLabel }} />}
    </span>
  );
}

/**
 * Called only for a non-empty status; an unknown one such as "away" gives "offline".
 */
function getStatusKind(status: string) {
  if (status === "available") return "accept";
  return status === "unavailable" ? "not-accept" : "offline";
}
