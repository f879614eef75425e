/*
 * Browser tests that drive PickerListPanel with real focus, keys and clicks. They cover the
 * keyboard path with a search field, the position of the rows while tags come and go, and the
 * keyboard path without a search field. The first two render the SeveralChoices demo and so depend
 * on its starting selection.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { PickerListPanel } from "./PickerListPanel";
import { SeveralChoices } from "./PickerListPanel.example";

test("is searched, chosen from and emptied by keyboard", async () => {
  const screen = await render(<SeveralChoices />);
  await expect.element(screen.getByRole("searchbox")).toHaveFocus();
  await userEvent.keyboard("hiro{Enter}");
  await expect.element(screen.getByRole("button", { name: "Remove Hiroshi Tanaka" })).toBeVisible();
  await expect.element(screen.getByRole("searchbox")).toHaveValue("");
  await screen.getByRole("button", { name: "Remove Hiroshi Tanaka" }).click();
  await expect
    .element(screen.getByRole("option", { name: "Hiroshi Tanaka" }))
    .toHaveAttribute("aria-selected", "false");
  // The panel has no dismiss handling, so Escape must leave the list in place.
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("listbox", { name: "Teammates" })).toBeVisible();
});

test("no option moves when the first tag comes or the last one goes", async () => {
  const screen = await render(<SeveralChoices />);
  const options = screen.getByRole("option");
  await expect.element(options.nth(4)).toBeVisible();
  const getTop = () => options.first().element().getBoundingClientRect().top;
  const top = getTop();
  // Rows 1 and 4 are chosen at the start, so the first two clicks take the last tag away, and the
  // click on row 2 brings a first one back.
  for (const [at, isChosen] of [
    [1, false],
    [4, false],
    [2, true],
  ] as const) {
    await options.nth(at).click();
    await expect.element(options.nth(at)).toHaveAttribute("aria-selected", String(isChosen));
    expect(getTop()).toBe(top);
  }
});

test("without a search field the rows themselves take the keyboard", async () => {
  const onSelect = vi.fn();
  // The key "gone" below matches no option, so the panel starts with nothing chosen.
  const options = ["Order", "Return"].map((name) => ({ key: name, name }));
  await render(
    <PickerListPanel
      options={options}
      selectedKeys={["gone"]}
      onSelect={onSelect}
      showSearch={false}
      listAriaLabel="Forms"
    />,
  );
  await userEvent.tab();
  // The first ArrowDown highlights row 0 and the second row 1, so Enter chooses "Return".
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{Enter}");
  expect(onSelect).toHaveBeenCalledWith([options[1]]);
});
