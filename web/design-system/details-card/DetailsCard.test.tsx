/*
 * Runs `DetailsCard` in a browser and checks which clicks toggle it, in which order its callbacks
 * fire, and how it opens without animation. The tests use real focus, clicks and layout, which the
 * card's inert body and measured height depend on.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Add } from "@/icons/lib/Add";
import { AnimationControlProvider } from "../motion/AnimationControlProvider";
import { DetailsCard } from "./DetailsCard";

test("opens by its row and by its toggle, and says so once", async () => {
  const calls: string[] = [];
  const screen = await render(
    <DetailsCard
      label="Tags"
      onOpen={() => calls.push("open")}
      onClose={() => calls.push("close")}
      onClick={() => calls.push("click")}
    >
      <button type="button">refund</button>
    </DetailsCard>,
  );
  const toggle = screen.getByRole("button", { name: "Tags" });
  await userEvent.tab();
  // Without `inert` on the closed body, the second Tab would reach the button inside, because a
  // height of 0 doesn't take it out of the tab order.
  await userEvent.tab();
  expect(document.activeElement?.textContent).not.toBe("refund");
  await toggle.click();
  await expect.element(toggle).toHaveAttribute("aria-expanded", "true");
  await expect.element(screen.getByRole("button", { name: "refund" })).toBeVisible();
  // This click lands on the label text, not on the button, which has its name from `aria-label`
  // only.
  await screen.getByText("Tags").click();
  await expect.element(toggle).toHaveAttribute("aria-expanded", "false");
  // One pair for each click: the button's click also bubbles to the row, which must not toggle
  // again.
  expect(calls).toEqual(["open", "click", "close", "click"]);
});

test("follows its parent when controlled, and its menu doesn't toggle it", async () => {
  const onOpen = vi.fn();
  const onMenuOpen = vi.fn();
  const screen = await render(
    <DetailsCard
      label="Tags"
      isOpen={false}
      onOpen={onOpen}
      headerAction={{
        icon: Add,
        actionMenuLabel: "Tag actions",
        options: [{ key: "add", element: "Add" }],
        onOpen: onMenuOpen,
      }}
    />,
  );
  await screen.getByRole("button", { name: "Tag actions" }).click();
  expect(onMenuOpen).toHaveBeenCalledTimes(1);
  expect(onOpen).not.toHaveBeenCalled();
  await userEvent.keyboard("{Escape}");
  await screen.getByText("Tags").click();
  // The controlled card only asks to open; `isOpen` stays false, and so does `aria-expanded`.
  expect(onOpen).toHaveBeenCalledTimes(1);
  await expect.element(screen.getByRole("button", { name: "Tags" })).toHaveAttribute("aria-expanded", "false");
});

test("without animations it has its whole height at once", async () => {
  const screen = await render(
    <AnimationControlProvider isEnabled={false}>
      <DetailsCard label="Tags" id="card">
        <div style={{ height: 300 }} />
      </DetailsCard>
    </AnimationControlProvider>,
  );
  await screen.getByText("Tags").click();
  // Read once, without retrying, so a height still in transition would fail. The row adds to the
  // content's 300 pixels.
  expect(document.getElementById("card")?.offsetHeight).toBeGreaterThan(300);
});
