/**
 * Tells a click on the picture from one beside it, and turns touches into swipes to the left or
 * right. Neither part knows about the store.
 */
const SWIPE_THRESHOLD_PX = 50;

interface ImageClick {
  clientX: number;
  clientY: number;
  naturalWidth?: number;
  naturalHeight?: number;
  box?: Pick<DOMRect, "left" | "top" | "width" | "height">;
}

/** An image that is scaled to fit leaves empty bands in its element; a click there is beside the image. */
export function isClickOnImage({ clientX, clientY, naturalWidth, naturalHeight, box }: ImageClick): boolean {
  // While the size is unknown, a click counts as on the image.
  if (!naturalWidth || !naturalHeight || !box?.width || !box.height) return true;
  // A 400 by 200 image in a 400 by 400 box has a scale of 1, so a click 150 pixels above the
  // centre is beside it.
  const scale = Math.min(box.width / naturalWidth, box.height / naturalHeight);
  return (
    Math.abs(clientX - (box.left + box.width / 2)) <= (naturalWidth * scale) / 2 &&
    Math.abs(clientY - (box.top + box.height / 2)) <= (naturalHeight * scale) / 2
  );
}

type Touch = { touches: ArrayLike<{ clientX: number }> };

export function createSwipeHandlers({ onLeft, onRight }: { onLeft?: () => void; onRight?: () => void }) {
  let startX: number | undefined;
  let lastX: number | undefined;
  return {
    onTouchStart({ touches }: Touch) {
      startX = touches[0]?.clientX;
    },
    onTouchMove({ touches }: Touch) {
      lastX = touches[0]?.clientX;
    },
    onTouchEnd() {
      // A tap without movement has no `lastX` and counts as no travel.
      const travel = startX === undefined || lastX === undefined ? 0 : lastX - startX;
      // Cleared so that the next tap isn't measured against this swipe.
      startX = lastX = undefined;
      if (Math.abs(travel) > SWIPE_THRESHOLD_PX) (travel < 0 ? onLeft : onRight)?.();
    },
  };
}
