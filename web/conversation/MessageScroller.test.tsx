/*
 * Walks through a small conversation by keyboard in a real browser, checking that Tab enters and
 * leaves it in one step while the arrow keys move between messages. The steps build on each other,
 * since each starts from where the last one left the focus.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { MessageBubble } from "./MessageBubble";
import { MessageBubbleGroup } from "./MessageBubbleGroup";
import { MessageScroller } from "./MessageScroller";

/**
 * A focused message includes the text of its mounted actions, such as "threeCopy three", so the
 * messages are matched by their beginning.
 */
const focused = () => document.activeElement?.textContent;

test("the messages are one tab stop, which the arrow keys move through", async () => {
  const renderMessage = (text: string) => (
    <MessageBubble key={text} actions={<button type="button">Copy {text}</button>}>
      {text}
    </MessageBubble>
  );
  await render(
    <>
      <MessageScroller role="log">
        <MessageBubbleGroup name="Anna">{["one", "two", "three"].map(renderMessage)}</MessageBubbleGroup>
      </MessageScroller>
      <button type="button">Send</button>
    </>,
  );
  await userEvent.tab();
  // The scroller gets the focus first and hands it to the lowest message in sight.
  await expect.poll(focused).toMatch(/^three/);
  // Two presses lead from three to one, the third finds no older message and stays, and the last
  // goes down to two.
  await userEvent.keyboard("{ArrowUp}{ArrowUp}{ArrowUp}{ArrowDown}");
  expect(focused()).toMatch(/^two/);
  const message = expect.element(document.activeElement as HTMLElement);
  await message.toHaveAccessibleName("Anna");
  await message.toHaveAccessibleDescription("two");
  await userEvent.tab();
  expect(focused()).toBe("Copy two");
  // From a button inside a message, the arrows count from that message: two leads to one.
  await userEvent.keyboard("{ArrowUp}");
  expect(focused()).toMatch(/^one/);
  await userEvent.keyboard("{ArrowDown}");
  await userEvent.tab();
  expect(focused()).toBe("Copy two");
  await userEvent.tab();
  expect(focused()).toBe("Send");
  await userEvent.tab({ shift: true });
  await expect.poll(focused).toMatch(/^three/);
  // The scroller is no tab stop while the focus is inside it, so this leaves the conversation
  // instead of returning to three.
  await userEvent.tab({ shift: true });
  expect(document.activeElement).toBe(document.body);
});
