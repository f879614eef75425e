/*
 * Runs in a real browser and checks where typed keys end up after clicks, scripted focus moves and
 * re-renders: in the message box, in a text written before, in a list or nowhere. A typical test
 * renders `Page`, moves the focus, types, and then compares the values of the text areas and the
 * call count of the shared `press` mock. While mounted, `MessageBox` keeps its focus function in
 * `messageBoxes`, which links the rendered box to the imported typing functions. Pauses are mostly
 * simulated by mocking `performance.now` or shifting `lastPress.at`, so the clock has to change
 * between the right two keystrokes.
 */
import { type ReactNode, useEffect, useRef } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { sleep } from "@/foundation/async/promise-utils";
import { lastPress } from "@/foundation/react/use-value-at-rest";
import { endSentence, keepText, messageBoxes, silence } from "./typing";

/**
 * The cast hides the null for a missing id, so ask for an element while it is rendered.
 */
const byId = (id: string) => document.getElementById(id) as HTMLElement;
/**
 * Gives undefined for a box that isn't rendered, so a comparison with "" fails instead of passing
 * by accident.
 */
const textOf = (id: string) => (byId(id) as HTMLTextAreaElement | null)?.value;
/**
 * Several buttons share this mock, so a count includes the test's own clicks and doesn't tell
 * which button was pressed.
 */
const press = vi.fn();

function MessageBox() {
  const ref = useRef<HTMLTextAreaElement>(null);
  useEffect(() => {
    // Reads the ref when called, and is kept in a constant because the cleanup finds the entry by
    // identity.
    const focus = () => ref.current?.focus();
    messageBoxes.push(focus);
    return () => void messageBoxes.splice(messageBoxes.indexOf(focus), 1);
  }, []);
  return (
    <section data-message-box="">
      <textarea id="message" ref={ref} />
      <div role="toolbar" aria-label="Tools">
        <button type="button" id="tool" onClick={press} />
      </div>
    </section>
  );
}

/**
 * The order matters: Tab after a click on the paragraph reaches `button` first. Rendering `Page`
 * again without children removes just those, while the message box keeps its text.
 */
const Page = ({ children }: { children?: ReactNode }) => (
  <>
    <p id="free">Where is my fern?</p>
    <button type="button" id="button" onClick={press} />
    <MessageBox />
    <textarea id="question" />
    {children}
  </>
);

const open = (others?: ReactNode) => render(<Page>{others}</Page>);

beforeEach(() => press.mockClear());

test.each(["free", "button", "choice"])(
  "what is typed after a click on the %s is for the message, and presses nothing",
  async (id) => {
    await open(<button type="button" role="combobox" aria-expanded={false} id="choice" />);
    await userEvent.click(byId(id));
    await userEvent.keyboard("so it is.");
    expect(textOf("message")).toBe("so it is.");
    // The one call is the click itself. If the two blanks of the sentence pressed the button as
    // well, there would be three.
    expect(press).toHaveBeenCalledTimes(id === "button" ? 1 : 0);
  },
);

test("the text that had the caret last goes on where it was", async () => {
  await open();
  await userEvent.click(byId("question"));
  // The arrow leaves the caret before the comma, so text that is added later shows whether that
  // position was kept or the caret went to the end.
  await userEvent.keyboard("Give her,{ArrowLeft}");
  await userEvent.click(byId("free"));
  await userEvent.keyboard(" a discount");
  expect([textOf("question"), textOf("message")]).toEqual(["Give her a discount,", ""]);
});

test("a message that loses the focus by itself, as while it is being sent, isn't gone on with in an older text", async () => {
  await open();
  await userEvent.click(byId("question"));
  await userEvent.click(byId("message"));
  await userEvent.keyboard("On its way");
  // Takes the focus away without a pointer press, so the last click is still the one on the
  // message.
  byId("message").blur();
  await userEvent.keyboard("!");
  expect([textOf("question"), textOf("message")]).toEqual(["", "On its way!"]);
});

test("an internal text that is gone doesn't go on in the message, until somebody clicks elsewhere", async () => {
  const screen = await open(<textarea id="note" />);
  await userEvent.click(byId("note"));
  await userEvent.click(byId("free"));
  await screen.rerender(<Page />);
  await userEvent.keyboard("He never pays");
  expect(textOf("message")).toBe("");
  await userEvent.click(byId("free"));
  await userEvent.keyboard("Hello");
  // The exact match also proves that the earlier sentence wasn't stored and delivered with this
  // one.
  expect(textOf("message")).toBe("Hello");
});

test.each([
  ["a search", <input type="search" id="other" key="search" />],
  [
    "a dialog",
    <div role="dialog" key="dialog">
      <input id="other" />
      <button type="button" id="save" />
    </div>,
  ],
])("after %s that a click has ended, the text from before goes on", async (_, field) => {
  const screen = await open(field);
  await userEvent.click(byId("message"));
  await userEvent.keyboard("For Ann");
  await userEvent.click(byId("other"));
  await userEvent.keyboard("Tom");
  // The dialog is left by its own button. The search has none, so the paragraph is clicked
  // instead.
  await userEvent.click(document.getElementById("save") ?? byId("free"));
  await screen.rerender(<Page />);
  await userEvent.keyboard("!");
  expect(textOf("message")).toBe("For Ann!");
});

