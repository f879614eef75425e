import type { Placement } from "@floating-ui/react";

/** Beside an option rather than over the next one. */
export const optionTooltipPlacements: Placement[] = ["right", "left", "bottom", "top"];
