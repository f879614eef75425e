/*
 * Tests the packaging scripts with a temporary folder, freshly generated Ed25519 keys and a mocked
 * deployment module, without building a package. The shared `host` object plays the deployed
 * configuration: it is filled before each test, and the table of faults overrides parts of it. The
 * tests lay out an upload from small fake files, look for faults under different environments, and
 * read back the entitlements written for macOS.
 */
import { generateKeyPairSync } from "node:crypto";
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { HostRecord } from "../../web/foundation/config/config.types";
import { isSigned } from "../updater/update-package";
import { findPackagingFaults } from "./check-packaging.mjs";
import { getEntitlements } from "./entitlements.mjs";
import { writeUpload } from "./write-upload.mjs";

/**
 * vi.mock is moved above the imports, so its factory can only use what vi.hoisted has already
 * created. The scripts get this very object, which is why the tests change it with Object.assign
 * instead of replacing it.
 */
const host = vi.hoisted(() => ({}) as Partial<HostRecord>);
vi.mock("./deployed.mjs", () => ({ host, publicDomain: "support.example" }));

/**
 * Returns a pair as PEM text, with the public key as the configuration holds it and the private
 * one as RUXO_UPDATE_KEY does. A second call gives a valid key that belongs to another pair.
 */
const createKeys = () => {
  const { publicKey, privateKey } = generateKeyPairSync("ed25519");
  return {
    updateKey: publicKey.export({ type: "spki", format: "pem" }).toString(),
    secret: privateKey.export({ type: "pkcs8", format: "pem" }).toString(),
  };
};
const { updateKey, secret } = createKeys();
let folder: string;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "ruxo-packaging-"));
  // Sets both values again, since a row of the table may have replaced one with null or another
  // address.
  Object.assign(host, { staticStorageUrl: "https://downloads.example/desktop/", updateKey });
});
afterEach(() => {
  vi.unstubAllEnvs();
  rmSync(folder, { recursive: true });
});

it("puts installers and updates where the page and installed applications look for them", () => {
  const keyFile = join(folder, "key.pem");
  writeFileSync(keyFile, secret);
  // The variable holds a path here, while the table below passes the PEM text itself, so both
  // forms are covered.
  vi.stubEnv("RUXO_UPDATE_KEY", keyFile);
  const built = ["squirrel-windows/ruxo-app-windows-x64.exe", "squirrel-windows/ruxo-app-0.13.0-full.nupkg"];
  const names = [
    ...built,
    "squirrel-windows/RELEASES",
    "ruxo-app-macos-universal.dmg",
    "ruxo-app-0.13.0-universal.zip",
  ];
  mkdirSync(join(folder, "squirrel-windows"));
  // Each file contains just its own name, which is enough for copying and signing.
  for (const name of names) writeFileSync(join(folder, name), name);

  writeUpload({ outDir: folder, artifactPaths: names.map((name) => join(folder, name)) });
  const upload = join(folder, "upload");
  // The recursive listing also returns the folders themselves, so the test only requires that
  // these files are among the entries.
  expect(readdirSync(upload, { recursive: true })).toEqual(
    expect.arrayContaining([
      "win32/RELEASES",
      "win32/ruxo-app-0.13.0-full.nupkg",
      "win32/ruxo-app-0.13.0-full.nupkg.sig",
      "win32/x64/ruxo-app-windows-x64.exe",
      "darwin/universal/ruxo-app-macos-universal.dmg",
      "darwin/universal/ruxo-app-0.13.0-universal.zip",
      "darwin/arm64/RELEASES.json",
      "darwin/x64/RELEASES.json",
    ]),
  );
  const update = join(upload, "win32", "ruxo-app-0.13.0-full.nupkg");
  const signature = readFileSync(`${update}.sig`, "utf8");
  // Verifies the copy in the upload with the updater's own isSigned, so signing and checking must
  // agree on how name and bytes are combined.
  expect(isSigned("ruxo-app-0.13.0-full.nupkg", readFileSync(update), signature, updateKey)).toBe(true);
  const { currentRelease, releases } = JSON.parse(readFileSync(join(upload, "darwin/x64/RELEASES.json"), "utf8"));
  // The version is read from the desktop package.json and not from the file name, so it is
  // compared with currentRelease rather than with 0.13.0.
  expect(releases).toEqual([
    {
      version: currentRelease,
      updateTo: expect.objectContaining({
        version: currentRelease,
        url: "https://downloads.example/desktop/darwin/universal/ruxo-app-0.13.0-universal.zip",
      }),
    },
  ]);
});

