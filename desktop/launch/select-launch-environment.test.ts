/*
 * Checks which source decides the environment of a launch, and what is said when none or a wrong
 * one does. Each case sets switches through mockLaunch and the variable through a stub before it
 * calls the function.
 */
import { expect, it, vi } from "vitest";
import { mockLaunch } from "../testing/mock-launch";
import { selectLaunchEnvironment } from "./select-launch-environment";

// The rows go down the order of precedence: a named flag beats --env, --env beats the variable,
// and an empty variable counts as none.
it.each([
  { switches: ["--staging", "--env=labs"], environment: "staging" },
  { switches: ["--env=labs"], variable: "staging", environment: "labs" },
  { switches: [], variable: "staging", environment: "staging" },
  { switches: [], variable: "", environment: "production" },
])("runs against $environment with $switches and RUXO_APP_ENV=$variable", ({ switches, variable, environment }) => {
  mockLaunch(switches);
  vi.stubEnv("RUXO_APP_ENV", variable);
  expect(selectLaunchEnvironment()).toBe(environment);
});

it("says which environment it took by itself", () => {
  mockLaunch();
  // Undefined removes the variable, so the shell that runs the tests can't decide the result.
  vi.stubEnv("RUXO_APP_ENV", undefined);
  selectLaunchEnvironment();
  expect(console.info).toHaveBeenCalledWith(
    "[Environment] No environment selected at launch, running against production",
  );
});

it.each([
  [["--labs", "--production"], "Conflicting environment flags: --labs, --production. Pass one."],
  [["--env=moon"], 'Unknown environment "moon" from --env.'],
])("refuses %s", (switches, message) => {
  mockLaunch(switches);
  expect(selectLaunchEnvironment).toThrow(message);
});
