/*
 * Renders a small list through `useRowsAtRest` in a browser, and checks when changed rows may
 * show: pointing at a row or an open menu holds them back, while a recent press or a harmless
 * change doesn't. Other tests check which clicks reach `onPress`, the mock that the rows share.
 * Time matters throughout, so the tests wait for real, or replace `performance.now` to get past
 * the hook's limits.
 */
import { useState } from "react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useRowsAtRest } from "./use-rows-at-rest";
import { lastPress } from "./use-value-at-rest";

const onPress = vi.fn();

/**
 * `data-row` makes each paragraph a row for the hook's selectors, and `menuOf` sets the
 * `aria-expanded` by which they recognise an open menu.
 */
function List({ names, menuOf }: { names: string[]; menuOf?: string }) {
  return useRowsAtRest(names).map((name) => (
    <p key={name} data-row={name}>
      <button type="button" aria-haspopup="menu" aria-expanded={name === menuOf} onClick={() => onPress(name)}>
        {name}
      </button>
    </p>
  ));
}

const rest = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

async function renderList(names: string[]) {
  const screen = await render(<List names={names} />);
  const getNames = () =>
    screen
      .getByRole("button")
      .elements()
      .map((row) => row.textContent);
  return { ...screen, getNames };
}

beforeEach(() => {
  onPress.mockReset();
  // This state belongs to the module, so a press in one test would otherwise still count as recent
  // in the next.
  lastPress.at = Number.NEGATIVE_INFINITY;
});

test("rows keep their place while somebody points at one, also right after a message", async () => {
  const message = await render(<textarea data-message-box="" />);
  const { rerender, getByText, getNames } = await renderList(["Ada", "Ben"]);
  // Sending a message must not count as a press that explains a moved row, or the hover below
  // would hold nothing.
  await userEvent.type(message.getByRole("textbox"), "On its way{Control>}{Enter}{/Control}");
  await userEvent.hover(getByText("Ada"));
  await rerender(<List names={["Cem", "Ada", "Ben"]} />);
  await rest(1000);
  expect(getNames()).toEqual(["Ada", "Ben"]);
  await userEvent.unhover(getByText("Ada"));
  // Polled, because the hook notices only at its next 100 ms step that the pointer has left.
  await expect.poll(getNames).toEqual(["Cem", "Ada", "Ben"]);
});

test("what a press has changed shows at once, but moves no row whose menu is open", async () => {
  const { rerender, getByText, getNames } = await renderList(["Ada", "Ben"]);
  await userEvent.click(getByText("Ada"));
  // The hook queries the document while rendering, when Ada's button isn't expanded there yet, so
  // the menu holds back only the next change.
  await rerender(<List names={["Cem", "Ada", "Ben"]} menuOf="Ada" />);
  expect(getNames()).toEqual(["Cem", "Ada", "Ben"]);
  await rerender(<List names={["Ada", "Ben"]} menuOf="Ada" />);
  expect(getNames()).toEqual(["Cem", "Ada", "Ben"]);
  await rerender(<List names={["Ada", "Ben"]} />);
  await expect.poll(getNames).toEqual(["Ada", "Ben"]);
});

function ReorderingList() {
  const [names, setNames] = useState(["Ada", "Ben"]);
  onPress.mockImplementation(() => setNames(["Cem", "Ada", "Ben"]));
  return <List names={names} />;
}

test("a double click presses no other row that its first click has moved under the pointer", async () => {
  const { getByText } = await render(<ReorderingList />);
  await userEvent.dblClick(getByText("Ada"));
  await expect.element(getByText("Cem")).toBeVisible();
  expect(onPress.mock.calls).toEqual([["Ada"]]);
});

test("slower clicks at the same place press whichever row is there", async () => {
  const { getByText } = await render(<ReorderingList />);
  // As long between the clicks as within one.
  await userEvent.dblClick(getByText("Ada"), { delay: 200 });
  // The delay applies within a click and between the two, so they come about 400 ms apart, more
  // than the 350 ms of `REACTION_TIME`.
  expect(onPress.mock.calls).toEqual([["Ada"], ["Cem"]]);
});

test("rows at the end, and those of another filter, show at once", async () => {
  const { rerender, getByText, getNames } = await renderList(["Ada", "Ben"]);
  await userEvent.hover(getByText("Ada"));
  // Ada and Ben keep their indexes here, and Dora's list below shares no row with the old one, so
  // neither change waits for the pointer.
  await rerender(<List names={["Ada", "Ben", "Cem"]} />);
  expect(getNames()).toHaveLength(3);
  await rerender(<List names={["Dora"]} />);
  expect(getNames()).toHaveLength(1);
});

test("a click on a row that has just come under the pointer presses nothing, and neither does what is typed then", async () => {
  let time = 0;
  const clock = vi.spyOn(performance, "now").mockImplementation(() => time);
  onTestFinished(() => clock.mockRestore());
  const { rerender, getByText, getNames } = await renderList(["Ada", "Ben"]);
  await userEvent.hover(getByText("Ada"));
  await rerender(<List names={["Cem", "Ada", "Ben"]} />);
  await rest(200);
  // The wait began at 0, so it is now 4000 ms old and the rows move despite the hover. The move is
  // noted at 4000: a click at that time is too soon, but one at 4400 is 400 ms later and counts.
  time = 4000;
  await expect.poll(getNames).toHaveLength(3);
  await userEvent.click(getByText("Cem"));
  await userEvent.keyboard(" so");
  expect(onPress).not.toHaveBeenCalled();
  time = 4400;
  await userEvent.click(getByText("Cem"));
  expect(onPress).toHaveBeenCalledOnce();
});
