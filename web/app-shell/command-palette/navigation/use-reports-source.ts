/*
 * Offers the visible reports and the saved report views. Both are turned into entries in one
 * memoized list, reports first, which is then searched by keyword. Report links are built with the
 * current link context, so the list is rebuilt when that context changes.
 */
import { useMemo } from "react";
import { Report } from "@/icons/lib/Report";
import { buildReportLink, useReportLinkContext } from "@/reports/links/report-link";
import { useVisibleReportSections } from "@/reports/navigation/use-reports-navigation";
import { getSavedViewLink } from "@/reports/saved-views/saved-view-params";
import { useReportSavedViews } from "@/services/user-configuration/report-views";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

/** The reports, with the range and filters of the open one, and the saved views. */
export function useReportsSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const sections = useVisibleReportSections();
  const context = useReportLinkContext();
  const views = useReportSavedViews();
  // Stands in for the sections in the dependency list. Sections whose children have the keys a, b
  // and c give "a,b,c", which is equal from render to render, so the entries are rebuilt when a
  // report appears or goes and not at every render. A change that leaves the keys alone doesn't
  // rebuild them.
  const visible = sections.flatMap(({ children }) => Object.keys(children)).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the sections are new objects at every render.
  const entries = useMemo(
    () => [
      ...sections.flatMap((section) =>
        Object.values(section.children).map(
          ({ label, pathname, icon }): NavigationEntry => ({
            id: `report-${pathname}`,
            name: label,
            description: joinBreadcrumb(["Reports", section.label]),
            icon,
            to: buildReportLink(pathname, context),
            keywords: [label, `${section.label} ${label}`, `reports ${label}`],
          }),
        ),
      ),
      ...views.map(
        (view): NavigationEntry => ({
          id: `report-view-${view.id}`,
          name: view.name,
          description: joinBreadcrumb(["Reports", "Saved views"]),
          icon: Report,
          to: getSavedViewLink(view),
          keywords: [view.name, `reports ${view.name}`],
        }),
      ),
    ],
    [visible, context, views],
  );
  return useMatchingEntries(entries, query, { isEnabled: !isGoToCommandActive });
}
