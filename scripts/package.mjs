// Packages the desktop application for the current system into build/packages/. Windows and macOS only.
import { spawnSync } from "node:child_process";
import { build } from "./build.mjs";
import { buildDesktop } from "./build-desktop.mjs";
import { root, setUp } from "./setup.mjs";

/** Downloaded on demand, so that development doesn't require it. */
const PACKAGES = ["electron-builder@26.17.0", "electron-builder-squirrel-windows@26.17.0"];

setUp();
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
    ...process.argv.slice(2),
  ],
  { cwd: root, stdio: "inherit", shell: process.platform === "win32" },
);
process.exit(status ?? 1);
