import { spawn, spawnSync } from "node:child_process";
import { once } from "node:events";
import { constants, setPriority } from "node:os";
import { root } from "./setup.mjs";

/** Runs one of the project's own command-line tools and ends with its exit code when it fails. */
export function run(tool, args, env = {}) {
  const result = spawnSync("npx", ["--no-install", tool, ...args], {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
    env: { ...process.env, ...env },
  });
  if (result.status !== 0) process.exit(result.status ?? 1);
}

/** Runs another script of this folder in its own process and ends with its exit code when it fails. */
export function runScript(script, args = []) {
  const result = spawnSync(process.execPath, [`scripts/${script}`, ...args], { cwd: root, stdio: "inherit" });
  if (result.status !== 0) process.exit(result.status ?? 1);
}

/**
 * Runs commands side by side, and ends with an error when one of them has failed. All but the first take only what that
 * one leaves of the processor, since browsers in a hurry miss their deadlines.
 */
export async function runTogether(/** @type {string[][]} */ ...commands) {
  const codes = await Promise.all(
    commands.map(async ([program, ...args], at) => {
      const child = spawn(program, args, { cwd: root, stdio: "inherit", shell: process.platform === "win32" });
      if (at > 0 && child.pid) setPriority(child.pid, constants.priority.PRIORITY_LOW);
      const [code] = await once(child, "exit");
      return code;
    }),
  );
  if (codes.some((code) => code !== 0)) process.exit(1);
}
