/*
 * Compares the challenge code with Node's own SHA-256 over the whole range of allowed verifier
 * lengths, then checks the length limits and that random strings differ.
 */
import { createHash } from "node:crypto";
import { expect, it } from "vitest";
import { createCodeChallenge, createCodeVerifier, randomString } from "./pkce";

it("hashes verifiers of every length as the standard does", () => {
  // This range crosses the block boundaries of SHA-256 padding: 55 bytes fit one block and 56 need
  // two, 119 fit two and 120 need three.
  for (let length = 43; length <= 128; length++) {
    const verifier = createCodeVerifier(length);
    expect(verifier).toMatch(new RegExp(`^[\\w.~-]{${length}}$`));
    expect(createCodeChallenge(verifier, "S256")).toBe(createHash("sha256").update(verifier).digest("base64url"));
  }
  expect(createCodeChallenge("the verifier", "plain")).toBe("the verifier");
});

it("rejects invalid verifiers, and never generates the same string twice", () => {
  for (const length of [42, 129]) {
    expect(() => createCodeVerifier(length)).toThrow("Code verifier length must be between 43 and 128 characters");
  }
  expect(randomString(32)).not.toBe(randomString(32));
});
