/*
 * Renders one card twice, first without a title and then with one, to check what depends on the
 * title and on the expandable content.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Card } from "./Card";

test("shows further content on request, and an image only under its title", async () => {
  const screen = await render(
    <Card src="data:image/png,x" expandableContent="details">
      body
    </Card>,
  );
  await expect.element(screen.getByRole("img")).not.toBeInTheDocument();
  // The one button is the expander, as no `buttonsOptions` are given.
  expect(screen.getByRole("button").elements()).toHaveLength(1);
  await screen.getByRole("button", { name: "Show more" }).click();
  await expect.element(screen.getByText("details")).toBeVisible();
  await screen.getByRole("button", { name: "Hide" }).click();
  await expect.element(screen.getByText("details")).not.toBeInTheDocument();
  // This render drops `expandableContent` too, so the expander has to go.
  await screen.rerender(
    <Card src="data:image/png,x" title="Shoes">
      body
    </Card>,
  );
  await expect.element(screen.getByRole("img", { name: "Shoes image" })).toBeInTheDocument();
  await expect.element(screen.getByRole("button")).not.toBeInTheDocument();
});
