/*
 * Formats a run count: 1 gives "1 run", 0 "0 runs".
 */
import { formatNumber } from "@/foundation/format/numbers";

export const formatRuns = (runs: number): string => `${formatNumber(runs)} ${runs === 1 ? "run" : "runs"}`;
