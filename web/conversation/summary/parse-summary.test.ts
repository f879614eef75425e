/*
 * Checks that both summary versions, wrapped in an event as JSON, give the expected bullets and
 * preview text. The rows cover marker removal, blank bullets and a failed summary.
 */
import { expect, test } from "vitest";
import { type SystemEvent, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import { getSummaryEventText, parseSummaryEvent } from "./parse-summary";

test.each([
  [{ version: 1, content: { title: "Refund", summary_bullets: [" - Late ", " "] } }, ["Late"], "Refund"],
  [{ version: 1, content: { title: "Refund", summary_bullets: [" "] } }, undefined, null],
  [{ version: 0, text: "• Late\n• Refunded" }, ["Late", "Refunded"], "Late\nRefunded"],
  [{ version: 0, text: "• Late", status: "error" }, undefined, null],
])("reads the summary %j", (summary, bullets, preview) => {
  // The row is spread last, so its own `status` replaces the default "ok", as in the final case.
  const details = JSON.stringify({ summary: { status: "ok", ...summary } });
  const event = { subtype: SystemEventSubtype.Summary, details } as SystemEvent;
  expect(parseSummaryEvent(event)?.bullets).toEqual(bullets);
  expect(getSummaryEventText(event)).toBe(preview);
});
