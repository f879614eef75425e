/*
 * Checks that the title for a website without visitors depends on who is reading it.
 */
import { expect, test } from "vitest";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { TrafficEmptyState } from "./TrafficEmptyState";

// The widget is installed in both cases, so the role alone decides whether the text suggests more
// channels.
test.each([
  [Teammate.Owner, "Reach customers wherever they are"],
  [Teammate.Agent, "See who's on your website right now"],
])("on a quiet website, %s reads “%s”", async (as, title) => {
  await openWorkspace({ as });
  const { getByRole } = await renderScreen(
    <TrafficEmptyState
      segmentId="all"
      hasCustomers={false}
      hasFilters={false}
      isWidgetInstalled
      clearFilters={() => {}}
    />,
  );
  await expect.element(getByRole("heading", { name: title })).toBeVisible();
});
