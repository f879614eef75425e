/*
 * Tests the trackers one by one with fake platform scripts that run in the page and record what
 * they receive in window.seen. Facebook, Quora and Reddit share one table of cases, since they use
 * the same queue and initializer; the others have tests of their own. The trackers leave globals
 * and script elements behind and take them as a sign of an earlier start, so both are removed
 * after each test. E-mail hashing is checked at the end.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { hashEmail } from "../hash-email";
import { createAwinTracker } from "./awin";
import { createCapterraTracker } from "./capterra";
import { createFacebookTracker } from "./facebook";
import { createG2Tracker } from "./g2";
import { createGoogleTracker } from "./google";
import { createHubSpotTracker } from "./hubspot";
import { createLinkedInTracker } from "./linkedin";
import { createQuoraTracker } from "./quora";
import { createRedditTracker } from "./reddit";

/** Loading can be slow on a busy machine. */
const poll = <Value,>(read: () => Value) => expect.poll(read, { timeout: 10_000 });

declare global {
  interface Window {
    seen: unknown[];
  }
}

/**
 * A tracker that installs a new global needs an entry here, or its next test finds it already
 * initialized.
 */
const GLOBALS = ["fbq", "_fbq", "qp", "rdt", "_ct", "gdmEvents", "dataLayer", "lintrk", "AWIN"] as const;

/** A fake platform script. Anything appended to its URL ends up in its trailing comment. */
const serve = (source: string) => `data:text/javascript,${encodeURIComponent(`${source} //`)}`;

const findScript = (id: string) => document.getElementById(id) as HTMLScriptElement | null;

beforeEach(() => {
  window.seen = [];
  for (const method of ["warn", "info", "error"] as const) vi.spyOn(console, method).mockReturnValue();
});
afterEach(() => {
  for (const name of GLOBALS) delete window[name];
  // HubSpot's element has an id without the common prefix and has to be named separately.
  for (const script of document.querySelectorAll("script[id^=analytics-], #hs-script-loader")) script.remove();
  vi.restoreAllMocks();
});

// Each case adapts its tracker to the same two functions, call and initialize, and gives a script
// that first takes over new commands and then empties the queue. The greeting lists the commands
// that the tracker sends by itself after loading.
describe.each([
  {
    name: "Facebook Analytics",
    create: () => {
      const { initialize, fbq } = createFacebookTracker();
      const options = { appId: "1", hashedEmail: "h", externalId: "o" };
      return {
        call: fbq,
        // The id can be overridden, so that a test can pass an empty one.
        initialize: (scriptUrl: string, id = "1") => initialize({ ...options, scriptUrl, appId: id }),
      };
    },
    script: "fbq.callMethod = (...args) => seen.push(args); fbq.queue.forEach((args) => seen.push(args));",
    greeting: [["init", "1", { em: "h", external_id: "o" }]],
  },
  {
    name: "Quora Analytics",
    create: () => {
      const { initialize, qp } = createQuoraTracker();
      return {
        call: qp,
        initialize: (scriptUrl: string, id = "1") => initialize({ scriptUrl, pixelId: id, hashedEmail: "h" }),
      };
    },
    script: "qp.qp = (...args) => seen.push(args); qp.queue.forEach((args) => seen.push(args));",
    greeting: [
      ["init", "1", { hashed_email: "h" }],
      ["track", "ViewContent"],
    ],
  },
  {
    name: "Reddit Analytics",
    create: () => {
      const { initialize, rdt } = createRedditTracker();
      return {
        call: rdt,
        initialize: (scriptUrl: string, id = "1") => initialize({ scriptUrl, id, hashedEmail: "h", externalId: "o" }),
      };
    },
    script: "rdt.sendEvent = (...args) => seen.push(args); rdt.callQueue.forEach((args) => seen.push(args));",
    greeting: [
      ["init", "1", { externalId: "o", email: "h" }],
      ["track", "PageVisit"],
    ],
  },
])("$name", ({ name, create, script, greeting }) => {
  it("queues commands until its script takes them, and loads once", async () => {
    const { initialize, call } = create();
    // No global function exists before initialization, so this command is lost and must not show
    // up in the final list.
    call("too early");
    expect(console.warn).toHaveBeenCalledWith(`${name} not initialized or not in browser environment`);
    const first = initialize(serve(script));
    // The queue is installed before initialize first waits, so this command is accepted although
    // the script hasn't run yet.
    call("early");
    // The second call finds the global that the first one installed and returns at once, while the
    // first is still loading.
    expect(await initialize(serve(script))).toEqual({ isInitialized: false });
    expect(await first).toEqual({ isInitialized: true });
    call("late");
    // The script takes "early" out of the queue as it runs, the greeting follows once loading is
    // complete, and "late" reaches the handler directly.
    expect(window.seen).toEqual([["early"], ...greeting, ["late"]]);
  });

  it("is skipped without an id, and says when its script is missing", async () => {
    const { initialize } = create();
    expect(await initialize(serve(script), "")).toEqual({ isInitialized: false });
    // The refused call must leave no element and no global behind; otherwise the next call would
    // be taken for a repetition and give no error.
    expect(document.querySelector("script[id^=analytics-]")).toBeNull();
    const { error } = await initialize("https://localhost:1/");
    expect(error?.message).toBe(`Failed to initialize ${name}: cannot load script`);
  });
});

