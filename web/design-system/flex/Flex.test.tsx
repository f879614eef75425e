/*
 * Renders a `Flex` whose style conflicts with its props and reads the resulting inline style.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Flex } from "./Flex";

test("the layout properties win over the style, the width doesn't", async () => {
  const screen = await render(
    <Flex data-testid="box" gap={0} style={{ flexDirection: "column", width: 120 }}>
      a
    </Flex>,
  );
  const { style } = screen.getByTestId("box").element() as HTMLElement;
  // The gap of 0 is falsy and isn't written, so it reads back as an empty string.
  expect({ direction: style.flexDirection, width: style.width, gap: style.gap }).toEqual({
    direction: "row",
    width: "120px",
    gap: "",
  });
});
