import type { AriaAttributes } from "react";

/** The ARIA attributes of a progress bar; labelled "Progress" by default. */
export function getProgressAttributes(value: number, given: AriaAttributes): AriaAttributes & { role: "progressbar" } {
  return {
    role: "progressbar",
    "aria-valuemin": 0,
    "aria-valuemax": 100,
    "aria-valuenow": value,
    ...(!given["aria-label"] && !given["aria-labelledby"] && { "aria-label": "Progress" }),
  };
}
