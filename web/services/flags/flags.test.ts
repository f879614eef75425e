/*
 * Tests both kinds of flags and the text format. Environment flags are tested with a small
 * registry of one flag per condition and with the page's real instance. The account's flags run
 * through the real query client with fetch replaced by a mock, so caching and error handling are
 * covered as well. The hook before each test resets that mock and the cache.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { Environment } from "@/foundation/config/config.types";
import { queryClient } from "@/foundation/query/query-client.instance";
import { booleanNumericFlag } from "./boolean-numeric-flag";
import {
  createEnvironmentFlagRegistry,
  createEnvironmentFlags,
  defineEnvironmentFlag,
  FlagCondition,
  mergeFlagRegistries,
} from "./define-environment-flags";
import { EnvironmentFlag, environmentFlags } from "./environment-flags.instance";
import { featureQuery } from "./features.list";

/**
 * Declaration order matters: the expected lists below follow it, because getAllFlags keeps the
 * order of the keys.
 */
const registry = createEnvironmentFlagRegistry({
  Labs: defineEnvironmentFlag("labs", FlagCondition.labs),
  Development: defineEnvironmentFlag("development", FlagCondition.development),
  Deployed: defineEnvironmentFlag("deployed", FlagCondition.stagingAndProduction),
  Always: defineEnvironmentFlag("always", FlagCondition.always),
  Never: defineEnvironmentFlag("never", FlagCondition.never),
});

/**
 * Goes through merge and evaluation as the page does, and returns just the keys that are on.
 */
const getEnabled = (environmentDetector: () => Environment) => {
  const flags = createEnvironmentFlags({ ...mergeFlagRegistries([registry]), environmentDetector }).getAllFlags();
  return Object.keys(flags).filter((key) => flags[key]);
};

// The development flag is on in labs and staging, which shows that this condition spans several
// environments.
it.each<[Environment, string[]]>([
  ["labs", ["labs", "development", "always"]],
  ["staging", ["development", "deployed", "always"]],
  ["production", ["deployed", "always"]],
])("switches in %s %j on", (environment, enabled) => {
  expect(getEnabled(() => environment)).toEqual(enabled);
});

it("falls back to the defaults where the environment or a condition fails", () => {
  const fail = () => {
    throw new Error("no configuration");
  };
  // Only the flag that never asks for the environment survives; the others treat the failure as no
  // match.
  expect(getEnabled(fail)).toEqual(["always"]);
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  // The condition itself throws here, unlike those made by isOneOf, so the default of true is
  // used.
  const flags = createEnvironmentFlags({ flags: { a: true }, conditions: { a: fail }, environmentDetector: fail });
  expect([flags.isEnabled("a"), flags.isEnabled("unknown")]).toEqual([true, false]);
  // One warning, for "a". The unknown key has no condition to fail and is off without a message.
  expect(warn).toHaveBeenCalledTimes(1);
});

it("refuses flags that are declared twice", () => {
  const flag = defineEnvironmentFlag("a", FlagCondition.always);
  expect(() => createEnvironmentFlagRegistry({ A: flag, B: flag })).toThrow('"a" is declared twice in one registry');
  // Both registries hold the key "a" under different constant names, so each merge below reaches a
  // different check.
  const [a, b] = [createEnvironmentFlagRegistry({ A: flag }), createEnvironmentFlagRegistry({ B: flag })];
  // Merging a registry with itself fails on the name, since names are checked before keys.
  expect(() => mergeFlagRegistries([a, a])).toThrow('constant "A" is declared by more than one registry');
  // The names A and B differ, so this merge passes the name check and fails on the shared key.
  expect(() => mergeFlagRegistries([a, b])).toThrow('"a" is declared by more than one registry. Flag keys');
});

it("treats a development page as the environment it is based on", () => {
  const { SmsNative, UpsellRecommendations } = EnvironmentFlag;
  // A labs flag is off and a development flag is on, so the detected environment is not labs.
  // Passing isEnabled to map works because it does not use this and ignores the index.
  expect([SmsNative, UpsellRecommendations].map(environmentFlags().isEnabled)).toEqual([false, true]);
});

it("parses the services' strings as flags", () => {
  // Only the text "1" reads as true; the number 1 and the text "true" do not.
  expect(["1", "0", "true", "", 1].map(booleanNumericFlag.read)).toEqual([true, false, false, false, false]);
  expect([true, false].map(booleanNumericFlag.write)).toEqual(["1", "0"]);
});

const fetchMock = vi.fn();

beforeEach(() => {
  vi.stubGlobal("fetch", fetchMock.mockReset());
  // Flags fetched by one test would otherwise answer the next one from the cache.
  queryClient().clear();
});

it("fetches the account's flags once and treats a missing one as off", async () => {
  const feature_flags = [{ name: "qualification_settings", value: true }];
  fetchMock.mockResolvedValue(Response.json({ feature_flags }));
  const names = ["qualification_settings", "real-time-opportunities", "customer_additional_fields"] as const;
  // The three calls start together and share one request for the list. Two of the names are
  // missing from the response, so nothing is cached for them and they resolve to false.
  await expect(Promise.all(names.map(featureQuery.ensure))).resolves.toEqual([true, false, false]);
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

it("fails with the service's error message", async () => {
  fetchMock.mockResolvedValue(Response.json({ error: "Not now" }, { status: 500 }));
  // The list request fails inside the query of the single flag, so its error must pass through
  // both queries unchanged.
  await expect(featureQuery.ensure("qualification_settings")).rejects.toMatchObject({ errorMessage: "Not now" });
});
