/*
 * Tests the choice of mode, the simulation, and the active updater against a mocked storage.
 * Events are recorded in order as arrays of a name and its details, so a test can compare the
 * whole sequence or just the last entry. The storage tests sign packages with a key pair made for
 * this run, which lets them vary the signed name, the key and the address separately.
 */
import { generateKeyPairSync, sign } from "node:crypto";
import { readdirSync } from "node:fs";
import { app, autoUpdater } from "electron";
import { beforeEach, expect, it, vi } from "vitest";
import { mockLaunch } from "../testing/mock-launch";
import { createUpdater, resolveUpdaterMode } from "./create-updater";
import { describePackage } from "./describe-package.mjs";
import type { UpdaterEvents } from "./updater.types";
import { createUpdaterSimulation } from "./updater-simulation";

const config = { staticStorageUrl: "https://updates.example/" } as Parameters<typeof resolveUpdaterMode>[0];

function listen() {
  // Each entry looks like ["downloaded", { manuallyTriggered: true }]; getNames keeps only the
  // first element.
  const heard: unknown[][] = [];
  const record =
    (name: string) =>
    (...details: unknown[]) =>
      void heard.push([name, ...details]);
  const events: UpdaterEvents = {
    onStatusChanged: record("status"),
    onUpdateAvailable: record("available"),
    onUpdateDownloaded: record("downloaded"),
    onNoUpdateAvailable: record("none"),
    onError: record("error"),
  };
  return { events, heard, getNames: () => heard.map(([name]) => name) };
}

beforeEach(() => {
  mockLaunch([], "darwin");
  // Removes the variable, or a value in the developer's own environment would decide the mode.
  vi.stubEnv("RUXO_UPDATER_MODE", undefined);
});

// The rows follow the order of precedence: the switch beats the variable, an unknown switch falls
// back to the variable, an unknown variable falls back to packaging, and a packaged application
// with a storage is active.
it.each([
  { switches: ["--updater-mode=active"], variable: "inactive", isPackaged: false, mode: "active" },
  { switches: ["--updater-mode=soon"], variable: "inactive", isPackaged: false, mode: "inactive" },
  { switches: [], variable: "soon", isPackaged: false, mode: "simulation" },
  { switches: [], variable: undefined, isPackaged: true, mode: "active" },
])("chooses the mode $mode", ({ switches, variable, isPackaged, mode }) => {
  mockLaunch(switches, "darwin");
  vi.stubEnv("RUXO_UPDATER_MODE", variable);
  vi.spyOn(app, "isPackaged", "get").mockReturnValue(isPackaged);
  expect(resolveUpdaterMode(config)).toBe(mode);
});

it("stays inactive without a storage or, on Windows, without the installer's program", () => {
  vi.spyOn(app, "isPackaged", "get").mockReturnValue(true);
  expect(resolveUpdaterMode({ ...config, staticStorageUrl: undefined })).toBe("inactive");
  // The storage address is present again here, so the platform's missing update program is what
  // makes the mode inactive.
  mockLaunch([], "win32");
  expect(resolveUpdaterMode(config)).toBe("inactive");
});

it("simulates the states of an update", () => {
  const { events, getNames, heard } = listen();
  const simulation = createUpdaterSimulation(events);
  simulation.checkForUpdates();
  simulation.simulateState({ updateDownloaded: true }, { silent: true });
  simulation.checkForUpdates({ manuallyTriggered: true });
  // The first check gives "status" and "available", the silent state gives "status" alone, and the
  // second check gives only "downloaded".
  expect(getNames()).toEqual(["status", "available", "status", "downloaded"]);
  expect(heard.at(-1)).toEqual(["downloaded", { manuallyTriggered: true }]);
  simulation.simulateError("offline");
  expect(heard.at(-1)).toEqual(["error", new Error("offline"), { manuallyTriggered: true }]);
  expect(simulation.getStatus()).toEqual({ updateAvailable: false, updateDownloaded: false });

  // The simulation already exists when packaging changes, which shows that the refusal happens at
  // the call.
  vi.spyOn(app, "isPackaged", "get").mockReturnValue(true);
  simulation.simulateState({ updateDownloaded: true });
  expect(simulation.getStatus().updateDownloaded).toBe(false);
});

