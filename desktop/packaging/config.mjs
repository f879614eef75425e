import { readFileSync } from "node:fs";
import { join, relative } from "node:path";
import signUpdates from "./sign-updates.mjs";

const root = join(import.meta.dirname, "..", "..");
const build = process.env.BUILD_DIR ?? "build";
const { version: electronVersion } = JSON.parse(readFileSync(join(root, "node_modules/electron/package.json"), "utf8"));
const here = relative(root, import.meta.dirname);

/** How electron-builder packs the application for Windows and macOS. */
export default {
  appId: "com.ruxo.app.desktop",
  productName: "Ruxo App",
  // biome-ignore lint/suspicious/noTemplateCurlyInString: electron-builder fills these in.
  artifactName: "ruxo-app-${version}-${arch}.${ext}",
  electronVersion,
  npmRebuild: false,
  directories: { app: join(build, "desktop"), output: join(build, "packages"), buildResources: "desktop/images" },
  // Host and page are already bundled, so their dependencies are excluded.
  files: ["**/*", "!stand-in.js", "!**/node_modules/**"],
  icon: "desktop/images/icon.png",
  protocols: [{ name: "Ruxo App", schemes: ["ruxo-app"] }],
  mac: {
    category: "public.app-category.business",
    // The system's updater takes the zip.
    target: ["dmg", "zip"],
    hardenedRuntime: true,
    // Links to the web application, which the system hands over.
    extendInfo: { NSUserActivityTypes: ["NSUserActivityTypeBrowsingWeb"] },
    entitlements: join(here, "entitlements.mac.plist"),
    entitlementsInherit: join(here, "entitlements.mac.plist"),
  },
  win: { target: ["squirrel"] },
  squirrelWindows: { name: "ruxo-app" },
  afterAllArtifactBuild: signUpdates,
};
