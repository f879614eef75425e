/*
 * Chooses one of three updater modes and builds the updater for it. A command-line switch outranks
 * the environment variable, and both outrank the choice made from packaging, storage, version and
 * platform. The result goes to createUpdater, which checks the storage address again because a
 * forced mode skips the conditions of the automatic choice.
 */
import { app } from "electron";
import type { HostConfig } from "../launch/host-config";
import { findUpdateProgram } from "../launch/installed-program";
import { createActiveUpdater } from "./active-updater";
import { createInactiveUpdater } from "./inactive-updater";
import { UPDATER_MODES, type Updater, type UpdaterEvents, type UpdaterMode } from "./updater.types";
import { createUpdaterSimulation, type UpdaterSimulation } from "./updater-simulation";

/** The form of this application's own versions: three numbers, perhaps with a build. */
const VERSION = /^\d+\.\d+\.\d+(-v\.\d+)?$/;

/**
 * Gives undefined for an absent or unknown value, so the caller moves on to the next source.
 */
const findMode = (value: string | undefined) => UPDATER_MODES.find((mode) => mode === value);

function canInstall(): boolean {
  // Only Windows needs the separate update program; other platforms pass without the search.
  if (process.platform !== "win32" || findUpdateProgram()) return true;
  console.warn("[UpdaterFactory] The installer's update program was not found");
  return false;
}

export function resolveUpdaterMode({ staticStorageUrl }: HostConfig): UpdaterMode {
  const argument = app.commandLine.getSwitchValue("updater-mode");
  const argumentMode = findMode(argument);
  if (argumentMode) {
    console.info(`[UpdaterFactory] Using mode from CLI: ${argumentMode}`);
    return argumentMode;
  }
  if (argument) console.warn(`[UpdaterFactory] Unknown CLI mode: ${argument}, falling back`);

  const variableMode = findMode(process.env.RUXO_UPDATER_MODE);
  if (variableMode) {
    console.info(`[UpdaterFactory] Using mode from env: ${variableMode}`);
    return variableMode;
  }
  if (!app.isPackaged) return "simulation";
  // The order matters for the log: canInstall runs last, so its warning appears only when storage
  // and version would allow updates.
  return staticStorageUrl && VERSION.test(app.getVersion()) && canInstall() ? "active" : "inactive";
}

export function createUpdater(
  mode: UpdaterMode,
  events: UpdaterEvents,
  { staticStorageUrl, updateKey }: Pick<HostConfig, "staticStorageUrl" | "updateKey">,
): Updater | UpdaterSimulation {
  if (mode === "simulation") {
    console.info("[UpdaterFactory] Creating UpdaterSimulationService");
    return createUpdaterSimulation(events);
  }
  if (mode === "active") {
    if (staticStorageUrl) {
      console.info("[UpdaterFactory] Creating active UpdaterService with base URL:", staticStorageUrl);
      return createActiveUpdater({ baseUrl: staticStorageUrl, updateKey }, events);
    }
    // Reached when a switch or variable forces "active" without a storage address; control then
    // falls through to the inactive updater.
    console.warn("[UpdaterFactory] No staticStorageUrl in active mode; using inactive");
  }
  console.info("[UpdaterFactory] Creating inactive UpdaterService");
  return createInactiveUpdater();
}
