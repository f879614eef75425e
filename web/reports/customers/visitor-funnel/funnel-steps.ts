/*
 * Describes the funnel steps for the rest of the report: label, type, colour, icon and the pages a
 * step can lead to. Lookups by id go through a guard, so an id outside the catalogue gets a
 * neutral entry instead of undefined. The same catalogue serves the choice of visible steps and
 * its presets.
 */
import { formatPercentage } from "@/foundation/format/format-percentage";
import { AppPaths } from "@/foundation/paths/location-paths";
import type { IconComponent } from "@/icons/icon-component";
import { Click } from "@/icons/lib/Click";
import { Person } from "@/icons/lib/Person";
import { FUNNEL_STEP_IDS, type FunnelStepId } from "@/services/reports/visitor-funnel.types";
import { getSeriesColor } from "../../charts/chart-colors";
import { ReportName, type RoutedReportName } from "../../report-names";

export type FunnelNodeType =
  "Visit" | "Greeting" | "Chat" | "Lead" | "ProductViewed" | "Cart" | "CartQuit" | "Sale" | "Other";

interface FunnelStep {
  label: string;
  type: FunnelNodeType;
  color: string;
  icon: IconComponent;
  /**
   * Without a report or campaign link, as with "visit", the step's tooltip leaves out the matching
   * action.
   */
  report?: RoutedReportName;
  campaignLink?: string;
}

const campaignLink = AppPaths.customers.campaignsAdd;
const GRAY = "var(--sequential-gray-400)";
const [BLUE, GREEN, PURPLE, ORANGE] = [getSeriesColor(0), getSeriesColor(1), getSeriesColor(2), getSeriesColor(3)];

/**
 * The record type demands an entry for each known id, so a new id fails to compile until it is
 * described here. Each step has its own type, which lets the funnel facts count a step by type.
 */
const STEPS: Record<FunnelStepId, FunnelStep> = {
  visit: { label: "Visit", type: "Visit", color: BLUE, icon: Person },
  greeting: {
    label: "Campaign",
    type: "Greeting",
    color: PURPLE,
    icon: Click,
    report: ReportName.CampaignsConversion,
    campaignLink,
  },
  chat: { label: "Chat", type: "Chat", color: PURPLE, icon: Person, report: ReportName.TotalChats },
  lead: { label: "Lead", type: "Lead", color: PURPLE, icon: Person, report: ReportName.LeadsConversion },
  product_viewed: { label: "Product viewed", type: "ProductViewed", color: BLUE, icon: Click, campaignLink },
  add_to_cart: { label: "Added to cart", type: "Cart", color: BLUE, icon: Click, campaignLink },
  sale: { label: "Sale", type: "Sale", color: GREEN, icon: Person, report: ReportName.SalesConversion },
  "add_to_cart|quit": { label: "Cart abandoned", type: "CartQuit", color: ORANGE, icon: Person, campaignLink },
};

/**
 * Narrows a string from the service or the page to a known id. Undefined matches nothing and gives
 * false.
 */
const isStepId = (id: string | undefined): id is FunnelStepId => FUNNEL_STEP_IDS.some((known) => known === id);

/** A step's id is also its node's id. One that the service added later is shown by its id. */
export const getFunnelStep = (id: string): FunnelStep =>
  isStepId(id) ? STEPS[id] : { label: id, type: "Other", color: GRAY, icon: Person };

/** Every visitor passes the first step, so focusing it would change nothing. */
export const isFocusable = (id: string | undefined): id is FunnelStepId => isStepId(id) && id !== "visit";

/** In catalogue order. No known step means all of them. */
export function getVisibleSteps(chosen: readonly string[] = []): FunnelStepId[] {
  // Filtering the catalogue instead of `chosen` removes duplicates and unknown ids: ["sale",
  // "visit", "sale"] yields each step once. If nothing remains, as for ["foo"], the caller gets a
  // fresh copy of the full list, so changing it leaves the shared constant intact.
  const steps = FUNNEL_STEP_IDS.filter((id) => chosen.includes(id));
  return steps.length > 0 ? steps : [...FUNNEL_STEP_IDS];
}

const ALL_STEPS_LABEL = "All steps";

/**
 * The steps are typed as known ids, so a misspelt one fails to compile. The first preset holds the
 * same steps that `getVisibleSteps` returns when nothing is chosen.
 */
export const STEP_PRESETS: { key: string; label: string; steps: readonly FunnelStepId[] }[] = [
  { key: "preset:all", label: ALL_STEPS_LABEL, steps: FUNNEL_STEP_IDS },
  { key: "preset:leads", label: "Visit to lead", steps: ["visit", "greeting", "chat", "lead"] },
  {
    key: "preset:sales",
    label: "Visit to sale",
    steps: ["visit", "product_viewed", "add_to_cart", "sale", "add_to_cart|quit"],
  },
];

/**
 * Takes a ratio, not a percentage: a caller that holds 2.5 percent has to pass 0.025.
 */
export const formatShare = (ratio: number | null): string =>
  formatPercentage(ratio, "N/A", { decimals: 2, showBelowMinimum: true });
