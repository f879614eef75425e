/*
 * Checks which environment a hostname or a set of clues leads to, and which deployed one a
 * development page is based on. The last test also checks the addresses that the sandbox derives
 * from a single origin.
 */
import { expect, it, vi } from "vitest";
import { chooseEnvironment, chooseLocalBase, getEnvironmentOfHost } from "./choose-environment";
import { getSandboxConfig } from "./deployment";

it.each([
  ["ruxo-app.example", "production"],
  ["www.staging.ruxo-app.example", "staging"],
  ["labs.ruxo-app.example", "labs"],
  ["preview-12.www.staging.ruxo-app.example", "staging"],
  ["localhost", "development"],
  ["10.0", "development"],
  ["192.168.1.20", "development"],
  ["172.31.0.1", "development"],
])("finds the environment of %s", (host, environment) => {
  expect(getEnvironmentOfHost(host)).toBe(environment);
});

// The first lies just past the private range, which ends at 172.31; the second lacks the number
// that a preview host has after its dash.
it.each(["172.32.0.1", "preview-x.www.staging.ruxo-app.example", "evil.example"])(
  "warns of the unknown host %s",
  (host) => {
    const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
    expect(getEnvironmentOfHost(host)).toBe("production");
    expect(warn).toHaveBeenCalledWith(`Unknown hostname: ${host}. Defaulting to production environment.`);
  },
);

it("prefers the desktop host's environment over everything else", () => {
  const clues = { isDevelopmentBuild: true, host: "ruxo-app.example", mode: "staging" };
  expect(chooseEnvironment({ ...clues, desktop: { appEnv: "labs" } })).toBe("labs");
  // An unknown name doesn't fall through to the other clues, which would have given development
  // here.
  expect(chooseEnvironment({ ...clues, desktop: { appEnv: "moon" } })).toBe("production");
});

it("refuses to choose while the page is being built", () => {
  // With no desktop host, override or hostname, only the mode is left, and `test` is no
  // environment.
  expect(() => chooseEnvironment({ isDevelopmentBuild: false, mode: "test" })).toThrow(/during build or SSR/);
});

it("bases a development page on labs or staging, with every service of the sandbox on its own origin", () => {
  expect([chooseLocalBase("staging", true), chooseLocalBase(undefined, true)]).toEqual(["staging", "labs"]);
  const config = getSandboxConfig("http://localhost:5000");
  expect(config.api.accounts).toBe("http://localhost:5000/services/accounts/");
  expect(config.websockets.fernholt).toMatch(/^ws:\/\/localhost:5000\//);
  expect(config.web.workflows).toMatch(/^http:\/\/127\.0\.0\.1:5000\//);
});
