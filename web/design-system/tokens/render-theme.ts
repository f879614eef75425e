/*
 * Turns the token tables into text: one stylesheet of custom properties and two TypeScript modules
 * of constants that name them. Nothing is written to disk here; each renderer returns a string for
 * its caller to store or compare. The table keys serve both sides, so a property and its constant
 * change together.
 */
import { chartColors } from "./chart-colors";
import { measures, plainMeasures, sharedPrefixes, stillMotion } from "./measures";
import { shadows } from "./shadows";
import { type ThemedValue, themeColors } from "./theme-colors";

const HEADER =
  "Written by scripts/write-theme.mjs from the tables in design-system/tokens. Change those and run it again.";

export const colors: Record<string, ThemedValue> = { ...themeColors, ...chartColors };

/**
 * The light block also covers the root, so a page without a theme class is light, while its class
 * lets a part inside a dark one turn light again.
 */
const themes = { ":root,\n.qtro-light-theme": 0, ".qtro-dark-theme": 1 } as const;

function rule(selector: string, properties: Record<string, string>): string {
  const lines = Object.entries(properties).map(([name, value]) => `  --${name}: ${value};`);
  return `${selector} {\n${lines.join("\n")}\n}\n`;
}

/**
 * A plain string serves both themes; a pair gives its first value for light and its second for
 * dark.
 */
function inTheme(values: Record<string, ThemedValue>, theme: 0 | 1): Record<string, string> {
  return Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, typeof value === "string" ? value : value[theme]]),
  );
}

export function renderSheet(): string {
  const shared = { ...Object.assign({}, ...Object.values(measures)), ...plainMeasures };
  return [
    `/* ${HEADER} */\n`,
    rule(":root", shared),
    ...Object.entries(themes).map(([selector, theme]) =>
      rule(selector, {
        "color-scheme": theme === 0 ? "normal" : "dark",
        ...inTheme(colors, theme),
        ...inTheme(shadows, theme),
      }),
    ),
    rule(".no-animations", stillMotion),
    `@media (prefers-reduced-motion: reduce) {\n${rule(":root", stillMotion)}}\n`,
  ].join("\n");
}

/**
 * "surface-avatar-main-11" becomes "SurfaceAvatarMain11". A digit has no capital, so only the
 * hyphen before it goes.
 */
export function memberName(property: string): string {
  return property
    .split("-")
    .map((piece) => piece.charAt(0).toUpperCase() + piece.slice(1))
    .join("");
}

/** One constant per colour, so that a build keeps only those in use. */
export function renderColorTokens(): string {
  const lines = Object.keys(colors).map((name) => `export const ${memberName(name)} = "--${name}";`);
  return `// ${HEADER}\n${lines.join("\n")}\n`;
}

export function renderMeasureTokens(): string {
  const tables = Object.entries(measures).map(([table, properties]) => {
    const prefix = sharedPrefixes[table as keyof typeof measures];
    // The prefix is cut by length without a comparison, so every name in a table has to start with
    // it.
    const members = Object.keys(properties).map((name) => `  ${memberName(name.slice(prefix.length))}: "--${name}",`);
    return `export const ${table} = {\n${members.join("\n")}\n} as const;\nexport type ${table} = (typeof ${table})[keyof typeof ${table}];\n`;
  });
  return `// ${HEADER}\n${tables.join("\n")}`;
}
