const LONGEST_SIDE = 320;
const UNKNOWN = { width: 240, height: 180 };

/** The size a picture is drawn in: its own, shrunk until it fits. */
export function getImageSize(width?: number, height?: number): { width: number; height: number } {
  if (!width || !height) return UNKNOWN;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
