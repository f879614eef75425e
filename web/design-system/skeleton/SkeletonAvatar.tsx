/*
 * Draws an avatar placeholder whose width and height both come from size.
 */
import { classNames } from "../class-names";
import styles from "./Skeleton.module.css";
import { useSkeletonAnimation } from "./skeleton-animation";

interface SkeletonAvatarProps {
  /** Pixels, or any CSS length. */
  size?: number | string;
  square?: boolean;
  /**
   * Counts only outside a SkeletonWrapper; inside one, the wrapper's setting decides, even if it
   * has none of its own.
   */
  animated?: boolean;
}

export function SkeletonAvatar({ size = 16, square = false, animated }: SkeletonAvatarProps) {
  const isAnimated = useSkeletonAnimation(animated);
  return (
    <div
      className={classNames(
        styles["skeleton-avatar"],
        square && styles["skeleton-avatar--square"],
        isAnimated && styles["skeleton-avatar--animated"],
      )}
      style={{ width: size, height: size }}
    />
  );
}
