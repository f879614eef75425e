/*
 * Drives the rendered widget in a browser through agent messages with cards, products and quick
 * replies. Each test gets its own store from `show`, which records what the visitor sends, adds
 * one agent event and renders. The tests then press buttons or change the store, and check the
 * page, the recorded events or both. Those that need time to pass fake the timeouts after
 * rendering.
 */
import { afterEach, expect, it, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { quintaroChatId } from "../store/ids";
import type { EventProperties, RichButton, RichCardData, WidgetEvent } from "../store/records.types";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";

const IMAGE = "data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' width='300' height='200'/>";
/**
 * Exact, since "A" would otherwise match any name with that letter, and "Add to cart" also "Add to
 * cart Fern".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const reply = (text: string): RichButton => ({ type: "message", text, postbackId: text });

/**
 * Prices rise from 10 by the position of the size: with `product("Small", "Large")`, Small costs
 * 10 and Large 11.
 */
const product = (...sizes: string[]): RichCardData => ({
  title: "Fern",
  image: { url: IMAGE },
  buttons: [{ type: "add_to_cart", text: "Add to cart", postbackId: "add" }],
  ecommerce: {
    productId: "fern",
    viewType: "tags",
    label: "Size",
    options: sizes.map((label, index) => ({ optionId: label, label, price: 10 + index })),
  },
});

async function show(type: string, properties: EventProperties, { isPreview = false, rtl = false } = {}) {
  const store = createTestWidgetStore({ isPreview, rtl });
  const sent: WidgetEvent["properties"][] = [];
  store.on("send_event", ({ event }) => sent.push(event.properties));
  const receive = (id: string, type: string, properties: EventProperties) =>
    store.addEvent(quintaroChatId, { id, type, author: TEST_AGENT_ID, properties });
  receive("rich", type, properties);
  await renderTestWidget(store);
  return { store, sent, receive };
}

// Runs after a failure too, so fake timers and spies do not leak into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it("sends one message for a double click on a card, and none once the chat is over", async () => {
  const { store, sent } = await show("carousel", {
    cards: [{ title: "Light", buttons: ["A", "B", "C", "D"].map(reply) }],
  });
  // D is the fourth button, one more than the card shows at first.
  await button("Show more").click();
  // `force` skips the wait for an actionable button, so both clicks are made whatever the first
  // does to it.
  await button("D").dblClick({ force: true });
  // `toMatchObject` also compares the length of an array, so a second message would fail here.
  expect(sent).toMatchObject([{ text: "D", triggeredBy: { type: "action_button", event: "rich" } }]);
  store.updateChat(quintaroChatId, { active: false });
  await expect.element(button("A")).toHaveAttribute("disabled");
});

it.each([false, true])("pages a carousel to its last card (right-to-left: %s)", async (rtl) => {
  await show("carousel", { cards: ["Fern", "Moss"].map((title) => ({ title })) }, { rtl });
  // The ratio allows for a next card that already peeks in at the edge.
  await expect.element(page.getByText("Moss")).not.toBeInViewport({ ratio: 0.9 });
  await button("Next item").click();
  await expect.element(page.getByText("Moss")).toBeInViewport({ ratio: 0.9 });
  await expect.element(button("Next item")).not.toBeInTheDocument();
});

it.each(["rich_message", "carousel"])("copies a code from a %s, also once the chat is over", async (type) => {
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const card: RichCardData = { title: "10% off", buttons: [{ type: "copy", text: "Your code", value: "FERN10" }] };
  // Both keys are given, so that the same properties serve either type of message.
  const { store } = await show(type, { card, cards: [card] });
  store.updateChat(quintaroChatId, { active: false });
  await button("Your code").click();
  expect(write).toHaveBeenCalledExactlyOnceWith("FERN10");
});

it("offers quick replies until one is chosen", async () => {
  const { sent } = await show("message", { text: "How much light?", quickReplies: [reply("A lot"), reply("Some")] });
  await page.getByRole("group", { name: "How much light?" }).getByRole("button", { name: "Some" }).click();
  expect(sent).toMatchObject([{ text: "Some" }]);
  await expect.element(button("A lot")).not.toBeInTheDocument();
});

it("lets nothing in a card run script or navigate the application around a preview", async () => {
  const buttons: RichButton[] = [
    { type: "url", text: "Shop", value: "https://shop.example", target: "current" },
    { type: "url", text: "Script", value: " javascript:alert(1)" },
    { type: "webview", text: "Frame", value: "javascript:alert(1)" },
  ];
  const card = { title: "<img src=x onerror=alert(1)>", image: { url: IMAGE, link: "data:text/html,x" }, buttons };
  await show("rich_message", { card }, { isPreview: true });
  await button("Frame").click();
  await expect.element(page.getByText("Link attached to the button is invalid.")).toBeVisible();
  await expect.element(page.getByText(card.title)).toBeVisible();
  const links = page.getByTestId("message-list").getByRole("link").elements();
  // The script button and the image's link must not be links at all. "Shop" asks for the current
  // page, which `toButtonProps` would turn into `_parent`; in a preview it has to be `_blank`.
  expect(links.map((link) => [link.textContent, link.getAttribute("target")])).toEqual([["Shop", "_blank"]]);
  expect(document.querySelector("iframe")).toBeNull();
});