// `named` overrides the configuration, and `fault` is the pattern of the single expected message.
// The two rows with a bad address use darwin and no key, which shows that the address is checked
// without the Windows key check. The last row uses this test file as its profile, because only the
// existence of the path is checked.
it.each([
  { system: "win32", env: { RUXO_UPDATE_KEY: secret }, fault: undefined },
  { system: "win32", env: {}, fault: /into RUXO_UPDATE_KEY/ },
  { system: "win32", env: { RUXO_UPDATE_KEY: createKeys().secret }, fault: /doesn't belong to/ },
  { system: "win32", env: { RUXO_UPDATE_KEY: "/nowhere.pem" }, fault: /PEM form.*nowhere/ },
  { system: "win32", env: {}, named: { updateKey: null }, fault: /need a key/ },
  { system: "win32", env: {}, named: { staticStorageUrl: null }, fault: undefined },
  { system: "darwin", env: {}, named: { staticStorageUrl: "http://downloads.example/" }, fault: /https/ },
  { system: "darwin", env: {}, named: { staticStorageUrl: "https://downloads.example/desktop" }, fault: /end in "\/"/ },
  { system: "darwin", env: { RUXO_MAC_PROFILE: "/nowhere" }, fault: /no provisioning profile/ },
  { system: "darwin", env: { RUXO_MAC_PROFILE: import.meta.filename }, fault: /APPLE_TEAM_ID/ },
])("on $system, finds $fault before anything is built", ({ system, env, named, fault }) => {
  // Rows without `named` pass undefined, which Object.assign ignores.
  Object.assign(host, named);
  // Clears the variables first, so that values set on the machine that runs the tests can't change
  // a result.
  for (const name of ["RUXO_UPDATE_KEY", "RUXO_MAC_PROFILE", "APPLE_TEAM_ID"]) vi.stubEnv(name, undefined);
  for (const [name, value] of Object.entries(env)) vi.stubEnv(name, value);
  expect(findPackagingFaults(system)).toEqual(fault ? [expect.stringMatching(fault)] : []);
});

it("claims the website's links only with a provisioning profile, and never for the helper processes", () => {
  const source = "desktop/packaging/entitlements.mac.plist";
  // The environment is read on each call, so the same function gives different options after the
  // variables are stubbed anew.
  const get = () => getEntitlements({ appId: "com.ruxo.app.desktop", source, folder });
  vi.stubEnv("RUXO_MAC_PROFILE", undefined);
  expect(get()).toEqual({ entitlements: source, entitlementsInherit: source });

  vi.stubEnv("RUXO_MAC_PROFILE", "ruxo.provisionprofile");
  vi.stubEnv("APPLE_TEAM_ID", "TEAM");
  const { entitlements, ...others } = get();
  expect(others).toEqual({ provisioningProfile: "ruxo.provisionprofile", entitlementsInherit: source });
  const claims = readFileSync(entitlements, "utf8");
  // The match finds every string element in the written file, so this also requires that the
  // source has none of its own.
  expect(claims.match(/<string>.*<\/string>/g)).toEqual(
    ["TEAM.com.ruxo.app.desktop", "TEAM", "applinks:support.example", "applinks:www.support.example"].map(
      (text) => `<string>${text}</string>`,
    ),
  );
  // The claims must go into the copy in the build folder, because the helper processes inherit the
  // source file.
  expect(readFileSync(source, "utf8")).not.toContain("associated-domains");
});
