/*
 * Tests the analytics holder, the queueing client and the survey against real modules imported
 * from data URLs. Each mock module pushes its calls into an array, and since loading is
 * asynchronous, the tests poll that array until the expected calls arrive in order. The last test
 * covers the survey attributes with a fixed clock.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { buildSurveyUserAttributes } from "./build-survey-user-attributes";
import { createProductAnalytics } from "./product-analytics";
import { createSurvey } from "./survey";
import { type AnalyticsProgram, createTrackingPlanClient } from "./tracking-plan-client";

/** A fresh mock analytics module for each test, which records its calls. */
function mockScript<Program>(methods: readonly (keyof Program & string)[]) {
  const calls: unknown[][] = [];
  // The random name gives each mock its own global and its own URL. Imports are cached by URL, so
  // identical sources would share one module and one call list.
  const name = `program${Math.random().toString(36).slice(2)}`;
  // The imported module can't close over local variables, so it reaches the array through a
  // global.
  vi.stubGlobal(name, calls);
  const source = methods.map(
    (method) => `export const ${method} = (...args) => { ${name}.push(["${method}", ...args]); };`,
  );
  return { calls, moduleUrl: `data:text/javascript,${encodeURIComponent(source.join("\n"))}` };
}

const mockAnalytics = () => mockScript<AnalyticsProgram>(["load", "track", "identify", "groupIdentify", "add"]);

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(console, "warn").mockReturnValue();
  vi.spyOn(console, "error").mockReturnValue();
});

it("queues events before there is a client, and sends them once the module has loaded", async () => {
  const analytics = createProductAnalytics();
  // There is only the silent client at this point, so this event is not among the calls expected
  // below.
  analytics.sdk.helpPickerOpened({ unread_support_messages: 1 });

  const { calls, moduleUrl } = mockAnalytics();
  const sdk = createTrackingPlanClient({ moduleUrl, key: "k1" });
  // The load starts inside initialize but nothing waits for it, so isLoaded is still false on the
  // next line.
  analytics.initialize({ sdk, apiKey: "k1", onInitialize: () => sdk.load({ environment: "labs" }) });
  expect(sdk.isLoaded).toBe(false);
  // Queued until the load completes, hence sent after it. The method name becomes "Chat Closed",
  // and the extra properties are merged into the event's own.
  analytics.sdk.chatClosed({ path: "/a" }, { extra: { placement: "list" } });
  await expect
    .poll(() => calls)
    .toEqual([
      ["load", "k1", { environment: "labs" }],
      ["track", "Chat Closed", { path: "/a", placement: "list" }],
    ]);
  expect(sdk.isLoaded).toBe(true);
  // The client must not look like a thenable, so that async functions can return it.
  expect(await (async () => sdk)()).toBe(sdk);
});

it("keeps its client when it is initialised without a key, and is silent once disabled", async () => {
  const analytics = createProductAnalytics();
  const { moduleUrl } = mockAnalytics();
  const sdk = createTrackingPlanClient({ moduleUrl, key: "k" });
  // The error is caught and logged by initialize, which has already stored the client by then.
  const onInitialize = vi.fn(() => {
    throw new Error("No");
  });
  analytics.initialize({ sdk, apiKey: "k", onInitialize });
  // Without an API key, initialize returns before it replaces the client or runs the callback, so
  // the count stays at 1.
  analytics.initialize({ sdk: createTrackingPlanClient({ moduleUrl, key: "" }), onInitialize });
  expect(analytics.sdk).toBe(sdk);
  expect(onInitialize).toHaveBeenCalledTimes(1);

  analytics.disable();
  // Being disabled takes precedence over recording, so the event below leaves no record.
  analytics.enableRecording();
  analytics.sdk.helpPickerOpened();
  expect(analytics.getRecordedEvents()).toEqual([]);
});

it("records events for inspection, with and without a client", () => {
  const analytics = createProductAnalytics();
  analytics.enableRecording();
  analytics.sdk.chatClosed({ path: "/a" });
  // A reset assigns a new array instead of emptying the old one, so this reference keeps its
  // event.
  const earlier = analytics.getRecordedEvents();
  analytics.resetRecordedEvents();
  expect(earlier).toMatchObject([{ event: "chatClosed", properties: { path: "/a" } }]);
  expect(analytics.getRecordedEvents()).toEqual([]);
});

it("starts the survey once, and identifies the user to it", async () => {
  const survey = createSurvey();
  survey.initialize({});
  survey.trackEvent("early");
  // One warning is for the missing configuration, the other for the event, which is dropped and
  // doesn't show up in the calls below.
  expect(console.warn).toHaveBeenCalledTimes(2);

  const { calls, moduleUrl } = mockScript(["setup", "track", "setAttributes"]);
  const options = { environmentId: "e1", moduleUrl };
  survey.initialize({ ...options, setUserCallback: (identify) => identify({ email: "a@b.example" }) });
  survey.trackEvent("chat_closed", { count: 1 });
  // Setup has to come first, although the attributes and the event were passed on before the
  // module had loaded.
  await expect
    .poll(() => calls)
    .toEqual([
      ["setup", { environmentId: "e1" }],
      ["setAttributes", { email: "a@b.example" }],
      ["track", "chat_closed", { count: 1 }],
    ]);
  expect(() => survey.initialize(options)).toThrow("already initialised");
});

it("describes an agent to surveys without the roles that applications added", () => {
  // Fixes the clock nine days after the organization's creation, which gives the age of 9 below.
  vi.useFakeTimers({ now: Date.parse("2026-03-10T12:00:00Z") });
  const role = (product: "Quintaro" | "Accounts" | "Mirrowe", type: string) =>
    ({ product, type, role: "normal", organization_id: "o1" }) as const;
  const account = {
    email: "ann@shop.example",
    name: "Ann",
    roles: [role("Quintaro", "extension"), role("Accounts", "default"), role("Mirrowe", "default")],
  };
  // The role for Quintaro has the type "extension" and is ignored, there is none for Fernholt, and
  // the missing last_logout gives false.
  expect(buildSurveyUserAttributes(account, {}, { created_at: "2026-03-01T12:00:00Z" })).toEqual({
    email: "ann@shop.example",
    username: "Ann",
    organization_id: "o1",
    organization_age_in_days: 9,
    days_since_last_activity: false,
    quintaroRole: "NoRole",
    mirroweRole: "normal",
    fernholtRole: "NoRole",
  });
  // The shared setup doesn't restore the timers, so the test does it itself.
  vi.useRealTimers();
});
