import { expect, test } from "vitest";
import sandbox from "../web/foundation/config/sandbox.json";
import { examineDeployment } from "./deployment.mjs";

const origins = { origin: "https://support.example", frameOrigin: "https://apps.example" };

test("lists what a named environment still takes from the sandbox", () => {
  const { config } = sandbox;
  const { api, auth, ...others } = config;
  const { sms: _sms, ...ownApi } = api;
  const deployment = {
    publicDomain: "support.example",
    environments: { production: { ...origins, config: { auth } }, staging: origins },
    config: { ...others, api: ownApi, supportChat: null },
  };
  expect(examineDeployment(deployment, sandbox)).toEqual({ faults: [], unnamed: ["config.api.sms", "config.auth"] });
  expect(examineDeployment({}, sandbox)).toEqual({ faults: [], unnamed: [] });
});

test.each([
  [{ config: { apis: {} } }, /^There is no config\.apis\. Known here: api, auth/],
  [{ config: { api: { sms: "https://sms.example/v1" } } }, 'config.api.sms must end in "/".'],
  [{ environments: { prod: origins } }, /^There is no environments\.prod/],
  [{ environments: { labs: { ...origins, frameOrigin: origins.origin } } }, /must be another origin than origin/],
  [{ environments: { labs: { ...origins, origin: "https://support.example/app/" } } }, /without a path/],
])("refuses %j", (deployment, fault) => {
  const { faults } = examineDeployment(deployment, sandbox);
  expect(faults).toEqual([typeof fault === "string" ? fault : expect.stringMatching(fault)]);
});