it("starts the Google tag with its settings, and gives later callers the first outcome", async () => {
  const { initialize, gtag } = createGoogleTracker();
  const options = {
    scriptUrl: serve(""),
    tagId: "T1",
    cookieDomain: "d",
    sendPageView: false,
    linker: { domains: [] },
  };
  // Both calls are made before the script has loaded. The second finds the element and waits for
  // the same promise, so it reports success too.
  const [first, second] = [initialize(options), initialize(options)];
  expect(await Promise.all([first, second])).toEqual([{ isInitialized: true }, { isInitialized: true }]);
  gtag("event", "Login");
  // The parameter lands behind the comment marker of the fake script and doesn't disturb its code.
  expect(findScript("analytics-google")?.src).toContain("?id=T1");
  // The order matters: linker, start time and configuration come before the first event. Only the
  // settings that were given appear in the config command.
  expect(window.dataLayer?.map((entry) => Array.from(entry as ArrayLike<unknown>))).toEqual([
    ["set", "linker", { domains: [] }],
    ["js", expect.any(Date)],
    ["config", "T1", { cookie_domain: "d", send_page_view: false }],
    ["event", "Login"],
  ]);
  // This is how the script distinguishes commands from data.
  expect(String(window.dataLayer?.[0])).toBe("[object Arguments]");
});

it("leaves nothing of a Google tag that can't be loaded", async () => {
  const { initialize, gtag } = createGoogleTracker();
  // A queue that existed beforehand is removed as well when loading fails.
  window.dataLayer = [];
  const { error } = await initialize({ scriptUrl: "https://localhost:1/", tagId: "T1" });
  expect(error?.message).toContain("cannot load script");
  expect([findScript("analytics-google"), window.dataLayer]).toEqual([null, undefined]);
  gtag("event");
  expect(console.warn).toHaveBeenCalledWith("Google Analytics is not initialized");
});

