/*
 * Checks in a browser how an icon's size becomes the SVG's width, when the icon is exposed to
 * assistive technology, and that a click arrives at its handler.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Chats } from "@/icons/lib/Chats";
import { Icon } from "./Icon";

// Covers a missing, a named and a numeric size. The widths are strings because attributes are.
test.each([
  [undefined, "20"],
  ["xsmall", "12"],
  [36, "36"],
] as const)("an icon of size %s is %s pixels wide", async (size, pixels) => {
  const { container } = await render(<Icon source={Chats} size={size} />);
  expect(container.querySelector("svg")).toHaveAttribute("width", pixels);
});

test("an icon is decoration until it has a label", async () => {
  const screen = await render(
    <>
      <Icon source={Chats} />
      <Icon source={Chats} aria-label="Chats" color="--content-basic-disabled" />
    </>,
  );
  // Two icons are rendered, so a single image means that the one without a label isn't exposed.
  expect(screen.getByRole("img").elements()).toHaveLength(1);
  await expect
    .element(screen.getByRole("img", { name: "Chats" }))
    .toHaveAttribute("color", "var(--content-basic-disabled)");
});

test("a click on the SVG reaches the icon", async () => {
  const onClick = vi.fn();
  const { container } = await render(<Icon source={Chats} size="xxlarge" onClick={onClick} />);
  const icon = container.querySelector("span");
  // The check satisfies the type, as `querySelector` may return null. If the span were missing, no
  // click would happen and the assertion below would fail.
  if (icon) await userEvent.click(icon);
  expect(onClick).toHaveBeenCalledOnce();
});
