/*
 * Builds a menu for trying out states that are hard to reach by hand: a renderer crash and the
 * stages of an update. The update items call methods that only a simulating updater has, so they
 * depend on the kind of updater passed in. The application menu adds this menu only to unpackaged
 * runs.
 */
import type { MenuItemConstructorOptions } from "electron";
import { simulateCrash } from "../crashes/simulate-crash";
import type { Updater } from "../updater/updater.types";
import type { UpdaterSimulation } from "../updater/updater-simulation";

const AVAILABLE = { updateAvailable: true, updateDownloaded: false };
const DOWNLOADED = { updateAvailable: true, updateDownloaded: true };

const createSimulationItems = (updater: UpdaterSimulation): MenuItemConstructorOptions[] => [
  { label: "Update Available", click: () => updater.simulateState(AVAILABLE) },
  { label: "Update Downloaded (Ready to Install)", click: () => updater.simulateState(DOWNLOADED) },
  {
    label: "Update Downloaded (After Manual Check)",
    // The same state as above; only the options tell the variants apart.
    click: () => updater.simulateState(DOWNLOADED, { manuallyTriggered: true }),
  },
  { label: "Set Update for Next Login", click: () => updater.simulateState(DOWNLOADED, { silent: true }) },
  { label: "No Update Available", click: () => updater.simulateNoUpdate() },
  { label: "Update Check Failed", click: () => updater.simulateError() },
  { type: "separator" },
  { label: "Clear Update State", click: () => updater.clearSimulation() },
];

export function createDevelopmentMenu(updater: Updater | UpdaterSimulation): MenuItemConstructorOptions {
  // TypeScript narrows updater through this constant, which lets the items be built below. With an
  // ordinary updater the submenu is empty and disabled.
  const isSimulated = "simulateState" in updater;
  return {
    label: "Development",
    submenu: [
      { label: "Simulate renderer crash", accelerator: "CommandOrControl+Shift+C", click: simulateCrash },
      { type: "separator" },
      {
        label: "Simulate Update States",
        enabled: isSimulated,
        submenu: isSimulated ? createSimulationItems(updater) : [],
      },
    ],
  };
}
