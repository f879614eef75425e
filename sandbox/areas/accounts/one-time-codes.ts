import { createHmac, randomBytes } from "node:crypto";

const PERIOD = 30_000;
const ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZ234567";

/** A secret of 160 bits, written as authentication apps read it. */
export const createSecret = (): string => [...randomBytes(32)].map((byte) => ALPHABET[byte % 32]).join("");

function decodeSecret(secret: string): Buffer {
  const bits = [...secret].map((letter) => ALPHABET.indexOf(letter).toString(2).padStart(5, "0")).join("");
  return Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => Number.parseInt(byte, 2)));
}

/** The six digits that an authentication app shows at that time. */
export function getCode(secret: string, time = Date.now()): string {
  const counter = Buffer.alloc(8);
  counter.writeBigUInt64BE(BigInt(Math.floor(time / PERIOD)));
  const digest = createHmac("sha1", decodeSecret(secret)).update(counter).digest();
  const offset = digest.readUInt8(digest.length - 1) & 0xf;
  return String((digest.readUInt32BE(offset) & 0x7fffffff) % 1_000_000).padStart(6, "0");
}

/** Clocks differ: the codes just before and after count as well. */
export const isCode = (secret: string, code: string): boolean =>
  [-PERIOD, 0, PERIOD].some((shift) => getCode(secret, Date.now() + shift) === code);
