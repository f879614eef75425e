/*
 * Tests the details column beside a chat in a real browser, against a sandbox that can start
 * chats, delay answers and make requests fail. Most tests open Ada's chat through `openDetails`
 * and then act as an agent would. Several move on to a second chat, since the column stays mounted
 * and could carry state over from one customer to the next.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { DrawerHeader } from "@/customer-details/drawer/DetailsDrawer";
import { DetailsDrawerViewsContext, type DrawerViewProps } from "@/customer-details/drawer/details-drawer.context";
import { queryClient } from "@/foundation/query/query-client.instance";
import { chatQuery } from "@/services/agent-chat/chats/chat-records";
import { getInboxSidebarStore } from "@/stores/inbox-sidebar";
import { useUiPreferencesStore } from "@/stores/ui-preferences";
import { openWorkspace, renderScreen, sandbox, waitForConnection } from "@/testing/render-screen";
import { DetailsPanelNarrowGate } from "../../narrow/DetailsPanelNarrowGate";
import { StartedOnRow } from "./ChatInfoRows";
import { OpenChatDetails } from "./OpenChatDetails";

/**
 * Its heading names the customer, which shows whose data the drawer received.
 */
const views = { ticket: ({ customer }: DrawerViewProps) => <DrawerHeader title={`Ticket for ${customer?.name}`} /> };

/**
 * The workspace and the chat must exist before rendering, because the start address needs the
 * chat's ids. The returned `card` is a locator that looks the element up on each use, so it still
 * works after moving to another chat.
 */
async function openDetails(width?: number) {
  await openWorkspace();
  const ada = await sandbox.startChat({ name: "Ada Quill", text: "My parcel is late" });
  const element = (
    <DetailsDrawerViewsContext value={views}>
      <DetailsPanelNarrowGate section="chats" panelId="chat-details">
        <div style={{ display: "flex", justifyContent: "end" }}>
          <OpenChatDetails />
        </div>
      </DetailsPanelNarrowGate>
    </DetailsDrawerViewsContext>
  );
  // One route serves both chats, so navigating changes the parameters and keeps the components
  // mounted.
  const screen = await renderScreen([{ path: "/:chatId/:threadId", element }], {
    at: `/${ada.chat_id}/${ada.thread_id}`,
    width,
  });
  await waitForConnection();
  return { screen, ada, card: screen.getByRole("region", { name: "Customer" }) };
}

test("a refused name returns to the old one, and an edit never reaches another customer", async () => {
  const { screen, card } = await openDetails();
  // Only one update is refused. A second one would show up in the log that is counted at the end.
  await sandbox.setFaults({ fail: [{ match: "update_customer", status: 400, times: 1 }] });
  await card.getByText("Ada Quill").click();
  await userEvent.keyboard("s{Enter}");
  await expect.element(screen.getByText("Couldn't update customer info.")).toBeVisible();

  // The match must be exact: the refused name "Ada Quills" contains the old one and would pass a
  // loose match.
  await card.getByText("Ada Quill", { exact: true }).click();
  // This edit is left open, without Enter, while the agent moves to Bo's chat.
  await userEvent.keyboard(" typed");
  const bo = await sandbox.startChat({ name: "Bo Rask", text: "Hi" });
  await screen.router.navigate(`/${bo.chat_id}/${bo.thread_id}`);
  await expect.element(card.getByText("Bo Rask", { exact: true })).toBeVisible();
  // The details follow the chat with a delay, so the log is read only after they show Bo's thread.
  await expect.element(screen.getByRole("group", { name: "Chat ID" })).toHaveTextContent(bo.thread_id);
  // The one entry is the refused update. Another would mean that the unfinished name had been
  // sent.
  expect((await sandbox.getLog()).filter(({ name }) => name.includes("update_customer"))).toHaveLength(1);
});

test("a suggested tag is added, and a refused removal brings it back", async () => {
  const { screen } = await openDetails();
  await screen.getByRole("button", { name: "delivery", exact: true }).click();
  const remove = screen.getByRole("button", { name: "Remove delivery" });
  await expect.element(remove).toBeInTheDocument();

  // Set after the tag has been added, and matches only its removal.
  await sandbox.setFaults({ fail: [{ match: "untag_thread", error: "internal" }] });
  await screen.getByRole("button", { name: "Add tag" }).click();
  // "LIV" finds "delivery", so the search ignores case and looks inside words. The tag is already
  // on the chat, so Enter takes it off.
  await screen.getByPlaceholder("Search tags").fill("LIV");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Couldn't remove tag: delivery")).toBeVisible();
  // The checked item shows that the tag came back after the refusal.
  await expect.element(screen.getByRole("menuitemcheckbox", { name: "delivery" })).toBeChecked();
  await screen.getByPlaceholder("Search tags").fill("refund");
  await expect.element(screen.getByText("No tags found")).toBeVisible();
});

