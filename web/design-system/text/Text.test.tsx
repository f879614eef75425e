/*
 * Renders the text components in a browser and reads computed styles, so each case checks the
 * stylesheet together with the class names that the components choose. Elements are found by their
 * text or role, which also proves that the right tag was rendered where the role depends on it.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Display } from "../display/Display";
import { Heading } from "../heading/Heading";
import { Text } from "./Text";

const styleOf = (element: Element) => getComputedStyle(element);

// The last row sets both weights and gets neither: each weight class needs the other prop to be
// off, so the text falls back to 400.
test.each([
  [{ bold: true }, "600"],
  [{ semiBold: true }, "500"],
  [{ bold: true, semiBold: true }, "400"],
])("text with %o has weight %s", async (props, weight) => {
  const screen = await render(<Text {...props}>Hello</Text>);
  expect(styleOf(screen.getByText("Hello").element()).fontWeight).toBe(weight);
});

test("underline and strike both show", async () => {
  const screen = await render(
    <Text underline strike>
      Hello
    </Text>,
  );
  // Two CSS rules that set the same property don't add up, so Text adds a third class for the
  // pair.
  expect(styleOf(screen.getByText("Hello").element()).textDecorationLine).toBe("underline line-through");
});

test("only the default element is an inline block", async () => {
  const screen = await render(
    <>
      <Text>default</Text>
      <Text as="em" customColor="var(--content-basic-negative)" textAlign="right">
        other
      </Text>
    </>,
  );
  expect(styleOf(screen.getByText("default").element()).display).toBe("inline-block");
  // An `em` doesn't get the default-element class and stays inline. The custom property arrives
  // resolved, as an rgb value.
  expect(styleOf(screen.getByText("other").element())).toMatchObject({
    display: "inline",
    color: "rgb(194, 0, 3)",
    textAlign: "right",
  });
});

test("a heading's level follows its size, unless the caller names the element", async () => {
  const screen = await render(
    <>
      <Heading size="xl">first</Heading>
      <Heading size="3xs">last</Heading>
      <Heading size="xl" as="h2">
        own
      </Heading>
      <Display size="max">1,284</Display>
    </>,
  );
  await expect.element(screen.getByRole("heading", { level: 1, name: "first" })).toBeVisible();
  await expect.element(screen.getByRole("heading", { level: 6, name: "last" })).toBeVisible();
  const own = screen.getByRole("heading", { level: 2, name: "own" });
  // The size still sets the type when `as` changes the level: this `h2` has the measures of `xl`.
  expect(styleOf(own.element())).toMatchObject({ fontSize: "32px", lineHeight: "40px", marginTop: "0px" });
  expect(styleOf(screen.getByText("1,284").element())).toMatchObject({ fontSize: "64px", fontWeight: "700" });
});
