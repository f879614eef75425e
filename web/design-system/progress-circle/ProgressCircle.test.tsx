/*
 * Renders bar and ring and checks the ARIA attributes of both and the dash lengths that draw the
 * ring.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { ProgressBar } from "../progress-bar/ProgressBar";
import { ProgressCircle } from "./ProgressCircle";

test("bar and ring tell assistive technology what they show", async () => {
  const screen = await render(
    <>
      <ProgressBar percent={41.7} />
      <span id="title">Upload</span>
      <ProgressCircle progressValue={200} aria-labelledby="title" />
    </>,
  );
  // The bar gets no label, so it is found under the default one. Its 41.7 is cut to 41, not
  // rounded.
  const bar = screen.getByRole("progressbar", { name: "Progress" });
  await expect.element(bar).toHaveAttribute("aria-valuenow", "41");
  const ring = screen.getByRole("progressbar", { name: "Upload" });
  await expect.element(ring).toHaveAttribute("aria-valuenow", "100");
  await expect.element(ring).not.toHaveAttribute("aria-label");
});

// A medium ring has the radius (36 - 3) / 2 = 16.5 and so the circumference 103.673. At 25
// percent, three quarters of that, 77.754, stay hidden.
test.each([
  ["small", 0, "40.841", "40.841px"],
  ["small", 100, "40.841", "0px"],
  ["medium", 25, "103.673", "77.754px"],
] as const)("a %s ring at %d %%", async (size, value, circumference, offset) => {
  const { container } = await render(<ProgressCircle size={size} progressValue={value} />);
  // The first circle is the background line, the second the indicator.
  const indicator = container.querySelectorAll("circle")[1];
  expect(indicator?.getAttribute("stroke-dasharray")).toBe(circumference);
  expect(indicator?.style.strokeDashoffset).toBe(offset);
});
