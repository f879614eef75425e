import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

const HEADLESS_NAMES = ["chromium-headless-shell", "chrome-headless-shell"];
const NAMES = ["chromium", "chromium-browser", "google-chrome-stable", "google-chrome", "chrome"];
const USUAL_PLACES = [
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  "C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe",
];

function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function findOnPath(names) {
  const folders = (process.env.PATH ?? "").split(delimiter).filter(Boolean);
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(isExecutable);
}

/** The Chromium of this machine: `CHROMIUM`, else the first one on the PATH; undefined when there is none. */
export const findChromium = () => process.env.CHROMIUM || (findOnPath(NAMES) ?? USUAL_PLACES.find(isExecutable));

/** The browser without its window, where there is one: it starts at half the cost, but Tab can't leave its page. */
const findHeadlessShell = () => process.env.CHROMIUM || (findOnPath(HEADLESS_NAMES) ?? findChromium());

/**
 * How tests start it. Their pages live for seconds, so V8's optimizing compilers would cost them a quarter more work
 * than they ever save.
 */
export const getTestBrowser = () => ({
  executablePath: findHeadlessShell(),
  args: ["--js-flags=--no-opt --no-maglev"],
});
