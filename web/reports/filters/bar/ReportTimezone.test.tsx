/*
 * Checks in a browser that the time zone list offers Kolkata once, whichever of the zone's names
 * is selected.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { noop } from "@/foundation/async/noop";
import { renderScreen } from "@/testing/render-screen";
import { ReportTimezone } from "./ReportTimezone";

test.each(["UTC", "Asia/Calcutta", "Asia/Kolkata"])("with %s chosen, Kolkata is in the list once", async (value) => {
  const offsetAnchor = Temporal.PlainDate.from("2026-03-01");
  await renderScreen(<ReportTimezone value={value} offsetAnchor={offsetAnchor} onChange={noop} />);
  await page.getByTestId("timezone-filter").click();
  await userEvent.keyboard("kolk");
  // The locator has to match exactly one element, so a second option would fail the test too.
  await expect.element(page.getByRole("option")).toHaveTextContent("Kolkata (UTC+05:30)");
});
