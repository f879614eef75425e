/*
 * Picks the newest full package from a storage's list and checks a package's signature. Versions
 * become number arrays so that they compare by value, not as text. Lines of another form are
 * skipped, and an empty list gives undefined.
 */
import { verify } from "node:crypto";
import { describePackage } from "./describe-package.mjs";

/** One line of the storage's list of packages. */
export interface UpdatePackage {
  name: string;
  line: string;
  version: number[];
}

const PACKAGE_LINE = /^[0-9a-f]{40} ([\w.-]+-full\.nupkg) \d+$/i;
const VERSION = /(\d+)\.(\d+)\.(\d+)(?:-v\.?(\d+))?(?:-full\.nupkg)?$/;

/** The numbers of a version, its build last; the installer writes builds without their dot. */
export const readVersion = (text: string): number[] =>
  (text.match(VERSION)?.slice(1) ?? []).map((part) => Number(part ?? 0));

export function isNewer(version: number[], than: number[]): boolean {
  // The first differing part decides: [0,12,2,5] against [0,12,1,9] differs at index 2, and 2 > 1
  // makes it newer. Equal versions give -1 and are not newer.
  const at = version.findIndex((part, index) => part !== (than[index] ?? 0));
  return at >= 0 && (version[at] ?? 0) > (than[at] ?? 0);
}

export function findNewestPackage(list: string): UpdatePackage | undefined {
  const packages = list
    .split(/\r?\n/)
    .map((line) => ({ line: line.trim(), name: line.trim().match(PACKAGE_LINE)?.[1] }))
    .flatMap(({ line, name }) => (name ? [{ line, name, version: readVersion(name) }] : []));
  return packages.reduce<UpdatePackage | undefined>(
    (newest, candidate) => (!newest || isNewer(candidate.version, newest.version) ? candidate : newest),
    undefined,
  );
}

export function isSigned(name: string, content: Uint8Array, signature: string, key: string): boolean {
  // The algorithm is null because an Ed25519 key determines its own digest.
  return verify(null, describePackage(name, content), key, Buffer.from(signature, "base64"));
}
