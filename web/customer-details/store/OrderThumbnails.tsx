/*
 * Lays out item thumbnails in one row and folds those that don't fit into a "+N" button that calls
 * `onExpand`. A shared resize observer supplies the row's width, from which the numbers of
 * skeletons and thumbnails are worked out. Both the loading row and the finished one attach the
 * same ref, so measuring goes on in either.
 */
import { range } from "es-toolkit";
import { useCallback, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import type { OrderItem } from "@/services/store-orders/order-items";
import { countThumbnailSkeletons, countVisibleThumbnails, THUMBNAIL_SIZE } from "./count-thumbnails";
import { ItemThumbnail } from "./ItemThumbnail";
import styles from "./Store.module.css";

interface OrderThumbnailsProps {
  items: OrderItem[];
  /** By default the strip counts as loading until it has been measured. */
  isLoading?: boolean;
  isItemLoading?: (item: OrderItem) => boolean;
  onExpand: () => void;
}

/** Items can repeat, so their position is part of the key. */
export const getItemKey = ({ id }: OrderItem, position: number) => `${id} ${position}`;

const Skeleton = () => <SkeletonAvatar animated square size={THUMBNAIL_SIZE} />;

/** One row of item thumbnails, with a chip for those that don't fit. */
export function OrderThumbnails({ items, isLoading, isItemLoading, onExpand }: OrderThumbnailsProps) {
  const [width, setWidth] = useState<number>();
  // Kept stable because React detaches and reattaches a ref whose function has changed, which
  // would start the observing anew on each render.
  const measure = useCallback(
    (strip: Element | null) => sharedResizeObserver.observe(strip, (box) => setWidth(box.width)),
    [],
  );
  // An empty list goes on to the skeletons only when the caller says that it is loading.
  if (!isLoading && items.length === 0) return null;
  // With `??`, an explicit `false` shows the items even before the first measurement.
  if (isLoading ?? width === undefined) {
    return (
      <div ref={measure} className={styles.strip}>
        {range(countThumbnailSkeletons(items.length, width)).map((key) => (
          <Skeleton key={key} />
        ))}
      </div>
    );
  }

  // All items are taken while the width is unknown, so no button appears yet. Once measured, 8
  // items with room for 5 leave a `rest` of 3, shown as "+3".
  const visible = items.slice(0, width === undefined ? items.length : countVisibleThumbnails(items.length, width));
  const rest = items.length - visible.length;
  return (
    <div ref={measure} className={styles.strip}>
      {visible.map((item, at) =>
        isItemLoading?.(item) ? (
          <Skeleton key={getItemKey(item, at)} />
        ) : (
          <ItemThumbnail key={getItemKey(item, at)} item={item}>
            {item.qty > 1 && (
              <span role="img" aria-label={`Quantity ${item.qty}`} className={styles.quantity}>
                {item.qty}
              </span>
            )}
          </ItemThumbnail>
        ),
      )}
      {rest > 0 && (
        <button type="button" className={styles.rest} onClick={onExpand}>
          +{rest}
        </button>
      )}
    </div>
  );
}
