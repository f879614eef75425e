/*
 * Shows an order as a grid of thumbnails beside its title, price, details and time, or as a
 * skeleton while it loads. The number of thumbnails picks the layout name that the stylesheet
 * reads from `data-layout`. Each `Thumbnail` decides by itself between the image and a package
 * icon, so one broken image leaves the others alone.
 */
import { type ReactNode, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { safeLink } from "@/foundation/links/safe-link";
import { Package } from "@/icons/lib/Package";
import styles from "./OrderCardsBubble.module.css";

interface OrderCardEntry {
  name: string;
  imageUrl?: string;
}

interface OrderCardsBubbleProps {
  className?: string;
  /**
   * While set, only `className` is still used; all other props are ignored.
   */
  loading?: boolean;
  title?: string;
  price?: string;
  details?: string[];
  orders?: OrderCardEntry[];
  tooltipContent?: ReactNode;
  timestamp?: string;
  /**
   * Turns the title into a button. The rest of the card doesn't react to clicks.
   */
  onClick?: () => void;
}

/** By the number of thumbnails. */
const LAYOUTS = ["single", "single", "double", "grid-three", "grid-four"];

/** A store order in one card: its items' thumbnails, its total and its state. */
export function OrderCardsBubble({
  className,
  loading,
  title,
  price,
  details = [],
  orders = [],
  tooltipContent,
  timestamp,
  onClick,
}: OrderCardsBubbleProps) {
  if (loading) {
    return (
      <div className={classNames(styles.card, className)} role="status" aria-label="Loading order">
        <SkeletonAvatar animated square size={40} />
        <div className={styles.texts}>
          <SkeletonText animated width={160} height={21} />
          <SkeletonText animated width={55} height={21} />
          <SkeletonText animated width={100} height={16} />
          <SkeletonText animated width={21} height={16} />
        </div>
      </div>
    );
  }
  // `LAYOUTS` is indexed by count, from 0 to 4, so its length minus one is the largest number of
  // thumbnails. Six orders show the first four as "grid-four", and none at all gives "single" with
  // one placeholder cell. Adding a layout raises the limit too.
  const shown = orders.slice(0, LAYOUTS.length - 1);
  // Built once because it is used in two places: as the trigger of the tooltip, or alone when
  // there is no tooltip content.
  const time = (
    <Text size="xs" className={styles.detail}>
      {timestamp}
    </Text>
  );
  return (
    <div className={classNames(styles.card, className)}>
      <div
        className={styles.thumbnails}
        data-layout={LAYOUTS[shown.length]}
        data-testid="message-bubble-order-cards-thumbnail-slot"
      >
        {shown.map((order, at) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: an order can hold the same product twice.
          <Thumbnail key={`${order.name}-${order.imageUrl}-${at}`} {...order} />
        ))}
        {(shown.length === 0 || shown.length === 3) && (
          <span data-testid="message-bubble-order-cards-thumbnail-placeholder" />
        )}
      </div>
      <div className={styles.texts}>
        <Text bold className={styles.line}>
          {onClick ? (
            <button type="button" className={styles.title} onClick={onClick}>
              {title}
            </button>
          ) : (
            title
          )}
        </Text>
        <Text className={styles.line}>{price}</Text>
        <Text size="xs" className={classNames(styles.line, styles.detail)}>
          {details.join(" ∙ ")}
        </Text>
        {tooltipContent ? (
          <Tooltip kind="invert" placement="top" triggerRenderer={time}>
            {tooltipContent}
          </Tooltip>
        ) : (
          time
        )}
      </div>
    </div>
  );
}

/**
 * Falls back to the icon when there is no usable link or the image fails to load. The name labels
 * both forms, so the item stays readable to assistive technology.
 */
function Thumbnail({ name, imageUrl }: OrderCardEntry) {
  // Nothing sets this back to false. The image address is part of the key in the list above, so a
  // changed address mounts a new thumbnail that tries again.
  const [hasFailed, setHasFailed] = useState(false);
  const src = safeLink(imageUrl);
  if (src && !hasFailed) return <img src={src} alt={name} onError={() => setHasFailed(true)} />;
  return (
    <span role="img" aria-label={name} data-testid="message-bubble-order-cards-thumbnail-fallback">
      <Icon source={Package} size="small" color={DesignToken.ContentBasicSecondary} />
    </span>
  );
}
