import { rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { app, type BrowserWindow } from "electron";

/** Chromium doesn't load longer data URLs. */
const MAX_DATA_URL = 1_900_000;

let temporaryFile: string | null = null;

export async function removeTemporaryPage(): Promise<void> {
  const file = temporaryFile;
  temporaryFile = null;
  if (file) await rm(file, { force: true });
}

async function writeTemporaryPage(html: string): Promise<string> {
  await removeTemporaryPage();
  const file = join(app.getPath("temp"), `changelog-${Date.now()}.html`);
  // Only this user may read or change what the window shows.
  await writeFile(file, html, { encoding: "utf8", mode: 0o600, flag: "wx" });
  temporaryFile = file;
  return pathToFileURL(file).href;
}

/** Loads one of the host's own documents from a data URL or, if that would be too long, from a file. */
export async function loadDocument(window: BrowserWindow, html: string): Promise<void> {
  const dataUrl = `data:text/html;charset=utf-8,${encodeURIComponent(html)}`;
  if (dataUrl.length > MAX_DATA_URL) {
    console.info("Changelog content exceeds data URL limit, using temporary file fallback");
    try {
      await window.loadURL(await writeTemporaryPage(html));
      console.info("Changelog loaded using temporary file fallback");
      return;
    } catch (error) {
      console.error("Failed to create temporary file, falling back to data URL:", error);
    }
  }
  await window.loadURL(dataUrl);
  console.info("Changelog loaded using data URL");
}
