import { readFileSync } from "node:fs";
import { join, relative } from "node:path";
import { web } from "./deployed.mjs";
import { getEntitlements } from "./entitlements.mjs";
import { writeUpload } from "./write-upload.mjs";

const root = join(import.meta.dirname, "..", "..");
const build = process.env.BUILD_DIR ?? "build";
const { version: electronVersion } = JSON.parse(readFileSync(join(root, "node_modules/electron/package.json"), "utf8"));
const here = relative(root, import.meta.dirname);
const appId = "com.ruxo.app.desktop";

/** How electron-builder packs the application for Windows and macOS. The page's download buttons name the installers. */
export default {
  appId,
  productName: "Ruxo App",
  // biome-ignore lint/suspicious/noTemplateCurlyInString: electron-builder fills these in.
  artifactName: "ruxo-app-${version}-${arch}.${ext}",
  electronVersion,
  npmRebuild: false,
  // Without this, a clone whose origin is on GitHub would be published there.
  publish: null,
  directories: { app: join(build, "desktop"), output: join(build, "packages"), buildResources: "desktop/images" },
  // Host and page are already bundled, so their dependencies are excluded.
  files: ["**/*", "!stand-in.js", "!**/node_modules/**"],
  icon: "desktop/images/icon.png",
  protocols: [{ name: "Ruxo App", schemes: ["ruxo-app"] }],
  mac: {
    category: "public.app-category.business",
    // The system's updater takes the zip.
    target: ["dmg", "zip"].map((target) => ({ target, arch: ["universal"] })),
    hardenedRuntime: true,
    // Links to the web application, which the system hands over.
    extendInfo: { NSUserActivityTypes: ["NSUserActivityTypeBrowsingWeb"] },
    ...getEntitlements({ appId, source: join(here, "entitlements.mac.plist"), folder: build }),
  },
  dmg: { artifactName: "ruxo-app-macos-universal.dmg", writeUpdateInfo: false },
  win: { target: [{ target: "squirrel", arch: ["x64"] }] },
  squirrelWindows: {
    name: "ruxo-app",
    artifactName: "ruxo-app-windows-x64.exe",
    // Shown in the system's list of programs.
    iconUrl: `${web.zideVaz}app/favicon.ico`,
  },
  afterAllArtifactBuild: writeUpload,
};
