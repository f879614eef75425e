import type { Page } from "@playwright/test";

/** The widget as a visitor of the shop sees it. */
export function widgetOf(shop: Page) {
  const frame = shop.frameLocator("iframe[title='Chat widget']");
  return {
    frame,
    launcher: shop.getByRole("button", { name: "Open the chat" }),
    messages: frame.getByRole("grid", { name: "Chat messages" }),
    composer: frame.getByRole("textbox", { name: "Write a message…" }),
    button: (name: string | RegExp) => frame.getByRole("button", { name, exact: true }),
  };
}
