import { createHash } from "node:crypto";

/**
 * What the maker signs of an update: its name too, or an old package could be offered as a new one.
 * @param {string} name
 * @param {Uint8Array} content
 */
export function describePackage(name, content) {
  return Buffer.from(`${name}\n${createHash("sha512").update(content).digest("hex")}\n`);
}
