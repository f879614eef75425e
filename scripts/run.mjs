import { spawnSync } from "node:child_process";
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
