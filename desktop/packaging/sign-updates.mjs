import { sign } from "node:crypto";
import { readFileSync, writeFileSync } from "node:fs";
import { basename } from "node:path";
import { describePackage } from "../updater/describe-package.mjs";

/** Signs the update packages for Windows, whose installer checks no signature, with the key in RUXO_UPDATE_KEY. */
export default function signUpdates({ artifactPaths }) {
  const packages = artifactPaths.filter((path) => path.endsWith(".nupkg"));
  const key = process.env.RUXO_UPDATE_KEY;
  if (!key) {
    if (packages.length > 0) console.warn("Without RUXO_UPDATE_KEY, no installed application accepts these updates");
    return [];
  }
  return packages.map((path) => {
    const signature = sign(null, describePackage(basename(path), readFileSync(path)), key);
    writeFileSync(`${path}.sig`, signature.toString("base64"));
    return `${path}.sig`;
  });
}
