/*
 * Browser tests for SimplePicker and MultipleEntities. The first follows one visit from hover to
 * choice, the second checks which entities are visible before and after hovering.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { MultipleEntities } from "../single-entity/MultipleEntities";
import { SimplePicker } from "./SimplePicker";

const options = ["Euro", "Dollar"].map((element) => ({ key: element, element }));

// Each row holds allowUnselecting and the key that onSelect should report when "Euro" is chosen
// while selected.
test.each([
  [true, null],
  [false, "Euro"],
])("choosing the chosen option again, with unselecting allowed: %s, reports %s", async (allowUnselecting, expected) => {
  const onSelect = vi.fn();
  const screen = await render(
    <SimplePicker options={options} selected="Euro" tooltip="Currency" {...{ onSelect, allowUnselecting }} />,
  );
  await screen.getByTestId("simple-picker-trigger").hover();
  await expect.element(screen.getByText("Currency")).toBeVisible();
  await screen.getByTestId("simple-picker-trigger").click();
  // The pointer is still over the trigger here; the open menu alone hides the tooltip.
  await expect.element(screen.getByText("Currency")).not.toBeInTheDocument();
  await screen.getByTestId("Euro").click();
  expect(onSelect).toHaveBeenCalledExactlyOnceWith(expected);
  await expect.element(screen.getByTestId("Euro")).not.toBeInTheDocument();
});

test("three of five people are shown, and all of them named on request", async () => {
  // The double space in the first name checks that a run of whitespace becomes one hyphen in the
  // test id.
  const entities = ["Ada  L", "Bo", "Cy", "Di", "El"].map((name) => ({ name }));
  const screen = await render(<MultipleEntities label="Teammate" entities={entities} />);
  await expect.element(screen.getByText("and 2 more")).toBeVisible();
  await expect.element(screen.getByTestId("avatar-cy")).toBeVisible();
  await expect.element(screen.getByTestId("avatar-di")).not.toBeInTheDocument();
  await screen.getByTestId("avatar-ada-l").hover();
  // Line breaks add no text, so each "or" runs straight into the next name.
  await expect.element(screen.getByText("Teammate is:")).toHaveTextContent("Teammate is:Ada L orBo orCy orDi orEl");
});
