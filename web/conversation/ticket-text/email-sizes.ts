/** In CSS pixels. */
const UNITS: Record<string, number> = { px: 1, pt: 96 / 72, pc: 16, in: 96, cm: 96 / 2.54, mm: 96 / 25.4 };

type Side = "width" | "height";

const getSize = (element: HTMLElement, side: Side) => element.style[side] || element.getAttribute(side) || "";

/** Undefined for a share, or a size that depends on the font. */
export function getPixels(element: HTMLElement, side: Side): number | undefined {
  const [, number, unit = "px"] = /^([\d.]+)(px|pt|pc|in|cm|mm)?$/.exec(getSize(element, side).trim()) ?? [];
  return Number(number) * (UNITS[unit] ?? 1) || undefined;
}

/** Lets images that are wider than the column become smaller as a whole. */
export function keepProportions(image: HTMLElement): void {
  if (!getSize(image, "width") || !getSize(image, "height")) return;
  const width = getPixels(image, "width");
  const height = getPixels(image, "height");
  if (width && height) image.style.aspectRatio = String(width / height);
  image.style.height = "auto";
}
