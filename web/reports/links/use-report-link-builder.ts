import { listReportEntries } from "../navigation/report-sections";
import { useVisibleReportSections } from "../navigation/use-reports-navigation";
import { getReportPath, type RoutedReportName } from "../report-names";
import { buildReportLink, useReportLinkContext } from "./report-link";

/**
 * Returns a function that makes the link to another report, with the open one's context. It gives nothing for a report
 * that the user's navigation doesn't list, so that no figure leads to a refusal.
 */
export function useReportLinkBuilder(): (to: string | undefined) => string | undefined {
  const context = useReportLinkContext();
  const paths = listReportEntries(useVisibleReportSections()).map(({ pathname }) => pathname);
  return (to) => (to && paths.includes(to.replace(/[?#].*/, "")) ? buildReportLink(to, context) : undefined);
}

export const useVisibleReportLink = (name: RoutedReportName) => useReportLinkBuilder()(getReportPath(name));
