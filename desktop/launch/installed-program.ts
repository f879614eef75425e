import { spawn } from "node:child_process";
import { existsSync } from "node:fs";
import { basename, dirname, join } from "node:path";
import { app } from "electron";

/** What the installer for Windows asks the program to do while it installs, updates or removes it. */
const INSTALLER_EVENT = /^--squirrel-(install|updated|uninstall|obsolete)$/;
/** An update leaves out the desktop, where the user may have deleted the shortcut. */
const SHORTCUT_SWITCHES: Record<string, (name: string) => string[]> = {
  install: (name) => [`--createShortcut=${name}`],
  updated: (name) => [`--createShortcut=${name}`, "--shortcut-locations=StartMenu"],
  uninstall: (name) => [`--removeShortcut=${name}`],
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
  const getSwitches = SHORTCUT_SWITCHES[event];
  if (event === "uninstall") app.removeAsDefaultProtocolClient("ruxo-app", getLastingProgram());
  if (!program || !getSwitches) app.quit();
  else spawn(program, getSwitches(basename(app.getPath("exe"))), { detached: true }).on("close", () => app.quit());
  return true;
}
