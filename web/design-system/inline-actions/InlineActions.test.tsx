/*
 * Checks in a real browser when the actions of `InlineActions` appear, how pointer and keyboard
 * reach them, and where they are placed. Real focus, hover and layout matter here.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { InlineActions } from "./InlineActions";

const action = <button type="button">Copy</button>;

test("hovering the content shows its actions, and the pointer can reach them", async () => {
  const onHoverChange = vi.fn();
  await render(
    <>
      <InlineActions actions={action} onHoverChange={onHoverChange}>
        Name
      </InlineActions>
      <p>Elsewhere</p>
    </>,
  );
  await userEvent.hover(page.getByText("Name"));
  await userEvent.click(page.getByText("Copy"));
  // The click can leave focus on the button, and focus alone keeps the actions shown. Without it,
  // leaving with the pointer has to hide them.
  (document.activeElement as HTMLElement).blur();
  await userEvent.hover(page.getByText("Elsewhere"));
  await expect.element(page.getByText("Copy")).not.toBeInTheDocument();
  // One pair only: crossing from the content to the actions must not report an end of the hover.
  expect(onHoverChange.mock.calls).toEqual([[true], [false]]);
});

test("its parent can keep them hidden", async () => {
  const onHoverChange = vi.fn();
  await render(
    <InlineActions actions={action} actionsVisible={false} onHoverChange={onHoverChange}>
      Name
    </InlineActions>,
  );
  await userEvent.hover(page.getByText("Name"));
  // Outlasts the longest opening delay, 100 ms, so that actions appearing late would be caught.
  await new Promise((resolve) => setTimeout(resolve, 150));
  await expect.element(page.getByText("Copy")).not.toBeInTheDocument();
  expect(onHoverChange).not.toHaveBeenCalled();
});

test("keyboard focus shows them too, and Tab moves into them", async () => {
  await render(
    <>
      <InlineActions actions={action}>Name</InlineActions>
      <button type="button">Next</button>
    </>,
  );
  // Takes the pointer off the content, so that only focus can show the actions.
  await userEvent.hover(page.getByText("Next"));
  // The content is plain text, so this stop is the wrapper itself.
  await userEvent.tab();
  await expect.element(page.getByText("Copy")).toBeVisible();
  await userEvent.tab();
  expect(document.activeElement?.textContent).toBe("Copy");
  await userEvent.tab();
  expect(document.activeElement?.textContent).toBe("Next");
  await expect.element(page.getByText("Copy")).not.toBeInTheDocument();
});

test("without room beside the content they lie over its end, not over what is on its other side", async () => {
  const text = "A name that fills its row";
  await render(
    <div style={{ position: "fixed", right: 0, width: 200 }}>
      <InlineActions actions={action}>
        <div style={{ width: 200 }}>{text}</div>
      </InlineActions>
    </div>,
  );
  await userEvent.hover(page.getByText(text));
  await expect.element(page.getByText("Copy")).toBeVisible();
  const [bar, content] = [page.getByText("Copy"), page.getByText(text)].map((part) =>
    part.element().getBoundingClientRect(),
  );
  // If the content had no box, NaN would fail the comparison instead of letting it pass.
  expect(bar?.left).toBeGreaterThan(content?.left ?? Number.NaN);
  expect(bar?.right).toBeLessThanOrEqual(innerWidth);
});
