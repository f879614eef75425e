/*
 * Tests the inbox layout in a browser, with its navigation, AI agent redirects and product tours.
 * `renderInbox` mounts it under `/inbox` with real AI agent routes and a placeholder for other
 * pages. Tests that need a certain workspace call `openWorkspace` before rendering, and many then
 * check the navigation store or the sandbox's record as well as the screen.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery, forgetAiAgent } from "@/services/ai-agents/agents/agents.list";
import { ticketViews } from "@/services/fernholt/views/views.list";
import { onboardingClient } from "@/services/onboarding/onboarding.instance";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { ProductTourIds, useProductTourStore } from "@/stores/onboarding/product-tour";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as aiAgentChats from "../chats/ai-agents/ai-agent-chats.route";
import { InboxLayout } from "./InboxLayout";

/**
 * A test that passes no `width` gets the screen only after the ticket views have appeared in the
 * navigation. With a width this wait is skipped, since a narrow window need not show them.
 */
async function renderInbox(at: string, width?: number) {
  const element = (
    <AppFrame>
      <InboxLayout />
    </AppFrame>
  );
  const screen = await renderScreen(
    [
      {
        path: "/inbox",
        element,
        children: [
          routeOf("ai-agents/:agentId/active", aiAgentChats),
          routeOf("ai-agents/active", aiAgentChats),
          { path: "*", element: <p>Content</p> },
        ],
      },
      { path: "/settings/*", element: <p>Settings</p> },
    ],
    {
      at,
      width,
    },
  );
  if (!width) await expect.element(screen.getByTestId("ticket-views-navigation-group")).toBeInTheDocument();
  return screen;
}

const view = (id: string) => page.getByTestId(`ticket-view-nav-item-${id}`);
/**
 * The match is exact, so that "Chats" doesn't also find buttons whose longer names contain it.
 */
const group = (name: string) => page.getByRole("button", { name, exact: true });
const tourButton = (name: string) => page.getByRole("dialog", { name: "Product tour" }).getByRole("button", { name });
const getTours = async () => (await onboardingClient().getTours()).result?.product_tours;

test("the groups stay as they are when their entries and the code that moves them have loaded", async () => {
  await renderInbox("/inbox/chats/all");
  // Later tests find them loaded.
  const headers = ["Chats", "Tickets", "AI Agents"].map((name) => group(name).element());
  // The fourth drag handle shows that the code for reordering has loaded and that all four
  // sections have one. Only then does the next check mean anything.
  await expect.element(page.getByRole("button", { name: "Drag to reorder" }).nth(3)).toBeInTheDocument();
  // The headers were captured before loading ended. One that was replaced by a new element, even
  // an identical one, would be disconnected and show up in this list.
  expect(headers.filter((header) => !header.isConnected)).toEqual([]);
});

test("a folded view unfolds, keeps its filters, and stays active on a ticket's own page", async () => {
  const { router } = await renderInbox("/inbox/tickets/undelivered");
  await expect.element(view("all")).toHaveAttribute("aria-current", "page");
  await expect.element(view("pending")).not.toBeInTheDocument();

  // "Pending" was folded away a moment ago, so being the current page must bring it into view. Its
  // link has to carry the priority filter as well as the sort order.
  await router.navigate("/inbox/tickets/pending?priority=10");
  await expect.element(view("pending")).toHaveAttribute("aria-current", "page");
  await expect
    .poll(() => view("pending").element().getAttribute("href"))
    .toMatch(/pending\?priority=10&sortBy=\w+&order=/);
  // The path of a single ticket names no view, so the one visited last has to stay active.
  await router.navigate("/inbox/tickets/details/1");
  await expect.element(view("pending")).toHaveAttribute("aria-current", "page");

  // Overwriting the stored path imitates another tab. The view opened here must remain active
  // regardless.
  await view("open").click();
  // Another tab opens a different list.
  useInboxNavigationStore.getState().setLastTicketPathname("/inbox/tickets/spam");
  await expect.element(view("open")).toHaveAttribute("aria-current", "page");
});

