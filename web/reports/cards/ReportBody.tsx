import type { UseQueryResult } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { ReportsBannerPortal } from "../banners/ReportsBannerPortal";
import { useReportTimezone } from "../filters/report-preferences";
import { ReportGeneratedAt } from "./ReportGeneratedAt";
import { ReportGrid, ReportSkeletonLoader } from "./ReportGrid";

type QueryState = Pick<UseQueryResult, "isPending" | "error" | "dataUpdatedAt"> & { isFetching?: boolean };

interface ReportBodyProps {
  /** The body waits for these. The first one dates the report. */
  queries: [QueryState, ...QueryState[]];
  /** These don't hold the body up, but fail it all the same. */
  secondaryQueries?: QueryState[];
  /** The cards. */
  children: ReactNode;
}

/** What surrounds the cards of every report: skeleton, failure, grid, banner slot and the time of the data. */
export function ReportBody({ queries, secondaryQueries = [], children }: ReportBodyProps) {
  const [timezone] = useReportTimezone();
  if (queries.some(({ isPending }) => isPending)) return <ReportSkeletonLoader />;
  // A query that has data keeps the error of an earlier visit until its refetch has ended.
  const failed = [...queries, ...secondaryQueries].find(({ error, isFetching }) => error && !isFetching);
  if (failed) throw failed.error;
  // Placeholder data, shown while changed filters load, has no time.
  const { dataUpdatedAt } = queries[0];
  return (
    <ReportGrid>
      <ReportsBannerPortal portalId="content-top" />
      {children}
      <GridColumn sm={12}>
        {dataUpdatedAt > 0 && <ReportGeneratedAt dateTime={dataUpdatedAt} timezone={timezone} />}
      </GridColumn>
    </ReportGrid>
  );
}
