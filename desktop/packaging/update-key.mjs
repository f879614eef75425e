import { createPrivateKey } from "node:crypto";
import { readFileSync } from "node:fs";

/** The key that signs updates for Windows, from RUXO_UPDATE_KEY: its text or the path of its file. */
export function readUpdateKey() {
  const { RUXO_UPDATE_KEY: value } = process.env;
  if (!value) return undefined;
  return createPrivateKey(value.includes("-----BEGIN") ? value : readFileSync(value));
}