test("the next chat gets its suggested tags at once too", async () => {
  const { screen } = await openDetails();
  const suggestion = screen.getByRole("button", { name: "delivery", exact: true });
  await expect.element(suggestion).toBeVisible();
  const bo = await sandbox.startChat({ name: "Bo Rask", text: "Where is my parcel?" });
  await screen.router.navigate(`/${bo.chat_id}/${bo.thread_id}`);
  // Without this wait, the suggestion found next could still be the one from Ada's chat.
  await expect.element(screen.getByRole("group", { name: "Chat ID" })).toHaveTextContent(bo.thread_id);
  await expect.element(suggestion).toBeVisible();
});

test("the tag shortcut opens a collapsed column, its card and the picker", async () => {
  const { screen } = await openDetails();
  await expect.element(screen.getByRole("button", { name: "Add tag" })).toBeEnabled();
  // Closes the tags card, and the "]" that follows collapses the column. The shortcut then has to
  // undo both before the picker can take the focus.
  await screen.getByRole("button", { name: "Chat tags" }).click();
  await userEvent.keyboard("]");
  await expect.element(screen.getByText("Chat info")).not.toBeVisible();
  await userEvent.keyboard("{Control>}{Shift>}L{/Shift}{/Control}");
  await expect.element(screen.getByPlaceholder("Search tags")).toHaveFocus();
  await expect.element(screen.getByRole("button", { name: "Chat tags" })).toHaveAttribute("aria-expanded", "true");
});

test("the Copilot can be asked before the chat has loaded", async () => {
  const { screen, card } = await openDetails();
  const bo = await sandbox.startChat({ name: "Bo Rask", text: "Hi" });
  // The chat has to be in the cache before it is removed, or it could arrive later and there would
  // be nothing left to load.
  await expect.poll(() => chatQuery.read(bo.chat_id)).toBeDefined();
  queryClient().removeQueries({ queryKey: chatQuery.getKey(bo.chat_id) });
  // The delay keeps the chat's request pending while the Copilot is opened and typed into.
  await sandbox.setFaults({ delay_ms: 500 });
  await screen.router.navigate(`/${bo.chat_id}/${bo.thread_id}`);
  // The details follow the messages.
  await expect.element(card.getByText("Ada Quill")).not.toBeInTheDocument();
  await userEvent.keyboard("{Control>}/{/Control}");
  await expect.element(screen.getByRole("textbox", { name: "Ask Copilot" })).toHaveFocus();
  await userEvent.keyboard("who?");
  // The focus alone isn't enough: the typed text must also stay in the box.
  await expect.element(screen.getByRole("textbox", { name: "Ask Copilot" })).toHaveValue("who?");
});

test("a dragged width is stored within the room that the window leaves, until a double-click", async () => {
  const { screen } = await openDetails();
  const handle = screen.getByRole("separator", { name: "Resize panel" });
  // Dragging almost to the window's left edge asks for more width than there is, so the stored 540
  // is the limit and not the pointer's distance.
  await userEvent.dragAndDrop(handle, document.body, { targetPosition: { x: 10, y: 10 } });
  await expect.poll(() => useUiPreferencesStore.getState().panelWidths).toEqual({ "chat-details": 540 });
  await handle.dblClick();
  // A double-click removes the stored entry rather than saving a default width.
  expect(useUiPreferencesStore.getState().panelWidths).toEqual({});
});

test("a drawer opens over a column that has no room, and Escape closes both", async () => {
  const { screen, ada } = await openDetails(900);
  // At a width of 900 the column starts collapsed, which this button proves.
  await expect.element(screen.getByRole("button", { name: "Expand panel" })).toBeVisible();
  // The drawer is opened through the store, under the thread's id, and "ticket" picks the view
  // registered at the top.
  getInboxSidebarStore().getState().setSidebar(ada.thread_id, { sidebar_content: "ticket" });
  await expect.element(screen.getByRole("heading", { name: "Ticket for Ada Quill" })).toBeVisible();
  // A single Escape has to close both. The button is back only when the column is collapsed again.
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("button", { name: "Expand panel" })).toBeVisible();
});

test("a start page that isn't on the web is no link", async () => {
  const screen = await renderScreen(<StartedOnRow url="javascript:alert(1)" />);
  // Waiting for the text first matters, because the check for links doesn't wait and would pass on
  // an empty page.
  await expect.element(screen.getByText("javascript:alert(1)")).toBeVisible();
  expect(screen.getByRole("link").elements()).toEqual([]);
});
