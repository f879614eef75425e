/*
 * Shows a stack of animated bars, announced as loading, in place of content that isn't there yet.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import styles from "./Flow.module.css";

type Bar = readonly [width: number, height: number];

const DEFAULT_BARS: Bar[] = [
  [320, 16],
  [568, 138],
  [568, 52],
];

/**
 * Bars are keyed by size, so two equal pairs in one list would share a React key.
 */
export function WidgetInstallationPageSkeleton({ bars = DEFAULT_BARS }: { bars?: Bar[] }) {
  return (
    <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading" className={styles.stack}>
      {bars.map(([width, height]) => (
        <SkeletonText key={`${width} ${height}`} width={`min(100%, ${width}px)`} height={height} />
      ))}
    </SkeletonWrapper>
  );
}
