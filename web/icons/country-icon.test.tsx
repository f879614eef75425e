/*
 * Covers the way from a country code to a drawn flag: the lookup, the loading on first render and
 * the attributes of the finished icon.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { CountryFlag, getCountryIcon } from "./country-icon";
import { CountryPl } from "./lib/countries/CountryPl";

test("codes find their flag however they are written", () => {
  // toBe compares identity, so this also proves that both spellings share one cached component.
  expect(getCountryIcon("us")).toBe(getCountryIcon("US"));
  expect(getCountryIcon("gb_eng")).toBe(getCountryIcon("GB-ENG"));
  for (const code of ["arab", "xx", "gb-eng", "XK"]) expect(getCountryIcon(code), code).toBeDefined();
  for (const code of [undefined, "", "qq", "/"]) expect(getCountryIcon(code), code).toBeUndefined();
});

test("a flag loads when it is first rendered, in a small frame that hides it from assistive technology", async () => {
  const Flag = getCountryIcon("jp");
  if (!Flag) throw new Error("Japan has a flag");
  const screen = await render(<CountryFlag source={Flag} className="mine" title="Japan" />);
  const frame = screen.getByTitle("Japan");
  await expect.element(frame).toHaveClass("mine");
  // The frame must have its 16 pixels before the drawing arrives, or the layout would jump. This
  // needs a flag that nothing rendered earlier in this file.
  expect([frame.element().querySelector("svg"), frame.element().clientWidth]).toEqual([null, 16]);
  await vi.waitUntil(() => frame.element().querySelector("svg"));
  const svg = frame.element().querySelector("svg");
  expect(svg?.getAttribute("aria-hidden")).toBe("true");
  expect(svg?.getBoundingClientRect().width).toBe(16);
});

test("a titled flag names itself", async () => {
  // Flags are hidden by default, so a caller who wants the title announced has to pass
  // aria-hidden="false".
  const { container } = await render(<CountryPl title="Poland" titleId="flag" aria-hidden="false" />);
  expect(container.querySelector("title")?.textContent).toBe("Poland");
  expect(container.querySelector("svg")?.getAttribute("aria-labelledby")).toBe("flag");
  expect(container.querySelector("svg")?.getAttribute("aria-hidden")).toBe("false");
});
