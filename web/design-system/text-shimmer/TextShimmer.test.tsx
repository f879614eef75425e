/*
 * Checks the inline style that TextShimmer computes from its children.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { TextShimmer } from "./TextShimmer";

// The children are "Read ", 12, a space and "mails" in its own element: 5 + 2 + 1 + 5 = 13
// characters, at 2 pixels each 26. The opacity shows that the caller's style survives beside the
// variables.
test("the light is as wide as the text is long, also when the text is nested", async () => {
  const screen = await render(
    <TextShimmer style={{ opacity: 0.5 }} data-testid="shimmer">
      Read {12} <b>mails</b>
    </TextShimmer>,
  );
  const { style } = screen.getByTestId("shimmer").element() as HTMLElement;
  expect([style.getPropertyValue("--spread"), style.getPropertyValue("--duration"), style.opacity]).toEqual([
    "26px",
    "2s",
    "0.5",
  ]);
});
