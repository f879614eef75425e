/*
 * Ties each report's id to its page path through two maps that share their keys. A path is found
 * by going from the id back to its key, from the key to the slug, and joining the slug to the base
 * path of the reports. Ids and slugs are kept apart because one can't be worked out from the
 * other: "earned_sales" lives at "ecommerce/all-sales".
 */
import { invert } from "es-toolkit";
import { AppPaths } from "@/foundation/paths/location-paths";

/** The ids by which analytics and other screens know the reports. */
export const ReportName = {
  Overview: "overview",
  AiAgentPerformance: "ai_agent_performance",
  MetricsBreakdown: "metrics_breakdown",
  ChatTopics: "chat_topics",
  AiAgentResolution: "ai_agent_resolution",
  TotalChats: "total_chats",
  MissedChats: "missed_chats",
  ChatSatisfaction: "chat_satisfaction",
  ChatAvailability: "chat_availability",
  ChatDuration: "chat_duration",
  ChatResponseTimes: "chat_response_times",
  ChatForms: "chat_forms",
  TagsUsage: "tags_usage",
  QueuedCustomers: "queued_customers",
  TotalCases: "total_cases",
  LeadsConversion: "leads_conversion",
  VisitorFunnel: "visitor_funnel",
  ChatEngagement: "chat_engagement",
  CampaignsConversion: "campaigns_conversion",
  TeammatePerformance: "teammate_performance",
  TeammateActivity: "teammate_activity",
  NewTickets: "new_tickets",
  TicketsSatisfaction: "tickets_satisfaction",
  TicketsFirstResponseTime: "tickets_first_response_time",
  TicketTransfers: "ticket_transfers",
  TicketsResolutionTime: "tickets_resolution_time",
  TicketsSolvedAndClosed: "tickets_solved_and_closed",
  HandlingTimeByStatus: "handling_time_by_status",
  EarnedSales: "earned_sales",
  AchievedGoals: "achieved_goals",
  TrackedSales: "tracked_sales",
  AiAgentSales: "ai_agent_sales",
  SalesConversion: "sales_conversion",
  ScheduledExports: "scheduled_exports",
  SendExport: "send_export",
} as const;
/**
 * The union of the ids. It shares its name with the constant, so one import serves as both value
 * and type.
 */
export type ReportName = (typeof ReportName)[keyof typeof ReportName];

/** Each report's path below `/reports/`. */
export const ReportSlug = {
  Overview: "overview",
  AiAgentPerformance: "ai-agent",
  MetricsBreakdown: "metrics-breakdown",
  ChatTopics: "chat-topics",
  TotalChats: "total-chats",
  MissedChats: "missed-chats",
  ChatSatisfaction: "chat-satisfaction",
  ChatAvailability: "chat-availability",
  ChatDuration: "chat-duration",
  ChatResponseTimes: "chat-response-times",
  ChatForms: "chat-forms",
  TagsUsage: "tags-usage",
  QueuedCustomers: "customers/queued-customers",
  TotalCases: "total-cases",
  LeadsConversion: "customers/leads-conversion",
  VisitorFunnel: "visitor-funnel",
  ChatEngagement: "engagement/chat-engagement",
  CampaignsConversion: "engagement/campaign-conversion",
  TeammatePerformance: "teammate-performance",
  TeammateActivity: "teammate-activity",
  NewTickets: "tickets/new-tickets",
  TicketsSatisfaction: "tickets/satisfaction",
  TicketsFirstResponseTime: "tickets/first-response-time",
  TicketTransfers: "tickets/transfers",
  TicketsResolutionTime: "tickets/resolution-time",
  TicketsSolvedAndClosed: "tickets/solved-and-closed",
  HandlingTimeByStatus: "tickets/handling-time-by-status",
  EarnedSales: "ecommerce/all-sales",
  AiAgentSales: "ecommerce/ai-agent-sales",
  SalesConversion: "ecommerce/sales-conversion",
} as const satisfies Partial<Record<keyof typeof ReportName, string>>;
/**
 * The union of the slugs, which `as const` keeps as literal strings.
 */
export type ReportSlug = (typeof ReportSlug)[keyof typeof ReportSlug];

/** The reports that have a slug. */
export type RoutedReportName = (typeof ReportName)[keyof typeof ReportSlug];

/**
 * Leads from id to key, such as "chat_forms" to "ChatForms". The ids must be unique, or the later
 * of two equal ones would hide the earlier.
 */
const KEY_BY_NAME = invert(ReportName);

/**
 * The cast is needed because the inverted map knows the keys of all reports, also those without a
 * slug, such as `SendExport`. The parameter type keeps these out; an id forced past it would give
 * undefined, and joining the path would then throw.
 */
const getReportSlug = (name: RoutedReportName): ReportSlug => ReportSlug[KEY_BY_NAME[name] as keyof typeof ReportSlug];

/** Joins two paths with exactly one slash. */
const joinReportPath = (base: string, path: string): string => `${base.replace(/\/$/, "")}/${path.replace(/^\//, "")}`;

/**
 * For "queued_customers" the key is `QueuedCustomers`, and the path ends in
 * "customers/queued-customers".
 */
export const getReportPath = (name: RoutedReportName): string =>
  joinReportPath(AppPaths.reports.base, getReportSlug(name));
