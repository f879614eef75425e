import { listReportEntries } from "../navigation/report-sections";
import { useVisibleReportSections } from "../navigation/use-reports-navigation";
import { getReportPath, type RoutedReportName } from "../report-names";
import { useReportLink } from "./report-link";

/** Like `useReportLink`, but undefined for a report that isn't in the user's navigation. */
export function useVisibleReportLink(name: RoutedReportName): string | undefined {
  const entries = listReportEntries(useVisibleReportSections());
  return useReportLink(entries.find(({ pathname }) => pathname === getReportPath(name))?.pathname);
}
