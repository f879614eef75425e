/*
 * Tests the profile menu in a real browser against a sandbox backend. They cover a refused status
 * change, the license setting that locks auto-assignment, the theme message to app widgets, the
 * mobile app modal, and the guard on "Log out". Each test opens the menu through `openMenu`;
 * faults, settings and spies that must act from the start are set up before that.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { appWidgetConnections } from "@/routing/frames/outbox";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { licensesClient } from "@/services/fernholt/licenses/licenses.instance";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { ProfileMenu } from "./ProfileMenu";

/**
 * Renders the menu on one route and plain text on the sign-out route, so that logging out can be
 * recognized by its text.
 */
async function openMenu() {
  const screen = await renderScreen(
    [
      {
        path: "/inbox",
        element: (
          <div style={{ width: 40, alignSelf: "end" }}>
            <ProfileMenu />
          </div>
        ),
      },
      { path: "/auth/signout", element: <p>Logged out</p> },
    ],
    { at: "/inbox" },
  );
  await screen.getByRole("button", { name: "Open profile menu" }).click();
  return screen;
}

/**
 * Changes the license on the backend first and then fetches it again, so that the query holds the
 * new setting. This order also lets a menu that is already open pick up the change.
 */
async function setAutoAssignmentManagedByAgents(autoassignmentManagedByAgents: boolean): Promise<void> {
  const id = String((await fernholtAgentQuery.ensure()).licenseID);
  await unwrap(licensesClient().update(id, { settings: { autoassignmentManagedByAgents } }));
  await licenseQuery.fetch(id);
}

test("a refused status change leaves the switch as it was, and a second try works", async () => {
  await openWorkspace();
  // Only the first request fails, so the second click below gets through.
  await sandbox.setFaults({ fail: [{ match: "set_routing_status", status: 400, times: 1 }] });
  const screen = await openMenu();
  const entry = screen.getByRole("menuitemcheckbox", { name: "Accept chats" });
  await entry.click();
  await expect.element(screen.getByText("Failed to update accepting chats status")).toBeVisible();
  // The switch was on before the click, and the failure must leave it on.
  await expect.element(entry).toBeChecked();
  await entry.click();
  await expect.element(entry).not.toBeChecked();
});

test("auto-assignment changes only where agents manage it themselves", async () => {
  await openWorkspace();
  await setAutoAssignmentManagedByAgents(false);
  const screen = await openMenu();
  const entry = screen.getByRole("menuitemcheckbox", { name: "Auto-assign tickets" });
  // Read before any click, as the starting value decides what the last two checks expect.
  const before = (await fernholtAgentQuery.ensure()).autoassignment;
  await entry.click();
  await expect.element(screen.getByText("Auto-assignment is managed by administrators")).toBeVisible();

  // The menu stays open after the refused click, so the same entry is used again with the new
  // setting.
  await setAutoAssignmentManagedByAgents(true);
  await entry.click();
  await expect.element(entry).toHaveAttribute("aria-checked", String(!before));
  // Checks the agent's data too, beyond what the switch shows.
  expect((await fernholtAgentQuery.fetch("me")).autoassignment).toBe(!before);
});

test("choosing a theme notifies app widgets, and the download opens the mobile app modal", async () => {
  const send = vi.fn();
  appWidgetConnections().add("widget", { send });
  // The connections are shared, so the widget is removed even if the test fails.
  onTestFinished(() => void appWidgetConnections().remove("widget"));
  const screen = await openMenu();
  await screen.getByTestId("dark-theme-button").click();
  // Other fields of the message are ignored.
  expect(send).toHaveBeenCalledWith(expect.objectContaining({ data: { theme: "dark" } }));

  await screen.getByRole("link", { name: "Download mobile app" }).click();
  const modal = screen.getByRole("dialog", { name: "Your business, now on mobile." });
  await expect.element(modal.getByRole("link", { name: "App Store" })).toBeVisible();
  // Until then, Escape belongs to the menu, which stays open beneath.
  await expect.element(modal).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(modal).not.toBeInTheDocument();
});

test("a click on Log out right after opening is ignored", async () => {
  // With the clock held at 1000, the first click comes 0 ms after opening, which is below the
  // limit of 300.
  const now = vi.spyOn(performance, "now").mockReturnValue(1000);
  onTestFinished(() => now.mockRestore());
  const screen = await openMenu();
  await screen.getByRole("menuitem", { name: "Log out" }).click();
  // Now 1000 ms have passed, so the same entry logs out. That it can be clicked again shows that
  // the ignored click left the menu open.
  now.mockReturnValue(2000);
  await screen.getByRole("menuitem", { name: "Log out" }).click();
  await expect.element(screen.getByText("Logged out")).toBeVisible();
});
