/*
 * Checks what examineDeployment reports for a deployment beside the sandbox configuration: faults,
 * settings left unnamed, and settings that two environments share. The tests build on one valid
 * public domain and two sets of origins, and pass the sandbox in unchanged. They hand no state to
 * each other, so they can run in any order.
 */
import { expect, test } from "vitest";
import sandbox from "../web/foundation/config/sandbox.json";
import { examineDeployment } from "./deployment.mjs";

const publicDomain = "support.example";
const origins = { origin: "https://support.example", frameOrigin: "https://apps.example" };
/**
 * The frame origin stays that of production. The test of shared services expects config.api.sms
 * alone, so this common origin must not be listed there.
 */
const staging = { ...origins, origin: "https://staging.support.example" };

test("lists what a named environment still takes from the sandbox", () => {
  const { config } = sandbox;
  // The sms address is left out for both environments, and auth is given to production only.
  // Staging still lacks auth, so config.auth is expected although production names it.
  const { api, auth, ...others } = config;
  const { sms: _sms, ...ownApi } = api;
  const deployment = {
    publicDomain,
    environments: { production: { ...origins, config: { auth } }, staging },
    config: { ...others, api: ownApi, supportChat: null },
  };
  expect(examineDeployment(deployment, sandbox)).toMatchObject({
    faults: [],
    unnamed: ["config.api.sms", "config.auth"],
  });
  // With no environment named, nothing counts as unnamed, though this deployment gives no setting
  // at all.
  expect(examineDeployment({}, sandbox)).toEqual({ faults: [], unnamed: [], shared: [] });
});

test("lists the services that staging has in common with production", () => {
  const api = { ruxo: "https://api.example/ruxo/", sms: "https://api.example/sms/", twilio: "{origin}/twilio/" };
  // Staging replaces ruxo and inherits the rest. The twilio text is the same for both, but
  // {origin} differs between them, so only sms is shared.
  const own = { ...staging, config: { api: { ruxo: "https://api.staging.example/ruxo/" } } };
  const deployment = { publicDomain, environments: { production: origins, staging: own }, config: { api } };
  expect(examineDeployment(deployment, sandbox)).toMatchObject({ faults: [], shared: ["config.api.sms"] });
});

test.each([
  [{ config: { apis: {} } }, /^There is no config\.apis\. Known here: api, auth/],
  [{ config: { api: { sms: "https://sms.example/v1" } } }, 'config.api.sms must end in "/".'],
  [{ config: { auth: { serverUrl: "accounts.example/" } } }, /^config\.auth\.serverUrl must be a whole URL/],
  [{ config: { api: { sms: "http://sms.example/" } } }, /^config\.api\.sms must be a whole URL, with "https:/],
  [{ config: { api: { sms: "https://sms.example/a b/" } } }, /^config\.api\.sms must be a whole URL, with "https:/],
  [{ config: { api: { sms: "https://sms.example:84x3/" } } }, /^config\.api\.sms must be a whole URL, with "https:/],
  [{ config: { api: { sms: "{frameorigin}/sms/" } } }, /^config\.api\.sms must be a whole URL, with "https:/],
  [{ config: { api: { sms: true } } }, /^config\.api\.sms must be a text/],
  [{ config: { websockets: { fernholt: "https://chat.example/" } } }, /^config\..*must be a whole URL, with "wss:/],
  [{ config: { api: "https://api.example/" } }, /^config\.api must be a group/],
  [{ config: { auth: null } }, /^config\.auth must be a group/],
  [{ environments: null }, /^environments must be a group/],
  [{ environments: { staging: null } }, /^environments\.staging must be a group/],
  [{ publicDomain: "https://support.example" }, /^publicDomain must be a host alone/],
  [{ publicDomain: "support.example:8443" }, /^publicDomain must be a host alone/],
  [{ environments: { staging: origins } }, /by the host staging\.support\.example\. .*set VITE_ENVIRONMENT/],
  [{ environments: { production: { ...origins, frameOrigin: origins.origin } } }, /must be another origin than origin/],
  [{ environments: { production: { ...origins, origin: "https://support.example/app/" } } }, /without a path/],
])("refuses %j", (deployment, fault) => {
  const { faults } = examineDeployment({ publicDomain, ...deployment }, sandbox);
  // The list must hold exactly one entry, so a second complaint about the same mistake fails too.
  // Strings must match whole, patterns only in part.
  expect(faults).toEqual([typeof fault === "string" ? fault : expect.stringMatching(fault)]);
});

test("takes an origin with a port, which the page doesn't compare", () => {
  // The port is accepted here, while the table above refuses one in publicDomain.
  const environments = { staging: { ...staging, origin: "https://staging.support.example:8443" } };
  expect(examineDeployment({ publicDomain, environments }, sandbox).faults).toEqual([]);
});

test("refuses an environment that the page doesn't know, and takes any host for a build of one environment", () => {
  // The public domain's own host under the name prod yields one fault, about the name and not the
  // host.
  const { faults } = examineDeployment({ publicDomain, environments: { prod: origins } }, sandbox, { isFixed: true });
  expect(faults).toEqual([expect.stringMatching(/^There is no environments\.prod/)]);
});
