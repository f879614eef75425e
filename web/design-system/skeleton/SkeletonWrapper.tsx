/*
 * Lays out placeholders in a row or column and hands one animation setting to all of them through
 * context.
 */
import type { ComponentPropsWithRef } from "react";
import { classNames } from "../class-names";
import styles from "./Skeleton.module.css";
import { SkeletonAnimationContext, useSkeletonAnimation } from "./skeleton-animation";

interface SkeletonWrapperProps extends ComponentPropsWithRef<"div"> {
  variant?: "horizontal" | "vertical";
  /** Overrides the setting of every placeholder inside. */
  animated?: boolean;
}

export function SkeletonWrapper({
  variant = "horizontal",
  animated,
  className,
  children,
  ...others
}: SkeletonWrapperProps) {
  // Combines the own setting with that of an outer wrapper. The result goes back into the context,
  // so nested wrappers pass it on.
  const isAnimated = useSkeletonAnimation(animated);
  return (
    <div
      {...others}
      className={classNames(
        styles["skeleton-wrapper"],
        variant === "vertical" && styles["skeleton-wrapper--vertical"],
        className,
      )}
    >
      <SkeletonAnimationContext value={isAnimated}>{children}</SkeletonAnimationContext>
    </div>
  );
}
