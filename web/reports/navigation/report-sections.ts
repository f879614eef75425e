/*
 * Holds the tree of report sections and their entries, from which the navigation, the index page
 * and the icons of saved views are fed. Visibility is expressed as predicates over one set of
 * boolean flags that is passed in, so the tree itself looks up no permissions and stays constant.
 * The order in which entries are written matters, because flattening or listing a section keeps
 * it: it is the order of the links, and it decides which entry comes first. `listReportEntries`
 * turns the tree, or a filtered selection of its sections, into one flat list.
 */
import type { IconComponent } from "@/icons/icon-component";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Calendar } from "@/icons/lib/Calendar";
import { ChatDots } from "@/icons/lib/ChatDots";
import { Chats } from "@/icons/lib/Chats";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Click } from "@/icons/lib/Click";
import { ClipboardCheck } from "@/icons/lib/ClipboardCheck";
import { Columns } from "@/icons/lib/Columns";
import { DismissChat } from "@/icons/lib/DismissChat";
import { Filter } from "@/icons/lib/Filter";
import { Gauge } from "@/icons/lib/Gauge";
import { Hourglass } from "@/icons/lib/Hourglass";
import { Inbox } from "@/icons/lib/Inbox";
import { Person } from "@/icons/lib/Person";
import { ProgressCheck } from "@/icons/lib/ProgressCheck";
import { Repeat } from "@/icons/lib/Repeat";
import { Report } from "@/icons/lib/Report";
import { Send } from "@/icons/lib/Send";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Smiles } from "@/icons/lib/Smiles";
import { Sparkles } from "@/icons/lib/Sparkles";
import { Tag } from "@/icons/lib/Tag";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Tickets } from "@/icons/lib/Tickets";
import { Time } from "@/icons/lib/Time";
import { Timeline } from "@/icons/lib/Timeline";
import { ToggleLeft } from "@/icons/lib/ToggleLeft";
import { Transfer } from "@/icons/lib/Transfer";
import { TrendingUp } from "@/icons/lib/TrendingUp";
import { SCHEDULED_EXPORTS_PATH, SEND_EXPORT_PATH } from "../exports/export-paths";
import { getReportPath, ReportName } from "../report-names";
import type { ReportsNavigationSection } from "./reports-navigation-store";

/**
 * A record over a fixed set of names requires a value for each of them, so adding a name here
 * makes code that builds the flags fail to compile until it supplies one.
 */
export type ReportSectionVisibility = Record<
  | "showChatReports"
  | "showOverview"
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
  /**
   * The navigation marks the link as active on this path and on those below it. A saved view finds
   * its icon by comparing its report path with this one exactly, so the two have to be written
   * alike.
   */
  pathname: string;
  icon: IconComponent;
  /** By default everybody with access to chats sees the entry. */
  isVisible?: (flags: ReportSectionVisibility) => boolean;
}

export interface ReportSection {
  /**
   * The navigation keeps the section's fold state and its place in the order under this id.
   */
  id: ReportsNavigationSection;
  label: string;
  /**
   * The keys serve as link keys, and the navigation remembers the last entry by key alone, without
   * its section. They therefore have to be unique across all sections: with a key used twice,
   * moving from one of the two entries to the other wouldn't count as entering a new link.
   */
  children: Record<string, ReportEntry>;
}

/**
 * Shared by the ticket entries that depend on this flag alone, so they appear and disappear
 * together. Ticket transfers has a stricter condition of its own.
 */
const showsTickets = (flags: ReportSectionVisibility) => flags.showFernholtReports;
/**
 * All entries of the sales section use this, so with the flag off the section is left empty and
 * disappears as a whole.
 */
const showsSales = ({ showSalesReport }: ReportSectionVisibility) => showSalesReport;

