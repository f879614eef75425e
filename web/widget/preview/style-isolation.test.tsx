import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { buildPreviewEvent } from "./preview-events";
import { PREVIEW_AGENT_ID } from "./preview-ids";
import { WidgetPreview } from "./WidgetPreview";
import { WidgetPreviewProvider } from "./WidgetPreviewContext";

const SHOP = "https://shop.example/lamp";
const PRODUCT = buildPreviewEvent("product_cards", PREVIEW_AGENT_ID, {
  cards: [
    {
      title: "Lamp",
      image: { url: "data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg'/>" },
      buttons: [{ type: "url", text: "View", value: SHOP, postbackId: "view", userIds: [], role: "default" }],
      ecommerce: { productId: "lamp", viewType: "select", addons: [{ addonType: "more_items" }] },
    },
  ],
});

/** Every computed property of the elements. Custom properties always inherit, and count only where they are used. */
function readStyles(elements: Element[]): string[] {
  return elements.flatMap((element, index) => {
    const style = getComputedStyle(element);
    const names = [...style].filter((name) => !name.startsWith("--"));
    return names.map((name) => `${element.localName} ${index} ${name}: ${style.getPropertyValue(name)}`);
  });
}

/** Returns the properties that `change` alters. All of it is synchronous, so that no animation moves in between. */
function findChanges(elements: Element[], change: () => void): string[] {
  const before = readStyles(elements);
  change();
  return readStyles(elements).filter((value, index) => value !== before[index]);
}

/** Turns off the style rules of some sheets until the test ends. Their fonts stay. */
function disableRules(sheetSelector: string): void {
  const rules = [...document.querySelectorAll<HTMLStyleElement>(sheetSelector)]
    .flatMap(({ sheet }) => [...(sheet?.cssRules ?? [])])
    .filter((rule) => rule instanceof CSSStyleRule);
  expect(rules.length).toBeGreaterThan(0);
  for (const rule of rules) {
    const { selectorText } = rule;
    rule.selectorText = ":not(*)";
    onTestFinished(() => {
      rule.selectorText = selectorText;
    });
  }
}

test("no style leaks between a preview and the application", async () => {
  await render(
    <main data-testid="screen">
      <p>
        <a href={SHOP}>Shop</a> <button type="button">Save</button> <input /> <textarea /> <svg aria-hidden />
      </p>
      <WidgetPreviewProvider>
        <WidgetPreview
          initialMessages={[{ author: "agent", text: `See [our **lamps**](${SHOP})` }]}
          initialEvents={[{ ...PRODUCT, timestamp: 0 }]}
        />
      </WidgetPreviewProvider>
    </main>,
  );
  await expect.element(page.getByTestId("product-card")).toBeVisible();
  const screen = page.getByTestId("screen").element() as HTMLElement;
  const widget = [...screen.querySelectorAll("[dir], [dir] *")];
  const application = [document.documentElement, document.body, screen, ...screen.querySelectorAll(":scope > p *")];

  // Scrollbars have no computed style to compare, but the application's rules apply only without a `scrollbar-color`.
  expect(widget.map((element) => getComputedStyle(element).scrollbarColor)).not.toContain("auto");
  // A component's own style wins over the widget's default for links.
  await expect.element(page.getByTestId("product-card-url-button")).toHaveStyle({ textDecorationLine: "none" });

  const intoWidget = findChanges(widget, () => {
    disableRules("style[data-vite-dev-id$='theme.css']");
    screen.style.cssText = "color: red; font: italic 30px/3 serif; letter-spacing: 3px; text-align: end; cursor: wait";
  });
  expect(intoWidget).toEqual([]);
  expect(findChanges(application, () => disableRules("style[data-emotion]"))).toEqual([]);
});
