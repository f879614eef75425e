/*
 * Checks in a real browser what the stylesheet does once it is applied: which theme an element
 * gets, what timing tokens read as under reduced motion, and whether controls still show their
 * state in forced colours. Media preferences are emulated through the DevTools protocol, and theme
 * classes are set on the body. Both outlast a single test, so the hook after each one clears the
 * body's classes and the motion preference.
 */
import { afterEach, expect, test } from "vitest";
import { cdp } from "vitest/browser";
import { render } from "vitest-browser-react";
import { noop } from "@/foundation/async/noop";
import { Checkbox } from "../checkbox/Checkbox";
import { RadioButton } from "../radio-button/RadioButton";
import { StatusBadge } from "../status-badge/StatusBadge";
import { Switch } from "../switch/Switch";
import { DelayToken, DurationToken, LayoutToken } from "./design-tokens";
import { readMilliseconds } from "./read-milliseconds";

interface DevTools {
  send: (command: string, parameters: object) => Promise<unknown>;
}

/**
 * Custom properties may keep the white space around their value, hence the trim.
 */
const read = (name: string, element: Element = document.documentElement) =>
  getComputedStyle(element).getPropertyValue(name).trim();
const setFeature = (name: string, value: string) =>
  (cdp() as DevTools).send("Emulation.setEmulatedMedia", { features: [{ name, value }] });
const preferMotion = (value: string) => setFeature("prefers-reduced-motion", value);

afterEach(async () => {
  document.body.className = "";
  await preferMotion("no-preference");
});

test("a page without a theme is light, and a part of it can be dark", async () => {
  const screen = await render(
    <div className="qtro-dark-theme" data-testid="dark">
      <div className="qtro-light-theme">
        <p>Light again</p>
      </div>
    </div>,
  );
  const dark = screen.getByTestId("dark").element();
  // The scheme is read as a custom property too, because the renderer puts two hyphens before
  // every name in a block.
  expect([read("--surface-primary-default"), read("--color-scheme")]).toEqual(["#ffffff", "normal"]);
  expect([read("--surface-primary-default", dark), read("--color-scheme", dark)]).toEqual(["#202024", "dark"]);
  // The nearest ancestor with a theme class decides, so the light part inside the dark one gets
  // the light text colour.
  expect(getComputedStyle(screen.getByText("Light again").element()).color).toBe("rgb(19, 19, 23)");
  // The dark value is "initial", which leaves a custom property without a value, and that reads as
  // an empty string.
  expect(read("--shadow-tooltip", dark)).toBe("");
});

test("durations can be read in code, and are 0 under reduced motion", async () => {
  expect(readMilliseconds(DelayToken.Slow)).toBe(800);
  expect(readMilliseconds(DurationToken.Slow2)).toBe(1500);
  expect(readMilliseconds(DurationToken.Fast05)).toBe(50);
  expect(read(LayoutToken.TableColTitleMin)).toBe("300");
  document.body.className = "no-animations";
  // The class sits on the body, so the value has to be read there; the root above it keeps its
  // duration. The media query further down changes the root itself, so no element is passed for
  // it.
  expect(readMilliseconds(DurationToken.Fast2, document.body)).toBe(0);
  await preferMotion("reduce");
  expect(readMilliseconds(DurationToken.Fast2)).toBe(0);
  expect(read("--press-motion")).toBe("0");
});

test("colours don't fade while the theme changes", async () => {
  const screen = await render(<p style={{ transition: "color 10s" }}>Text</p>);
  const text = screen.getByText("Text").element();
  // With a transition of 10 seconds still running, the colour read right after the change would be
  // close to the old one. The final colour shows that none has started.
  document.body.className = "qtro-theme-switching qtro-dark-theme";
  expect(getComputedStyle(text).color).toBe("rgb(246, 246, 247)");
});

test.each([
  ["switch", (on: boolean) => <Switch ariaLabel="Sound" on={on} onChange={noop} />],
  ["checkbox", (on: boolean) => <Checkbox checked={on}>Sound</Checkbox>],
  ["radio button", (on: boolean) => <RadioButton checked={on}>Sound</RadioButton>],
  ["status", (on: boolean) => <StatusBadge kind={on ? "accept" : "not-accept"} />],
])("in a contrast theme, one sees whether a %s is on", async (_, renderControl) => {
  await setFeature("forced-colors", "active");
  const screen = await render(
    <>
      <section>{renderControl(false)}</section>
      <section>{renderControl(true)}</section>
    </>,
  );
  // Lists the background of every element inside each section. Forced colours replace the authored
  // ones, so a state shown by those alone would give two equal lists.
  const [off, on] = [...screen.container.querySelectorAll("section")].map((place) =>
    [...place.querySelectorAll("*")].map((part) => getComputedStyle(part).backgroundColor),
  );
  expect(off).not.toEqual(on);
});
