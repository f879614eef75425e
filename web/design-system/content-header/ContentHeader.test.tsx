/*
 * Checks in the DOM which parts `ContentHeader` renders for null, missing and unsupported values.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { ContentHeader } from "./ContentHeader";

test("keeps a place for an empty left node, and renders only texts and elements as title", async () => {
  const screen = await render(
    <>
      <ContentHeader id="full" title="Chats" leftNode={null} leftNodeClassName="left" />
      <ContentHeader id="bare" title={7} />
    </>,
  );
  await expect.element(screen.getByRole("heading", { level: 5, name: "Chats" })).toBeVisible();
  // The two children are the left wrapper and the heading; an undefined `rightNode` adds no
  // wrapper.
  expect(document.querySelectorAll("#full > *")).toHaveLength(2);
  expect(document.querySelector("#full > .left")?.childNodes).toHaveLength(0);
  // 7 is neither a string nor an element, so nothing is rendered for it.
  expect(document.querySelector("#bare")?.childNodes).toHaveLength(0);
});
