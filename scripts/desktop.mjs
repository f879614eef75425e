// The desktop application on a sandbox of its own. Switches go to the application: npm run desktop -- --staging
import { spawn } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { root, setUp } from "./setup.mjs";

/** The exit code with which the stand-in requests a restart; Electron restarts by itself. */
const RELAUNCH = 75;
const origin = `http://localhost:${process.env.PORT ?? 4780}`;
const folder = resolve(root, process.env.BUILD_DIR ?? "build");

/** Finds the Electron binary, which its package downloads on demand. */
function findElectron() {
  const home = join(root, "node_modules", "electron");
  if (!existsSync(join(home, "path.txt"))) return undefined;
  const program = join(home, "dist", readFileSync(join(home, "path.txt"), "utf8"));
  return existsSync(program) ? program : undefined;
}

const isServed = () =>
  fetch(`${origin}/app/healthcheck.txt`).then(
    ({ ok }) => ok,
    () => false,
  );

/** Starts a child process that exits with this one. */
function start(program, parameters, options) {
  const child = spawn(program, parameters, options);
  const stop = () => child.kill();
  process.on("exit", stop);
  child.on("exit", () => process.off("exit", stop));
  return child;
}

/** Starts the backend, unless `npm start` runs already. */
async function startSandbox() {
  if (await isServed()) return;
  const server = start(process.execPath, [join(folder, "sandbox", "server.js")], {
    stdio: ["ignore", "ignore", "inherit"],
  });
  server.on("exit", (code) => process.exit(code ?? 1));
  while (!(await isServed())) await new Promise((wake) => setTimeout(wake, 100));
}

/** @returns {[program: string, ...parameters: string[]]} */
function getProgram() {
  const electron = findElectron();
  if (electron) return [electron, join(folder, "desktop")];
  console.log("Electron's program isn't here, so Chromium shows the application, its tray and its menus.");
  console.log("To fetch Electron once and use it from then on: npx install-electron");
  return [process.execPath, join(folder, "desktop", "stand-in.js")];
}

function runApplication([program, ...parameters]) {
  const application = start(program, [...parameters, ...process.argv.slice(2)], {
    env: { RUXO_APP_ENV: "labs", RUXO_SANDBOX: origin, ...process.env },
    stdio: "inherit",
  });
  return new Promise((end) => application.on("exit", end));
}

for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => process.exit());
setUp();
console.log("Building…");
build();
buildDesktop();
await startSandbox();
const program = getProgram();
let code = await runApplication(program);
while (code === RELAUNCH) code = await runApplication(program);
process.exit(code ?? 0);
