/*
 * Plays a visitor in the demo shop who receives rich messages in the widget, while a signed-in
 * agent has the inbox open. `startChat` brings both sides to a delivered first message and hands
 * back the widget, a finder for its buttons and `receive`, which asks the shop page for a rich
 * message by name. The tests then act on those messages and look for the effect in the chat or the
 * shop's cart.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../sandbox/testing/control-client";
import { openInbox } from "./support/inbox";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

/** Starts a chat with the signed-in agent, in a second window. */
async function startChat(agentPage: Page, shop: Page, origin: string, sandbox: SandboxControl) {
  await openInbox(agentPage, sandbox);
  const { frame: widget, launcher, button } = widgetOf(shop);
  await shop.goto(`${origin}/customer?page=/returns`);
  await launcher.click();
  await widget.getByRole("textbox").fill("I need a plant");
  await shop.keyboard.press("Enter");
  // Waits until the message is confirmed, so the rich messages are requested for a chat that
  // exists.
  await expect(widget.getByText("Delivered")).toBeVisible();
  await shop.getByText("Get a rich message").click();
  return {
    widget,
    button,
    // These buttons belong to the shop page around the widget, so they are sought there and not in
    // the frame.
    receive: (name: string) => shop.getByRole("button", { name, exact: true }).click(),
  };
}

test("a visitor picks a quick reply and fills the shop's cart from product cards", async ({
  agentPage,
  browser,
  origin,
  sandbox,
}) => {
  // `browser.newPage` makes a context of its own, so the visitor doesn't share the agent's
  // cookies. Closing the page ends that context too.
  const shop = await browser.newPage();
  const { widget, button, receive } = await startChat(agentPage, shop, origin, sandbox);
  await receive("Quick replies");
  await button("Hardly any").click();
  await expect(button("A lot")).toBeHidden();

  await receive("Products");
  // Cuts off one cart request, so the first click shows the error and the second gets through.
  await shop.route(/\/customer\/cart\b/, (route) => route.abort(), { times: 1 });
  await button("Add to cart").first().click();
  await expect(widget.getByRole("grid")).toContainText("We couldn't update your cart.");
  // `count` reads once without retrying, which is enough here because the error has already been
  // awaited.
  expect(await widget.getByRole("group", { name: /^Quantity of/ }).count()).toBe(0);
  await button("Add to cart").first().click();
  await expect(widget.getByRole("group", { name: "Quantity of Monstera deliciosa: 1" })).toBeVisible();
  // How many pages are left depends on how far the clicks above have scrolled the cards.
  await expect(async () => {
    // One pass turns at most one page and then fails while the button is still there, so `toPass`
    // repeats it until the last card is reached.
    if (await button("Next item").isVisible()) await button("Next item").click({ timeout: 5000 });
    await expect(button("Next item")).toBeHidden({ timeout: 500 });
  }).toPass();
  const choice = widget.getByTestId("product-card").last();
  await choice.getByRole("combobox", { name: "Plant" }).selectOption("Pothos");
  await choice.getByRole("button", { name: "Add to cart" }).click();
  await expect(choice.getByRole("status", { name: "Added" })).toBeVisible();

  await button("Minimize window").click();
  // Opens the shop's own cart page, to show that the cards changed the shop's cart and not just
  // their own display.
  await shop.getByRole("link", { name: "Cart", exact: true }).click();
  await expect(shop.getByRole("main")).toContainText("Monstera deliciosa");
  await expect(shop.getByRole("main")).toContainText("Pothos");
  await shop.close();
});

test("a Moment writes into the chat, and can't navigate the page around it", async ({
  agentPage,
  browser,
  origin,
  sandbox,
}) => {
  const shop = await browser.newPage();
  const { widget, button, receive } = await startChat(agentPage, shop, origin, sandbox);
  await receive("Moment");
  await button("Book a call").click();
  await expect(widget.getByRole("dialog", { name: "Plant doctor" })).toBeVisible();
  const moment = widget.frameLocator("[data-testid=moment-app]");
  const plant = moment.getByLabel("Plant");
  // A real click gives the frame user activation, with which browsers may allow a navigation that
  // they would otherwise block. The refusal below therefore holds in the more lenient case.
  await plant.click();
  await plant.fill("fern");
  const attempts = await plant.evaluate(() =>
    [window.top, window.parent].map((target) => {
      try {
        // `replace` can be called across origins, and throws when the browser forbids the
        // navigation. The outcome is returned as a word, as a window can't be passed back to the
        // test.
        target?.location.replace("about:blank");
        return "navigated";
      } catch {
        return "refused";
      }
    }),
  );
  expect(attempts).toEqual(["refused", "refused"]);

  // Collapsed, it keeps what was typed.
  await button("Back to chat").click();
  await expect(plant).toBeHidden();
  await button("Show Plant doctor").click();
  // Inside its frame the button seems to stand still while the drawer moves, and a click would miss it.
  await widget
    .getByRole("dialog")
    .evaluate((drawer) => Promise.allSettled(drawer.getAnimations().map(({ finished }) => finished)));
  await moment.getByRole("button", { name: "Book the call" }).click();
  // "fern" was typed before the drawer was collapsed, so this text also proves that the Moment
  // kept its state.
  await expect(widget.getByRole("grid").getByText("I booked a call about my fern")).toBeVisible();
  await expect(widget.getByRole("dialog")).toBeHidden();
  await shop.close();
});
