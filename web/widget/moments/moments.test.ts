/*
 * Checks the rules that guard a Moment: which URLs open, what happens when one is already open,
 * how a URL is unwrapped, titled and authorized, and which arguments its calls accept. The opening
 * tests run `openMoment` against a test store and read the outcome from its view, events and
 * emitted requests. The others call the URL helpers and the `ARGUMENT_CHECKS` table directly.
 */
import { describe, expect, it, vi } from "vitest";
import { quintaroChatId } from "../store/ids";
import { createTestWidgetStore } from "../testing/widget-store";
import { ARGUMENT_CHECKS } from "./argument-checks";
import { isAuthorizedMomentUrl, momentTitle, unwrapMomentUrl } from "./moment-url";
import { openMoment } from "./open-moment";

const APP = "https://app.example/book";
/**
 * `attributes(2)` gives { a0: 0, a1: 0 }, so the count is exactly the number of distinct keys.
 */
const attributes = (count: number) => Object.fromEntries(Array.from({ length: count }, (_, index) => [`a${index}`, 0]));

describe("opening a Moment", () => {
  // The first three parse but fail on the protocol, the http one because its host isn't local.
  // "/app/" doesn't parse at all without a base URL.
  it.each(["javascript:alert(1)", "data:text/html,x", "http://app.example", "/app/"])("refuses %s", (url) => {
    const store = createTestWidgetStore();
    openMoment(store, { url });
    expect(store.getView("Moment")?.show).toBe(false);
    expect(store.getLastEvent(quintaroChatId)?.properties.text).toBe("Link attached to the button is invalid.");
  });

  it("asks the open one to expand or give way, but a greeting's replaces it", () => {
    const store = createTestWidgetStore();
    const expand = vi.fn();
    store.on("request_expand_moment", expand);
    for (const url of [APP, APP, `${APP}/2`]) openMoment(store, { url });
    expect(store.getView("Moment")?.data.url).toBe(APP);
    openMoment(store, { url: `${APP}/3`, wasTriggeredByGreeting: true });
    expect(store.getView("Moment")?.data.url).toBe(`${APP}/3`);
    // Four openings make three requests. The first finds nothing open and emits none, the repeated
    // URL asks without a payload, the new URL passes itself as `nextMoment`, and the greeting's
    // replaces the data and then asks without a payload.
    expect(expand.mock.calls.map(([request]) => request?.nextMoment.url)).toEqual([undefined, `${APP}/2`, undefined]);
  });
});

describe("a Moment's URL", () => {
  // The outer encoding protects any "+" in the base64 text, which the query parser would otherwise
  // read as a space.
  const wrapped = `?p=${encodeURIComponent(btoa(JSON.stringify({ url: encodeURIComponent(APP) })))}`;

  it("is unwrapped only for the bot product", () => {
    expect(unwrapMomentUrl(`https://go.mirrowe.example/${wrapped}`)).toBe(APP);
    // The first has the parameter on a foreign host. The second has the right host, but "%" is not
    // base64, and the failure gives back the URL unchanged.
    for (const url of [`https://other.example/${wrapped}`, "https://mirrowe.example/?p=%"])
      expect(unwrapMomentUrl(url)).toBe(url);
  });

  it("gives the title", () => {
    // Both "+" and "%20" become spaces and the fragment is cut off. An empty title falls back to
    // the host.
    expect([`${APP}?moment-title=Book+a%20call#top`, `${APP}?moment-title=`].map(momentTitle)).toEqual([
      "Book a call",
      "app.example",
    ]);
  });

  it("is authorized only on our own domains", () => {
    // The second merely ends in the same letters, with no dot before them. In the third, the part
    // before "@" is a user name and the host is evil.example.
    const urls = [
      "https://help.quintaro.example/",
      "https://notquintaro.example/",
      "https://quintaro.example@evil.example/",
    ];
    expect(urls.map(isAuthorizedMomentUrl)).toEqual([true, false, false]);
  });
});

describe("the arguments of a Moment's calls", () => {
  it.each<[string, unknown]>([
    ["sendMessage", { text: 42 }],
    ["sendSystemMessage", { text: "Booked", recipients: "agents" }],
    ["setAttributes", attributes(99)],
    ["setExternalLink", null],
    ["sendPostback", { id: "buy", ecommerce: { optionId: "s", quantity: 2 } }],
  ])("pass for %s", (method, argument) => {
    // The optional call below does nothing for a missing check, so without this line a misspelled
    // method would pass.
    expect(ARGUMENT_CHECKS[method]).toBeDefined();
    expect(() => ARGUMENT_CHECKS[method]?.(argument)).not.toThrow();
  });

  // Several cases sit one step past a limit: 100 attributes where 99 pass above, a key of 129
  // characters and a title of 1025.
  it.each<[string, unknown, string]>([
    ["sendMessage", { text: "  " }, "`text` can not be empty and can only be 1024 characters long."],
    ["sendMessage", { text: "Hi", postback: 1 }, "`postback` must be a string."],
    ["sendSystemMessage", { text: "Hi", recipients: "me" }, "`recipients` can only be one of: all,agents."],
    ["setAttributes", attributes(100), "The maximum number of attributes is 99."],
    ["setAttributes", { ["k".repeat(129)]: "x" }, "Key must be between 1-128 characters long"],
    ["setAttributes", { plant: "" }, "Value can not be empty and can only be 1024 characters long."],
    ["setExternalLink", "http://app.example", "`externalLink` has to be a HTTPS URL."],
    ["updateCustomerData", { email: 1 }, "`updateUserData` argument `email` has to be a string."],
    ["sendPostback", { id: 1 }, "`postback.id` has to be a string."],
    ["sendPostback", { id: "buy", ecommerce: { productId: "" } }, "`postback.ecommerce.productId` can not be empty"],
    ["setTitle", "x".repeat(1025), "`title` can not be empty and can only be 1024 characters long."],
  ])("fail for %s (%#)", (method, argument, message) => {
    expect(() => ARGUMENT_CHECKS[method]?.(argument)).toThrow(message);
  });
});
