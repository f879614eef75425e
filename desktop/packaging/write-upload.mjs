import { sign } from "node:crypto";
import { cpSync, mkdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { describePackage } from "../updater/describe-package.mjs";
import { host } from "./deployed.mjs";
import { readUpdateKey } from "./update-key.mjs";

/** Where the page's download buttons and the installed applications look for each kind of file. */
const PLACES = [
  { pattern: /\.exe$/, folder: "win32/x64" },
  { pattern: /(\.nupkg|RELEASES)$/, folder: "win32" },
  { pattern: /\.(dmg|zip)$/, folder: "darwin/universal" },
];
const MAC_ARCHITECTURES = ["arm64", "x64"];

/** Signs an update for Windows, whose installer checks no signature itself. */
function signPackage(path) {
  const key = readUpdateKey();
  if (!key) return;
  const signature = sign(null, describePackage(basename(path), readFileSync(path)), key);
  writeFileSync(`${path}.sig`, signature.toString("base64"));
}

/** Writes the list that the updater of macOS reads, for each architecture that the one package serves. */
function listMacRelease(upload, name) {
  if (!host.staticStorageUrl) return;
  const { version } = JSON.parse(readFileSync(join(import.meta.dirname, "..", "package.json"), "utf8"));
  const url = new URL(`darwin/universal/${name}`, host.staticStorageUrl).href;
  const updateTo = { version, name: version, pub_date: new Date().toISOString(), url };
  const releases = JSON.stringify({ currentRelease: version, releases: [{ version, updateTo }] }, null, 2);
  for (const architecture of MAC_ARCHITECTURES) {
    const folder = join(upload, "darwin", architecture);
    mkdirSync(folder, { recursive: true });
    writeFileSync(join(folder, "RELEASES.json"), releases);
  }
}

/** Puts the installers and updates into `upload/`, in the folders in which the deployment's storage needs them. */
export function writeUpload({ outDir, artifactPaths }) {
  const upload = join(outDir, "upload");
  rmSync(upload, { recursive: true, force: true });
  for (const artifact of artifactPaths) {
    const place = PLACES.find(({ pattern }) => pattern.test(artifact));
    if (!place) continue;
    const path = join(upload, place.folder, basename(artifact));
    cpSync(artifact, path);
    if (path.endsWith(".nupkg")) signPackage(path);
    if (path.endsWith(".zip")) listMacRelease(upload, basename(path));
  }
  return [];
}
