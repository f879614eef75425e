/*
 * Decides which environment a launch runs against. The first source that names one wins: a flag
 * such as --staging, then --env, then the variable, then the name of the executable, and last the
 * default. Text from these sources passes through validate, which throws on an unknown name.
 */
import { basename } from "node:path";
import { app } from "electron";
import { HOST_ENVIRONMENTS, type HostEnvironment } from "../contract";

const DEFAULT_ENVIRONMENT: HostEnvironment = "production";
/** Copies of the program under these names always open their own environment. */
const PROGRAM_NAMES: Record<string, HostEnvironment> = {
  "ruxo app labs": "labs",
  "ruxo app staging": "staging",
};

function validate(value: string, source: string): HostEnvironment {
  const environment = HOST_ENVIRONMENTS.find((name) => name === value);
  if (environment) return environment;
  throw new Error(`Unknown environment "${value}" from ${source}. Use ${HOST_ENVIRONMENTS.join(", ")}.`);
}

/** The environment of the whole run. Throws when the launch names two, or one that doesn't exist. */
export function selectLaunchEnvironment(): HostEnvironment {
  // All flags are collected instead of taking the first, so that two of them fail, even when --env
  // is given too.
  const switches = HOST_ENVIRONMENTS.filter((name) => app.commandLine.hasSwitch(name));
  if (switches.length > 1) {
    throw new Error(`Conflicting environment flags: ${switches.map((name) => `--${name}`).join(", ")}. Pass one.`);
  }
  if (switches[0]) return switches[0];

  const argument = app.commandLine.getSwitchValue("env");
  if (argument) return validate(argument, "--env");

  const variable = process.env.RUXO_APP_ENV;
  if (variable) return validate(variable, "RUXO_APP_ENV");

  // "Ruxo App Labs.exe" becomes "ruxo app labs", which selects labs.
  const programName = basename(app.getPath("exe"))
    .replace(/\.exe$/i, "")
    .toLowerCase();
  const named = PROGRAM_NAMES[programName];
  if (named) return validate(named, "app name");

  console.info(`[Environment] No environment selected at launch, running against ${DEFAULT_ENVIRONMENT}`);
  return DEFAULT_ENVIRONMENT;
}
