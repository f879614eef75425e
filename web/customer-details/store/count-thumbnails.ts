export const THUMBNAIL_SIZE = 40;
const GAP = 8;
const STEP = THUMBNAIL_SIZE + GAP;

/** How many thumbnails fit into a strip; when not all do, room is left for the chip that counts the rest. */
export const countVisibleThumbnails = (count: number, width: number): number =>
  count * STEP - GAP <= width ? count : Math.max(1, Math.floor((width - THUMBNAIL_SIZE) / STEP));

export function countThumbnailSkeletons(count: number, width = 200): number {
  const most = Math.max(5, Math.floor(width / STEP));
  return count > 0 ? Math.min(count, most) : most;
}
