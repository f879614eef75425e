/*
 * Keeps its children mounted while loading, so that they give the placeholder its size, and makes
 * them inert meanwhile. Layout effects change the DOM directly, before the browser paints.
 */
import { type CSSProperties, type ReactNode, useLayoutEffect, useRef } from "react";
import { classNames } from "../class-names";
import styles from "./Skeleton.module.css";

interface SkeletonOverlayProps {
  loading?: boolean;
  animated?: boolean;
  children?: ReactNode;
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** Turns its content into a placeholder of the same size while that loads again. */
export function SkeletonOverlay({
  loading = false,
  animated = false,
  children,
  className,
  ...others
}: SkeletonOverlayProps) {
  const ref = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: new children have to be covered as well
  useLayoutEffect(() => {
    // Marks direct children only, as inert extends to everything within them. When loading ends,
    // the same call removes the attribute.
    for (const child of ref.current?.children ?? []) child.toggleAttribute("inert", loading);
  }, [loading, children]);

  useLayoutEffect(() => {
    const child = ref.current?.firstElementChild;
    // Copies the corners of the first child only, when loading starts; without any element child
    // the property isn't set.
    if (!loading || !child) return;
    const corners = getComputedStyle(child);
    ref.current?.style.setProperty(
      "--child-radius",
      [
        corners.borderTopLeftRadius,
        corners.borderTopRightRadius,
        corners.borderBottomRightRadius,
        corners.borderBottomLeftRadius,
      ].join(" "),
    );
  }, [loading]);

  // Undefined leaves aria-busy out altogether instead of writing "false".
  return (
    <div
      {...others}
      ref={ref}
      aria-busy={loading || undefined}
      className={classNames(
        styles["skeleton-overlay"],
        loading && styles["skeleton-overlay--loading"],
        loading && animated && styles["skeleton-overlay--animated"],
        className,
      )}
    >
      {children}
    </div>
  );
}
