/*
 * Shows an order item's picture, or a package icon with the same label when there is no usable
 * link or the picture fails to load.
 */
import { type ReactNode, useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { safeLink } from "@/foundation/links/safe-link";
import { Package } from "@/icons/lib/Package";
import type { OrderItem } from "@/services/store-orders/order-items";
import styles from "./Store.module.css";

interface ItemThumbnailProps {
  item: OrderItem;
  size?: "small" | "large";
  /** Rendered over the image. */
  children?: ReactNode;
}

export function ItemThumbnail({ item, size = "small", children }: ItemThumbnailProps) {
  // Remembers which URL failed rather than that one did, so a changed thumbnail URL is tried
  // without a reset, while the failed one isn't rendered again.
  const [failedSrc, setFailedSrc] = useState<string>();
  const src = safeLink(item.thumbnailUrl);
  return (
    <span className={styles.thumbnail} data-size={size}>
      {src && src !== failedSrc ? (
        <img src={src} alt={item.title} loading="lazy" onError={() => setFailedSrc(src)} />
      ) : (
        <Icon
          source={Package}
          size={size === "small" ? "large" : "xlarge"}
          color={DesignToken.ContentBasicSecondary}
          aria-label={item.title}
        />
      )}
      {children}
    </span>
  );
}
