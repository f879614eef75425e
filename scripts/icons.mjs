// Writes the modules of web/icons/lib/ whose drawings come from open icon sets: node scripts/icons.mjs
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { getIconSet } from "./icon-sets.mjs";
import { iconSources } from "./icon-sources.mjs";
import { readLines, readShapes } from "./path-data.mjs";
import { root } from "./setup.mjs";

const library = join(root, "web/icons/lib");

/** The sets, each with the side of its box and the margin that its drawings need to sit on the same grid as the others. */
const SETS = {
  lucide: { folder: "icons", draw: "renderOutline", side: 24, margin: 0 },
  phosphor: { folder: "assets/fill", draw: "renderFilled", side: 256, margin: 0 },
  simple: { folder: "icons", draw: "renderFilled", side: 24, margin: 2 },
};

function readIcon(name) {
  // An entry is either a bare source or a pair of source and options; flat() turns both into a
  // list.
  const [source, { box = 24, colors, extra = [], ...options } = {}] = [iconSources[name]].flat();
  // Reversed, "simple/name" gives the file first and then its set, and a plain "name" falls back
  // to lucide.
  const [file, setName = "lucide"] = source.split("/").reverse();
  const { folder, draw, side, margin } = SETS[setName];
  const svg = readFileSync(join(getIconSet(setName), folder, `${file}.svg`), "utf8");
  // For simple in a box of 24 the inset is 2 and the scale (24 - 4) / 24, about 0.83. Extra shapes
  // are scaled too, so they use the set's own coordinates.
  const inset = (margin * box) / 24;
  const lines = [...readShapes(svg), ...extra].flatMap((shape) =>
    readLines(shape, { scale: (box - 2 * inset) / side, offset: inset }),
  );
  return { name, draw, lines, colors, options: { viewBox: box === 24 ? undefined : `0 0 ${box} ${box}`, ...options } };
}

/**
 * The clip is written apart because its id is a hook call in the generated component, which
 * JSON.stringify would turn into a quoted text. The result brings its own leading comma, or is
 * empty when no option is left.
 */
function writeOptions({ clip, ...options }) {
  const entries = Object.entries(options)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${key}: ${JSON.stringify(value)}`);
  if (clip) entries.push(`clip: { id: useDrawingId(), area: [${clip.join(", ")}] }`);
  return entries.length ? `, { ${entries.join(", ")} }` : "";
}

function writeColored(lines, colors) {
  const paths = Object.entries(colors).map(([color, parts]) => {
    // Parts are indexes into the lines, where one shape may fill several places and the extra
    // shapes come last.
    const data = parts === "all" ? lines : parts.map((part) => lines[part]);
    return `<path d="${data.join("")}" fill="${color}" fillRule="evenodd" />`;
  });
  return paths.length === 1 ? paths[0] : `<>${paths.join("")}</>`;
}

function writeModule({ name, draw: renderPlain, lines, colors, options }) {
  // Colours override the set's own way of drawing, since each path then carries its fill.
  const draw = colors ? "renderIcon" : renderPlain;
  const drawing = colors ? writeColored(lines, colors) : `"${lines.join("")}"`;
  const text = `// Written by scripts/icons.mjs.
import { ${options.clip ? `${draw}, useDrawingId` : draw} } from "../render-icon";
import type { IconComponent } from "../icon-component";

export const ${name}: IconComponent = (props) =>
  ${draw}(props, ${drawing}${writeOptions(options)});
`;
  writeFileSync(join(library, `${name}.tsx`), text);
}

for (const name of Object.keys(iconSources)) writeModule(readIcon(name));
