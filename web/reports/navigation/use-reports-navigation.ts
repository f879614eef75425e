import { pickBy } from "es-toolkit";
import { useEffect } from "react";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { topicsStatusQuery, useHasEcommerceIntegrationConfigured } from "@/services/reports/organization-status.get";
import { mergeVisibleSectionsOrder } from "./merge-visible-sections-order";
import { REPORT_SECTIONS, type ReportSection, type ReportSectionVisibility } from "./report-sections";
import {
  type ReportsNavigationSection,
  SALES_FIRST_SECTIONS_ORDER,
  useReportsNavigationStore,
} from "./reports-navigation-store";

function useReportSectionVisibility(): ReportSectionVisibility {
  const { resolver: has } = usePermissionResolver();
  const hasChats = has(Permission.MessagingModuleAccess);
  const hasTickets = has(Permission.TicketingModuleAccess);
  const hasStore = useHasEcommerceIntegrationConfigured();
  const showFernholtReports = hasTickets && has(Permission.ViewTicketingReports);
  return {
    showChatReports: hasChats,
    // Whoever has no reports at all can request access there.
    showOverview: hasChats || !showFernholtReports,
    showLegacyProductLinks: has(Permission.AccessToLegacyProducts),
    // Without a store the sales reports only say how to connect one.
    showSalesReport: hasChats && (hasStore || has(Permission.WidgetConfiguration)),
    showMetricsBreakdown: has(Permission.AccessMetricsBreakdown),
    showChatTopics: topicsStatusQuery.useQuery(undefined, { enabled: hasChats }).data?.configured === true,
    showFernholtReports,
    showTicketExport: hasTickets && has(Permission.ExportTicketingReports),
    showChatExport: has(Permission.AccessReportExports),
    showTeammateReports: has(Permission.AccessTeammateReports),
  };
}

/** The navigation tree without what the user may not see. */
export function useVisibleReportSections(): ReportSection[] {
  const flags = useReportSectionVisibility();
  return Object.values<ReportSection>(REPORT_SECTIONS).flatMap((section) => {
    const children = pickBy(section.children, ({ isVisible }) => isVisible?.(flags) ?? flags.showChatReports);
    return Object.keys(children).length > 0 ? { ...section, children: children as ReportSection["children"] } : [];
  });
}

/** Which sections are unfolded, and their order. A business with a store gets its sales first. */
export function useReportsNavigation() {
  const store = useReportsNavigationStore();
  const { sectionsUnfoldState, sectionsOrderChangedBy, applySystemSectionsOrder } = store;
  const isSalesFirst = useHasEcommerceIntegrationConfigured() && sectionsOrderChangedBy !== "user";
  const sectionsOrder = isSalesFirst ? SALES_FIRST_SECTIONS_ORDER : store.sectionsOrder;
  useEffect(() => {
    if (isSalesFirst) applySystemSectionsOrder(SALES_FIRST_SECTIONS_ORDER);
  }, [isSalesFirst, applySystemSectionsOrder]);

  const setUnfolded = (section: ReportsNavigationSection, isUnfolded: boolean) =>
    store.setSectionsUnfoldState({
      ...useReportsNavigationStore.getState().sectionsUnfoldState,
      [section]: isUnfolded,
    });

  return {
    sectionsUnfoldState,
    sectionsOrder,
    lastEntry: store.lastEntry,
    setLastEntry: store.setLastEntry,
    handleUnfoldStateToggle: (section: ReportsNavigationSection) => setUnfolded(section, !sectionsUnfoldState[section]),
    handleUnfoldStateOpen: (section: ReportsNavigationSection) => setUnfolded(section, true),
    handleSectionsOrderChange: (visible: string[]) =>
      store.setSectionsOrder(mergeVisibleSectionsOrder(visible, sectionsOrder)),
  };
}
