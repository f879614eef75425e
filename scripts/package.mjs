// Packages the desktop application for the current system, or with --win or --mac for that one.
import { spawnSync } from "node:child_process";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { reportUnnamed } from "./deployment.mjs";
import { root, setUp } from "./setup.mjs";

/** Downloaded on demand, so that development doesn't require it. */
const PACKAGES = ["electron-builder@26.17.0", "electron-builder-squirrel-windows@26.17.0"];
const SYSTEMS = { "--win": "win32", "--mac": "darwin" };

const options = process.argv.slice(2);
/**
 * The first of these flags decides the system, but `options` reaches electron-builder whole, so
 * further flags pass through too.
 */
const chosen = options.find((option) => Object.hasOwn(SYSTEMS, option));
const system = chosen ? SYSTEMS[chosen] : process.platform;

function fail(message) {
  console.error(message);
  process.exit(1);
}

// Linux without a flag gives "linux", which isn't among the values, and ends here. With `--win` it
// gets past this test, and `findPackagingFaults` has the next say.
if (!Object.values(SYSTEMS).includes(system)) {
  fail("The desktop application is packaged on Windows or macOS, each for itself. Run this command there.");
}
setUp();
/**
 * Loaded only after `setUp` has returned, when the packages are installed; a static import would
 * run before it.
 */
const { findPackagingFaults } = await import("../desktop/packaging/check-packaging.mjs");
const faults = findPackagingFaults(system);
if (faults.length > 0) fail(`${faults.join("\n")}\ndocs/deployment.md explains how to package.`);

build();
buildDesktop();
const { status } = spawnSync(
  "npx",
  [
    "--yes",
    ...PACKAGES.flatMap((name) => ["--package", name]),
    "electron-builder",
    "--config",
    "desktop/packaging/config.mjs",
    ...options,
  ],
  { cwd: root, stdio: "inherit", shell: process.platform === "win32" },
);
// `status` is null when npx couldn't start or was ended by a signal, which then counts as 1.
if (status !== 0) process.exit(status ?? 1);
reportUnnamed();
console.log(`Upload what is in ${process.env.BUILD_DIR ?? "build"}/packages/upload.`);
