/*
 * Decides what a user sees in the reports navigation. Permissions and the set-up of the account
 * become one set of flags, by which each report entry is kept or dropped; sections left empty
 * disappear. The same filter serves the rendered tree and the lookup of the first report, which
 * runs outside React. A separate hook joins the stored fold state and order with the store
 * connection, which puts sales first until the user picks an order.
 */
import { pickBy } from "es-toolkit";
import { useEffect } from "react";
import { loadPermissionResolver, Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { topicsStatusQuery, useHasEcommerceIntegrationConfigured } from "@/services/reports/organization-status.get";
import { getReportPath, ReportName } from "../report-names";
import { mergeVisibleSectionsOrder } from "./merge-visible-sections-order";
import {
  listReportEntries,
  REPORT_SECTIONS,
  type ReportSection,
  type ReportSectionVisibility,
} from "./report-sections";
import {
  type ReportsNavigationSection,
  SALES_FIRST_SECTIONS_ORDER,
  useReportsNavigationStore,
} from "./reports-navigation-store";

/**
 * Both options default to false, so a caller that doesn't know about a store or topics gets the
 * stricter set of flags.
 */
function getReportSectionVisibility(
  has: (permission: Permission) => boolean,
  { hasStore = false, hasTopics = false } = {},
): ReportSectionVisibility {
  const hasChats = has(Permission.MessagingModuleAccess);
  const hasTickets = has(Permission.TicketingModuleAccess);
  const showFernholtReports = hasTickets && has(Permission.ViewTicketingReports);
  return {
    showChatReports: hasChats,
    // Whoever has no reports at all can request access there.
    showOverview: hasChats || !showFernholtReports,
    showLegacyProductLinks: has(Permission.AccessToLegacyProducts),
    // Without a store the sales reports only say how to connect one.
    showSalesReport: hasChats && (hasStore || has(Permission.WidgetConfiguration)),
    showMetricsBreakdown: has(Permission.AccessMetricsBreakdown),
    showChatTopics: hasTopics,
    showFernholtReports,
    showTicketExport: hasTickets && has(Permission.ExportTicketingReports),
    showChatExport: has(Permission.AccessReportExports),
    showTeammateReports: has(Permission.AccessTeammateReports),
  };
}

/** The navigation tree without what the user may not see. */
const listVisibleSections = (flags: ReportSectionVisibility): ReportSection[] =>
  Object.values<ReportSection>(REPORT_SECTIONS).flatMap((section) => {
    // An entry without its own isVisible follows showChatReports. The fallback uses ??, so an
    // explicit false still hides the entry.
    const children = pickBy(section.children, ({ isVisible }) => isVisible?.(flags) ?? flags.showChatReports);
    return Object.keys(children).length > 0 ? { ...section, children: children as ReportSection["children"] } : [];
  });

export function useVisibleReportSections(): ReportSection[] {
  const { resolver: has } = usePermissionResolver();
  const hasStore = useHasEcommerceIntegrationConfigured();
  // Without chat access the topics query is disabled. Anything but configured === true, missing
  // data included, leaves the topics hidden.
  const enabled = has(Permission.MessagingModuleAccess);
  const hasTopics = topicsStatusQuery.useQuery(undefined, { enabled }).data?.configured === true;
  return listVisibleSections(getReportSectionVisibility(has, { hasStore, hasTopics }));
}

/** The first report that the user may see. Neither a store nor topics bring one before it. */
export async function findFirstReportPath(): Promise<string> {
  const [first] = listReportEntries(listVisibleSections(getReportSectionVisibility(await loadPermissionResolver())));
  return first?.pathname ?? getReportPath(ReportName.Overview);
}

/** Which sections are unfolded, and their order. A business with a store gets its sales first. */
export function useReportsNavigation() {
  const store = useReportsNavigationStore();
  const { sectionsUnfoldState, sectionsOrderChangedBy, applySystemSectionsOrder } = store;
  // The hook has to stay left of the &&. Swapped, it would be skipped once the origin is "user",
  // and React needs the same hooks in each render.
  const isSalesFirst = useHasEcommerceIntegrationConfigured() && sectionsOrderChangedBy !== "user";
  const sectionsOrder = isSalesFirst ? SALES_FIRST_SECTIONS_ORDER : store.sectionsOrder;
  // The sales-first order is already used in this render; the effect only saves it, with "system"
  // as its origin. A "user" origin makes isSalesFirst false, so a chosen order isn't overwritten.
  useEffect(() => {
    if (isSalesFirst) applySystemSectionsOrder(SALES_FIRST_SECTIONS_ORDER);
  }, [isSalesFirst, applySystemSectionsOrder]);

  // The fold state is read from the store at call time, so two changes made from the same render
  // both survive. With the rendered value, the second would undo the first.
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
    // The navigation only reports the visible groups, so they are merged into the full order;
    // saved alone, they would drop the places of the hidden ones.
    handleSectionsOrderChange: (visible: string[]) =>
      store.setSectionsOrder(mergeVisibleSectionsOrder(visible, sectionsOrder)),
  };
}
