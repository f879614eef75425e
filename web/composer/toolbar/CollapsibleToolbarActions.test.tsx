/*
 * Renders the toolbar at three widths and checks which tools are links in the row and which are
 * items in the menu.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { CollapsibleToolbarActions } from "./CollapsibleToolbarActions";

const getTexts = (role: "menuitem" | "link") =>
  page
    .getByRole(role)
    .elements()
    .map((element) => element.textContent);

test("tools fold from the end into a menu, which closes once they fit again", async () => {
  const [onClick, onOverflowOpen] = [vi.fn(), vi.fn()];
  const actions = ["a", "b", "c", "d", "e"].map((key) => ({
    key,
    inline: <a href={`#${key}`}>{key}</a>,
    menuItem: { icon: null, label: key, onClick: () => onClick(key) },
    onOverflowOpen: () => onOverflowOpen(key),
  }));
  const toolbar = (width: number) => (
    <div style={{ display: "flex", width, marginTop: 200 }}>
      <CollapsibleToolbarActions actions={actions} />
    </div>
  );
  const screen = await renderInApp(toolbar(120));
  const more = page.getByRole("button", { name: "More actions" });
  await more.click();
  // Of 120 pixels the menu button takes 42, and the remaining 78 hold two tools of 36 each, so "a"
  // and "b" stay in the row.
  await expect.poll(() => getTexts("menuitem")).toEqual(["c", "d", "e"]);
  expect(onOverflowOpen.mock.calls.flat()).toEqual(["c", "d", "e"]);
  await page.getByRole("menuitem", { name: "d" }).click();
  expect(onClick).toHaveBeenCalledExactlyOnceWith("d");

  await more.click();
  await screen.rerender(toolbar(300));
  await expect.poll(() => getTexts("link")).toEqual(["a", "b", "c", "d", "e"]);
  // At 50 pixels no tool fits beside the button. The menu was open before the tools fitted again,
  // and it must not reappear now that they fold once more.
  await screen.rerender(toolbar(50));
  await expect.poll(() => getTexts("link")).toEqual([]);
  expect(getTexts("menuitem")).toEqual([]);
});
