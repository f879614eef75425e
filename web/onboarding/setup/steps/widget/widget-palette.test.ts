/*
 * Checks how typed text becomes a hex color and how a color changes with the theme.
 */
import { expect, test } from "vitest";
import { parseHexColor, toThemeColor, WIDGET_PALETTE } from "./widget-palette";

test.each([
  [" #0f8 ", "#00FF88"],
  ["#12aBcd", "#12ABCD"],
  ["#12", undefined],
  ["12abcd", "#12ABCD"],
  ["12abc", undefined],
])("reads %s as the color %s", (text, color) => expect(parseHexColor(text)).toBe(color));

test("a color of the palette follows the theme, and a custom one doesn't", () => {
  // Lowercased on purpose: #0066ff must still be found in the light palette and give #3385FF.
  const [blue] = WIDGET_PALETTE.light;
  expect(toThemeColor(blue?.value.toLowerCase() ?? "", "light", "dark")).toBe(WIDGET_PALETTE.dark[0]?.value);
  expect(toThemeColor("#123456", "light", "dark")).toBe("#123456");
});
