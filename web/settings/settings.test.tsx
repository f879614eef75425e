/*
 * Checks where the settings lead and how the list of blocked senders behaves. The remembered path
 * and the teammate's role decide which page is reached, so those tests open the workspace first
 * and then look for the page's text. The sender tests use sandbox faults to go through failure and
 * recovery.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import { FileSharingLayout } from "./chats/ChatSettingsLayouts";
import * as emailTemplates from "./email-templates/email-templates.route";
import * as index from "./frame/settings-index.route";
import * as blocked from "./spam/blocked.route";
import * as spam from "./spam/spam.route";
import * as ticketRules from "./ticket-rules/ticket-rules.route";

/**
 * Channels and Notifications are bare headings here: they are only places to land on, recognized
 * by their text.
 */
const routes = [
  routeOf("/settings", index),
  routeOf("/settings/channels", { default: () => <h1>Channels</h1> }),
  routeOf("/settings/notifications", { default: () => <h1>Notifications</h1> }),
  routeOf(SettingsPaths.EMAIL_TEMPLATES, emailTemplates),
  routeOf(ticketRulesPaths.settings, ticketRules),
  routeOf("/settings/security/spam", spam, [routeOf("blocked", blocked)]),
];
const BLOCKED = "/settings/security/spam/blocked";

// A remembered path inside the settings is opened again; one outside them, such as the inbox,
// gives way to Channels.
test.each([
  [BLOCKED, "Spam"],
  ["/inbox/chats", "Channels"],
])("with %s remembered the settings open on %s", async (remembered, name) => {
  await openWorkspace();
  // Set before rendering, so that the index route finds it when it decides where to go.
  useSectionNavigationStore.getState().setLastPathname("settings", remembered);
  const screen = await renderScreen(routes, { at: "/settings" });
  await expect.element(screen.getByRole("heading", { name })).toBeVisible();
});

// All three pages are closed to agents, who end up on Notifications.
test.each([BLOCKED, SettingsPaths.EMAIL_TEMPLATES, ticketRulesPaths.settings])(
  "an agent who opens %s is sent back to the start of the settings",
  async (at) => {
    await openWorkspace({ as: Teammate.Agent });
    const screen = await renderScreen(routes, { at });
    await expect.element(screen.getByText("Notifications")).toBeVisible();
  },
);

test("a sender is added once and trimmed, keeps its input after a failure, and can be deleted", async () => {
  const screen = await renderScreen(routes, { at: BLOCKED });
  const input = screen.getByPlaceholder("Type domain or email address...");
  const add = screen.getByRole("button", { name: "Add to blocked" });
  await expect.element(screen.getByText("rank-first-today.example")).toBeVisible();
  // Differs from the listed sender by the leading "@" and the capitals, both of which the
  // comparison ignores.
  await input.fill("@Rank-First-Today.example");
  // Leaves the field, with no submit, before the message is expected.
  await userEvent.tab();
  await expect.element(screen.getByText("It's already on the list.")).toBeVisible();
  await expect.element(add).toBeDisabled();

  await input.fill(" Spam.example ");
  // Fails once, so the second click sends the same input again and succeeds; the field is emptied
  // only then.
  await sandbox.setFaults({ fail: [{ match: "blockedEmails", status: 500, times: 1 }] });
  await add.click();
  await expect.element(screen.getByText("Failed to add blocked address.")).toBeVisible();
  await add.click();
  await expect.element(input).toHaveValue("");

  // The exact label shows what was stored: the spaces are gone but the capital is kept.
  await screen.getByRole("button", { name: "Delete Spam.example", exact: true }).click();
  // The title says "domain" because the value contains no "@".
  await screen.getByRole("dialog", { name: "Delete domain?" }).getByRole("button", { name: "Delete" }).click();
  await expect.element(screen.getByText("Blocked address deleted.")).toBeVisible();
  await expect.element(screen.getByRole("table")).not.toHaveTextContent("Spam.example");
});

test("adding a sender brings back a list that failed to load", async () => {
  await openWorkspace();
  // Without "times" the list keeps failing until the faults are cleared below.
  await sandbox.setFaults({ fail: [{ match: "blockedEmails", status: 400 }] });
  const screen = await renderScreen(routes, { at: BLOCKED });
  await expect.element(screen.getByText("We couldn't load this list")).toBeVisible();
  // From here requests succeed, but nothing asks for the list again until a sender is added.
  await sandbox.setFaults({});
  await screen.getByPlaceholder("Type domain or email address...").fill("spam.example");
  await screen.getByRole("button", { name: "Add to blocked" }).click();
  // Expects the old entry and then the new one, so the whole list has to be back, not just the
  // added sender.
  await expect.element(screen.getByRole("table")).toHaveTextContent(/rank-first-today.*spam\.example/);
});

// The owner sees the page inside the layout, while the agent is sent to Notifications instead.
test.each([
  [Teammate.Owner, "The page"],
  [Teammate.Agent, "Notifications"],
])("the layout of the chat settings shows %s: %s", async (as, text) => {
  await openWorkspace({ as });
  const at = "/settings/file-sharing";
  const layout = routeOf(at, { default: FileSharingLayout }, [{ index: true, element: <p>The page</p> }]);
  const screen = await renderScreen([...routes, layout], { at });
  await expect.element(screen.getByText(text)).toBeVisible();
});
