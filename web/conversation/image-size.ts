const LONGEST_SIDE = 320;
const UNKNOWN = { width: 240, height: 180 };

/** An image's display size: its natural size, scaled down to fit. */
export function getImageSize(width?: number, height?: number): { width: number; height: number } {
  if (!width || !height) return UNKNOWN;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