test("the create menu leads to a new ticket rule, and says where the visit came from", async () => {
  const screen = await renderInbox("/inbox/chats/all");
  await screen.getByRole("button", { name: "Create" }).click();
  await screen.getByRole("menuitem", { name: "Create ticket rule" }).click();
  await expect
    .poll(() => screen.router.state.location)
    .toMatchObject({ pathname: "/settings/routing/ticket-rules", search: "?source=inbox_menu" });
});

test("a view's counter follows new tickets", async () => {
  await openWorkspace({ tickets: 20 });
  await renderInbox("/inbox/chats/all");
  await expect.element(view("open")).toHaveTextContent(/\d/);
  // The entry's text is its label followed by the counter: "Open12" leaves 12, and after one new
  // ticket the entry must read "Open13".
  const count = Number(view("open").element().textContent.replace("Open", ""));
  await sandbox.startTicket({ from: "ada@mail.example", name: "Ada", text: "My fern is brown" });
  await expect.element(view("open")).toHaveTextContent(`Open${count + 1}`);
});

test("a custom view opens the Views group, not Tickets", async () => {
  await openWorkspace();
  // Clears the stored fold state, so that what is open follows from the visited path and not from
  // an earlier test.
  useInboxNavigationStore.getState().setSectionsUnfoldState({});
  // The first listed view serves as the custom one. The default only satisfies the type of a
  // possibly empty list.
  const [id = ""] = await ticketViews.list.ensure();
  await renderInbox(`/inbox/tickets/${id}`);
  await expect.element(view(id)).toHaveAttribute("aria-current", "page");
  await expect.element(group("Tickets")).toHaveAttribute("aria-expanded", "false");
});

test("a channel's view is in the Views group, and links to the setup screen until the channel is onboarded", async () => {
  const screen = await renderInbox("/inbox/chats/whatsapp/some-chat");
  const telegram = screen.getByRole("link", { name: "Telegram" });
  await expect.element(screen.getByRole("link", { name: "WhatsApp" })).toHaveAttribute("aria-current", "page");
  // Telegram isn't onboarded in this workspace, so its entry leads to the promo page and must
  // still count as active there.
  await expect.element(telegram).toHaveAttribute("href", "/inbox/channel-promo/telegram");
  await telegram.click();
  await expect.element(telegram).toHaveAttribute("aria-current", "page");
  await expect.element(screen.getByRole("link", { name: "SMS" })).not.toBeInTheDocument();
});

test("a dragged order is undone when it can't be saved, and kept when it can", async () => {
  const screen = await renderInbox("/inbox/chats/all");
  const getFirst = () => useInboxNavigationStore.getState().sectionsOrder[0];
  // The second handle belongs to Tickets as long as the order is the initial one. The first drag
  // is undone, so the same helper works for the second.
  const dragTicketsUp = () =>
    userEvent.dragAndDrop(screen.getByRole("button", { name: "Drag to reorder" }).nth(1), group("Chats"), {
      steps: 10,
    });
  // Folds both groups, so that their entries don't lie between the handle and its target. The
  // check below waits until the tickets' entries are gone.
  await group("Chats").click();
  await group("Tickets").click();
  await expect.element(view("all")).not.toBeInTheDocument();

  // Every request fails from here on, not just the one that saves the order, so the mock must go
  // before the second drag. The cleanup also restores it if an assertion fails earlier.
  const refusal = vi.spyOn(window, "fetch").mockResolvedValue(new Response("{}", { status: 500 }));
  onTestFinished(() => refusal.mockRestore());
  await dragTicketsUp();
  await expect.element(screen.getByText("Couldn't save the order of sections. Try again.")).toBeVisible();
  expect(getFirst()).toBe("chats");

  refusal.mockRestore();
  await expect.element(group("Tickets")).toBeVisible();
  await dragTicketsUp();
  // The saved order is looked for in the sandbox's log, which proves that it was sent and not
  // merely changed in the store.
  await expect
    .poll(async () => JSON.stringify(await sandbox.getLog()))
    .toContain('["tickets","chats","ai-agents","views"]');
  expect(getFirst()).toBe("tickets");
});

