/*
 * Checks that deployment settings are merged over the sandbox defaults and that origin
 * placeholders are filled in for each environment. The module under test reads its deployment file
 * once, while it loads, so the registry is reset and the mock registered before the import.
 */
import { afterAll, expect, test, vi } from "vitest";

// Other tests in this thread may have read the file before, or read it afterwards.
vi.resetModules();
vi.doMock(import("./deployment.json"), () => ({
  // Not of the type of whatever the file names at the moment.
  default: {
    publicDomain: "support.example",
    environments: {
      production: { origin: "https://support.example", frameOrigin: "https://apps.example" },
      staging: {
        origin: "https://staging.support.example",
        frameOrigin: "https://staging.apps.example",
        config: { api: { sms: "https://sms.example/" }, analytics: { productAnalytics: { key: "staging" } } },
      },
    },
    config: {
      api: { ruxo: "{origin}/product/" },
      analytics: { productAnalytics: { key: "shared", moduleUrl: "{origin}/analytics.js" } },
      hiddenContactData: { emailOrganizationIds: ["o1"] },
    },
  } as never,
}));
/**
 * A static import would be hoisted above `doMock` and load the actual file, so the import has to
 * be dynamic and stay below it.
 */
const { getDeployedConfig, getSandboxConfig, PUBLIC_DOMAIN } = await import("./deployment");
afterAll(() => {
  vi.doUnmock(import("./deployment.json"));
  vi.resetModules();
});

test("gives each environment its own values over the shared ones", () => {
  const [production, staging] = [getDeployedConfig("production"), getDeployedConfig("staging")];
  // `ruxo` comes from the shared config with `{origin}` filled in; `sms` is set by neither layer
  // for production, so the sandbox value remains.
  expect(production.api).toMatchObject({
    ruxo: "https://support.example/product/",
    sms: "https://support.example/services/sms/",
  });
  expect(staging.api).toMatchObject({
    ruxo: "https://staging.support.example/product/",
    sms: "https://sms.example/",
  });
  // Groups merge key by key: staging replaces `key` but keeps the shared `moduleUrl`.
  expect(staging.analytics).toEqual({
    productAnalytics: { key: "staging", moduleUrl: "https://staging.support.example/analytics.js" },
  });
  expect(production.hiddenContactData.emailOrganizationIds).toEqual(["o1"]);
});

test("changes nothing for a page on the sandbox", () => {
  expect(PUBLIC_DOMAIN).toBe("support.example");
  const { api, analytics: none } = getSandboxConfig("http://localhost:5000");
  expect([api.ruxo, api.sms, none]).toEqual([
    "http://localhost:5000/services/ruxo/",
    "http://localhost:5000/services/sms/",
    null,
  ]);
});
