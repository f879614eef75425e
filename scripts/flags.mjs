// Writes the flags of web/icons/lib/countries/ that come from country-flag-icons: node scripts/flags.mjs
// The flags of organisations and a few regions are drawn by hand in their modules.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { getIconSet } from "./icon-sets.mjs";
import { root } from "./setup.mjs";

const drawings = join(getIconSet("flags"), "3x2");
const library = join(root, "web/icons/lib/countries");

/** Codes that fly another's flag. `SH` alone means the United Kingdom's, `SH-HL` the island's own. */
const BORROWED = {
  BL: "FR",
  CP: "FR",
  GF: "FR",
  GP: "FR",
  MF: "FR",
  PM: "FR",
  RE: "FR",
  WF: "FR",
  YT: "FR",
  DG: "IO",
  SH: "GB",
  UM: "US",
  "SH-AC": "AC",
  "SH-HL": "SH",
  "SH-TA": "TA",
};
/** Drawings that belong to no code of ours. */
const UNUSED = new Set(["AC", "TA", "BQ-BO", "BQ-SA", "BQ-SE", "XA", "XC", "XO"]);

function componentName(code) {
  return `Country${code.replace(/(\w)(\w+)-?/g, (_, first, rest) => first + rest.toLowerCase())}`;
}

function writeFlag(code) {
  const svg = readFileSync(join(drawings, `${BORROWED[code] ?? code}.svg`), "utf8");
  const [, viewBox] = /viewBox="([^"]*)"/.exec(svg) ?? [];
  const artwork = svg
    .replace(/^[\s\S]*?<svg[^>]*>|<\/svg>[\s\S]*$/g, "")
    .replace(/ class="[^"]*"/g, "")
    .replace(/ ([a-z]+)-([a-z])([a-z]+)=/g, (_, word, initial, rest) => ` ${word}${initial.toUpperCase()}${rest}=`);
  const name = componentName(code);
  const text = `// Written by scripts/flags.mjs.
import { renderFlag } from "../../render-flag";
import type { IconComponent } from "../../icon-component";

export const ${name}: IconComponent = (props) =>
  renderFlag(props, <>${artwork}</>, "${viewBox}");
`;
  writeFileSync(join(library, `${name}.tsx`), text);
}

mkdirSync(library, { recursive: true });
const codes = readdirSync(drawings)
  .filter((file) => file.endsWith(".svg"))
  .map((file) => file.slice(0, -".svg".length))
  .filter((code) => !UNUSED.has(code));
for (const code of new Set([...codes, ...Object.keys(BORROWED)])) writeFlag(code);
