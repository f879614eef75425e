/*
 * Looks for settings that would spoil the packages before anything is built. Each helper returns a
 * message for the first fault it meets, or undefined, and findPackagingFaults collects the
 * messages that concern the given system. An empty list means that no fault was found.
 */
import { createPublicKey } from "node:crypto";
import { existsSync } from "node:fs";
import { host } from "./deployed.mjs";
import { readUpdateKey } from "./update-key.mjs";

const exportKey = (/** @type {import("node:crypto").KeyObject} */ key) => key.export({ type: "spki", format: "pem" });

/** Returns why installed applications on Windows would refuse an update that is packaged now. */
function findKeyFault() {
  const { staticStorageUrl, updateKey } = host;
  // Without a storage address there is nowhere to fetch updates from, so a missing key is no
  // fault.
  if (!staticStorageUrl) return undefined;
  if (!updateKey) return "Updates for Windows need a key: put the public one into config.host.updateKey.";
  try {
    const key = readUpdateKey();
    if (!key) return "Put the private key of config.host.updateKey, or the path of its file, into RUXO_UPDATE_KEY.";
    if (key.asymmetricKeyType !== "ed25519") return "The key in RUXO_UPDATE_KEY must be an Ed25519 key.";
    // The public half is derived from the private key, and both are exported in the same form, so
    // differences in how the PEM text is laid out don't matter.
    const isPair = exportKey(createPublicKey(key)) === exportKey(createPublicKey(updateKey));
    return isPair ? undefined : "The key in RUXO_UPDATE_KEY doesn't belong to config.host.updateKey.";
  } catch (error) {
    // A path that can't be read ends up here too, since readUpdateKey takes any value without a
    // PEM header for a path.
    return `RUXO_UPDATE_KEY and config.host.updateKey must have keys in PEM form: ${error}`;
  }
}

/**
 * The profile is optional, but with one the team's id becomes required, because the claims are
 * written with it.
 */
function findProfileFault() {
  const { RUXO_MAC_PROFILE: profile, APPLE_TEAM_ID: team } = process.env;
  if (!profile) return undefined;
  if (!existsSync(profile)) return `There is no provisioning profile at ${profile} (RUXO_MAC_PROFILE).`;
  return team ? undefined : "A provisioning profile also needs your team's id in APPLE_TEAM_ID.";
}

/**
 * Returns what would make the packages useless, so that nobody learns it after the whole build.
 *
 * @param {string} system
 */
export function findPackagingFaults(system) {
  // A check that passes or doesn't apply yields something other than a string, which the filter
  // below drops.
  const { staticStorageUrl } = host;
  return [
    staticStorageUrl &&
      !/^https:.*\/$/.test(staticStorageUrl) &&
      'config.host.staticStorageUrl must begin with "https:" and end in "/", or no update is found there.',
    system === "win32" && findKeyFault(),
    system === "darwin" && findProfileFault(),
  ].filter((fault) => typeof fault === "string");
}
