/*
 * Runs the report filters in a real browser through the example toolbar, which keeps their state
 * and shows "Removed" once one is gone. The tests cover loading and sorting, comparing, removal
 * and editing a keyword. They find elements by role and name, so a changed label breaks them.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ComparableGroupFilter, GroupFilter } from "../group-filter/GroupFilter";
import { KeywordFilter } from "../keyword-filter/KeywordFilter";
import { TeammateFilter } from "../teammate-filter/TeammateFilter";
import { ReportFilterExample } from "./ReportFilterExample";

const chip = (name: string) => page.getByRole("group", { name });
const field = () => page.getByRole("textbox", { name: "Keyword filter" });
const comparison = () => page.getByRole("checkbox", { name: "Compare to" });

beforeEach(() => page.viewport(900, 900));

test("teams show once they have arrived, in the order of their names", async () => {
  const screen = await render(<ReportFilterExample definition={GroupFilter} start={{ value: ["0"] }} isLoading />);
  await expect.element(chip("Team")).not.toBeInTheDocument();
  await screen.rerender(<ReportFilterExample definition={GroupFilter} start={{ value: ["0"] }} />);
  // The value holds the id "0", which can only be shown as a name once the teams are there.
  await expect.element(chip("Team")).toHaveTextContent("Sales");
  await userEvent.click(chip("Team").getByRole("button", { name: "Sales" }));
  const options = page.getByRole("option");
  // "General" is second in the example's data, so finding it first proves the sorting.
  await expect.element(options.first()).toHaveTextContent("General");
  await userEvent.click(options.first());
  // The chip names one team and counts the rest.
  await expect.element(chip("Team")).toHaveTextContent("Sales+1");
});

test("two choices of teams are compared while there is a first one", async () => {
  await render(
    <ReportFilterExample definition={ComparableGroupFilter} start={{ value: ["0"], compareValue: ["1"] }} />,
  );
  // The compared team is counted too: one in the value and one in the comparison.
  await expect.element(chip("Team")).toHaveTextContent("Sales+1");
  await userEvent.click(chip("Team").getByRole("button", { name: "Sales" }));
  await expect.element(comparison()).toBeChecked();
  expect(page.getByRole("listbox").elements()).toHaveLength(2);
  await userEvent.click(comparison());
  // The end anchor matters, as "Sales+1" would also contain "Sales".
  await expect.element(chip("Team")).toHaveTextContent(/Sales$/);
  // This click deselects the only team, and with no first choice left there is nothing to compare.
  await userEvent.click(page.getByRole("option", { name: "Sales" }));
  await expect.element(comparison()).toBeDisabled();
  await userEvent.keyboard("{Escape}");
  // The example removes a filter that is closed without a value, so this also shows that
  // deselecting had emptied it.
  await expect.element(page.getByText("Removed")).toBeVisible();
});

test("a teammate filter that is the only one can't be removed", async () => {
  const start = { value: ["ada novak"] };
  const screen = await render(<ReportFilterExample definition={TeammateFilter} start={start} />);
  await userEvent.hover(chip("Teammate"));
  await expect.element(page.getByRole("button", { name: "Remove Teammate filter" })).toBeVisible();
  // The same filter and value, now as primary, so the missing button comes from the kind alone.
  await screen.rerender(<ReportFilterExample definition={TeammateFilter} start={start} kind="primary" />);
  await expect.element(page.getByRole("button", { name: "Remove Teammate filter" })).not.toBeInTheDocument();
});

test("a keyword is applied without the spaces around it, and no longer than allowed", async () => {
  await render(<ReportFilterExample definition={KeywordFilter} initiallyOpen />);
  await userEvent.fill(field(), "  refund ");
  await userEvent.keyboard("{Enter}");
  // Enter applies the keyword, and the field itself also loses the two spaces in front and the one
  // behind.
  await expect.element(field()).toHaveValue("refund");
  await expect.element(chip("Keyword")).toHaveTextContent("refund");
  await userEvent.fill(field(), "x".repeat(250));
  // Of the 250 characters only 200 are counted.
  await expect.element(page.getByText("200/200")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  // Escape drops the long text that was never applied, and the chip keeps the earlier keyword.
  await expect.element(chip("Keyword")).toHaveTextContent("refund");
});

// Both ways of leaving the editor must treat an emptied field as clearing the filter, though Enter
// was never pressed.
test.each([
  ["Escape", () => userEvent.keyboard("{Escape}")],
  ["a click on the chip", () => userEvent.click(chip("Keyword").getByRole("button", { name: "refund" }).last())],
])("a keyword that was deleted is gone after %s", async (_, leave) => {
  await render(<ReportFilterExample definition={KeywordFilter} start={{ value: "refund" }} initiallyOpen />);
  await userEvent.clear(field());
  await leave();
  await expect.element(page.getByText("Removed")).toBeVisible();
});
