/*
 * Fills a tab with five full-width placeholder bars while its content loads, and announces them to
 * screen readers as a loading status.
 */
import { range } from "es-toolkit";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";

export const ChecklistTabSkeleton = () => (
  <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading">
    {range(5).map((row) => (
      <SkeletonText key={row} width="100%" height={48} />
    ))}
  </SkeletonWrapper>
);
