/*
 * Mounts the accordion in a browser and drives it by keyboard and mouse, once with its own state
 * and once with `isOpen` held by the parent. Callback counts and `aria-expanded` together show who
 * owns the state.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Accordion } from "./Accordion";

test("the header opens and closes it, and closed content is out of the keyboard's way", async () => {
  const [onOpen, onClose] = [vi.fn(), vi.fn()];
  const screen = await render(
    <Accordion label="Show" openLabel="Hide" onOpen={onOpen} onClose={onClose}>
      <button type="button">Save</button>
    </Accordion>,
  );
  await userEvent.tab();
  // The first Tab reaches the header; this one would land on Save if closed content could still
  // take focus.
  await userEvent.tab();
  await expect.element(screen.getByText("Save")).not.toHaveFocus();
  await screen.getByRole("button", { name: "Show" }).click();
  await expect.element(screen.getByRole("button", { name: "Hide" })).toHaveAttribute("aria-expanded", "true");
  await screen.getByRole("button", { name: "Save" }).click();
  await screen.getByRole("button", { name: "Hide" }).click();
  expect([onOpen, onClose].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  // Polled, so the height may take some time to shrink after the click.
  await expect.poll(() => screen.container.firstElementChild?.getBoundingClientRect().height).toBeLessThan(60);
});

test("when controlled, it follows its parent", async () => {
  const onOpen = vi.fn();
  const screen = await render(
    <Accordion label="Show" isOpen={false} onOpen={onOpen}>
      Content
    </Accordion>,
  );
  await screen.getByRole("button").click();
  expect(onOpen).toHaveBeenCalledOnce();
  // The parent never changes `isOpen`, so the click is reported but nothing opens.
  await expect.element(screen.getByRole("button")).toHaveAttribute("aria-expanded", "false");
});
