/*
 * Walks the promo tooltip through one postponement: the conditions for showing it are set up, the
 * reminder is chosen, and then the stored date is moved back to today to stand for the week having
 * passed.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { routingStatusClient } from "@/services/agent-chat/routing-status/routing-status.instance";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { useReportsNotificationsStore } from "@/stores/reports-notifications";
import { openWorkspace, renderScreen } from "@/testing/render-screen";
import { ArchiveFiltersContext, useArchiveFiltersState } from "../filters/use-archive-filters";
import { ChatTopicsPromoTooltip } from "./ChatTopicsPromoTooltip";
import { useOpenedChatsStore } from "./chat-topics-promo";

/**
 * The bare element carries the id that the tooltip looks for, since the promo renders nothing
 * without its anchor.
 */
function Archive() {
  return (
    <ArchiveFiltersContext value={useArchiveFiltersState()}>
      <div id="reports">Reports</div>
      <ChatTopicsPromoTooltip />
    </ArchiveFiltersContext>
  );
}

test("Remind me later hides the tooltip until a week has passed", async () => {
  await openWorkspace({ history: true });
  await routingStatusClient().set({ status: RoutingStatus.NotAcceptingChats });
  // Three opened chats meet the threshold exactly, and the date range in the URL below makes the
  // archive count as filtered.
  useOpenedChatsStore.setState({ openedChats: 3 });
  await renderScreen(<Archive />, { at: "/?date_range=last_7_days" });
  const remind = page.getByRole("button", { name: "Remind me later" });
  await expect.element(remind).toBeVisible();
  await remind.click();
  await expect.element(remind).not.toBeInTheDocument();

  const today = Temporal.Now.plainDateISO();
  const store = useReportsNotificationsStore.getState();
  expect(store.chatTopicsPromoTooltipRemindUntil).toBe(today.add({ days: 7 }).toString());
  // A date equal to today no longer postpones, so the tooltip returns without a reload.
  store.setChatTopicsPromoTooltipRemindUntil(today.toString());
  await expect.element(remind).toBeVisible();
}, 60_000);
