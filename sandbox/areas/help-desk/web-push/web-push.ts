/*
 * Sends Web Push messages straight from Node's crypto functions. `sendPushMessage` encrypts the
 * JSON with the keys of the browser's subscription, signs a token for the push service's origin
 * and posts both to the endpoint. The signing key pair lives in memory for as long as the process
 * runs, whereas each message gets an encryption key pair of its own.
 */
import { createCipheriv, createECDH, createPrivateKey, hkdfSync, randomBytes, sign } from "node:crypto";
import { ServiceError } from "../../../core/service-error";

/** A browser's push subscription. */
export interface PushTarget {
  endpoint: string;
  keys: { p256dh: string; auth: string };
}

const CURVE = "prime256v1";
/**
 * An uncompressed P-256 point: one format byte and two coordinates of 32 bytes each.
 */
const KEY_LENGTH = 65;
/**
 * The message is sent as a single record, so the JSON, the delimiter byte and the 16-byte tag must
 * fit in: at most 4079 bytes of JSON.
 */
const RECORD_SIZE = 4096;
/**
 * In seconds. Serves both as the time that the push service may hold a message and as the token's
 * validity, which the standard caps at 24 hours.
 */
const LIFETIME = 60 * 60;

const applicationServer = createECDH(CURVE);
applicationServer.generateKeys();

const toText = (value: Buffer | string) => Buffer.from(value).toString("base64url");

/** The public half of the key that this run of the sandbox signs its notifications with. */
export const getApplicationServerKey = (): string => toText(applicationServer.getPublicKey());

const derive = (secret: Buffer, salt: Buffer, info: Buffer | string, length: number) =>
  Buffer.from(hkdfSync("sha256", secret, salt, info, length));

/** Encrypts for the browser alone, as RFC 8291 has it: the push service in between can't read the message. */
function encrypt(message: string, { p256dh, auth }: PushTarget["keys"]): Buffer {
  const sender = createECDH(CURVE);
  const senderKey = sender.generateKeys();
  const receiverKey = Buffer.from(p256dh, "base64url");
  // The browser derives the same bytes on its side, so the label, the zero byte and the order,
  // receiver before sender, are fixed.
  const info = Buffer.concat([Buffer.from("WebPush: info\0"), receiverKey, senderKey]);
  const secret = derive(sender.computeSecret(receiverKey), Buffer.from(auth, "base64url"), info, 32);
  const salt = randomBytes(16);
  // Key and nonce come from the same secret and salt; only the labels keep them apart.
  const key = derive(secret, salt, "Content-Encoding: aes128gcm\0", 16);
  const nonce = derive(secret, salt, "Content-Encoding: nonce\0", 12);
  const cipher = createCipheriv("aes-128-gcm", key, nonce);
  const header = Buffer.alloc(5);
  header.writeUInt32BE(RECORD_SIZE);
  header.writeUInt8(KEY_LENGTH, 4);
  // The last record ends with a 2.
  const content = [cipher.update(`${message}\u0002`), cipher.final(), cipher.getAuthTag()];
  // The browser needs the salt and the sender's key to derive the secret, so they go ahead
  // unencrypted: 16 + 5 + 65 = 86 bytes before the content.
  return Buffer.concat([salt, header, senderKey, ...content]);
}

/** Signs the sender's identity (RFC 8292). */
function createSignature(audience: string): string {
  const publicKey = applicationServer.getPublicKey();
  const key = createPrivateKey({
    format: "jwk",
    key: {
      kty: "EC",
      crv: "P-256",
      d: toText(applicationServer.getPrivateKey()),
      x: toText(publicKey.subarray(1, 33)),
      y: toText(publicKey.subarray(33)),
    },
  });
  const claims = { aud: audience, exp: Math.floor(Date.now() / 1000) + LIFETIME, sub: "mailto:sandbox@localhost" };
  const content = [{ typ: "JWT", alg: "ES256" }, claims].map((part) => toText(JSON.stringify(part))).join(".");
  // JWTs need the two signature numbers side by side in 64 bytes, not the DER form that Node gives
  // by default.
  return `${content}.${toText(sign("sha256", Buffer.from(content), { key, dsaEncoding: "ieee-p1363" }))}`;
}

export async function sendPushMessage({ endpoint, keys }: PushTarget, message: unknown): Promise<void> {
  const response = await fetch(endpoint, {
    method: "POST",
    headers: {
      TTL: String(LIFETIME),
      "Content-Encoding": "aes128gcm",
      "Content-Type": "application/octet-stream",
      Authorization: `vapid t=${createSignature(new URL(endpoint).origin)}, k=${getApplicationServerKey()}`,
    },
    body: new Uint8Array(encrypt(JSON.stringify(message), keys)),
    signal: AbortSignal.timeout(10_000),
  }).catch(() => undefined);
  // Network errors and the ten-second timeout were turned into `undefined` above, so they end in
  // the same 502 as a refusal by the push service.
  if (!response?.ok) throw new ServiceError("external", "The browser's push service can't be reached", { status: 502 });
}
