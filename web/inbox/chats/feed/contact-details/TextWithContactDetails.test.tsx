/*
 * Checks in a real browser how a message that mixes Arabic with a phone number is laid out, by
 * measuring where single characters land.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { noop } from "@/foundation/async/noop";
import { openWorkspace, renderScreen } from "@/testing/render-screen";
import { ThreadContext } from "../thread-context";
import { TextWithContactDetails } from "./TextWithContactDetails";

const THREAD = { chatId: "1", threadId: "2", isThreadActive: true, isLastThread: true, chatType: "my" } as const;

test("an Arabic message is read from right to left, and the number in it from left to right", async () => {
  await openWorkspace();
  await renderScreen(
    <ThreadContext value={THREAD}>
      <TextWithContactDetails text="رقمي +971 50 123 4567 اتصل بي." onActiveChange={noop} />
    </ThreadContext>,
  );
  const number = page.getByText("+971 50 123 4567", { exact: true });
  await expect.element(number).toBeVisible();
  const [text] = number.element().childNodes;
  const message = number.element().parentElement as HTMLElement;
  // The digits share one text node, so a range around a single character is what gives its
  // position.
  const getLeft = (node: Node, start: number) => {
    const range = document.createRange();
    range.setStart(node, start);
    range.setEnd(node, start + 1);
    return range.getBoundingClientRect().left;
  };
  // The message's first letter lies to the right of the number, while the number's "+" lies to the
  // left of its "9".
  expect(getLeft(message.firstChild as Node, 0)).toBeGreaterThan(getLeft(text as Node, 0));
  expect(getLeft(text as Node, 0)).toBeLessThan(getLeft(text as Node, 1));
});
