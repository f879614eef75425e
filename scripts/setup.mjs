// Installs what is missing. Uses only Node's own modules, so that it runs on a fresh clone.
import { execFileSync, spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath, pathToFileURL } from "node:url";
import { findChromium } from "./chromium.mjs";

/**
 * Two steps up from this file: from `scripts/setup.mjs` to `scripts`, then to the project's
 * folder.
 */
export const root = dirname(dirname(fileURLToPath(import.meta.url)));
const OLDEST_NODE = [20, 19];
const npm = process.platform === "win32" ? "npm.cmd" : "npm";

function checkNode() {
  const [major, minor] = process.versions.node.split(".").map(Number);
  // The minor version counts only within the oldest major one: 20.18 fails, while 20.19 and 22.0
  // pass.
  if (major > OLDEST_NODE[0] || (major === OLDEST_NODE[0] && minor >= OLDEST_NODE[1])) return;
  fail(
    `Ruxo App needs Node ${OLDEST_NODE.join(".")} or newer; this is ${process.version}. Get a current one from https://nodejs.org.`,
  );
}

/** Compares the lock file with the record that npm leaves of each finished installation, whoever started it. */
function hasPackages() {
  const record = join(root, "node_modules", ".package-lock.json");
  if (!existsSync(record)) return false;
  const [wanted, installed] = [join(root, "package-lock.json"), record].map(
    (file) => JSON.parse(readFileSync(file, "utf8")).packages,
  );
  // The empty path is the project itself and is skipped. A package that is absent passes only if
  // it is optional, as those for other systems are; one that is present must have the locked
  // version. Packages that are installed but not locked go unnoticed.
  return Object.entries(wanted).every(
    ([path, { version, optional }]) => !path || (installed[path] ? installed[path].version === version : optional),
  );
}

function installPackages() {
  if (hasPackages()) return;
  console.log("Installing packages…");
  try {
    execFileSync(npm, ["ci", "--no-audit", "--no-fund", "--loglevel=error"], {
      cwd: root,
      stdio: "inherit",
      shell: process.platform === "win32",
    });
  } catch {
    fail(
      "The packages could not be installed; npm says why above. Check the connection to the npm registry and try again.",
    );
  }
}

function installChromium() {
  if (findChromium()) return;
  // `getuid` doesn't exist on Windows, hence the optional call. Without root, apt-get couldn't
  // install anything, so the message below is shown instead.
  const isDebianRoot = existsSync("/usr/bin/apt-get") && process.getuid?.() === 0;
  if (isDebianRoot) {
    console.log("Installing Chromium for the browser tests…");
    const env = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
    const runAptGet = (...args) => spawnSync("apt-get", args, { stdio: ["ignore", "ignore", "inherit"], env });
    runAptGet("update", "-qq");
    // Not every distribution has the light one, which only saves time. What else is missing is reported below.
    for (const name of ["chromium", "chromium-headless-shell"])
      runAptGet("install", "-y", "-qq", "--no-install-recommends", name);
  }
  // The results of apt-get are ignored, so only this second search tells whether a browser is
  // there now.
  if (findChromium()) return;
  fail(
    "The tests drive a Chromium, and none was found. Install one (Debian and Ubuntu: `sudo apt-get install chromium`; " +
      "macOS and Windows: Google Chrome), or set CHROMIUM to the path of its program.",
  );
}

function fail(message) {
  console.error(`\n${message}`);
  process.exit(1);
}

/**
 * Returns only when everything is in place, since each step ends the process on failure. Node
 * comes first, because npm runs on it. Repeated calls are cheap: what is found isn't installed
 * again.
 */
export function setUp({ browser = false } = {}) {
  checkNode();
  installPackages();
  if (browser) installChromium();
}

// True only when this file is the program that was started; scripts that import it call `setUp`
// themselves.
if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href)
  setUp({ browser: process.argv.includes("--browser") });
