/*
 * Renders the side navigation in a browser at given report paths. It checks that a group folded by
 * the user stays folded while the same report is open, and that teammates without chats only get
 * the links meant for them. The first test relies on state that outlives unmounting, so its three
 * renders must run in this order.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { AppFrameProvider } from "@/design-system/app-frame/AppFrameProvider";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { ReportsSideNavigation } from "./ReportsSideNavigation";

test("the group of the open report stays folded, until another of its reports is opened", async () => {
  const cases = page.getByRole("button", { name: "Cases", exact: true });
  const navigation = (
    <AppFrameProvider>
      <ReportsSideNavigation />
    </AppFrameProvider>
  );
  const open = (report: string) => renderScreen(navigation, { at: `/reports/${report}` });
  const first = await open("total-chats");
  await expect.element(cases).toHaveAttribute("aria-expanded", "true");
  // Opening the report had unfolded the group; this click folds it again.
  await cases.click();
  await first.unmount();

  const second = await open("total-chats");
  await expect.element(cases).toHaveAttribute("aria-expanded", "false");
  await second.unmount();

  // Another report of the same group is a new entry, so the group unfolds although the user had
  // folded it.
  await open("missed-chats");
  await expect.element(cases).toHaveAttribute("aria-expanded", "true");
});

test.each([
  ["a ticket agent only has the ticket reports", Teammate.TicketAgent, "New tickets", "Overview"],
  ["a viewer without any can request access in the overview", "yuki@birchandbloom.example", "Overview", "New tickets"],
])("without chats, %s", async (_, as, listed, hidden) => {
  await openWorkspace({ as });
  await renderScreen(
    <AppFrameProvider>
      <ReportsSideNavigation />
    </AppFrameProvider>,
    { at: "/reports/tickets/new-tickets" },
  );
  await expect.element(page.getByRole("link", { name: listed })).toBeVisible();
  // Neither teammate has chats, so the chat and AI Agent reports must be missing for both.
  for (const name of [hidden, "Total chats", "AI Agent performance"])
    await expect.element(page.getByRole("link", { name })).not.toBeInTheDocument();
});
