import type { AriaAttributes } from "react";

/** What tells assistive technology how far something is; named "Progress" unless the caller names it. */
export function getProgressAttributes(value: number, given: AriaAttributes): AriaAttributes & { role: "progressbar" } {
  return {
    role: "progressbar",
    "aria-valuemin": 0,
    "aria-valuemax": 100,
    "aria-valuenow": value,
    ...(!given["aria-label"] && !given["aria-labelledby"] && { "aria-label": "Progress" }),
  };
}
