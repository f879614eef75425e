/*
 * Runs the banned customers route in a browser against a sandbox backend. The tests cover banning,
 * searching and unbanning, a refused change of the members' right, and what a member sees. Each
 * test opens the page itself and, where needed, first sets a fault or switches the teammate.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as bannedCustomers from "./banned-customers.route";

const at = "/settings/security/banned-customers";
const open = () => renderScreen([routeOf(at, bannedCustomers)], { at });
/**
 * Refuses one matching request with status 400, so that a second attempt goes through.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

test("an IP address is banned, also after a failure, found by a part of it, and unbanned", async () => {
  const screen = await open();
  await expect.element(screen.getByText("1 banned customer", { exact: true })).toBeVisible();
  await screen.getByRole("button", { name: "Ban customer" }).click();
  const ip = screen.getByRole("dialog").getByRole("textbox");
  // Only three of the four parts, so the schema rejects it before any request is made.
  await ip.fill("203.0.113");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Enter a valid IP address.")).toBeVisible();
  await failOnce("ban_customer");
  // The leading space shows that the address is trimmed before it is checked.
  await ip.fill(" 203.0.113.7");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Customer not banned.")).toBeVisible();
  // Sent again from the dialog that stayed open, without retyping the address. The search is
  // limited to the dialog because the page has a button of the same name.
  await screen.getByRole("dialog").getByRole("button", { name: "Ban customer" }).click();
  await expect.element(screen.getByText("2 banned customers")).toBeVisible();

  // A fragment from the middle of the address, with spaces around it, has to keep the new ban and
  // hide the other.
  await screen.getByPlaceholder("Search IP address").fill(" 0.113 ");
  await expect.element(screen.getByRole("table")).not.toHaveTextContent("198.51.100.23");
  await screen.getByRole("button", { name: "Unban 203.0.113.7" }).click();
  await screen.getByRole("button", { name: "Unban customer" }).click();
  await screen.getByRole("button", { name: "Clear filters" }).click();
  await screen.getByRole("button", { name: "Unban 198.51.100.23" }).click();
  await screen.getByRole("button", { name: "Unban customer" }).click();
  await expect.element(screen.getByText("No banned customers")).toBeVisible();
});

test("the members' right to ban stays as it was when its change is refused", async () => {
  const screen = await open();
  const toggle = screen.getByRole("switch");
  await failOnce("ban-customers-by-members-forbidden");
  await toggle.click();
  await expect.element(screen.getByText("Couldn't save changes.")).toBeVisible();
  // The switch starts out on, so still being checked means that the refused change left no trace.
  // The next click is no longer refused and turns it off.
  await expect.element(toggle).toBeChecked();
  await toggle.click();
  await expect.element(toggle).not.toBeChecked();
});

test("a member may unban, but neither ban an IP address nor change their own right", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const screen = await open();
  await expect.element(screen.getByRole("button", { name: "Unban 198.51.100.23" })).toBeVisible();
  // The switch reports loading before it reports the lock, so the end of loading is awaited before
  // the disabled state is checked.
  await expect.element(screen.getByRole("switch")).not.toHaveAttribute("aria-busy");
  await expect.element(screen.getByRole("switch")).toHaveAttribute("aria-disabled", "true");
  // `elements()` doesn't retry, so this has to come after the awaited checks, when the page has
  // settled.
  expect(screen.getByRole("button", { name: "Ban customer", exact: true }).elements()).toEqual([]);
});
