/*
 * Checks the rules behind cards without drawing them: which props a button gets, what a press does
 * to a store, where a carousel scrolls, and how product data is parsed and priced. Most cases are
 * tables whose rows pair an input with its result. The greeting cases build a fresh test store for
 * each row, so no press affects the next. The carousel cases share one set of measures, and the
 * product cases start from one valid card that they change in a single respect or two.
 */
import { describe, expect, it, vi } from "vitest";
import { quintaroChatId } from "../store/ids";
import type { RichButton, RichCardData } from "../store/records.types";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { prepareRichCard, toButtonProps } from "./card-buttons";
import { convertRtlScroll, getPagePosition } from "./carousel/carousel-scroll";
import { handleRichButton } from "./handle-rich-button";
import { getPriceTexts } from "./products/ProductPrice";
import { parseProductCard } from "./products/product-card-model";

const SHOP = "https://shop.example/ferns";

describe("a card's buttons", () => {
  // Each row leaves out the text, which the test adds on both sides. A URL button without a target
  // opens in a new tab, while "current" turns into `_parent`. The last row expects `{}`: a webview
  // button has no address to follow, so nothing but its text remains.
  it.each<[Omit<RichButton, "text">, object]>([
    [
      { type: "phone", value: "+48123" },
      { href: "tel:+48123", target: "_parent" },
    ],
    [
      { type: "url", value: SHOP, target: "current" },
      { href: SHOP, target: "_parent" },
    ],
    [
      { type: "url", value: SHOP, role: "primary" },
      { href: SHOP, target: "_blank", variant: "primary" },
    ],
    [{ type: "url", value: SHOP, invitation: true }, { invitation: true }],
    [{ type: "url", value: " java\tscript:alert(1)" }, { disabled: true }],
    [{ type: "url", value: "data:text/html,x" }, { disabled: true }],
    [
      { type: "copy", value: "FERN10" },
      { type: "copy", value: "FERN10" },
    ],
    [{ type: "webview", value: SHOP }, {}],
  ])("renders %o as %o", (button, props) => {
    // `toEqual` passes over keys that are `undefined`, so a row needs to list just the props that
    // have a value.
    expect(toButtonProps({ ...button, text: "Go" })).toEqual({ ...props, text: "Go" });
  });

  it("keeps only links working once the chat is over, and flattens on request", () => {
    const buttons: RichButton[] = [
      { type: "message", text: "Yes", role: "primary" },
      { type: "cancel", text: "No" },
      { type: "url", text: "Shop", value: SHOP },
    ];
    // `toMatchObject` compares the lengths of arrays, so two entries for three buttons also prove
    // that "No" is gone. "Shop" has no target of its own and gets "current", as its address is on
    // the same host as the page URL given here. The last argument turns the role of "Yes" from
    // "primary" into "default".
    expect(prepareRichCard({ buttons }, false, false, "https://shop.example/", true)?.buttons).toMatchObject([
      { text: "Yes", role: "default", disabled: true },
      { text: "Shop", target: "current", disabled: false },
    ]);
    expect(prepareRichCard({ buttons }, false, true)?.buttons?.[0]?.disabled).toBe(false);
  });

  // The columns are the button's type, the widget's state after the press, the text of the chat's
  // last event, and whether the Moment view shows.
  it.each<[RichButton["type"], string, string | undefined, boolean]>([
    ["message", "maximized", "Go", false],
    ["webview", "maximized", "Hello", true],
    ["url", "minimized", "Hello", false],
    ["cancel", "minimized", undefined, false],
  ])("acts on a greeting's %s button", (type, visibility, lastText, showsMoment) => {
    const store = createTestWidgetStore({ visibility: { state: "minimized" } });
    // The id "hi" is what ties the press below to this event. It is the one event the test adds,
    // so dismissing it leaves no last event, hence the `undefined` in the "cancel" row.
    store.addEvent(quintaroChatId, { id: "hi", type: "message", author: TEST_AGENT_ID, properties: { text: "Hello" } });
    const clicked = vi.fn();
    store.on("rich_greeting_button_clicked", clicked);
    handleRichButton(store, "hi", { type, text: "Go", value: SHOP }, true);
    expect(clicked).toHaveBeenCalledOnce();
    expect(store.getApplicationState("visibility").state).toBe(visibility);
    expect(store.getLastEvent(quintaroChatId)?.properties.text).toBe(lastText);
    expect(store.getView("Moment")?.show).toBe(showsMoment);
  });
});

