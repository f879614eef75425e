/*
 * Defines what every kind of updater offers and which events it reports, so that the factory can
 * exchange them freely.
 */
import type { UpdateStatus } from "../contract";

export const UPDATER_MODES = ["active", "inactive", "simulation"] as const;
export type UpdaterMode = (typeof UPDATER_MODES)[number];

export interface UpdateCheck {
  /** The user started the check and expects to see its result. */
  manuallyTriggered: boolean;
}

export interface UpdaterEvents {
  onStatusChanged: (status: UpdateStatus) => void;
  onUpdateAvailable: (check: UpdateCheck) => void;
  onUpdateDownloaded: (check: UpdateCheck) => void;
  onNoUpdateAvailable: (check: UpdateCheck) => void;
  onError: (error: Error, check: UpdateCheck) => void;
}

export interface Updater {
  initialize: () => void;
  checkForUpdates: (check?: UpdateCheck) => void;
  restartToUpdate: () => void;
  getStatus: () => UpdateStatus;
  dispose: () => void;
}

/**
 * Shared by several updaters as their starting or resting status; copy it instead of changing it.
 */
export const NO_UPDATE: UpdateStatus = { updateAvailable: false, updateDownloaded: false };