test.each([
  ["dialog", { role: "dialog", "aria-modal": true }],
  ["drawer", {}],
])(
  "after a %s that a click has opened and somebody has filled in with Tab, the text from before goes on",
  async (name, attributes) => {
    const screen = await open(
      <section id="panel" {...attributes}>
        <input id="other" />
      </section>,
    );
    await userEvent.click(byId("message"));
    await userEvent.keyboard("For Ann");
    await userEvent.click(byId("button"));
    // The drawer has no role to be recognised by, so the test calls `keepText` while the panel
    // exists, and the returned function once it is gone.
    const close = name === "drawer" ? keepText(byId("panel")) : undefined;
    byId("other").focus();
    // The panel has a single control, so Shift+Tab leads out of it, back to `question`. The text
    // must still go on in the message.
    await userEvent.keyboard("Tom{Shift>}{Tab}{/Shift}");
    await screen.rerender(<Page />);
    close?.();
    byId("button").focus();
    await userEvent.keyboard("!");
    expect(textOf("message")).toBe("For Ann!");
  },
);

test("a press on a text's tools leaves the caret in the text", async () => {
  await open();
  await userEvent.click(byId("message"));
  await userEvent.click(byId("tool"));
  // A mouse press normally moves the focus to a button. Here the click must count although the
  // focus stays.
  expect(byId("message")).toHaveFocus();
  expect(press).toHaveBeenCalledOnce();
});

// The combobox is expanded here, unlike the closed one in the first test, whose letters go to the
// message.
test.each([
  ["menu", <button type="button" role="menu" key="menu" id="list" onClick={press} />],
  ["listbox", <button type="button" role="listbox" key="listbox" id="list" onClick={press} />],
  ["combobox", <button type="button" role="combobox" aria-expanded key="combobox" id="list" onClick={press} />],
])("a %s keeps the letters that are typed in it, and Enter", async (_, list) => {
  await open(list);
  await userEvent.click(byId("question"));
  await userEvent.click(byId("list"));
  await userEvent.keyboard("50{Enter}");
  expect([textOf("question"), textOf("message")]).toEqual(["", ""]);
  // One call comes from the click, the other from Enter.
  expect(press).toHaveBeenCalledTimes(2);
});

test("a sentence chooses nothing in a menu that a click has opened", async () => {
  await open(
    <div role="menu">
      <button type="button" role="menuitem" id="item" onClick={press} />
    </div>,
  );
  await userEvent.click(byId("free"));
  byId("item").focus();
  await userEvent.keyboard(" on its way{Enter}");
  expect(press).not.toHaveBeenCalled();
  // Tab ends the sentence: afterwards Enter presses the same item, even straight after a letter.
  await userEvent.keyboard("{Tab}");
  byId("item").focus();
  await userEvent.keyboard("a{Enter}");
  expect(press).toHaveBeenCalledOnce();
});

test("Space presses what one has clicked in a menu, and the first item of a menu that a shortcut has opened", async () => {
  await open(
    <div role="menu">
      <button type="button" role="menuitemcheckbox" aria-checked={false} id="item" onClick={press} />
    </div>,
  );
  await userEvent.click(byId("item"));
  await userEvent.keyboard(" ");
  expect(press).toHaveBeenCalledTimes(2);
  await userEvent.click(byId("free"));
  // The chord makes the difference to the test before, where a blank after a click and the same
  // scripted focus pressed nothing.
  await userEvent.keyboard("{Control>}f{/Control}");
  byId("item").focus();
  await userEvent.keyboard(" ");
  expect(press).toHaveBeenCalledTimes(3);
});

test.each(["a click", "Enter", "a click before an arrow that has moved nothing"])(
  "a sentence with a pause doesn't press what %s has passed the focus on to",
  async (cause) => {
    // Such as "Archive chat", once "Close chat" has gone.
    await open(<button type="button" role="menu" id="next" onClick={press} />);
    await userEvent.click(byId("free"));
    if (cause === "Enter") await userEvent.keyboard("{Tab}{Enter}");
    // In the Enter case, `button` has just been pressed on purpose, and that call must not count.
    press.mockClear();
    byId("next").focus();
    if (/arrow/.test(cause)) await userEvent.keyboard("{Alt>}{ArrowUp}{/Alt}");
    await userEvent.keyboard("Bye");
    // The new spy still calls the real clock while the argument is computed, so time then stands
    // still 1100 ms ahead.
    const clock = vi.spyOn(performance, "now").mockReturnValue(performance.now() + 1100);
    await userEvent.keyboard(" Ann");
    clock.mockRestore();
    expect(press).not.toHaveBeenCalled();
  },
);

