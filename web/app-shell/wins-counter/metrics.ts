/*
 * Defines the metrics of the counter: their labels, icons, reports and number formats, when a
 * target counts as reached, and the order in which they are paged through. METRICS is the source
 * for the rest, as METRIC_TYPES is read from its keys, and both the check of a persisted value and
 * the order build on that list.
 */
import { formatMoney, formatMoneyCompact } from "@/foundation/format/format-money";
import { formatNumber } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import type { IconComponent } from "@/icons/icon-component";
import { Callout } from "@/icons/lib/Callout";
import { Money } from "@/icons/lib/Money";
import { People } from "@/icons/lib/People";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import type { GoalCounters } from "@/services/reports/goal-counters";

export type MetricType = keyof GoalCounters;

interface Metric {
  label: string;
  icon: IconComponent;
  /** The report behind the figure. */
  page: string;
  format: (value: number) => string;
}

const { reports } = AppPaths;
/** Cents matter in a day's first sales, not in its tens of thousands. */
const formatSales = (value: number) => (value < 10_000 ? formatMoney(value) : formatMoneyCompact(value));
/**
 * The animated number passes through fractions on its way, so a count of 2.6 is shown as 3.
 */
const formatCount = (value: number) => formatNumber(Math.round(value));

/**
 * The order of the keys matters: it becomes the paging order behind the first metric.
 */
export const METRICS: Record<MetricType, Metric> = {
  revenue: { label: "Sales today", icon: Money, page: reports.allSales, format: formatSales },
  leads: { label: "Leads today", icon: TargetArrow, page: reports.leadsConversion, format: formatCount },
  clients: { label: "Customers served today", icon: People, page: reports.totalCases, format: formatCount },
  campaigns: {
    label: "Campaign displays today",
    icon: Callout,
    page: reports.engagement.campaignConversion,
    format: formatCount,
  },
};

export const METRIC_TYPES = Object.keys(METRICS) as MetricType[];

/**
 * Narrows a persisted value of unknown type. A name that is no longer a metric fails here, and the
 * order falls back on the intent.
 */
const isMetricType = (value: unknown): value is MetricType => METRIC_TYPES.some((type) => type === value);

/**
 * A missing target or one of 0 is never reached, or else a day with nothing in it would count as a
 * success. Meeting the target is enough: 5 of 5 is reached.
 */
export const isTargetReached = ({ mainValue, target }: { mainValue: number; target?: number }): boolean =>
  target !== undefined && target > 0 && mainValue >= target;

interface OrderFacts {
  /** The metric that was on show last time. */
  persisted: unknown;
  intent?: OnboardingIntent;
  isStoreConnected: boolean;
}

/** Starts with the metric that the user left on show, or else with the one that the business cares about most. */
export function getMetricOrder({ persisted, intent = "sales", isStoreConnected }: OrderFacts): MetricType[] {
  // Without a store there is no source for sales, so the sales intent starts with leads.
  const preferred: Record<OnboardingIntent, MetricType> = {
    sales: isStoreConnected ? "revenue" : "leads",
    leads: "leads",
    support: "clients",
  };
  const first = isMetricType(persisted) ? persisted : preferred[intent];
  // The rest keep their order in METRICS: with "clients" first, the result is clients, revenue,
  // leads, campaigns.
  return [first, ...METRIC_TYPES.filter((type) => type !== first)];
}
