/*
 * Checks the theme from settings to resolved colours: text contrast, the modern variations, the
 * background choice, custom values and bad input.
 */
import { expect, test } from "vitest";
import { buildWidgetTheme } from "./build-widget-theme";
import { getContrast } from "./colors";
import { buildPreviewTheme } from "./preview-theme";
import { resolveTheme } from "./resolve-theme";

const SETTINGS = buildPreviewTheme("light");

// The greys sit on either side of a threshold. #757575 has a contrast of about 4.61 with white.
// #797979 gets only 4.35 with white and 4.34 with #111111, so black steps in with 4.82.
test.each([
  ["#0066FF", "#FFFFFF"],
  ["#757575", "#FFFFFF"],
  ["#797979", "#000000"],
  ["#FFD000", "#111111"],
  ["#FFFFFF", "#111111"],
])("on %s the customer's messages are %s", (color, text) => {
  expect(buildPreviewTheme("dark", color).visitorMessageColorText).toBe(text);
});

test.each(["light", "dark"] as const)("any colour gives readable text in the %s variant", (variant) => {
  // Equal channels of 119 or 122 give greys on which neither white nor #111111 reaches 4.5. The
  // six steps make 216 colours per variant.
  const steps = [0, 60, 119, 122, 180, 255];
  for (const color of steps.flatMap((r) => steps.flatMap((g) => steps.map((b) => `rgb(${r}, ${g}, ${b})`)))) {
    const { colors } = resolveTheme(buildWidgetTheme(buildPreviewTheme(variant, color)));
    expect(getContrast(colors.cta, colors.ctaText), color).toBeGreaterThan(4.5);
    expect(getContrast(colors.visitorMessageBackground, colors.visitorMessageText), color).toBeGreaterThan(4.5);
    // Equality is allowed here because `ensureReadable` accepts exactly 4.5, while
    // `getReadableTextColor` demands more.
    expect(getContrast(colors.surface, colors.quickRepliesColor), color).toBeGreaterThanOrEqual(4.5);
  }
});

test("the modern theme has transparent bubbles and a coloured title bar", () => {
  expect(
    buildWidgetTheme({ ...SETTINGS, name: "modern", variant: undefined, titlebarBackgroundColor: "navy" }),
  ).toMatchObject({
    variant: "light",
    showMessageAvatar: false,
    Message: {
      Bubble: { css: { background: "transparent" } },
      own: { Bubble: { css: { background: "transparent" } } },
    },
    TitleBar: { css: { background: "navy" } },
    colors: {
      lighterOppositeTitleBarColor: "rgba(255, 255, 255, 0.1)",
      lighterOppositeAgentBarColor: "rgba(0, 0, 0, 0.2)",
    },
  });
});

test("other title bars are transparent, and their text follows the chat background", () => {
  const settings = { ...SETTINGS, backgroundColor: "#000" };
  expect(buildWidgetTheme(settings).TitleBar.css).toEqual({ background: "transparent", color: "#FFFFFF" });
  // With the flag set, the light palette's chat background replaces the black one, so the text
  // turns dark.
  expect(buildWidgetTheme(settings, true).TitleBar.css?.color).toBe("#111111");
});

test("custom values win, but derive nothing", () => {
  const { colors } = buildWidgetTheme({ ...SETTINGS, customJson: { colors: { cta: "#FFFF00" } } });
  // The text colour was chosen for the default call-to-action colour, before yellow was merged in.
  expect(colors).toMatchObject({ cta: "#FFFF00", ctaText: "#FFFFFF" });
});

test("an unreadable colour is an error", () => {
  // `SETTINGS` is built with a valid colour, so the error must come from `buildWidgetTheme`. Two
  // hex digits don't form a colour.
  expect(() => buildWidgetTheme({ ...SETTINGS, ctaColor: "#12" })).toThrow();
});
