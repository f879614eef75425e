// Writes the theme sheet, the type faces and the token names from the tables in web/design-system/tokens.
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { runnerImport } from "vite";
import { root } from "./setup.mjs";

const folder = join(root, "web/design-system/tokens");
const { module } = await runnerImport(join(folder, "render-theme.ts"));

/**
 * The copied sheet lies in another folder, so `./files/` has to become a path that starts with the
 * package's name. The family is renamed to plain Inter as well.
 */
const readFaces = (sheet) =>
  readFileSync(join(root, "node_modules/@fontsource-variable/inter", sheet), "utf8")
    .replaceAll("./files/", "@fontsource-variable/inter/files/")
    .replaceAll("'Inter Variable'", "Inter");

/**
 * Every text is rendered before the first is written, so an error in rendering leaves all the
 * files as they were.
 */
const files = {
  "themes.generated.css": module.renderSheet(),
  "fonts.generated.css": readFaces("wght.css") + readFaces("wght-italic.css"),
  "color-tokens.generated.ts": module.renderColorTokens(),
  "measure-tokens.generated.ts": module.renderMeasureTokens(),
};
for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);
