/*
 * Browser tests for saved ticket views: creating, renaming and deleting them, and what the list
 * does when a view is gone, the URL has its own conditions or the license limits are reached. The
 * tests act on the rendered ticket routes through roles and labels, then check the result on
 * screen, in the URL, through the views client or in the payloads the sandbox recorded. Several of
 * them start from openView, whose shared view is called "Waiting" and filters on pending, so their
 * later lookups depend on that name.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { licensesClient } from "@/services/fernholt/licenses/licenses.instance";
import { viewsClient } from "@/services/fernholt/views/views.instance";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { waitForPushes } from "../testing/ticket-actions";
import { ticketRoutes } from "../testing/ticket-routes";

/**
 * Names match by substring unless exact is set, so "Save" would also find "Save view".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Asks the service for the list on each call, so it sees the saved state and not what the screen
 * shows. Gives undefined when no view has the name.
 */
const findView = async (name: string) => (await unwrap(viewsClient().list())).find((view) => view.name === name);

/**
 * The view must exist before rendering because its ID is part of the path. The query is appended
 * as it is, so it has to bring its own "?". Waiting for the ticket count keeps a test from acting
 * before the list is there.
 */
async function openView(query = "") {
  await openWorkspace();
  const filters = { status: [TicketStatus.Pending] };
  const view = await unwrap(viewsClient().create({ name: "Waiting", filters, shared: true }));
  const screen = await renderScreen(ticketRoutes, { at: `/inbox/tickets/${view.ID}${query}` });
  await expect.element(page.getByText(/^Tickets \d+$/)).toBeVisible();
  return screen;
}

async function chooseOption(name: string) {
  await button("Show list options").click();
  await page.getByRole("menu").getByText(name).click();
}

test("an agent saves a private view with the system view's own filters; a failure keeps the name", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/open?priority=20" });
  await button("Save").click();
  await expect.element(page.getByText("View will be visible only to you")).toBeVisible();
  await page.getByLabelText("Name").fill("Burning");
  // The fault stays until the empty setFaults below. The second save then goes through without
  // filling the name again, which shows that the dialog kept it.
  await sandbox.setFaults({ fail: [{ match: "/v1/views", status: 400 }] });
  await button("Save view").click();
  await expect.element(page.getByText("Failed to create view.")).toBeVisible();
  await sandbox.setFaults({});
  await button("Save view").click();

  await expect.element(page.getByRole("heading", { name: "Burning" })).toBeVisible();
  expect(screen.getUrl()).toContain("status=open");
  // There is no shared key here, so a payload with shared set to true or false would not match.
  expect(await sandbox.getPayloads("/v1/views")).toContainEqual({
    name: "Burning",
    filters: { priority: [20], status: ["open"], silo: "tickets" },
  });
});

test("a view opens with its filters, stays shared when renamed, and is left when deleted", async () => {
  const screen = await openView();
  expect(screen.getUrl()).toContain("status=pending");
  await chooseOption("Edit view");
  await page.getByLabelText("Name").fill("Renamed");
  await button("Update view").click();
  await expect.element(page.getByRole("heading", { name: "Renamed" })).toBeVisible();
  // A shared view has no agentID, whether the service leaves it out or sends null.
  expect((await findView("Renamed"))?.agentID ?? null).toBeNull();

  await chooseOption("Delete view");
  await button("Delete view").click();
  await expect.element(page.getByRole("heading", { name: "All tickets" })).toBeVisible();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  expect(await findView("Renamed")).toBeUndefined();
});

test("a view that a colleague deletes while it is being renamed says so, and keeps the typed name", async () => {
  await openView();
  await waitForPushes();
  await chooseOption("Edit view");
  // A locator looks the element up at each use, so the last assertion reads the field as it is
  // after the failed update.
  const name = page.getByLabelText("Name");
  await name.fill("Mine");
  await unwrapDeletion(viewsClient().delete((await findView("Waiting"))?.ID ?? ""));
  // The dialog still lies over the page, so the heading is only required to exist.
  await expect.element(page.getByRole("heading", { name: "All tickets" })).toBeInTheDocument();
  await button("Update view").click();
  await expect.element(page.getByText("This view no longer exists.")).toBeVisible();
  await expect.element(name).toHaveValue("Mine");
});

// The saved status is pending and the link says solved. The status key in the URL stops
// useCustomViewFilters from writing the saved one over it.
test("a link's conditions win over the saved ones, and can be saved into the view", async () => {
  await openView("?status=solved");
  await button("Save").click();
  await page.getByRole("menuitem", { name: "Update current view" }).click();
  await expect.element(button("Save")).not.toBeInTheDocument();
  expect((await findView("Waiting"))?.filters.status).toEqual(["solved"]);
});

test("at both limits a view can be renamed, but not changed to the other kind", async () => {
  await openView();
  const licenseId = String((await fernholtAgentQuery.ensure()).licenseID);
  // The one shared view meets its limit (1 >= 1), and with 0 allowed the private limit is reached
  // without a single view.
  const settings = { maxSharedViews: 1, maxPrivateViews: 0 };
  await unwrap(licensesClient().update(licenseId, { settings }));
  await licenseQuery.invalidate(licenseId);
  await chooseOption("Edit view");
  await expect.element(button("Update view")).toBeEnabled();
  // Turns the shared view into a private one, which would need a place under the other limit.
  await page.getByText("Save as shared view").click();
  await expect.element(button("Update view")).toBeDisabled();
});

test("a view that doesn't exist gives way to All", async () => {
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/gone" });
  // The redirect runs in an effect after the view has failed to load, so the URL has to be polled.
  await expect.poll(screen.getUrl).toContain("/inbox/tickets/all");
});

test("a view that a teammate deletes gives way to All", async () => {
  await openView();
  await waitForPushes();
  await unwrap(viewsClient().delete((await findView("Waiting"))?.ID ?? ""));
  await expect.element(page.getByRole("heading", { name: "All tickets" })).toBeVisible();
});
