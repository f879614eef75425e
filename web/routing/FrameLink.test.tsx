/*
 * Checks in a real browser that `FrameLink` navigates, and that clicking it again on its own page
 * leaves the history alone.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { FrameLink } from "./FrameLink";

test("a link that stays on screen opens its page, whose second click adds no entry to the history", async () => {
  const { getUrl, router } = await renderInApp(<FrameLink to="/reports?day=1">Reports</FrameLink>, { at: "/inbox" });
  const link = page.getByRole("link", { name: "Reports" });
  await link.click();
  await expect.poll(getUrl).toBe("/reports?day=1");
  await link.click();
  // One step back must reach the inbox; a duplicate entry would keep the reports open.
  await router.navigate(-1);
  await expect.poll(getUrl).toBe("/inbox");
});