it("loads LinkedIn, HubSpot and Capterra", async () => {
  const { initialize, lintrk } = createLinkedInTracker();
  initialize({ scriptUrl: serve("seen.push(...lintrk.q)"), partnerId: "p" });
  // The script hasn't run yet, so this goes into the queue, from which the fake script copies it.
  lintrk("track", { conversion_id: "c" });
  await poll(() => window.seen).toEqual([["track", { conversion_id: "c" }]]);

  // HubSpot's initialize returns no promise, so the result has to be polled.
  createHubSpotTracker().initialize({ scriptUrl: serve("seen.push('hubspot')"), hubId: "h", businessUnitId: "b" });
  await poll(() => window.seen).toContain("hubspot");
  // The file name comes from the hub id and the parameter from the business unit.
  expect(findScript("hs-script-loader")?.src).toMatch(/h\.js\?businessUnitId=b$/);

  const capterra = createCapterraTracker();
  // The script reads _ct as it runs, which shows that the globals were installed before loading.
  await capterra.initialize({ scriptUrl: serve("seen.push(_ct.vid)"), vid: "v", vkey: "k" });
  capterra.pushEvent({ event: "signup" });
  expect([window.seen.at(-1), window.gdmEvents]).toEqual(["v", [{ event: "signup" }]]);
});

const SALE = { amount: "1", channel: "aw", parts: "D:1", orderRef: "o1", currency: "USD", voucher: "", test: "1" };

it("passes a sale to Awin's script, or sends it as a tracking pixel", async () => {
  const awin = createAwinTracker();
  expect(await awin.initialize({ scriptUrl: serve("") })).toEqual({ isInitialized: false });
  // No script is loaded, so the answer is false, but the sale stays in the global for the script
  // below.
  expect(awin.trackSale(SALE)).toBe(false);
  // The fake script installs run and calls it once itself, as a way to pick up a sale that was
  // stored earlier.
  const script = serve("AWIN.Tracking.run = () => seen.push(AWIN.Tracking.Sale.orderRef); AWIN.Tracking.run();");
  expect(await awin.initialize({ scriptUrl: script, advertiserId: "9" })).toEqual({ isInitialized: true });
  expect(awin.trackSale({ ...SALE, orderRef: "o2" })).toBe(true);
  // "o1" was stored before the script loaded and "o2" was passed on by the second trackSale.
  expect(window.seen).toEqual(["o1", "o2"]);

  // Replacing the setter of src prevents a real request and records the address. The load event
  // follows in a microtask, when the tracker's handlers are already attached.
  const load = vi.spyOn(HTMLImageElement.prototype, "src", "set").mockImplementation(function (this: HTMLImageElement) {
    queueMicrotask(() => this.onload?.(new Event("load")));
  });
  await awin.sendFallbackPixel("9", SALE, "https://pixel.example/sale.php");
  // The stored address is taken apart again, so the check doesn't depend on the order or encoding
  // of the parameters.
  expect(Object.fromEntries(new URL(load.mock.calls[0]?.[0] ?? "").searchParams)).toMatchObject({
    merchant: "9",
    ref: "o1",
    cr: "USD",
    testmode: "1",
  });
});

it("tries a G2 conversion again after its script has failed", async () => {
  const { trackConversion } = createG2Tracker();
  const conversion = { campaignId: "c", organizationId: "o" };
  // This address is expected to refuse the script, which must reject the call and clear the way
  // for another try.
  await expect(trackConversion({ ...conversion, scriptUrl: "https://localhost:1/" })).rejects.toThrow(
    "Failed to load G2 Analytics script",
  );
  await trackConversion({ ...conversion, scriptUrl: serve("seen.push('g2')") });
  // The conversion has already been reported, so this call shares the earlier promise and the
  // script runs once.
  await trackConversion({ ...conversion, scriptUrl: serve("seen.push('g2')") });
  expect(window.seen).toEqual(["g2"]);
});

it("hashes an e-mail address ignoring case, and returns nothing for an empty one", async () => {
  // Surrounding spaces are ignored as well as case, so both spellings give the same hash.
  expect(await hashEmail(" Ann@Shop.example ")).toBe(await hashEmail("ann@shop.example"));
  // The hash is written as 64 hexadecimal digits in lower case, which makes 256 bits.
  expect(await hashEmail("ann@shop.example")).toMatch(/^[\da-f]{64}$/);
  expect([await hashEmail(""), await hashEmail(undefined)]).toEqual([undefined, undefined]);
});