test("whoever comes to a control by keyboard means that", async () => {
  await open();
  await userEvent.click(byId("free"));
  await userEvent.tab();
  expect(byId("button")).toHaveFocus();
  await userEvent.keyboard("a");
  expect(textOf("message")).toBe("");
  // Soon after a letter, Space belongs to a sentence, and doesn't make that longer.
  const start = performance.now();
  const clock = vi.spyOn(performance, "now").mockReturnValue(start + 900);
  await userEvent.keyboard(" ");
  expect(press).not.toHaveBeenCalled();
  // The letter is now 1100 ms old, but the first blank just 200 ms. That this blank presses shows
  // that the wait is counted from the letter.
  clock.mockReturnValue(start + 1100);
  await userEvent.keyboard(" ");
  expect(press).toHaveBeenCalledOnce();
  clock.mockRestore();
  await userEvent.keyboard("a{Tab}{Shift>}{Tab}{/Shift}{Enter}");
  expect(press).toHaveBeenCalledTimes(2);
});

test("Space in a sentence presses nothing, nor does a held key press the next control", async () => {
  await open(<div role="dialog" />);
  await userEvent.click(byId("button"));
  await userEvent.keyboard("so it is.{Enter}");
  expect(press).toHaveBeenCalledOnce();
  // This handler runs in addition to React's `onClick`, so the press is counted and the focus
  // moves on while the key is still down.
  byId("button").onclick = () => byId("tool").focus();
  byId("button").focus();
  await userEvent.keyboard("{Enter>3/}");
  // The click and the first Enter make two. The two repeats reach `tool`, which would count them
  // too.
  expect(press).toHaveBeenCalledTimes(2);
});

test("a held Enter begins line after line in a text, but none in one that it has opened", async () => {
  await open();
  await userEvent.click(byId("question"));
  await userEvent.keyboard("{Enter>3/}");
  byId("button").onclick = () => byId("message").focus();
  byId("button").focus();
  await userEvent.keyboard("{Enter>3/}");
  // Three key presses give three lines in `question`. In the second round the first one moves the
  // focus, and the two repeats must leave the message empty.
  expect([textOf("question"), textOf("message")]).toEqual(["\n\n\n", ""]);
});

test("Space presses nothing if what the last letter was written in is gone", async () => {
  const screen = await open(<textarea id="note" />);
  await userEvent.click(byId("note"));
  await userEvent.keyboard("so");
  await screen.rerender(<Page />);
  // Focused by script, not with Tab, so nobody has chosen this button by keyboard.
  byId("button").focus();
  await userEvent.keyboard(" {Enter}");
  expect(press).not.toHaveBeenCalled();
});

test.each(["mouse", "keyboard"])(
  "what is typed after something has opened by itself is for nobody, until the next press by %s",
  async (device) => {
    await open();
    await userEvent.click(byId("message"));
    await userEvent.keyboard("For Ann");
    silence();
    await userEvent.keyboard(" and");
    if (device === "mouse") await userEvent.click(byId("free"));
    else {
      // What was to be removed has passed the focus on.
      byId("button").focus();
      // This Enter is the press that ends the silence, so the "!" after it is written again, while
      // " and" stays lost.
      await userEvent.keyboard("{Enter}");
    }
    await userEvent.keyboard("!");
    expect(textOf("message")).toBe("For Ann!");
  },
);

test("once a conversation is done, the rest of a sentence is for nobody, until somebody pauses", async () => {
  await open();
  await userEvent.click(byId("button"));
  endSentence();
  await userEvent.keyboard("so It is{Backspace}{Enter}");
  // An event gets its time stamp when it is created, so after the sleep this one arrives late but
  // still counts as typed before the pause.
  const lateKey = new KeyboardEvent("keydown", { key: "n", bubbles: true, cancelable: true });
  await sleep(351);
  // `dispatchEvent` returns false when a listener has prevented the default, so the late key was
  // still swallowed.
  expect(byId("button").dispatchEvent(lateKey)).toBe(false);
  // Makes the last press 351 ms older instead of waiting again, so "Hello" comes after a pause.
  lastPress.at -= 351;
  await userEvent.keyboard("Hello");
  expect(textOf("message")).toBe("Hello");
});

test("what follows a shortcut that came before its message box, such as the one for a note, is for nobody", async () => {
  const screen = await render(<p id="free">Loading</p>);
  await userEvent.click(byId("free"));
  await userEvent.keyboard("{Control>}m{/Control}");
  // The message box registers itself after the chord but before the sentence, so a place for the
  // text exists by then and still must not get it.
  await screen.rerender(<Page />);
  await userEvent.keyboard("He never pays");
  expect(textOf("message")).toBe("");
});

test("a shortcut leaves the caret in a message that isn't one of the page's, such as a question for an AI agent", async () => {
  // Has the same attribute as `MessageBox` but adds nothing to `messageBoxes`.
  await render(
    <section data-message-box="">
      <textarea id="question" />
    </section>,
  );
  await userEvent.click(byId("question"));
  await userEvent.keyboard("so{Control>}a{/Control}");
  expect(byId("question")).toHaveFocus();
});
