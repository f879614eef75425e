/*
 * Checks the token tables without a browser: that texts contrast with the surfaces they are paired
 * with, that colour references lead to a value, and that the generated files match what the
 * renderers return now. The contrast check follows references down to a hex colour, turns that
 * into a luminance and compares two of them. A new pairing of text and surface belongs in the
 * READABLE table.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { DelayToken, DesignToken, DurationToken, LayoutToken, SpacingToken } from "./design-tokens";
import { colors, renderColorTokens, renderMeasureTokens, renderSheet } from "./render-theme";

/**
 * The numbers are the positions in a themed pair, the same as in the renderer.
 */
const THEMES = { light: 0, dark: 1 } as const;
type Theme = keyof typeof THEMES;

/**
 * Follows references within one theme until none is left. Only names in the colour table are
 * known, so a reference to a shadow or a measure throws, and so does one with a fallback, since
 * everything up to the bracket is taken as the name. A circle of references would recurse until
 * the stack overflows.
 */
function resolve(name: string, theme: Theme): string {
  const value = colors[name];
  if (value === undefined) throw new Error(`no colour ${name}`);
  const own = typeof value === "string" ? value : value[THEMES[theme]];
  return own.replace(/var\(--([^)]+)\)/g, (_, other: string) => resolve(other, theme));
}

/**
 * Accepts six lowercase hex digits: "#202024" gives 32, 32 and 36. A short "#fff" yields one pair
 * and an eight-digit colour four, so both throw, as does a colour written in capitals.
 */
function channels(color: string): number[] {
  const parts = /^#/.test(color) ? (color.match(/[0-9a-f]{2}/g) ?? []).map((hex) => Number.parseInt(hex, 16)) : [];
  if (parts.length !== 3) throw new Error(`not an opaque colour: ${color}`);
  return parts;
}

function luminance(color: string): number {
  // Channels are stored on a curve and have to be made linear before they can be added up.
  const [red = 0, green = 0, blue = 0] = channels(color)
    .map((channel) => channel / 255)
    .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/**
 * Sorting puts the brighter one on top, so the order of the arguments doesn't matter. Black on
 * white gives 1.05 / 0.05 = 21, and equal colours give 1.
 */
function contrast(text: string, surface: string): number {
  const [bright = 0, dim = 0] = [luminance(text), luminance(surface)].sort((a, b) => b - a);
  return (bright + 0.05) / (dim + 0.05);
}

const GROUNDS = [
  "background-01",
  "background-02",
  "background-03",
  "surface-primary-default",
  "surface-primary-hover",
  "surface-secondary-default",
  "appframe-main-background",
  "appframe-side-navigation-background",
  "popover-background",
  "tooltip-background-basic",
];
const MEANINGS = ["info", "negative", "positive", "warning", "purple"];
const AVATARS = Array.from({ length: 14 }, (_, at) => at + 1);

/**
 * Each row pairs one text colour with the surfaces it has to be readable on. A text colour may
 * have several rows.
 */
const READABLE: [text: string, surfaces: string[]][] = [
  [
    "content-basic-primary",
    [...GROUNDS, "surface-primary-active", "surface-tertiary-hover", "surface-moderate-default"],
  ],
  ["content-basic-secondary", [...GROUNDS, "surface-tertiary-default"]],
  ["content-basic-placeholder", ["surface-primary-default"]],
  ["action-primary-default", ["surface-primary-default", "background-01", "popover-background"]],
  ["btn-link-default", GROUNDS],
  ["content-basic-negative", GROUNDS],
  ["content-basic-positive", GROUNDS],
  ["content-invert-primary", ["surface-invert-primary", "surface-invert-secondary", "tooltip-background-invert"]],
  [
    "content-invert-primary",
    ["default", "hover", "active"].flatMap((s) => [`action-primary-${s}`, `action-negative-${s}`]),
  ],
  ["content-invert-secondary", ["surface-invert-primary"]],
  ["content-locked-white", ["action-lock-default", "surface-accent-brand-primary"]],
  ["content-invert-primary", AVATARS.map((number) => `surface-avatar-main-${number}`)],
  ["content-basic-primary", AVATARS.map((number) => `surface-avatar-subtle-${number}`)],
  ["content-locked-black", ["action-warning-default"]],
  ["content-basic-primary", ["agent", "agent-hover", "visitor", "visitor-hover"].map((who) => `surface-other-${who}`)],
  ["content-basic-secondary", ["surface-other-agent", "surface-other-visitor", "surface-ai-agent-default"]],
  ["content-basic-internal-note", ["default", "hover", "message-area"].map((s) => `surface-other-internal-note-${s}`)],
  ["content-basic-internal-note-message-placeholder", ["surface-other-internal-note-message-area"]],
  ["tag-content-01", ["tag-surface-01"]],
  ...MEANINGS.map((meaning): [string, string[]] => [
    `content-basic-${meaning}`,
    [`surface-accent-emphasis-low-${meaning}`, "surface-primary-default"],
  ]),
];

test.each(["light", "dark"] as const)("text on its surface can be read in the %s theme", (theme) => {
  // Collects every pair below 4.5, the WCAG AA minimum for text of normal size, so that a failure
  // lists them all with their ratios instead of stopping at the first.
  const faint = READABLE.flatMap(([text, surfaces]) =>
    surfaces
      .map((surface) => ({ text, surface, ratio: contrast(resolve(text, theme), resolve(surface, theme)) }))
      .filter(({ ratio }) => ratio < 4.5),
  );
  expect(faint).toEqual([]);
});

test.each(["light", "dark"] as const)("every colour leads to a value in the %s theme", (theme) => {
  // A reference to an unknown name already throws while it is resolved, which fails the test with
  // that name.
  const dangling = Object.keys(colors).filter((name) => resolve(name, theme).includes("var("));
  expect(dangling).toEqual([]);
});

test("token names follow their properties", () => {
  expect(DesignToken.SurfaceAvatarMain11).toBe("--surface-avatar-main-11");
  expect(DesignToken.DecorGray300).toBe("--decor-gray300");
  expect(SpacingToken.Spacing05).toBe("--spacing-05");
  expect(LayoutToken.FormMd).toBe("--layout-form-md");
  expect(DurationToken.Fast2).toBe("--transition-duration-fast-2");
  expect(DelayToken.Slow).toBe("--delay-slow");
});

test("the written files are those of the tables (run scripts/write-theme.mjs)", () => {
  // Resolved against this module, so the working directory of the test run doesn't matter.
  const read = (name: string) => readFileSync(new URL(name, import.meta.url), "utf8");
  expect(read("themes.generated.css")).toBe(renderSheet());
  expect(read("color-tokens.generated.ts")).toBe(renderColorTokens());
  expect(read("measure-tokens.generated.ts")).toBe(renderMeasureTokens());
});
