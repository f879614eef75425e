import { createHash } from "node:crypto";

/**
 * The signed data of an update. It includes the name, or an old package could be offered as a new one.
 * @param {string} name
 * @param {Uint8Array} content
 */
export function describePackage(name, content) {
  return Buffer.from(`${name}\n${createHash("sha512").update(content).digest("hex")}\n`);
}
