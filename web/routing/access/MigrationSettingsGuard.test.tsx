/*
 * Renders the guard and the tabbed placeholder for viewers with different permissions. The mocked
 * permission hook reads them from one shared object, so each test fills that object before it
 * renders.
 */
import { expect, test, vi } from "vitest";
import type { Permission } from "@/services/permissions/permissions";
import { partOf } from "@/testing/part-of";
import { renderInApp } from "@/testing/render-in-app";
import { MigrationSettingsGuard, MigrationSettingsTabbedUnavailable } from "./MigrationSettingsGuard";

/**
 * Vitest moves `vi.mock` above the imports, so the object that its factory refers to is hoisted as
 * well.
 */
const viewer = vi.hoisted(() => ({ permissions: [] as string[] }));
vi.mock(import("@/services/permissions/use-permission"), async (importOriginal) => ({
  ...(await importOriginal()),
  // The list is read at each check, so assigning a new one is enough to change the viewer.
  usePermissionResolver: () => partOf({ resolver: (permission) => viewer.permissions.includes(permission) }),
}));

const PLACEHOLDER = "We're preparing this section for you";
const HELP_DESK: Permission[] = ["AccessToLegacyProducts", "TicketingModuleAccess", "ViewFernholtSettings"];

// Without legacy products even `legacy` blocks nobody. The last two rows each lack one of the two
// help-desk rights, which shows that a single one isn't enough.
test.each<["legacy" | "inactive-fernholt", Permission[], string]>([
  ["legacy", [], "The screen"],
  ["legacy", HELP_DESK, PLACEHOLDER],
  ["inactive-fernholt", HELP_DESK, "The screen"],
  ["inactive-fernholt", ["AccessToLegacyProducts", "TicketingModuleAccess"], PLACEHOLDER],
  ["inactive-fernholt", ["AccessToLegacyProducts", "ViewFernholtSettings"], PLACEHOLDER],
])("blocking when %s, a viewer with %j sees: %s", async (blockWhen, permissions, text) => {
  viewer.permissions = permissions;
  const guard = <MigrationSettingsGuard blockWhen={blockWhen}>The screen</MigrationSettingsGuard>;
  const screen = await renderInApp(guard, { at: "/settings/security/spam/blocked" });
  await expect.element(screen.getByText(text)).toBeVisible();
  // This heading comes from the navigation entry that is found for the path. Without such an entry
  // it would be "Settings".
  if (text === PLACEHOLDER) await expect.element(screen.getByRole("heading", { level: 1 })).toHaveTextContent("Spam");
});

test("the tabbed placeholder keeps the tabs that the viewer may see, and they still link", async () => {
  // With no permissions the viewer loses only the tab that requires one; the other two require
  // nothing.
  viewer.permissions = [];
  const screen = await renderInApp(
    <MigrationSettingsTabbedUnavailable
      title="Tags"
      tabs={[
        { id: "chat", title: "Chats", path: "/tags/chat" },
        { id: "ticket", title: "Tickets", path: "/tags/ticket" },
        { id: "spam", title: "Spam", path: "/tags/spam", requiredPermissions: ["ManageSpamSettings"] },
      ]}
    />,
  );
  await expect.element(screen.getByRole("tab", { selected: true })).toHaveTextContent("Chats");
  await expect.element(screen.getByRole("tab", { name: "Spam" })).not.toBeInTheDocument();
  await screen.getByRole("tab", { name: "Tickets" }).click();
  await expect.element(screen.getByRole("tab", { selected: true })).toHaveTextContent("Tickets");
  expect(screen.getUrl()).toBe("/tags/ticket");
});