describe("the carousel", () => {
  // Five items: 16 + 5 × 232 + 4 × 8 + 16 = 1224. The furthest position is 1224 - 360 = 864.
  const metrics = { visibleWidth: 360, contentWidth: 1224, itemWidth: 232, spacing: 8, offset: 16 };

  it.each([
    [0, 1, 192],
    [192, 1, 432],
    [672, 1, 864],
    [672, -1, 432],
    [192, -1, 0],
  ] as const)("goes from %i in direction %i to %i", (position, direction, expected) => {
    // From 0 a page on is 360, which falls in item 1, as (360 - 16) / 240 rounds down to 1. One
    // item fits, and centring it leaves 64 at each side: 16 + 240 - 64 = 192. From 672 a page on
    // would be 1032, which is cut to 864.
    expect(getPagePosition({ ...metrics, position }, direction)).toBe(expected);
  });

  it.each([
    ["negative", -192],
    ["positive-ascending", 192],
    ["positive-descending", 672],
  ] as const)("scrolls right to left in the %s model", (model, scrollLeft) => {
    // With a range of 864, a distance of 192 is 864 - 192 = 672 in the descending model. The
    // second check feeds the result back in and must get 192 again.
    expect(convertRtlScroll(192, 864, model)).toBe(scrollLeft);
    expect(convertRtlScroll(scrollLeft, 864, model)).toBe(192);
  });
});

describe("a product card", () => {
  // The overrides are spread last, so a key given as `undefined` removes the default, as the case
  // without an image does.
  const parse = (ecommerce: Partial<RichCardData["ecommerce"]>, card: RichCardData = {}) =>
    parseProductCard({
      title: "Fern",
      image: { url: "fern.png" },
      ecommerce: { productId: "1", viewType: "tags", ...ecommerce },
      ...card,
    });
  const small = { optionId: "s", label: "Small", price: 9, oldPrice: 12, currency: "EUR" };
  const large = { optionId: "l", label: "Large", price: 19 };

  it("preselects the flagged option, else the first", () => {
    expect(parse({ options: [small, large] })).toMatchObject({ selectedOptionId: "s", price: 9, oldPrice: 12 });
    expect(parse({ options: [small, { ...large, selected: true }] })).toMatchObject({
      selectedOptionId: "l",
      price: 19,
    });
  });

  it("skips what is no product, and unsafe links", () => {
    // Three separate reasons for `null`: another view type, an empty title, and no image.
    expect([parse({ viewType: "grid" }), parse({}, { title: "" }), parse({}, { image: undefined })]).toEqual([
      null,
      null,
      null,
    ]);
    // An unusable link costs the card its button, not its place: the result is an empty list,
    // where a rejected card would give `undefined`.
    expect(parse({}, { buttons: [{ type: "url", text: "View", value: "data:text/html,x" }] })?.buttons).toEqual([]);
  });

  it.each([
    [
      { rangeTo: 20, currency: "USD" },
      { price: "$10.00", isFrom: true },
    ],
    [
      { rangeTo: "10", currency: "USD" },
      { price: "$10.00", isFrom: false },
    ],
    [{ currency: "USD" }, { price: "$10.00", isFrom: false }],
    [{ rangeTo: 20 }, undefined],
  ])("shows the range %o as %o", (range, texts) => {
    // Each range starts at 10. An end of 20 makes it a "from" price, while the string "10" equals
    // the start and doesn't. Without a currency there is no price text.
    const card = parse({ viewType: "select", addons: [{ addonType: "price_range", rangeFrom: 10, ...range }] });
    // A card that fails to parse gives `null` here, which `toEqual(undefined)` refuses, so the
    // last row can't pass by accident.
    expect(card && getPriceTexts(card)).toEqual(texts);
  });
});
