/*
 * Drives the typing listener with a real Lexical editor and fake timers, and logs its callbacks in
 * one array, so that their order is checked along with their number. Each test starts from the
 * text "draft", with the thread active.
 */
import { createEditor, type LexicalEditor } from "lexical";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { $setText } from "../editor/editor-text";
import { registerTypingListener, TYPING_PERIOD } from "./typing-listener";

const calls: string[] = [];
let isActive = true;
let editor: LexicalEditor;
let stop: () => void;

/**
 * Discrete updates commit synchronously, so the listener has run before the next statement.
 */
const write = (text: string) => editor.update(() => $setText(text), { discrete: true });

beforeEach(() => {
  vi.useFakeTimers();
  calls.length = 0;
  isActive = true;
  editor = createEditor();
  // Must precede the registration, which takes the current text as its baseline.
  write("draft");
  stop = registerTypingListener(editor, {
    isThreadActive: () => isActive,
    startTyping: () => calls.push("start"),
    stopTyping: () => calls.push("stop"),
    showText: (text) => calls.push(`"${text}"`),
  });
});

afterEach(() => {
  stop();
  vi.useRealTimers();
});

test("a restored draft sends no typing indicator until it changes, and whitespace doesn't count", () => {
  write("draft ");
  vi.advanceTimersByTime(2 * TYPING_PERIOD);
  expect(calls).toEqual([]);
});

test("typing is reported immediately, repeated while it lasts, and again after a pause", () => {
  write("drafts");
  vi.advanceTimersByTime(TYPING_PERIOD - 1);
  write("drafts a");
  // The second edit, at 3999 ms, moves the idle end to 7999 ms. The repeat at 4000 ms therefore
  // still fires, and the one at 8000 ms doesn't.
  vi.advanceTimersByTime(3 * TYPING_PERIOD);
  expect(calls).toEqual(['"drafts"', "start", '"drafts a"', "start"]);
  write("drafts ab");
  expect(calls.at(-1)).toBe("start");
});

test("clearing the editor ends typing once", () => {
  write("drafts");
  write("");
  // Trims to the empty text already reported, so no second "stop" follows.
  write(" ");
  vi.advanceTimersByTime(3 * TYPING_PERIOD);
  expect(calls).toEqual(['"drafts"', "start", '""', "stop"]);
});

test("nothing is sent for a closed thread", () => {
  isActive = false;
  write("drafts");
  expect(calls).toEqual([]);
});