it("adds the chosen variant once, and confirms it when the shop has", async () => {
  const { store, sent } = await show("product_cards", { cards: [product("Small", "Large")] });
  await page.getByRole("combobox", { name: "Size" }).selectOptions("Large");
  await expect.element(page.getByText("$11.00")).toBeVisible();
  await button("Add to cart").dblClick({ force: true });
  expect(sent).toMatchObject([{ postback: { ecommerce: { product_id: "fern", option_id: "Large", quantity: 1 } } }]);

  // A response for another postback leaves the card pending; its key joins the event's id and the
  // product's. Only the response for "add" confirms.
  store.emit("incoming_rich_message_postback", { eventId: "rich", postbackId: "view" });
  expect(store.getApplicationState("pendingProductCardKeys")).toEqual(["rich:fern"]);
  store.emit("incoming_rich_message_postback", { eventId: "rich", postbackId: "add" });
  await expect.element(page.getByRole("status", { name: "Added" })).toBeVisible();
});

it("counts by keyboard, and falls back to the cart's quantity when the shop never responds", async () => {
  const { store, sent } = await show("product_cards", { layout: "list", cards: [product("Small")] });
  const counter = (quantity: number) => page.getByRole("group", { name: `Quantity of Fern: ${quantity}` });
  const add = button("Add to cart Fern");
  await expect.element(add).toBeVisible();
  // Only timeouts are faked, so animation frames still run; with `shouldAdvanceTime` the fake
  // clock also follows real time.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  add.element().focus();
  await userEvent.keyboard("{Enter}");
  // The counter replaces the pressed button, so the focus has to move into it for the next Enter
  // to count.
  await expect.element(button("Increase quantity")).toHaveFocus();
  vi.advanceTimersByTime(1000);
  await userEvent.keyboard("{Enter}");
  await expect.element(counter(2)).toBeVisible();
  vi.advanceTimersByTime(1000);
  // Each message carries the new total, not the step.
  expect(sent.map(({ postback }) => postback?.ecommerce?.quantity)).toEqual([1, 2]);

  async function fillCart(quantity: number) {
    const items = [{ variantId: "Small", quantity }];
    store.setApplicationState({ cart: { count: quantity, currency: "USD", total: 10, items } });
    await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
  }
  // A cart that lags behind, at 1, does not undo the optimistic 2. Once it has reached 2 the
  // optimistic value is done with, so the next drop to 1 is shown.
  await fillCart(1);
  expect(store.getApplicationState("optimisticCartQuantities")).toEqual({ Small: 2 });
  await fillCart(2);
  await fillCart(1);
  await counter(1).getByRole("button", { name: "Remove from cart" }).click();
  await expect.element(add).toHaveFocus();
  // No response ever comes, so after the wait the removal is undone and the cart's 1 is back.
  vi.advanceTimersByTime(10_000);
  await expect.element(counter(1)).toBeVisible();
});

it("loads a product's gallery into the lightbox, whose button opens the shop's page in a guarded frame", async () => {
  const gallery = [IMAGE, IMAGE.replace("300", "400")];
  // A response body can be read once, so this serves a single fetch.
  vi.spyOn(window, "fetch").mockResolvedValue(Response.json(gallery));
  const buttons: RichButton[] = [
    { type: "show_gallery", text: "Gallery", value: "https://shop.example/fern.json", postbackId: "gallery" },
    { type: "open_external", text: "Configure", value: "http://127.0.0.1:9/fern", postbackId: "open" },
  ];
  const { store, sent } = await show("product_cards", { cards: [{ ...product("Small"), buttons }] });
  await button("Enlarge image — Fern").click();
  await expect.poll(() => store.getApplicationState("lightbox").productImages.orderedEventIds).toHaveLength(2);
  await page.getByRole("dialog").getByRole("button", { name: "Configure" }).click();

  const frame = page.getByTestId("moment-app");
  await expect.element(frame).toHaveAttribute("src", "http://127.0.0.1:9/fern");
  // The lookahead fails on any permission with "navigation" in its name, so the frame may not be
  // allowed to navigate the page around it.
  expect(frame.element().getAttribute("sandbox")).toMatch(/^allow-forms (?!.*navigation)/);
  expect(frame.element().getAttribute("allow")).toBe(
    "clipboard-read; clipboard-write; autoplay; display-capture *; microphone *; camera *; display-capture *; " +
      "picture-in-picture *; fullscreen *; clipboard-write *;",
  );
  expect(sent.map(({ postback }) => postback?.type)).toEqual(["show_gallery", "open_external"]);
});

it("holds products back until the streamed answer above them is complete", async () => {
  const { store, receive } = await show("message", { text: "Let me see.\n\n\nOne moment." });
  receive("answer", "message", { text: "These suit", isStreamingPreview: true });
  await expect.element(page.getByText("suit")).toBeVisible();
  receive("products", "product_cards", { cards: [product("Small")] });
  await expect.element(page.getByTestId("product-card")).not.toBeVisible();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"], shouldAdvanceTime: true });
  store.updateEvent(quintaroChatId, "answer", { properties: { isStreamingPreview: false } });
  await vi.waitFor(() => {
    // Every attempt moves the fake clock on by two seconds, so the exact delay of the reveal does
    // not matter.
    vi.advanceTimersByTime(2000);
    expect(getComputedStyle(page.getByTestId("product-card").element()).visibility).toBe("visible");
  });
});
