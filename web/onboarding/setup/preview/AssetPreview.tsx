/*
 * Renders a decorative image or a muted, looping video in a box whose classes and inline size
 * follow from the props.
 */
import { classNames } from "@/design-system/class-names";
import type { AssetPreview as AssetPreviewProps } from "../setup-store";
import styles from "./AssetPreview.module.css";

/** A still image or a looping video of the product. */
export function AssetPreview({
  element,
  src,
  width,
  height,
  noPadding,
  noRadius,
  anchorBottom,
  variant,
}: AssetPreviewProps) {
  // An anchored or unpadded asset gets no inline size, which leaves its dimensions to the
  // stylesheet.
  const hasOwnSize = !anchorBottom && !noPadding;
  // A width of 486 and a height of 640 give "486 / 640". With "auto" there is no ratio, and only
  // the width is capped.
  const aspectRatio = height === "auto" ? undefined : `${width} / ${height}`;
  return (
    <div
      aria-hidden="true"
      className={classNames(
        styles.asset,
        height === "auto" && styles["asset--auto-height"],
        noRadius && styles["asset--no-radius"],
        noPadding && styles["asset--no-padding"],
        anchorBottom && styles["asset--anchored"],
        variant === "inset" && styles["asset--inset"],
      )}
      style={hasOwnSize ? { maxWidth: width, aspectRatio } : undefined}
    >
      {element === "video" ? <video src={src} autoPlay loop muted playsInline /> : <img src={src} alt="" />}
    </div>
  );
}
