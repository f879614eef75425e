/*
 * Checks the icon library in two ways: one test measures every module directly under lib, and the
 * others mount chosen icons to pin down colours, attributes, ids and alt text. Layout and computed
 * styles are read from rendered elements, so the results depend on a real browser.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import type { IconComponent } from "./icon-component";
import { AngularColored } from "./lib/AngularColored";
import { Check } from "./lib/Check";
import { Claude } from "./lib/Claude";
import { Copilot } from "./lib/Copilot";
import { Progress } from "./lib/Progress";
import { RuxoLogoRed } from "./lib/RuxoLogoRed";
import { Star } from "./lib/Star";
import { TelegramColored } from "./lib/TelegramColored";

const modules = import.meta.glob<Record<string, IconComponent>>("./lib/*.tsx", { eager: true });

/**
 * Returns the root element of the icon, an svg or, for bitmaps, an image, and throws when nothing
 * was rendered.
 */
async function mountIcon(Icon: IconComponent, props = {}): Promise<Element> {
  const { container } = await render(<Icon {...props} />);
  const root = container.firstElementChild;
  if (!root) throw new Error("Nothing was drawn");
  return root;
}

test("every module exports the icon that it is named after, with a drawing inside its box", async () => {
  const icons = Object.entries(modules).map(([path, exported]) => {
    const name = path.slice("./lib/".length, -".tsx".length);
    const Icon = exported[name];
    if (!Icon) throw new Error(`${name} is missing`);
    // The name also serves as id, so that a failed expectation below can tell which icon it is
    // about.
    return <Icon key={name} id={name} width={240} height={240} />;
  });
  const { container } = await render(icons);
  // Equal counts show that each icon drew exactly one root, since fragments would add some and
  // empty icons would take some away.
  expect(container.children).toHaveLength(icons.length);
  for (const root of container.querySelectorAll<SVGSVGElement>(":scope > svg")) {
    // getBBox answers in the units of the viewBox, not in the 240 pixels on screen, so the two can
    // be compared directly.
    const box = root.viewBox.baseVal;
    const drawing = root.getBBox();
    // In a box of 24 units, width and height together must exceed 6, which catches empty or tiny
    // drawings. The margin is then 2, so the drawing may reach from just above -2 to just below
    // 26.
    expect(drawing.width + drawing.height, root.id).toBeGreaterThan(box.width / 4);
    // The box around a turned shape is larger than the shape.
    const margin = box.width / 12;
    expect(drawing.x, root.id).toBeGreaterThan(box.x - margin);
    expect(drawing.y, root.id).toBeGreaterThan(box.y - margin);
    expect(drawing.x + drawing.width, root.id).toBeLessThan(box.x + box.width + margin);
    expect(drawing.y + drawing.height, root.id).toBeLessThan(box.y + box.height + margin);
  }
});

test("an icon takes the colour of the text around it, a brand mark keeps its own", async () => {
  const check = await mountIcon(Check, { color: "rgb(1, 2, 3)" });
  expect(getComputedStyle(check.querySelector("path") ?? check).stroke).toBe("rgb(1, 2, 3)");
  const claude = await mountIcon(Claude, { color: "rgb(1, 2, 3)" });
  expect(getComputedStyle(claude.querySelector("path") ?? claude).fill).toBe("rgb(217, 119, 87)");
});

test("what the caller gives replaces the icon's own attributes, but not its drawing", async () => {
  // Attributes are spread over the defaults, but the drawing is passed as JSX children, which win
  // over a children prop.
  const root = await mountIcon(Check, { viewBox: "0 0 48 48", role: "presentation", children: "text" });
  expect(root.getAttribute("viewBox")).toBe("0 0 48 48");
  expect(root.getAttribute("role")).toBe("presentation");
  expect(root.querySelector("path")).not.toBeNull();
  expect(root.textContent).toBe("");
  // This icon takes title and titleId out of its props, so neither reaches the svg.
  const titled = await mountIcon(Progress, { title: "Loading", titleId: "loading" });
  expect(titled.getAttributeNames()).not.toContain("title");
  expect(titled.querySelector("title")).toBeNull();
});

test.each([
  ["clip path", Star],
  ["gradient", TelegramColored],
])("two copies of an icon with a %s never share it", async (_, Icon) => {
  const { container } = await render(
    <>
      <Icon />
      <Icon />
    </>,
  );
  const ids = [...container.querySelectorAll("[id]")].map((element) => element.id);
  // Two distinct ids mean one for each copy. That is why the loop below can pair the ids with the
  // svgs by position.
  expect(new Set(ids).size).toBe(2);
  for (const [at, svg] of [...container.querySelectorAll("svg")].entries())
    expect(svg.innerHTML).toContain(`url(#${ids[at]})`);
});

test("bitmap icons have alt text, and the red logo its size", async () => {
  expect((await mountIcon(Copilot)).getAttribute("alt")).toBe("Copilot");
  expect((await mountIcon(AngularColored, { width: 16, height: 16, alt: "Angular" })).getAttribute("alt")).toBe(
    "Angular",
  );
  const logo = await mountIcon(RuxoLogoRed);
  // No size is given here, so the 40 pixels are the logo's own.
  expect(logo.getBoundingClientRect().width).toBe(40);
  expect(logo.hasAttribute("role")).toBe(false);
});
