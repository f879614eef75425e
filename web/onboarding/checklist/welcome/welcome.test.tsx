/*
 * Renders the checklist's route in a browser on a sandbox workspace, and checks the welcome page
 * under failing requests, without a deadline and for roles with fewer permissions. Each test picks
 * the workspace and sets any faults before it opens the screen, so that the first requests already
 * meet them.
 */
import { expect, test } from "vitest";
import { type Locator, page } from "vitest/browser";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as checklist from "../checklist.route";

const open = () => renderScreen([routeOf("/onboarding/list", checklist)], { at: "/onboarding/list" });
/**
 * Finds tiles with a figure only: one that offers to connect a channel has no group.
 */
const tile = (name: string) => page.getByRole("group", { name, exact: true });
const question = (name: string) => page.getByRole("button", { name });

test("a migrated workspace sees what has come along, apart from what can't be read", async () => {
  await openWorkspace({ workspace: "moved" });
  // Fails the request for tickets alone, so the dash is expected there while the chats still show
  // a number.
  await sandbox.setFaults({ fail: [{ match: "new_tickets", status: 500 }] });
  await open();
  // The text of the count and the tag run together, as in "12+3 AI Agents".
  await expect.element(tile("Teammates")).toHaveTextContent(/\d+\+3 AI Agents/);
  await expect.element(tile("Chats")).toHaveTextContent(/\d{3}$/);
  await expect.element(tile("Tickets")).toHaveTextContent("–");

  await page.getByRole("button", { name: "Read more" }).click();
  const legacyProduct = question("Can I still use Quintaro?");
  await expect.element(legacyProduct).toHaveAttribute("aria-expanded", "true");
  await question("What about my channels?").click();
  // Opening another question has closed the first.
  await expect.element(legacyProduct).toHaveAttribute("aria-expanded", "false");
});

test("the page stays when the steps can't be loaded, and they return", async () => {
  await openWorkspace({ workspace: "moved" });
  await sandbox.setFaults({ fail: [{ match: "api/configuration", status: 500 }] });
  await open();
  // Appears in place of the steps only, as the tile checked next shows.
  await expect.element(page.getByText("Can't load this view")).toBeVisible();
  await expect.element(tile("Chats")).toHaveTextContent(/\d{3}$/);
  // Lifted before the reload, which would otherwise run into the same failure.
  await sandbox.setFaults({});
  await page.getByRole("button", { name: "Reload" }).click();
  await expect.element(page.getByRole("button", { name: "Meet your AI Agent" })).toBeVisible();
});

test("without a deadline for the legacy products, the second question comes first", async () => {
  await openWorkspace({ workspace: "legacy" });
  await open();
  // Awaited first, because the absence checked next would also hold on a page that hasn't rendered
  // yet.
  await expect.element(page.getByText("Your workspace is ready")).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Channels reconnect deadline" })).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Read more" }).click();
  // The question about Quintaro is left out here, so the next one moves up and is the open one.
  await expect.element(question("Why am I in Ruxo now?")).toHaveAttribute("aria-expanded", "true");
});

test.each([
  ["an agent", Teammate.Agent, ["Chats", "Tickets", "Teammates"], ["Meet your AI Agent"]],
  ["a ticket agent without chats", Teammate.TicketAgent, ["Tickets", "Teammates"], []],
])("%s sees what they can open, and the steps that they may take", async (_, as, tiles, steps) => {
  await openWorkspace({ workspace: "moved", as });
  await open();
  // Waits until each tile has its figure, as the rows below are read at once. The teammates tile
  // may end in the tag for AI Agents instead of a digit.
  for (const name of tiles) await expect.element(tile(name)).toHaveTextContent(/\d$|Agents$/);
  // Those who have only asked to join aren't counted.
  await expect.element(tile("Teammates")).toHaveTextContent(/^Teammates9\b/);
  const texts = (names: string[]) => names.map((name) => expect.stringContaining(name));
  const rowsOf = (list: Locator) =>
    list
      .getByRole("listitem")
      .elements()
      .map((row) => row.textContent);
  // Compares the number and order of the rows too, so a channels tile would fail the test for
  // either role.
  expect(rowsOf(page.getByRole("region", { name: "Your workspace is ready" }))).toEqual(texts(tiles));
  // The steps load on their own, hence the polling. Without any step to take there are no rows,
  // which matches the empty list.
  await expect.poll(() => rowsOf(page.getByRole("list", { name: "Get more from Ruxo" }))).toEqual(texts(steps));
  await page.getByRole("button", { name: "Read more" }).click();
  await question("What about my channels?").click();
  // Neither role may manage channels, so the answer names an admin instead of linking to the
  // settings.
  await expect.element(page.getByText("An admin can reconnect those")).toBeVisible();
});
