import type { CardTarget } from "../cards/time-series/time-series.types";

/** The settings of a conversion rate's target. */
export const PERCENT_TARGET: Omit<CardTarget, "metric"> = {
  kind: "chat",
  unit: "percent",
  editSuffix: "%",
  allowDecimal: true,
  validate: (value) => (value > 100 ? "The target can't be above 100%." : undefined),
};
