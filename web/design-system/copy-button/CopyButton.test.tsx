/*
 * Tests the copy buttons against a replaced `navigator.clipboard.writeText`, so each test decides
 * whether the write succeeds. What the user sees is checked through the accessible names, which
 * change along with the confirmation.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { CopyableText } from "./CopyableText";
import { CopyButton } from "./CopyButton";
import { InlineCopyButton } from "./InlineCopyButton";

/**
 * `answer` supplies the promise that each write returns; the returned spy shows what was written.
 */
const clipboard = (answer: () => Promise<void>) =>
  vi.spyOn(navigator.clipboard, "writeText").mockImplementation(answer);
// Without this, one test's clipboard would carry over into the next.
afterEach(() => vi.restoreAllMocks());

test("a copied text is confirmed for two seconds", async () => {
  const writeText = clipboard(() => Promise.resolve());
  const onCopy = vi.fn();
  await render(<CopyButton value="ORD-1042" onCopy={onCopy} />);
  await userEvent.click(page.getByRole("button", { name: "Copy" }));
  await expect.element(page.getByRole("button", { name: "Copied!" })).toBeVisible();
  expect(writeText).toHaveBeenCalledWith("ORD-1042");
  expect(onCopy).toHaveBeenCalledOnce();
  // The timeout has to be longer than the 2000 ms for which the confirmation stays.
  await expect.element(page.getByRole("button", { name: "Copy", exact: true }), { timeout: 3000 }).toBeVisible();
});

test("a copy that fails isn't reported as done", async () => {
  clipboard(() => Promise.reject(new Error("refused")));
  const onCopy = vi.fn();
  await render(
    <>
      <CopyButton value="secret" label="Copy the key" onCopy={onCopy} />
      <InlineCopyButton textToCopy="secret" onCopy={onCopy} />
    </>,
  );
  await userEvent.click(page.getByRole("button", { name: "Copy the key" }));
  // `exact` is needed because "Copy" is also part of "Copy the key".
  await userEvent.click(page.getByRole("button", { name: "Copy", exact: true }));
  // The labeled button shows its confirmation as soon as it is pressed, so this also checks that a
  // failure takes it back.
  await expect.element(page.getByRole("button", { name: "Copy the key" })).toBeVisible();
  await expect.element(page.getByRole("button", { name: "Copy", exact: true })).toBeVisible();
  expect(onCopy).not.toHaveBeenCalled();
});

test("the copy button of a text can be reached by keyboard", async () => {
  const writeText = clipboard(() => Promise.resolve());
  await render(<CopyableText name="ada@winter.example" />);
  // The first Tab is enough to make the button visible; the second leads to it, so that Enter
  // presses it.
  await userEvent.tab();
  await expect.element(page.getByRole("button", { name: "Copy" })).toBeVisible();
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  expect(writeText).toHaveBeenCalledWith("ada@winter.example");
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("Copied");
});
