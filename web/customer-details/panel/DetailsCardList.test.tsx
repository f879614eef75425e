/*
 * Exercises the card list in a real browser: cards that open by themselves, and reordering by
 * keyboard. Both tests render the list inside the app's providers and work through accessible
 * roles; the second reads the saved order from the panels store.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { useDetailPanelsStore } from "@/stores/detail-panels";
import { renderInApp } from "@/testing/render-in-app";
import { DetailsCardList } from "./DetailsCardList";
import { DraggableDetailsCard } from "./DraggableDetailsCard";
import type { AutoExpansion } from "./details-card-context";

const card = (id: string, autoExpansion?: AutoExpansion) => ({
  id,
  autoExpansion,
  content: <DraggableDetailsCard label={id}>Content</DraggableDetailsCard>,
});

test("a card opens by itself for a new trigger, and stays closed once the agent has closed it", async () => {
  // Builds a new triggers array on each call, so a rerender with the same names also tests that
  // they are compared by content.
  const list = (...activeTriggers: string[]) => (
    <DetailsCardList section="chats" cards={[card("Orders", { conversationKey: "t1", activeTriggers })]} />
  );
  const screen = await renderInApp(list("cart"));
  const toggle = screen.getByRole("button", { name: "Orders" });
  await expect.element(toggle).toHaveAttribute("aria-expanded", "false");
  await screen.rerender(list("cart", "order"));
  await expect.element(toggle).toHaveAttribute("aria-expanded", "true");
  // The agent closes the card, and the repeated triggers below must not open it again.
  await toggle.click();
  await screen.rerender(list("cart", "order"));
  await expect.element(toggle).toHaveAttribute("aria-expanded", "false");
});

test("a card that is moved by keyboard keeps its new place", async () => {
  const screen = await renderInApp(<DetailsCardList section="tickets" cards={[card("Info"), card("Tags")]} />);
  const handle = screen.getByRole("button", { name: "Drag to reorder" }).first();
  // Wait for the handle first, since element() needs it to be on the page.
  await expect.element(handle).toBeInTheDocument();
  handle.element().focus();
  await userEvent.keyboard(" ");
  // The status text shows that the space key has picked the card up; an arrow key sent sooner
  // could be lost.
  await expect.element(screen.getByRole("status")).not.toBeEmptyDOMElement();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(screen.getByRole("status")).toHaveTextContent(/2|Tags/);
  await userEvent.keyboard(" ");
  // Polled, because the drop may reach the store a moment after the key press.
  await expect.poll(() => useDetailPanelsStore.getState().panels.tickets.order).toEqual(["Tags", "Info"]);
});
