/*
 * Chooses the application's data folder: the one given by the switch, or a fixed one under the
 * home folder if the switch is absent or empty.
 */
import { homedir } from "node:os";
import { join, resolve } from "node:path";

const SWITCH = "--user-data-dir=";

export function getUserDataFolder(): string {
  const chosen = process.argv.find((argument) => argument.startsWith(SWITCH))?.slice(SWITCH.length);
  return chosen ? resolve(chosen) : join(homedir(), ".config", "ruxo-app-stand-in");
}
