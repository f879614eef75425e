import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import { getSampleAvatar } from "../sample-avatars";

interface IntentMetric {
  label: string;
  previousPeriodTotal: string;
  /** The total and its change, before and after each of the two customers. */
  phaseTotals: [string, string, string];
  phaseDeltas: [string, string, string];
}

export const INTENT_METRICS: Record<OnboardingIntent, IntentMetric> = {
  sales: {
    label: "Sales from chats",
    previousPeriodTotal: "$9,400",
    phaseTotals: ["$9,870", "$11,280", "$13,160"],
    phaseDeltas: ["5%", "20%", "40%"],
  },
  support: {
    label: "Customers served",
    previousPeriodTotal: "1,200",
    phaseTotals: ["1,260", "1,500", "1,920"],
    phaseDeltas: ["5%", "25%", "60%"],
  },
  leads: {
    label: "Qualified leads",
    previousPeriodTotal: "80",
    phaseTotals: ["84", "100", "124"],
    phaseDeltas: ["5%", "25%", "55%"],
  },
};

/** The faces of the two customers who join the figure. */
export const getGoalCustomers = () => ({ first: getSampleAvatar(3), second: getSampleAvatar(8) });
