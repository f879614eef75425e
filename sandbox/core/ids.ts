import { hash, randomUUID } from "node:crypto";

const LETTERS = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

/** The same text always gives the same id, so that links into the sample workspace outlive a restart. */
export function idFrom(text: string): string {
  const bytes = hash("sha256", text, "buffer");
  return [...bytes.subarray(0, 10)].map((byte) => LETTERS[byte % LETTERS.length]).join("");
}

export const newId = (): string => idFrom(randomUUID());

/** Each visitor seems to come from an IP address of their own, out of a range that nobody has. */
export function ipAddressFrom(visitorId: string): string {
  const bytes = hash("sha256", visitorId, "buffer");
  return `198.18.${bytes[0]}.${bytes[1]}`;
}

export const nextNumericId = (records: { id: number }[]): number => Math.max(0, ...records.map(({ id }) => id)) + 1;

/** Like `idFrom`, for records whose ids the page expects to be UUIDs. */
export const uuidFrom = (text: string): string =>
  hash("sha256", text).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12}).*/, "$1-$2-$3-$4-$5");
