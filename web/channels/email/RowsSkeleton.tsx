/*
 * Draws an animated loading placeholder with an optional title bar above full-width rows,
 * announced to screen readers as a loading status.
 */
import { range } from "es-toolkit";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";

interface RowsSkeletonProps {
  /**
   * Rows are generated from 0 up to this number, exclusive, so zero leaves just the optional
   * title.
   */
  rows: number;
  withTitle?: boolean;
  "data-testid"?: string;
}

/** Stands for the steps or fields of a dialog while they load. */
export function RowsSkeleton({ rows, withTitle = false, "data-testid": testId }: RowsSkeletonProps) {
  return (
    <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading" data-testid={testId}>
      {withTitle && <SkeletonText width={180} height={20} />}
      {range(rows).map((row) => (
        <SkeletonText key={row} width="100%" height={56} />
      ))}
    </SkeletonWrapper>
  );
}
