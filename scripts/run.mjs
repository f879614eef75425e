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
 * Runs commands side by side, and resolves to those that have failed. All but the first take only what that one leaves of
 * the processor, since browsers in a hurry miss their deadlines. They are heard once it has ended, so that a failure
 * isn't lost among its lines.
 */
export async function runTogether(/** @type {string[][]} */ ...commands) {
  /** @type {import("node:child_process").SpawnOptions} */
  const options = { cwd: root, shell: process.platform === "win32" };
  const children = commands.map(([program, ...args], at) => {
    const child = spawn(program, args, { ...options, stdio: at === 0 ? "inherit" : ["inherit", "pipe", "pipe"] });
    if (at > 0 && child.pid) setPriority(child.pid, constants.priority.PRIORITY_LOW);
    /** @type {Buffer[]} */
    const output = [];
    for (const stream of [child.stdout, child.stderr]) stream?.on("data", (chunk) => output.push(chunk));
    return { output, end: once(child, "close") };
  });
  const codes = await Promise.all(children.map(({ end }) => end.then(([code]) => code)));
  for (const { output } of children) process.stdout.write(Buffer.concat(output));
  return commands.filter((_, at) => codes[at] !== 0);
}
