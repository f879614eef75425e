import { spawn } from "node:child_process";
import { existsSync } from "node:fs";
import { basename, dirname, join } from "node:path";
import { app } from "electron";

/** What the installer for Windows asks the program to do while it installs, updates or removes it. */
const INSTALLER_EVENT = /^--squirrel-(install|updated|uninstall|obsolete)$/;
const SHORTCUT_SWITCHES: Record<string, string> = {
  install: "--createShortcut",
  updated: "--createShortcut",
  uninstall: "--removeShortcut",
};

const getInstallFolder = () => dirname(dirname(app.getPath("exe")));

/** The installer's executable, which on Windows is in the parent of the version folders. */
export function findUpdateProgram(): string | undefined {
  const program = join(getInstallFolder(), "Update.exe");
  return existsSync(program) ? program : undefined;
}

/** The launcher that opens the newest version; the running executable is removed by the next update. */
export function getLastingProgram(): string {
  const running = app.getPath("exe");
  const lasting = join(getInstallFolder(), basename(running));
  return process.platform === "win32" && app.isPackaged && existsSync(lasting) ? lasting : running;
}

/** Handles an installer event; returns true if this launch was only for that. */
export function obeyInstaller(): boolean {
  const event = process.argv.map((argument) => argument.match(INSTALLER_EVENT)?.[1]).find(Boolean);
  if (process.platform !== "win32" || !event) return false;
  const program = findUpdateProgram();
  const shortcutSwitch = SHORTCUT_SWITCHES[event];
  if (event === "uninstall") app.removeAsDefaultProtocolClient("ruxo-app", getLastingProgram());
  if (!program || !shortcutSwitch) app.quit();
  else {
    const name = basename(app.getPath("exe"));
    spawn(program, [`${shortcutSwitch}=${name}`], { detached: true }).on("close", () => app.quit());
  }
  return true;
}
