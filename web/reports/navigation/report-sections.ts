import type { IconComponent } from "@/icons/icon-component";
import { Chats } from "@/icons/lib/Chats";
import { getReportPath, ReportName } from "../report-names";
import type { ReportsNavigationSection } from "./reports-navigation-store";

export type ReportSectionVisibility = Record<
  | "showLegacyProductLinks"
  | "showSalesReport"
  | "showMetricsBreakdown"
  | "showChatTopics"
  | "showFernholtReports"
  | "showTicketExport"
  | "showChatExport"
  | "showTeammateReports",
  boolean
>;

export interface ReportEntry {
  label: string;
  pathname: string;
  icon: IconComponent;
  /** By default everybody sees the entry. */
  isVisible?: (flags: ReportSectionVisibility) => boolean;
}

export interface ReportSection {
  id: ReportsNavigationSection;
  label: string;
  children: Record<string, ReportEntry>;
}

/** The navigation tree. A section without visible entries isn't shown, and `/reports` opens the first entry. */
export const REPORT_SECTIONS = {
  MAIN: {
    id: "main",
    label: "Main",
    children: {},
  },
  LEADS: {
    id: "leads",
    label: "Leads",
    children: {},
  },
  CASES: {
    id: "cases",
    label: "Cases",
    children: {
      TOTAL_CHATS: { label: "Total chats", pathname: getReportPath(ReportName.TotalChats), icon: Chats },
    },
  },
  SALES: {
    id: "sales",
    label: "Sales",
    children: {},
  },
  TEAM_PERFORMANCE: {
    id: "team_performance",
    label: "Team performance",
    children: {},
  },
  INSIGHTS: {
    id: "insights",
    label: "Insights",
    children: {},
  },
  EXPORT_DATA: {
    id: "export_data",
    label: "Export data",
    children: {},
  },
} satisfies Record<string, ReportSection>;

export const listReportEntries = (sections: readonly ReportSection[] = Object.values(REPORT_SECTIONS)): ReportEntry[] =>
  sections.flatMap(({ children }) => Object.values(children));
