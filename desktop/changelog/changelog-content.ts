/*
 * Finds the changelog and turns it into HTML for the window. The text is read from the
 * application's folder or else from the resources folder, then stripped of comments, parsed and
 * rendered. A missing file, an empty one, a read error and a parsing error each lead to their own
 * message.
 */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { app } from "electron";
import { parseChangelog } from "./parse-changelog";
import { escapeHtml, NO_UPDATES, renderChangelog, renderMessage } from "./render-changelog";

const FILE = "CHANGELOG.md";

const describe = (error: unknown): string => (error instanceof Error ? error.message : String(error));
const isMissing = (error: unknown): boolean => /ENOENT|no such file/.test(describe(error));

/** Strips HTML comments, which are the authors' notes. */
const prepare = (text: string): string => text.replace(/<!--[\s\S]*?-->/g, "");

export async function readChangelog(): Promise<string> {
  try {
    return await readFile(join(app.getAppPath(), FILE), "utf8");
  } catch (error) {
    // Only a missing file leads to the second place; other errors, such as denied access, go to
    // the caller. If the second read fails, its error goes there too, so a file missing in both
    // places is still recognized as missing.
    if (!isMissing(error)) throw error;
    const text = await readFile(join(process.resourcesPath, FILE), "utf8");
    console.info("Changelog loaded from resources path fallback");
    return text;
  }
}

function format(text: string): string {
  try {
    return renderChangelog(parseChangelog(text));
  } catch (error) {
    console.error(`Failed to parse changelog: ${describe(error)}`);
    // The text is shown raw but escaped, since it becomes part of the markup. Its comments have
    // already been stripped.
    return renderMessage({
      title: "Error",
      text: "Unable to format content properly. Displaying raw text:",
      detail: `<pre>${escapeHtml(text)}</pre>`,
    });
  }
}

/** Always returns content: errors are shown in the window itself. */
export async function buildChangelogContent(): Promise<string> {
  let text: string;
  try {
    text = await readChangelog();
  } catch (error) {
    if (!isMissing(error)) return renderFailure(error);
    console.warn("Changelog file not found in both locations, providing fallback content");
    return renderMessage({
      text: "<em>Update information is currently unavailable.</em>",
      detail: "Please check for updates or contact support if this issue persists.",
    });
  }
  // A file with nothing but white space counts as empty.
  if (text.trim()) return format(prepare(text));
  console.warn("Changelog file is empty, providing fallback content");
  return NO_UPDATES;
}

function renderFailure(error: unknown): string {
  console.error(`Failed to get changelog content: ${describe(error)}`);
  return renderMessage({
    title: "Error loading updates",
    text: "An unexpected error occurred while loading the updates. Please try again later.",
    detail: `<em>Error details: ${escapeHtml(describe(error))}</em>`,
  });
}
