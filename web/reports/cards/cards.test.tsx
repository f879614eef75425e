/*
 * Renders report components in a real browser and checks what the reader sees: the text and tone
 * of trends, the tooltip of a legend filter, the column window of a long breakdown and the state
 * of a postponed banner. The breakdown test depends on real layout, scrolling and focus.
 */
import { range } from "es-toolkit";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { ReportResult } from "@/services/reports/reports.types";
import { reportsNotificationsStore } from "@/stores/reports-notifications";
import { renderInApp } from "@/testing/render-in-app";
import { useBannerInteractions } from "../banners/use-banner-interactions";
import { ChartLegendFilter } from "../charts/legend/ChartLegendFilter";
import { Trend } from "../targets/Trend";
import { BreakdownTable } from "./breakdown/BreakdownTable";
import { sumTotal } from "./breakdown/breakdown-rows";

// 0.04 is too small to show and counts as no change. With `invertedTrend`, a fall of 90 seconds is
// positive.
test.each([
  [{ value: 0.04, unit: "percentage" }, "–", "empty"],
  [{ value: -2.5, unit: "percentage" }, "2.5 p.p.", "negative"],
  [{ value: -90, unit: "duration", invertedTrend: true }, "1m 30s", "positive"],
])("the trend %o reads %s", async (props, text, tone) => {
  await renderInApp(<Trend {...props} />);
  await expect.element(page.getByText(text)).toHaveClass(new RegExp(`trend--${tone}`));
});

test("a legend filter lists its further values in a tooltip", async () => {
  // The first value is shown, so "+2" stands for the other two.
  await renderInApp(<ChartLegendFilter values={["A", "B", "C"]} />);
  await page.getByText("+2").hover();
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("A orB orC");
});

test("a long breakdown renders few columns, and scrolls to its last record and to the focus", async () => {
  // A fixed size keeps the scrolling independent of the default viewport.
  await page.viewport(1000, 600);
  const first = Temporal.PlainDate.from("2025-01-01");
  const result: ReportResult<number> = {
    request: { distribution: "day", timezone: "UTC", filters: { from: "2025-01-01T00:00Z", to: "2025-12-31T23:59Z" } },
    records: Object.fromEntries(range(365).map((days) => [first.add({ days }).toString(), days + 1])),
  };
  await renderInApp(
    <BreakdownTable
      data={[result]}
      rows={[
        {
          label: "Chats",
          exportLabel: "chats",
          getValue: (count) => count,
          total: sumTotal,
          // The link gives the cells something that can take the focus.
          getLink: () => "/archive",
        },
      ]}
    />,
  );
  // The sum of 1 to 365 is 365 × 366 / 2 = 66,795, so the total includes the days that are not
  // rendered.
  await expect.element(page.getByText("66,795")).toBeVisible();
  // One total and 48 figures make 49 cells. The spacer is `aria-hidden` and does not count.
  expect(page.getByRole("cell").elements().length).toBeLessThan(60);
  const scroller = page.getByRole("region", { name: "Breakdown" }).element();
  // Moves the first column of 96px under the pinned ones. 150px is less than a step of 8 columns,
  // so its link remains rendered.
  scroller.scrollTo({ left: 150 });
  const covered = page.getByRole("link", { name: "1", exact: true }).element() as HTMLElement;
  covered.focus();
  const { left, top } = covered.getBoundingClientRect();
  // The topmost element at this point would be a pinned cell if the focus had not scrolled the
  // link into the open.
  expect(document.elementFromPoint(left + 2, top + 5)).toBe(covered);
  // Far beyond the end, so the browser stops at the last column. The checks wait for the new
  // window to render.
  scroller.scrollTo({ left: 1e6 });
  await expect.element(page.getByText("31 Dec")).toBeInTheDocument();
  await expect.element(page.getByText("365", { exact: true })).toBeInTheDocument();
});

/**
 * Shows just the one flag of the hook that the test is about.
 */
const Banner = () => <p>{useBannerInteractions("promo").remindLaterActive ? "Postponed" : "Due"}</p>;

test.each([
  [1, "Postponed"],
  [0, "Due"],
])("a banner put off by %d days is %s", async (days, state) => {
  // Set before rendering, with a date counted from today: the banner is put off until tomorrow,
  // but due if the date is today.
  reportsNotificationsStore
    .getState()
    .setBannerRemindLater("promo", Temporal.Now.plainDateISO().add({ days }).toString());
  await renderInApp(<Banner />);
  await expect.element(page.getByText(state)).toBeVisible();
});
