/*
 * Checks the error log's counting and filtering, and the tooltip's placement near a frame edge.
 */
import { expect, it, vi } from "vitest";
import { getWidgetErrorLog, logWidgetError } from "./log-widget-error";
import { positionTooltip } from "./WidgetTooltip";

it("counts a repeated error, reports it once, and drops the browser's noise", () => {
  const report = vi.spyOn(console, "error").mockImplementation(() => {});
  for (let round = 0; round < 3; round++) logWidgetError("render_error", { name: "Oops", message: "No chat" });
  logWidgetError("render_error", new Error("ResizeObserver loop limit exceeded"));
  expect(getWidgetErrorLog()).toMatchObject([{ errorMessage: "Oops: No chat", count: 3, source: "chat_widget" }]);
  expect(report).toHaveBeenCalledOnce();
});

it("keeps a tooltip off the frame's edge, with its arrow at the trigger", () => {
  // The trigger's center is x = 318 + 40 / 2 = 338. A box 8 px off the right edge ends at 352, and
  // its bottom offset is 600 - 100 = 500, level with the trigger's top.
  const trigger = { left: 318, right: 358, top: 100, bottom: 132, width: 40 };
  expect(positionTooltip(trigger, { width: 360, height: 600 }, "top")).toMatchObject({
    box: { right: 8, bottom: 500 },
    arrow: { right: 6 },
  });
});
