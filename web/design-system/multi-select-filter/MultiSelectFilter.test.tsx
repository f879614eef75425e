/*
 * Runs the filter in a real browser, through the Teams, Tags and ValueAlone examples and once
 * directly. The tests click and type as a user would, then read the text of the chip, which shows
 * the first chosen name and, after a plus, how many others are chosen. That text reveals both the
 * order and the size of the selection.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ListFilterOperator } from "./list-filter-value";
import { MultiSelectFilter } from "./MultiSelectFilter";
import { Tags, Teams, ValueAlone } from "./MultiSelectFilter.example";

/**
 * Locators are looked up again at each use, so they keep working after the chip or list renders
 * anew.
 */
const chip = (name: string) => page.getByRole("group", { name });
const option = (name: string) => page.getByRole("option", { name });

beforeEach(() => page.viewport(900, 700));

test("options are chosen one after another while the list stays open", async () => {
  await render(<Teams />);
  await userEvent.click(chip("Team").getByRole("button", { name: "Sales" }));
  await userEvent.click(option("Technical support"));
  await expect.element(chip("Team")).toHaveTextContent("Team Sales+2");
  // Dropping the first key moves the next one up: General leads the two that are left. Select all
  // then puts the missing keys behind it, so General stays in front.
  await userEvent.click(option("Sales"));
  await expect.element(chip("Team")).toHaveTextContent("Team General+1");
  await userEvent.click(option("Select all"));
  await expect.element(chip("Team")).toHaveTextContent("Team General+3");
  await userEvent.keyboard("{Escape}");
  await expect.element(option("Sales")).not.toBeInTheDocument();
});

test("the list is searched, and Enter takes what was found", async () => {
  await render(<Teams />);
  await userEvent.click(chip("Team").getByRole("button", { name: "Sales" }));
  // The keys go to whatever has the focus, so this also needs the opened list to have taken it.
  await userEvent.keyboard("span{Enter}");
  await expect.element(chip("Team")).toHaveTextContent("Team Sales+2");
});

test("the chip names the operator, which a menu changes", async () => {
  await render(<Tags />);
  await expect.element(chip("Tag")).toHaveTextContent("Tag is any of billing");
  await userEvent.click(chip("Tag").getByRole("button", { name: "billing" }));
  await userEvent.click(page.getByRole("button", { name: "Filter list header" }));
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "is none of" }));
  await expect.element(chip("Tag")).toHaveTextContent("Tag is none of billing");
  // Not tagged replaces billing instead of joining it, while the operator stays as it was.
  await userEvent.click(option("Not tagged"));
  await expect.element(chip("Tag")).toHaveTextContent("Tag is none of Not tagged");
});

test("without a value the chip shows its name", async () => {
  await render(<ValueAlone />);
  // The pattern is anchored because a plain string matches any part of the text, and "Team Sales"
  // would pass too.
  await expect.element(chip("Team")).toHaveTextContent(/^ ?Sales$/);
  await userEvent.click(chip("Team").getByRole("button"));
  await userEvent.click(option("Sales"));
  await expect.element(chip("Team")).toHaveTextContent("Team");
});

test("a changed value of the parent shows", async () => {
  // With no options to look up, the chip falls back to the key itself, so the text shows directly
  // which value it holds.
  const renderFilter = (items: string[]) => (
    <MultiSelectFilter
      filterName="Team"
      listItems={[]}
      operators={[]}
      initialValue={{ operator: ListFilterOperator.Is, items }}
      onApply={vi.fn()}
    />
  );
  const screen = await render(renderFilter(["one"]));
  await screen.rerender(renderFilter(["two"]));
  await expect.element(chip("Team")).toHaveTextContent("Team two");
});
