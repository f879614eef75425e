/*
 * Runs the identification code against mocked service responses and a silent client whose load,
 * identify and groupIdentify calls are spied on. Every test starts with an empty query cache and a
 * freshly initialised client, then changes single responses or session settings to see which user
 * properties, calls or event fields result. The watcher test drives fake timers, and the plugin
 * test calls execute directly.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { configService } from "@/foundation/config/config.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService, Refusal } from "@/testing/mock-service";
import { accountQuery } from "../../accounts/accounts.get";
import { authService } from "../../auth/auth.instance";
import { ClientType, getClientId } from "../../configuration/properties/client-types";
import { analyticsService } from "../analytics.instance";
import { createSilentClient, type TrackingPlanClient } from "../product/tracking-plan-client";
import { computeAnalyticsUserProperties } from "./analytics-user-properties";
import { watchDetectedExtensions } from "./detect-extensions";
import { initProductAnalytics } from "./init-product-analytics";
import { createDesktopAppVersionPlugin, createSessionSourcePlugin } from "./plugins";

const ACCOUNT = {
  account_id: "a1",
  email: "ann@shop.example",
  name: "Ann",
  roles: ["Accounts", "Quintaro"].map((product) => ({
    product,
    role: "owner",
    type: "default",
    organization_id: "o1",
  })),
  properties: {},
};
const ORGANIZATION = { organization_id: "o1", products: [], company: { name: "Ann's Shop" } };
const OWN_CUSTOMER = "accounts:access-to-ruxoapp-only";

/**
 * The spread is shallow: a changed key replaces that whole response, while the other endpoints
 * keep their successful defaults.
 */
const responses = (change: object = {}) => ({
  me: ACCOUNT,
  my: ORGANIZATION,
  info: { access_token: "eu:x", expires_in: 1, scope: OWN_CUSTOMER },
  websites: { websites: { results: [{ first_activity_date: "2026-01-01" }], metadata: {} } },
  "legacy-products": { legacy_products: [] },
  list_license_properties: {},
  ...change,
});

const productAnalytics = () => analyticsService().productAnalytics;
let sdk: TrackingPlanClient;