test("who looks at an AI agent's chats is led on when it is removed: to the others', or to the only other one's", async () => {
  await openWorkspace();
  const [first = "", second = "", third = ""] = await aiAgentsQuery.ensure();
  // Spying on subscriptions tells the test when the redirect's listener exists. An agent removed
  // before that would announce it to nobody.
  const listen = vi.spyOn(eventBus(), "on");
  onTestFinished(() => listen.mockRestore());
  const { router } = await renderInbox(getAiAgentChatsPath(third));
  // The list opens one of its chats by itself.
  const expectPath = (path: string) => expect.poll(() => `${router.state.location.pathname}/`).toContain(`${path}/`);
  await expect
    .element(page.getByRole("link", { name: aiAgentQuery.read(third)?.name }))
    .toHaveAttribute("aria-current", "page");
  await expect.element(page.getByRole("heading", { name: "No chats to preview" })).toBeVisible();
  // What leads on loads after the first screen.
  await expect.poll(() => listen.mock.calls.flat()).toContain(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_AI_AGENT);
  // Two agents remain after the third is removed, so the way leads to the chats of all agents.
  forgetAiAgent(third);
  await expectPath(getAiAgentChatsPath());

  await router.navigate(getAiAgentChatsPath(first));
  forgetAiAgent(second);
  await expectPath(getAiAgentChatsPath(first));
});

test("a migrated workspace gets the tour once; it blocks shortcuts, and only a replay can be skipped", async () => {
  await openWorkspace({ workspace: "moved" });
  await renderInbox("/inbox/chats/all");
  await tourButton("Show me around").click();
  await expect.element(tourButton("Next")).toHaveFocus();
  await expect.element(tourButton("Skip")).not.toBeInTheDocument();

  // Listens on the document, where a key press inside the tour would arrive if it were let
  // through.
  const shortcut = vi.fn();
  document.addEventListener("keydown", shortcut);
  onTestFinished(() => document.removeEventListener("keydown", shortcut));
  // Enter presses the focused "Next", so the tour moves to its second step although the document's
  // listener hears nothing.
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("2 of 4")).toBeVisible();
  expect(shortcut).not.toHaveBeenCalled();

  // Two more clicks lead from step 2 to step 4, the last one, whose button finishes the tour.
  await tourButton("Next").click();
  await tourButton("Next").click();
  await tourButton("Finish tour").click();
  await expect.poll(getTours).toEqual({ migrated_inbox: { completed: true } });

  // A replay may be skipped, but that must not overwrite the stored completion. Nor may this tour
  // change the agent's routing status, as the last check shows.
  useProductTourStore.getState().startTour(ProductTourIds.MigratedInbox, 1);
  await tourButton("Skip").click();
  expect(await getTours()).toEqual({ migrated_inbox: { completed: true } });
  expect(await sandbox.getPayloads("set_routing_status")).toEqual([]);
});

test("the sample chat's tour can end by accepting chats", async () => {
  await renderInbox("/inbox/chats/all");
  useProductTourStore.getState().startTour(ProductTourIds.SampleChat, 5);
  await tourButton("Start accepting chats").click();
  // Compares the full list of payloads, so a second or different status change would fail too.
  await expect.poll(() => sandbox.getPayloads("set_routing_status")).toEqual([{ status: "accepting_chats" }]);
});

test("a narrow window skips the tour", async () => {
  await openWorkspace({ workspace: "moved" });
  // A width of 390 is below the 767 pixels at which the layout turns narrow. The tour is stored as
  // skipped without any click.
  await renderInbox("/inbox/chats/all", 390);
  await expect.poll(getTours).toEqual({ migrated_inbox: { skipped: true } });
});
