/*
 * Checks the handling of installer events and the choice of launcher against a temporary folder
 * laid out like a Windows installation. The updater and the launcher lie in the parent, with a
 * version folder beside them. Starting a process is mocked, so the tests read the switches that
 * the updater would have received.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app } from "electron";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { mockLaunch } from "../testing/mock-launch";
import { getLastingProgram, obeyInstaller } from "./installed-program";

/**
 * Hoisted, because vi.mock runs before the imports and its factory needs this function by then.
 * Its "on" does nothing, so the quit that follows the updater's end never happens here.
 */
const started = vi.hoisted(() => vi.fn((_program: string, _switches: string[]) => ({ on: () => {} })));
vi.mock("node:child_process", async (load) => ({ ...(await load<object>()), spawn: started }));

let folder: string;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "ruxo-installed-"));
  mkdirSync(join(folder, "app-1.0.0"));
  for (const program of ["Update.exe", "Ruxo App.exe"]) writeFileSync(join(folder, program), "");
});
afterEach(() => rmSync(folder, { recursive: true }));

function mockInstalled(switches: string[] = []): void {
  mockLaunch(switches);
  vi.spyOn(app, "isPackaged", "get").mockReturnValue(true);
  // The running executable is one level below the launcher of the same name.
  vi.spyOn(app, "getPath").mockReturnValue(join(folder, "app-1.0.0", "Ruxo App.exe"));
}

it("finds the launcher that survives updates", () => {
  mockInstalled();
  expect(getLastingProgram()).toBe(join(folder, "Ruxo App.exe"));
  expect(obeyInstaller()).toBe(false);
});

it.each([
  ["--squirrel-install", ["--createShortcut=Ruxo App.exe"]],
  ["--squirrel-updated", ["--createShortcut=Ruxo App.exe", "--shortcut-locations=StartMenu"]],
  ["--squirrel-uninstall", ["--removeShortcut=Ruxo App.exe"]],
])("does only what the installer asks with %s", (asked, done) => {
  mockInstalled([asked]);
  expect(obeyInstaller()).toBe(true);
  expect(started).toHaveBeenLastCalledWith(join(folder, "Update.exe"), done, { detached: true });
});
