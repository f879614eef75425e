/*
 * Downloads the newest Windows package, verifies it and lays it out as a local folder for the
 * installer. Any failed request or signature throws before the folder is touched, so an earlier
 * folder survives a failed attempt.
 */
import { mkdir, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { app, net } from "electron";
import type { HostConfig } from "../launch/host-config";
import { findNewestPackage, isNewer, isSigned, readVersion } from "./update-package";

async function download(url: string): Promise<Response> {
  const response = await net.fetch(url);
  if (!response.ok) throw new Error(`${url} answered ${response.status}`);
  return response;
}

/**
 * Prepares a folder with the newest package for the installer; undefined if there is nothing newer. The installer
 * doesn't verify signatures, so it only ever sees packages verified here.
 */
export async function prepareWindowsFeed(
  baseUrl: string,
  updateKey: HostConfig["updateKey"],
): Promise<string | undefined> {
  // A base address needs its final slash, or URL resolution replaces its last segment with
  // "win32/".
  const storage = new URL("win32/", baseUrl);
  const newest = findNewestPackage(await (await download(new URL("RELEASES", storage).href)).text());
  if (!newest || !isNewer(newest.version, readVersion(app.getVersion()))) return undefined;

  const { name, line } = newest;
  const url = new URL(name, storage).href;
  const signature = await (await download(`${url}.sig`)).text();
  const content = new Uint8Array(await (await download(url)).arrayBuffer());
  // Without a key nothing can be verified, so every package is refused.
  if (!updateKey || !isSigned(name, content, signature, updateKey)) {
    throw new Error(`The signature of the update ${name} is not valid`);
  }

  const folder = join(app.getPath("userData"), "update");
  // Emptying the folder keeps packages of earlier updates out of the feed.
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, name), content);
  // The list holds just the verified package's line, so it names no file that is absent from the
  // folder.
  await writeFile(join(folder, "RELEASES"), line);
  return folder;
}
