/*
 * Checks in a browser that a failed request on a sales report offers a button that fits the
 * failure. Each row gives the route, the request to fail, the status and the button's name: on the
 * AI agent report a 403 leads to connecting a store, a 400 to reloading.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as aiAgentSales from "./ai-agent-sales.route";
import * as allSales from "./all-sales.route";

// No sample account has the scope of the legacy products.
vi.mock(import("@/services/permissions/use-permission"), async (importOriginal) => ({
  ...(await importOriginal()),
  usePermission: () => true,
}));

const ROUTES = [routeOf("/all", allSales), routeOf("/ai", aiAgentSales)];

test.each([
  ["/ai", "ai_agent_sales", 403, "Connect your store"],
  ["/ai", "ai_agent_sales", 400, "Reload"],
  ["/all", "campaigns_conversion", 400, "Reload"],
])("at %s, a failure of %s with %i offers %s", async (at, match, status, name) => {
  await openWorkspace();
  // The fault is set before rendering, so that the first load already meets it.
  await sandbox.setFaults({ fail: [{ match, status }] });
  await renderScreen(ROUTES, { at });
  await expect.element(page.getByRole("button", { name })).toBeVisible();
});