const { publicKey, privateKey } = generateKeyPairSync("ed25519");
/**
 * The public half is exported as PEM text, a form that verify accepts directly as its key.
 */
const updateKey = publicKey.export({ type: "spki", format: "pem" }).toString();
/**
 * Both names differ in the third number, so NEW outranks OLD before the build is compared.
 */
const OLD = "ruxo-app-0.12.1-v1796000000-full.nupkg";
const NEW = "ruxo-app-0.12.2-v1796300000-full.nupkg";
/**
 * Forty hexadecimal digits, a name and a number are the form that PACKAGE_LINE requires.
 */
const toLine = (name: string) => `${"a".repeat(40)} ${name} 7`;

/** An update storage whose packages are signed under the given name. */
function mockStorage(names: string[], signedName = names.at(-1) ?? "") {
  const signature = sign(null, describePackage(signedName, Buffer.from("content")), privateKey).toString("base64");
  // The end of the address selects the answer: the list, the signature, or the package content for
  // everything else.
  vi.stubGlobal("fetch", async (url: string) => {
    if (url.endsWith("RELEASES")) return new Response(names.map(toLine).join("\n"));
    return new Response(url.endsWith(".sig") ? signature : "content");
  });
}

it("announces a ready update once, and again on a manual check", () => {
  vi.useFakeTimers();
  const { events, getNames } = listen();
  const updater = createUpdater("active", events, { staticStorageUrl: "http://updates.example/", updateKey });
  updater.initialize();
  autoUpdater.emit("update-downloaded" as never);
  // Three hours pass so that any timed check would have run; none may announce the waiting update
  // a second time.
  vi.advanceTimersByTime(3 * 60 * 60 * 1000);
  updater.checkForUpdates({ manuallyTriggered: true });
  updater.dispose();
  expect(getNames()).toEqual(["status", "downloaded", "downloaded"]);
});

// In the second row the content matches but the signed name is OLD, so the signature fails for
// NEW. A row without an end expects the feed to be set instead of a final event.
it.each([
  { what: "installs a newer package whose signature is valid", names: [OLD, NEW], isTaken: true, end: undefined },
  { what: "refuses an old package under a new name", names: [OLD, NEW], signedName: OLD, isTaken: false, end: "error" },
  { what: "leaves an older package alone", names: [OLD], isTaken: false, end: "none" },
  { what: "refuses every package without a key", names: [NEW], key: undefined, isTaken: false, end: "error" },
  { what: "takes nothing over http", names: [NEW], address: "http://updates.example/", isTaken: false, end: "error" },
])("$what", async (scene) => {
  mockLaunch([], "win32");
  mockStorage(scene.names, scene.signedName);
  const { events, getNames } = listen();
  const setFeed = vi.spyOn(autoUpdater, "setFeedURL").mockImplementation(() => {});
  const storage = {
    staticStorageUrl: scene.address ?? "https://updates.example/",
    updateKey: "key" in scene ? scene.key : updateKey,
  };
  createUpdater("active", events, storage).checkForUpdates();
  // checkForUpdates returns no promise, so the test polls for the last event or, for an accepted
  // package, for one setFeedURL call.
  await vi.waitFor(() => expect(scene.end ? getNames().at(-1) : setFeed.mock.calls.length).toBe(scene.end ?? 1));
  expect(setFeed.mock.calls.length).toBe(scene.isTaken ? 1 : 0);
  const feed = setFeed.mock.calls[0]?.[0].url;
  // The feed folder holds the accepted package and its list, and nothing of OLD.
  if (feed) expect(readdirSync(feed).sort()).toEqual(["RELEASES", NEW]);
});
