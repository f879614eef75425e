import { useMemo } from "react";
import { useVisibleReportSections } from "@/reports/navigation/use-reports-navigation";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

export function useReportsSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const sections = useVisibleReportSections();
  const visible = sections.flatMap(({ children }) => Object.keys(children)).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the sections are new objects at every render.
  const entries = useMemo(
    () =>
      sections.flatMap((section) =>
        Object.values(section.children).map(
          ({ label, pathname, icon }): NavigationEntry => ({
            id: `report-${pathname}`,
            name: label,
            description: joinBreadcrumb(["Reports", section.label]),
            icon,
            to: pathname,
            keywords: [label, `${section.label} ${label}`, `reports ${label}`],
          }),
        ),
      ),
    [visible],
  );
  return useMatchingEntries(entries, query, { isEnabled: !isGoToCommandActive });
}