/** The navigation tree. A section without visible entries isn't shown, and `/reports` opens the first entry. */
export const REPORT_SECTIONS = {
  MAIN: {
    id: "main",
    label: "Main",
    children: {
      OVERVIEW: {
        label: "Overview",
        pathname: getReportPath(ReportName.Overview),
        icon: Report,
        // The parameter gets its type from the `satisfies` clause at the end of the tree, which
        // checks the shape of each section yet keeps the exact keys. With this flag off, the next
        // visible entry moves up to first place in the section, which is AI Agent performance for
        // someone with access to chats.
        isVisible: ({ showOverview }) => showOverview,
      },
      AI_AGENT: {
        label: "AI Agent performance",
        pathname: getReportPath(ReportName.AiAgentPerformance),
        icon: AiAgent,
      },
      CHAT_TOPICS: {
        label: "Chat topics",
        pathname: getReportPath(ReportName.ChatTopics),
        icon: Sparkles,
        // This flag, rather than the default of access to chats, decides on the entry.
        isVisible: (flags) => flags.showChatTopics,
      },
    },
  },
  LEADS: {
    id: "leads",
    label: "Leads",
    children: {
      VISITOR_FUNNEL: { label: "Visitor funnel", pathname: getReportPath(ReportName.VisitorFunnel), icon: Filter },
      LEADS_CONVERSION: {
        label: "Leads conversion",
        pathname: getReportPath(ReportName.LeadsConversion),
        icon: AccountCircle,
      },
      CAMPAIGNS_CONVERSION: {
        label: "Campaign conversion",
        pathname: getReportPath(ReportName.CampaignsConversion),
        icon: ChatDots,
      },
      CHAT_ENGAGEMENT: { label: "Chat engagement", pathname: getReportPath(ReportName.ChatEngagement), icon: Click },
    },
  },
  CASES: {
    id: "cases",
    label: "Cases",
    children: {
      TOTAL_CASES: { label: "Total cases", pathname: getReportPath(ReportName.TotalCases), icon: Inbox },
      TOTAL_CHATS: { label: "Total chats", pathname: getReportPath(ReportName.TotalChats), icon: Chats },
      MISSED_CHATS: { label: "Missed chats", pathname: getReportPath(ReportName.MissedChats), icon: DismissChat },
      QUEUED_CUSTOMERS: {
        label: "Queued customers",
        pathname: getReportPath(ReportName.QueuedCustomers),
        icon: Hourglass,
      },
      NEW_TICKETS: {
        label: "New tickets",
        pathname: getReportPath(ReportName.NewTickets),
        icon: Tickets,
        isVisible: showsTickets,
      },
      SOLVED_AND_CLOSED: {
        label: "Resolved tickets",
        pathname: getReportPath(ReportName.TicketsSolvedAndClosed),
        icon: CheckCircle,
        isVisible: showsTickets,
      },
    },
  },
  SALES: {
    id: "sales",
    label: "Sales",
    children: {
      ALL_SALES: {
        label: "All sales",
        pathname: getReportPath(ReportName.EarnedSales),
        icon: ShoppingCart,
        isVisible: showsSales,
      },
      AI_AGENT_SALES: {
        label: "AI Agent sales",
        pathname: getReportPath(ReportName.AiAgentSales),
        icon: AiAgent,
        isVisible: showsSales,
      },
      SALES_CONVERSION: {
        label: "Sales conversion",
        pathname: getReportPath(ReportName.SalesConversion),
        icon: TrendingUp,
        isVisible: showsSales,
      },
    },
  },
  TEAM_PERFORMANCE: {
    id: "team_performance",
    label: "Team performance",
    children: {
      TEAMMATE_PERFORMANCE: {
        label: "Teammate performance",
        pathname: getReportPath(ReportName.TeammatePerformance),
        icon: Person,
        // Teammate performance and teammate activity hang on the same flag. The chat entries that
        // follow keep the default, so the section can still be shown without these two.
        isVisible: (flags) => flags.showTeammateReports,
      },
      TEAMMATE_ACTIVITY: {
        label: "Teammate activity",
        pathname: getReportPath(ReportName.TeammateActivity),
        icon: Calendar,
        isVisible: (flags) => flags.showTeammateReports,
      },
      CHAT_SATISFACTION: {
        label: "Chat satisfaction",
        pathname: getReportPath(ReportName.ChatSatisfaction),
        icon: Smiles,
      },
      CHAT_RESPONSE_TIMES: {
        label: "Chat response times",
        pathname: getReportPath(ReportName.ChatResponseTimes),
        icon: Gauge,
      },
      CHAT_DURATION: { label: "Chat duration", pathname: getReportPath(ReportName.ChatDuration), icon: Time },
      CHAT_AVAILABILITY: {
        label: "Chat availability",
        pathname: getReportPath(ReportName.ChatAvailability),
        icon: ToggleLeft,
      },
      TICKETS_SATISFACTION: {
        label: "Ticket satisfaction",
        pathname: getReportPath(ReportName.TicketsSatisfaction),
        icon: ThumbUp,
        isVisible: showsTickets,
      },
      FIRST_RESPONSE_TIME: {
        label: "Ticket response time",
        pathname: getReportPath(ReportName.TicketsFirstResponseTime),
        icon: Gauge,
        isVisible: showsTickets,
      },
      RESOLUTION_TIME: {
        label: "Ticket resolution time",
        pathname: getReportPath(ReportName.TicketsResolutionTime),
        icon: ProgressCheck,
        isVisible: showsTickets,
      },
      HANDLING_TIME: {
        label: "Ticket handling time",
        pathname: getReportPath(ReportName.HandlingTimeByStatus),
        icon: Timeline,
        isVisible: showsTickets,
      },
      TICKET_TRANSFERS: {
        label: "Ticket transfers",
        pathname: getReportPath(ReportName.TicketTransfers),
        icon: Transfer,
        // Both flags are needed. With `showFernholtReports` on and `showTeammateReports` off, the
        // other ticket entries of this section are visible and this one isn't.
        isVisible: (flags) => flags.showFernholtReports && flags.showTeammateReports,
      },
    },
  },
  INSIGHTS: {
    id: "insights",
    label: "Insights",
    children: {
      METRICS_BREAKDOWN: {
        label: "Metrics breakdown",
        pathname: getReportPath(ReportName.MetricsBreakdown),
        icon: Columns,
        // The two entries below keep the default, so the section doesn't depend on this flag
        // alone: it can appear without the breakdown, or with nothing else in it for someone who
        // has the flag but no access to chats.
        isVisible: ({ showMetricsBreakdown }) => showMetricsBreakdown,
      },

      TAGS_USAGE: { label: "Tags usage", pathname: getReportPath(ReportName.TagsUsage), icon: Tag },
      CHAT_FORMS: { label: "Chat forms", pathname: getReportPath(ReportName.ChatForms), icon: ClipboardCheck },
    },
  },
  EXPORT_DATA: {
    id: "export_data",
    label: "Export data",
    children: {
      SEND_EXPORT: {
        label: "Send report",
        pathname: SEND_EXPORT_PATH,
        icon: Send,
        // One kind of export is enough, whether chats or tickets, so the entry is hidden only when
        // both flags are off.
        isVisible: ({ showChatExport, showTicketExport }) => showChatExport || showTicketExport,
      },
      SCHEDULED_EXPORTS: {
        label: "Recurring reports",
        pathname: SCHEDULED_EXPORTS_PATH,
        icon: Repeat,
        // Ticket export doesn't count here. With `showTicketExport` on and `showChatExport` off,
        // Send report is the only entry left in the section.
        isVisible: ({ showChatExport }) => showChatExport,
      },
    },
  },
} satisfies Record<string, ReportSection>;

/**
 * Called without an argument it lists all entries, hidden ones included, which suits a lookup such
 * as the icon of a saved view. A caller that must respect visibility passes the visible sections
 * instead, as the index page does. Entries come out section by section in the order given, and no
 * sections give an empty list, so a caller that takes the first entry has to allow for undefined.
 */
export const listReportEntries = (sections: readonly ReportSection[] = Object.values(REPORT_SECTIONS)): ReportEntry[] =>
  sections.flatMap(({ children }) => Object.values(children));
