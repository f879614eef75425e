// Writes the modules of web/icons/lib/ whose drawings come from open icon sets: node scripts/icons.mjs
import { readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { iconSources } from "./icon-sources.mjs";
import { readPaths, transformPath } from "./path-data.mjs";

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const library = join(root, "web/icons/lib");

/** The sets, each with the side of its box and the margin that its drawings need to sit on the same grid as the others. */
const SETS = {
  lucide: { folder: "lucide-static/icons", draw: "outlineIcon", side: 24, margin: 0 },
  phosphor: { folder: "@phosphor-icons/core/assets/fill", draw: "filledIcon", side: 256, margin: 0 },
  simple: { folder: "simple-icons/icons", draw: "filledIcon", side: 24, margin: 2 },
};

function readIcon(name) {
  const [source, options = {}] = [iconSources[name]].flat();
  const [file, setName = "lucide"] = source.split("/").reverse();
  const set = SETS[setName];
  const { box = 24, color, viewBox = box === 24 ? undefined : `0 0 ${box} ${box}`, ...others } = options;
  const svg = readFileSync(join(root, "node_modules", set.folder, `${file}.svg`), "utf8");
  const placement = { scale: (box - 2 * set.margin) / set.side, offset: set.margin };
  const data = readPaths(svg)
    .map((path) => transformPath(path, placement))
    .join("");
  return { name, draw: color ? "drawnIcon" : set.draw, data, color, options: { viewBox, ...others } };
}

function writeOptions(options) {
  const entries = Object.entries(options).filter(([, value]) => value !== undefined);
  if (!entries.length) return "";
  return `, { ${entries.map(([key, value]) => `${key}: ${JSON.stringify(value).replaceAll(",", ", ")}`).join(", ")} }`;
}

function writeModule({ name, draw, data, color, options }) {
  const drawing = color ? `<path d="${data}" fill="${color}" />` : `"${data}"`;
  const text = [
    "// Written by scripts/icons.mjs.",
    `import { ${draw} } from "../draw-icon";`,
    'import type { IconComponent } from "../icon-component";',
    "",
    `export const ${name}: IconComponent = ${draw}(${drawing}${writeOptions(options)});\n`,
  ].join("\n");
  writeFileSync(join(library, `${name}.tsx`), text);
}

for (const name of Object.keys(iconSources)) writeModule(readIcon(name));
