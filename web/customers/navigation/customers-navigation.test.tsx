/*
 * Renders the section navigation for three kinds of user and checks which links each of them gets.
 * The workspace has to be opened as that user before the render, which starts at the real-time
 * list inside the two providers.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { AppFrameProvider } from "@/design-system/app-frame/AppFrameProvider";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { ActiveSegmentProvider } from "../segments/ActiveSegmentProvider";
import { CustomersSectionNavigation } from "./CustomersSectionNavigation";

test.each([
  ["a ticket agent without chats", Teammate.TicketAgent, { browsing: 0, contacts: 1 }],
  ["a suspended agent", "oscar@birchandbloom.example", { browsing: 0, contacts: 0 }],
  ["a plain agent", Teammate.Agent, { browsing: 1, contacts: 1 }],
])("%s finds only the lists that open, or where to request access", async (_, as, { browsing, contacts }) => {
  await openWorkspace({ as });
  await renderScreen(
    <AppFrameProvider>
      <ActiveSegmentProvider>
        <CustomersSectionNavigation />
      </ActiveSegmentProvider>
    </AppFrameProvider>,
    { at: "/customers/real-time/all" },
  );
  // Waiting for this link first shows that the navigation has rendered. Otherwise an expected
  // count of 0 would pass on a page that is still empty.
  await expect.element(page.getByRole("link", { name: "All customers" })).toBeVisible();
  await expect.element(page.getByRole("link", { name: "Browsing" })).toHaveLength(browsing);
  await expect.element(page.getByRole("link", { name: "All contacts" })).toHaveLength(contacts);
});
