/*
 * Runs the whole start of third-party scripts against fake providers, with no real platform
 * involved. Scripts and modules are served as data URLs whose code records its calls in
 * window.seen, and the backend answers come from mockService. The tests cover the default
 * configuration, a fully configured page after a sign-up, and the desktop host. Each test sets its
 * configuration through spies, which are undone afterwards.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { getConfig } from "@/foundation/config/config.instance";
import type { AnalyticsProviders } from "@/foundation/config/config.types";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { authService } from "../auth/auth.instance";
import { markSignUpCompleted } from "../onboarding/setup.instance";
import { track } from "./analytics.instance";
import { startThirdPartyScripts } from "./start-third-party-scripts";

/** Loading can be slow on a busy machine. */
const poll = <Value,>(read: () => Value) => expect.poll(read, { timeout: 10_000 });

/**
 * The trailing comment marker swallows whatever a tracker appends to the URL. Awin's tracker adds
 * "9.js" for advertiser 9, which the browser then reads as "//9.js" and ignores.
 */
const serve = (source: string) => `data:text/javascript,${encodeURIComponent(`${source} //`)}`;

/** A mock module whose functions record their calls. */
const mock = (...methods: string[]) =>
  serve(methods.map((name) => `export const ${name} = (...args) => { seen.push(["${name}", ...args]); };`).join("\n"));

/**
 * Calls are recorded as arrays that begin with the function's name; other entries are kept as they
 * are.
 */
const names = () => window.seen.map((call) => (Array.isArray(call) ? call[0] : call));

/**
 * Replaces the getter, so code that reads the configuration after this call sees these providers.
 */
function configure(providers: AnalyticsProviders | null): void {
  vi.spyOn(getConfig(), "analytics", "get").mockReturnValue(providers);
}

beforeEach(() => {
  window.seen = [];
  // Cached answers and session entries would otherwise carry over from one test to the next.
  queryClient().clear();
  sessionStorage.clear();
  for (const method of ["warn", "info", "error"] as const) vi.spyOn(console, method).mockReturnValue();
  vi.spyOn(authService(), "getAccessToken").mockResolvedValue("eu:x");
  mockService({
    me: { account_id: "a1", email: "ann@shop.example", name: "Ann", roles: [], properties: {} },
    my: { organization_id: "o1", products: [], created_at: new Date().toISOString() },
    get_agent: { id: "ann@shop.example" },
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // Trackers look for their script element by id and skip loading when they find it, so leftovers
  // would silence the next test.
  for (const script of document.querySelectorAll("script[id^=analytics-]")) script.remove();
});

it("does nothing with the default configuration", async () => {
  const scripts = document.scripts.length;
  const store = vi.spyOn(Storage.prototype, "setItem");
  await startThirdPartyScripts({ isSignedIn: true });
  track().chatClosed({ path: "/" });
  // Neither a new script element nor a write to storage is allowed when nothing is configured,
  // even after an event is tracked.
  expect(document.scripts).toHaveLength(scripts);
  expect(store).not.toHaveBeenCalled();
});

it("starts what is configured, and reports the sign-up of a new business once", async () => {
  configure({
    productAnalytics: { key: "k", moduleUrl: mock("load", "track", "identify", "groupIdentify", "add") },
    survey: { environmentId: "e", moduleUrl: mock("setup", "setAttributes") },
    errorMonitoring: { address: "https://errors.example", moduleUrl: mock("start", "captureException") },
    facebook: { id: "f", scriptUrl: serve("fbq.callMethod = (...args) => seen.push(args);") },
    googleAnalytics: { zideVazTagId: "T", scriptUrl: serve("") },
    linkedin: { partnerId: "p", conversionId: "c1", businessUserConversionId: "c2", scriptUrl: serve("") },
    awin: { advertiserId: "9", pixelUrl: "https://pixel.example", scriptUrl: serve("seen.push(['awin'])") },
  });
  // The sign-up has to be marked before the start, which is when the conversions are reported.
  markSignUpCompleted();
  await startThirdPartyScripts({ isSignedIn: true, url: "https://ruxo-app.example/app/?partner_id=7" });
  track().chatClosed({ path: "/" });

  // Some scripts load without being awaited, so the names are polled, and their order is left
  // open.
  await poll(names).toEqual(expect.arrayContaining(["load", "track", "setup", "setAttributes", "start", "awin"]));
  // The event id ends in the organization id from the mocked answer: "signup-business-" and "o1".
  const ids = { eventID: "signup-business-o1" };
  expect(window.seen).toContainEqual(["trackCustom", "SignUpBusiness", {}, ids]);
  // The queue holds arguments objects, which have to become arrays before they can be compared and
  // destructured.
  const events = (window.dataLayer ?? []).map((entry) => Array.from(entry as ArrayLike<unknown>));
  expect(events.filter(([command]) => command === "event")).toEqual([
    ["event", "Signup", expect.objectContaining({ partner_id: "7", user_id: "o1", event_id: "signup-o1" })],
    ["event", "Signup_business", expect.objectContaining({ event_id: "signup-business-o1" })],
  ]);
  // The comparison leaves out the first queued command and checks the two conversions that follow
  // it.
  expect(window.lintrk?.q?.slice(1)).toEqual([
    ["track", { conversion_id: "c1" }],
    ["track", { conversion_id: "c2" }],
  ]);

  configure({ facebook: { id: "f", scriptUrl: serve("") } });
  await startThirdPartyScripts({ isSignedIn: true });
  // The first start sent two custom events. The count is still 2 after a second start, so the
  // sign-up wasn't reported again.
  expect(names().filter((name) => name === "trackCustom")).toHaveLength(2);
});

it("identifies the user to the desktop host's analytics and crash reporting", async () => {
  const calls = vi.fn();
  vi.stubGlobal("hostBridge", { appEnv: "staging", sendRequest: async (...request: unknown[]) => calls(...request) });
  await startThirdPartyScripts({ isSignedIn: true });
  // The bridge exists, but the host configuration asks for nothing yet, so no request may reach
  // it.
  expect(calls).not.toHaveBeenCalled();

  const host = { errorMonitoringAddress: "https://errors.example", productAnalytics: { address: "", key: "k" } };
  vi.spyOn(getConfig(), "host", "get").mockReturnValue(host as never);
  await startThirdPartyScripts({ isSignedIn: true });
  const authCapabilities = expect.objectContaining({ supportsAnalytics: true });
  // The expected address keeps the first letter of each part and masks the rest: "ann" becomes
  // "a**", "shop" becomes "s***" and "example" becomes "e******".
  const userProperties = expect.objectContaining({ account_id: "a1", email_anonymized: "a**@s***.e******" });
  expect(calls.mock.calls).toEqual([
    ["identify-error-monitoring-user", { user: { id: "a1" } }],
    ["initialize-analytics", { authCapabilities, userProperties, organizationProperties: expect.any(Object) }],
  ]);
});
