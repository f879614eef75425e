/*
 * Builds the table of chart colours, from property name without the leading "--" to value. The
 * palette's hex values go in directly under `sequential-` and, for the most part, `decor-` names.
 * The categorical colours don't copy them but point to the `sequential-` properties with `var`, so
 * those must be defined wherever a categorical colour is used. Most names are put together from
 * positions in the arrays, which makes the order of the entries part of the result.
 */
import { palette } from "./palette";
import type { ThemedValue } from "./theme-colors";

type Hue = keyof typeof palette;
/**
 * The steps are taken from blue, which works because every hue in the palette has the same ones. A
 * misspelt hue or step in the tables below doesn't compile.
 */
type HueStep = `${Hue}-${keyof (typeof palette)["blue"]}`;

const step = (name: HueStep) => `var(--sequential-${name})`;

/**
 * One entry for each hue and step, such as `sequential-blue-500` with "#0066ff". `step` relies on
 * exactly this form of name.
 */
const sequential = Object.fromEntries(
  Object.entries(palette).flatMap(([hue, steps]) =>
    Object.entries(steps).map(([name, color]) => [`sequential-${hue}-${name}`, color]),
  ),
);

const DECOR_HUES: readonly Hue[] = ["blue", "orange", "yellow", "green", "red", "purple"];
const DECOR_STEPS = [900, 800, 700, 600, 500, 400, 300, 200, 100, 50] as const;

/**
 * Here hue and step are joined without a hyphen, as in `decor-blue900`. Gray is written out
 * because it also has steps that the palette lacks, such as 150 and 75.
 */
const decorative = {
  ...Object.fromEntries(
    DECOR_HUES.flatMap((hue) => DECOR_STEPS.map((name) => [`decor-${hue}${name}`, palette[hue][name]])),
  ),
  "decor-gray950": palette.gray[950],
  "decor-gray900": palette.gray[900],
  "decor-gray800": palette.gray[800],
  "decor-gray700": palette.gray[700],
  "decor-gray600": palette.gray[600],
  "decor-gray500": palette.gray[500],
  "decor-gray400": palette.gray[400],
  "decor-gray300": palette.gray[300],
  "decor-gray200": palette.gray[200],
  "decor-gray150": "#ebebed",
  "decor-gray100": palette.gray[100],
  "decor-gray75": "#f4f4f5",
  "decor-gray50": palette.gray[50],
  "decor-gray40": "#f8f8f9",
  "decor-gray20": palette.gray[25],
  "decor-brown50": "#f8f3ed",
  "decor-brown300": "#c9a982",
};

/**
 * The position gives the name: the first pair becomes `categorical-main-1`. A pair inserted in the
 * middle renumbers all that follow.
 */
const MAIN_SERIES: readonly (readonly [light: HueStep, dark: HueStep])[] = [
  ["blue-500", "blue-400"],
  ["purple-100", "purple-200"],
  ["green-500", "green-400"],
  ["magenta-400", "magenta-400"],
  ["red-200", "red-200"],
  ["blue-700", "blue-600"],
  ["green-200", "green-200"],
  ["red-600", "red-500"],
  ["magenta-100", "magenta-200"],
  ["blue-950", "blue-200"],
  ["yellow-50", "yellow-200"],
  ["magenta-700", "magenta-600"],
  ["green-100", "green-100"],
  ["purple-400", "purple-400"],
  ["gray-50", "gray-300"],
];

/** Colour sets by number of series; the colours differ in lightness as well as hue. */
const SERIES_SETS: readonly (readonly [prefix: string, sets: readonly (readonly HueStep[])[]])[] = [
  [
    "2colors",
    [
      ["blue-500", "blue-200"],
      ["green-500", "green-200"],
      ["purple-500", "purple-200"],
      ["green-500", "red-400"],
      ["blue-500", "orange-300"],
      ["magenta-500", "gray-300"],
    ],
  ],
  [
    "3colors",
    [
      ["blue-600", "blue-400", "blue-200"],
      ["green-600", "green-400", "green-200"],
      ["purple-600", "purple-400", "purple-200"],
      ["green-500", "yellow-300", "red-500"],
      ["blue-500", "green-300", "purple-400"],
      ["blue-500", "orange-300", "gray-300"],
    ],
  ],
  [
    "4colors",
    [
      ["blue-700", "blue-500", "blue-300", "blue-100"],
      ["blue-500", "green-400", "purple-300", "orange-400"],
      ["blue-500", "magenta-400", "yellow-300", "gray-400"],
    ],
  ],
  [
    "5colors",
    [
      ["blue-500", "green-400", "purple-300", "orange-400", "gray-300"],
      ["green-600", "green-300", "yellow-300", "orange-500", "red-600"],
    ],
  ],
];

/**
 * Options and colours count from 1: `categorical-3colors-option4-color2` is the second colour of
 * the fourth set, `var(--sequential-yellow-300)`. The main and single colours have a pair for
 * light and dark, the sets one value.
 */
const categorical: Record<string, ThemedValue> = {
  ...Object.fromEntries(
    MAIN_SERIES.map(([light, dark], at) => [`categorical-main-${at + 1}`, [step(light), step(dark)] as const]),
  ),
  "categorical-1color-color1": [step("blue-500"), step("blue-400")],
  "categorical-1color-color2": [step("green-500"), step("green-400")],
  "categorical-1color-color3": [step("purple-500"), step("purple-400")],
  "categorical-1color-color4": [step("magenta-500"), step("magenta-400")],
  ...Object.fromEntries(
    SERIES_SETS.flatMap(([prefix, sets]) =>
      sets.flatMap((colors, option) =>
        colors.map((color, at) => [`categorical-${prefix}-option${option + 1}-color${at + 1}`, step(color)]),
      ),
    ),
  ),
};

const frame = {
  "uifoundation-surface-default": ["#ffffff", "#202024"],
  "uifoundation-border-grid": [palette.gray[200], "rgb(255 255 255 / 10%)"],
  "uifoundation-border-axis": "var(--border-basic-primary)",
  "ui-foundation-surface-no-data": [palette.gray[100], "#2a2a2f"],
} satisfies Record<string, ThemedValue>;

/**
 * A later spread would win over an earlier one with the same name, but the four groups use
 * different prefixes.
 */
export const chartColors: Record<string, ThemedValue> = { ...decorative, ...sequential, ...categorical, ...frame };