beforeEach(() => {
  // Cached accounts would otherwise carry over from one test to the next.
  queryClient().clear();
  for (const method of ["warn", "error", "info"] as const) vi.spyOn(console, method).mockReturnValue();
  vi.spyOn(authService(), "getAccessToken").mockResolvedValue("eu:x");
  // The silent client does nothing by itself, so the spies record calls without loading a module.
  // Its isLoaded stays false, so loading is attempted in each test that gets that far.
  sdk = createSilentClient();
  for (const method of ["load", "identify"] as const) vi.spyOn(sdk, method);
  vi.spyOn(sdk.client, "groupIdentify");
  // Also lifts the disabled state that a test with denied analytics leaves behind.
  productAnalytics().initialize({ sdk, apiKey: "k" });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it("reports an extension that shows itself after a field got the focus, once", () => {
  vi.useFakeTimers();
  const stop = watchDetectedExtensions([]);
  // Passes the check at 10 seconds while the page has no trace, so only the focus listener can
  // find the extension afterwards.
  vi.advanceTimersByTime(15_000);
  const extension = document.createElement("grammarly-extension");
  const focus = () => {
    // The listener is on the document, so the event has to bubble up from the body.
    document.body.dispatchEvent(new FocusEvent("focusin", { bubbles: true }));
    vi.advanceTimersByTime(5000);
  };
  // This check finds nothing and must keep the watch alive. The next focus finds the element, and
  // the third one must not report it again.
  focus();
  document.body.append(extension);
  focus();
  focus();
  stop();
  extension.remove();
  expect(vi.mocked(sdk.identify).mock.calls).toEqual([[undefined, { detected_extensions: ["grammarly"] }]]);
});

it("identifies the agent and their organization", async () => {
  mockService(responses());
  await initProductAnalytics();
  const user = {
    account_id: "a1",
    organization_id: "o1",
    email_anonymized: "a**@s***.e******",
    company_name_anonymized: "A**'s S***",
    is_qualified_lead: true,
    user_type: "native",
    current_migration_batch: false,
    detected_extensions: [],
  };
  // The organization is passed as a group of the user here, and described by its own call below.
  expect(sdk.identify).toHaveBeenCalledWith("a1", expect.objectContaining(user), { groups: { organization: ["o1"] } });
  expect(sdk.client.groupIdentify).toHaveBeenCalledWith("organization", "o1", {
    userId: "a1",
    properties: expect.objectContaining({ user_type: "native" }),
  });
});

it("loads nothing for our own staff, nor where the session doesn't allow it", async () => {
  // A staff address counts as internal only in production, hence the mocked environment below.
  accountQuery.set("me", { ...ACCOUNT, email: "dev@ruxo-app.example" } as never);
  vi.spyOn(configService(), "isProduction").mockReturnValue(true);
  await initProductAnalytics();
  expect(sdk.load).not.toHaveBeenCalled();
  // Being denied disables analytics, which swaps the client for a silent one.
  expect(productAnalytics().sdk).not.toBe(sdk);

  // Puts the spied client back after the first denial; without this, load could not be called on
  // it and the second check would prove nothing.
  productAnalytics().initialize({ sdk, apiKey: "k" });
  vi.spyOn(authService(), "getCapabilities").mockReturnValue({ supportsAnalytics: false } as never);
  await initProductAnalytics();
  expect(sdk.load).not.toHaveBeenCalled();
});

const refused = new Refusal(500, {});
const agentApp = getClientId(ClientType.AGENT_APP) ?? "";
/**
 * 10:00 at an offset of +02:00 is 08:00 in UTC, the form in which migrated_at is expected below.
 */
const moved = { legacy_products: ["chat"], created_at: "2026-02-01T10:00:00+02:00" };
/**
 * Without the own-customer scope, the account's type comes from the licence properties instead.
 */
const notOwn = { info: { access_token: "eu:x", expires_in: 1, scope: "" } };

// Each row holds the changed responses, the properties that must be present and those that must be
// absent. A refused request costs only the properties that depend on it: without the websites,
// is_qualified_lead is missing but user_type is still "native". In the last row the text "1"
// becomes true, and the empty batch name is left out.
it.each([
  [{ my: refused }, { company_name_anonymized: "", is_qualified_lead: true }, ["user_type"]],
  [{ websites: refused }, { user_type: "native" }, ["is_qualified_lead"]],
  [{ "legacy-products": refused }, {}, ["user_type", "current_migration_batch"]],
  [{ "legacy-products": moved }, { user_type: "migrated", migrated_at: "2026-02-01T08:00:00.000Z" }, []],
  [
    { ...notOwn, list_license_properties: { [agentApp]: { current_migration_batch: "1", migration_batch_name: "" } } },
    { user_type: "whitelisted", current_migration_batch: true },
    ["migration_batch_name", "migrated_at"],
  ],
])("with the responses %o it includes %o and omits %o", async (change, known, omitted) => {
  mockService(responses(change));
  const user = await computeAnalyticsUserProperties();
  expect(user).toMatchObject(known);
  // Unknown values must be absent as keys, not present as undefined.
  for (const name of omitted) expect(user).not.toHaveProperty(name);
});

// The account is the one response that can't be missing; null makes the loader warn and skip
// identification.
it("identifies nobody without their account", async () => {
  mockService(responses({ me: refused }));
  expect(await computeAnalyticsUserProperties()).toBeNull();
});

it("adds missing properties to events, and leaves identify calls unchanged", async () => {
  const version = createDesktopAppVersionPlugin("1.2.3-beta.1");
  // The event's own app_version wins over the plugin's, while the missing app_version_semver is
  // filled in without the "-beta.1" suffix.
  expect(await version.execute({ event_type: "A", event_properties: { app_version: "own" } })).toEqual({
    event_type: "A",
    event_properties: { app_version: "own", app_version_semver: "1.2.3" },
  });
  expect(await version.execute({ event_type: "$identify" })).toEqual({ event_type: "$identify" });

  // Of these three, source_id is not a listed field and referrer is empty, so only utm_source
  // reaches the event.
  sessionStorage.setItem("ruxo.attribution.session", '{"utm_source":"mail","source_id":"hidden","referrer":""}');
  expect(await createSessionSourcePlugin().execute({ event_type: "A" })).toEqual({
    event_type: "A",
    event_properties: { utm_source: "mail" },
  });
  // The shared cleanup doesn't touch session storage.
  sessionStorage.clear();
});
