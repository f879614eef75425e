/*
 * Follows one user through the report in a browser: a topic is chosen by tile, by table row and
 * from the list of other topics, and then the filters change. The steps depend on their order,
 * because the banner is expected after the third selection and not before.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf } from "@/testing/render-screen";
import * as topics from "./chat-topics.route";

/**
 * The range is counted back from today, so it keeps its length whenever the test runs: 199 days
 * back plus today make 200 days.
 */
const today = Temporal.Now.plainDateISO();
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });

test("three selected topics bring up the feedback banner once, and new filters clear the selection", async () => {
  await openWorkspace({ history: true });
  const events = recordAnalytics();
  const screen = await renderScreen([routeOf("reports/chat-topics", topics)], {
    at: `/reports/chat-topics?from=${today.subtract({ days: 199 })}&to=${today}&keyword=e`,
  });
  const banner = page.getByRole("region", { name: "Feedback" });
  // A pattern is needed because the tile's accessible name goes on with its figure after the
  // topic's name.
  await button(/^Delivery status/).click();
  await page.getByRole("cell", { name: "Pests" }).click();
  await expect.element(page.getByRole("complementary", { name: "Pests" })).toHaveTextContent("Related chats (12)");
  await expect.element(banner).not.toBeInTheDocument();
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("row", { name: "Pests" })).toHaveFocus();
  // The URL is written in an effect after the selection is cleared, so the test polls for it.
  await expect.poll(screen.getUrl).not.toContain("id=");

  // Hovering is enough to open the list, and the topic picked from it is the third selection.
  await button("Other 2 topics").hover();
  await page.getByRole("dialog", { name: "Other topics" }).getByRole("button").first().click();
  await expect.poll(screen.getUrl).toContain("id=");
  await banner.getByRole("button", { name: "Close banner" }).click();
  await expect.element(banner).not.toBeInTheDocument();
  // For arrays, toMatchObject also compares the length, so this proves that the banner was
  // triggered a single time.
  expect(events("reportsFeedbackModalTriggered")).toMatchObject([{ feedback_modal_trigger_reason: "auto_display" }]);

  // Without the keyword the request differs from the one the selection was made under, which
  // closes the panel and removes the id.
  await screen.router.navigate(screen.getUrl().replace("&keyword=e", ""));
  await expect.element(page.getByRole("complementary")).not.toBeInTheDocument();
  await expect.poll(screen.getUrl).not.toContain("id=");
}, 60_000);
