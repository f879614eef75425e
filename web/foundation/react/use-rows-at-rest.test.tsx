import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useRowsAtRest } from "./use-rows-at-rest";

function List({ names, menuOf }: { names: string[]; menuOf?: string }) {
  return useRowsAtRest(names).map((name) => (
    <p key={name} data-row={name}>
      <button type="button" aria-haspopup="menu" aria-expanded={name === menuOf}>
        {name}
      </button>
    </p>
  ));
}

test("rows keep their place while one is read or has its menu open, but not after a press", async () => {
  const screen = await render(<List names={["Ada", "Ben"]} />);
  const getNames = () =>
    screen
      .getByRole("button")
      .elements()
      .map((row) => row.textContent);
  await userEvent.hover(screen.getByText("Ada"));
  await screen.rerender(<List names={["Cem", "Ada", "Ben"]} />);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(getNames()).toEqual(["Ada", "Ben"]);

  await screen.rerender(<List names={["Ada", "Ben"]} menuOf="Ada" />);
  await userEvent.click(screen.getByText("Ada"));
  await screen.rerender(<List names={["Cem", "Ada", "Ben"]} menuOf="Ada" />);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(getNames()).toEqual(["Ada", "Ben"]);
  await screen.rerender(<List names={["Cem", "Ada", "Ben"]} />);
  await expect.poll(getNames).toEqual(["Cem", "Ada", "Ben"]);

  await userEvent.hover(screen.getByText("Ben"));
  await userEvent.click(screen.getByText("Ben"));
  await screen.rerender(<List names={["Cem", "Ada"]} />);
  expect(getNames()).toEqual(["Cem", "Ada"]);
});

test("rows keep their place for whoever has just written and points at the next one", async () => {
  const screen = await render(<List names={["Ada", "Ben"]} />);
  const getFirst = () => screen.getByRole("button").first().element().textContent;
  await userEvent.click(screen.getByText("Ada"));
  await new Promise((resolve) => setTimeout(resolve, 1000));
  await userEvent.keyboard("a");
  await screen.rerender(<List names={["Ben", "Ada"]} />);
  expect(getFirst()).toBe("Ben");
  await userEvent.hover(screen.getByText("Ada"));
  await screen.rerender(<List names={["Cem", "Ben", "Ada"]} />);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(getFirst()).toBe("Ben");
});

test.each([
  ["a search shows its results, also to whoever points at a row by then", "search", 1],
  ["a row's checkbox is no search", "checkbox", 2],
])("%s", async (_, type, shown) => {
  const search = (names: string[]) => (
    <>
      <input type={type} />
      <List names={names} />
    </>
  );
  const screen = await render(search(["Ada", "Ben"]));
  await userEvent.click(screen.container.querySelector("input") as Element);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  await userEvent.hover(screen.getByText("Ada"));
  await screen.rerender(search(["Ben"]));
  await new Promise((resolve) => setTimeout(resolve, 1000));
  expect(screen.getByRole("button").elements()).toHaveLength(shown);
});

test("rows at the end, and those of another filter, show at once", async () => {
  const screen = await render(<List names={["Ada", "Ben"]} />);
  await userEvent.hover(screen.getByText("Ada"));
  await screen.rerender(<List names={["Ada", "Ben", "Cem"]} />);
  expect(screen.getByRole("button").elements()).toHaveLength(3);
  await screen.rerender(<List names={["Dora"]} />);
  expect(screen.getByRole("button").elements()).toHaveLength(1);
});

test("nobody misses a new row for long, with a menu left open or a pointer that never rests", async () => {
  let skipped = 0;
  const now = performance.now.bind(performance);
  const clock = vi.spyOn(performance, "now").mockImplementation(() => now() + skipped);
  onTestFinished(() => clock.mockRestore());
  const screen = await render(<List names={["Ada"]} menuOf="Ada" />);
  const getRows = () => screen.getByRole("button").elements();
  await userEvent.click(screen.getByText("Ada"));
  await screen.rerender(<List names={["Ben", "Ada"]} menuOf="Ada" />);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(getRows()).toHaveLength(1);
  skipped += 10_000;
  await expect.poll(getRows).toHaveLength(2);

  await userEvent.hover(screen.getByText("Ben"));
  await screen.rerender(<List names={["Cem", "Ben", "Ada"]} />);
  // At once, or the pointer would seem to have rested all that time.
  skipped += 10_000;
  screen
    .getByText("Ada")
    .element()
    .dispatchEvent(new PointerEvent("pointermove", { bubbles: true }));
  expect(getRows()).toHaveLength(2);
  await expect.poll(getRows).toHaveLength(3);
});
