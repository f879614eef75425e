/*
 * Drives the component with fake timers in a browser and reads the text from the element with the
 * id `typed`. Timer steps are flushed, so the assertion after a step sees the rendered characters.
 */
import { flushSync } from "react-dom";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { TypingText } from "./TypingText";

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
});
afterEach(() => {
  vi.useRealTimers();
});

/** Renders at once, since a busy machine may draw a frame before React has rendered. */
const pass = (milliseconds: number) => flushSync(() => vi.advanceTimersByTime(milliseconds));
const shown = () => document.getElementById("typed")?.textContent;

test("types one character after the other, says once that it is done, and starts over with a new text", async () => {
  const onTypingEnd = vi.fn();
  const renderView = (text: string) => <TypingText id="typed" text={text} onTypingEnd={() => onTypingEnd(text)} />;
  const screen = await render(renderView("Hello"));
  // With the default delay and speed, the first character is due at 600 + 10 = 610 milliseconds.
  pass(609);
  expect(shown()).toBe("");
  pass(1);
  expect(shown()).toBe("H");
  pass(40);
  expect(shown()).toBe("Hello");
  expect(onTypingEnd).not.toHaveBeenCalled();
  // The end comes one tick after the last character, at 660 rather than 650.
  pass(10);
  expect(onTypingEnd).toHaveBeenCalledTimes(1);
  // An equal text keeps the key, so nothing remounts or reports again.
  await screen.rerender(renderView("Hello"));
  pass(2000);
  expect(onTypingEnd).toHaveBeenCalledTimes(1);
  await screen.rerender(renderView("Bye"));
  expect(shown()).toBe("");
  pass(640);
  expect(shown()).toBe("Bye");
});

test("without the animation the whole text shows immediately", async () => {
  const onTypingEnd = vi.fn();
  await render(<TypingText id="typed" text="Hello" typingAnimation={false} onTypingEnd={onTypingEnd} />);
  expect(shown()).toBe("Hello");
  expect(onTypingEnd).toHaveBeenCalledTimes(1);
});
