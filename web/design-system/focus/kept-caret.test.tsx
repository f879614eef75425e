/*
 * Clicks on small pages, types, and checks where the text ends up: in the draft that had the
 * caret, in one beside the click, or nowhere. Each test renders through `open`, which also resets
 * the two shared mocks. `press` counts what controls do, `handleKey` sees the keys that reach a
 * draft, and `textOf` reads the result from the page. Where the place of a click matters, most
 * tests share `columns`.
 */
import { type ReactNode, useRef } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useDraft } from "./drafts";

const byId = (id: string) => document.getElementById(id) as HTMLElement;
const textOf = (id: string) => (byId(id) as HTMLTextAreaElement).value;

const press = vi.fn();
const handleKey = vi.fn();

/**
 * Without `isForCustomer` it stands for a note to the team, which has precedence over a reply once
 * it has been begun.
 */
function Draft({ id, isForCustomer }: { id: string; isForCustomer?: boolean }) {
  const ref = useRef<HTMLTextAreaElement>(null);
  useDraft(() => ref.current, undefined, { isForCustomer });
  return <textarea id={id} ref={ref} onKeyDown={handleKey} />;
}

async function open(content: ReactNode): Promise<void> {
  press.mockClear();
  handleKey.mockClear();
  await render(content);
}

const button = <button type="button" id="button" onClick={press} />;

test.each(["button", "checkbox", "label"])("a text goes on where it was after a press on a %s", async (id) => {
  await open(
    <>
      <Draft id="note" />
      {button}
      <label id="label">
        Add the transcript <input id="checkbox" type="checkbox" onClick={press} />
      </label>
    </>,
  );
  await userEvent.click(byId("note"));
  // The caret is left before the comma, so the result also shows that it hasn't moved to the end.
  await userEvent.keyboard("Give her,{ArrowLeft}");
  await userEvent.click(byId(id), { position: { x: 2, y: 2 } });
  await userEvent.keyboard(" a discount");
  expect(textOf("note")).toBe("Give her a discount,");
  // For the label, `handleClick` cancels the browser's own activation and clicks the checkbox
  // itself. Two calls would mean that both had happened.
  expect(press).toHaveBeenCalledOnce();
});

test("a field that saves when it is left is left by a press", async () => {
  await open(
    <>
      <input id="name" />
      {button}
    </>,
  );
  await userEvent.click(byId("name"));
  // The input isn't registered as a draft, so the mouse press isn't prevented and the button takes
  // the focus.
  await userEvent.click(byId("button"));
  expect(byId("button")).toHaveFocus();
});

/**
 * The search climbs from the press to the nearest part with a field, so each column leads to its
 * own draft. The fields in the dialogs are no drafts: the only one of a dialog is taken all the
 * same, unless it is a number.
 */
const columns = (
  <>
    <div>
      <p id="message">Where is my fern?</p>
      <Draft id="reply" isForCustomer />
    </div>
    <div>
      <p id="answer">It is on its way.</p>
      <button type="button" id="source" onClick={press} />
      <Draft id="question" />
    </div>
    <div role="dialog" aria-modal="true" tabIndex={-1}>
      <h2 id="title">Create tag</h2>
      <textarea id="name" />
    </div>
    <div role="dialog" aria-modal="true" tabIndex={-1}>
      <h2 id="delay">Edit delay</h2>
      <input id="seconds" role="spinbutton" aria-valuenow={10} defaultValue="10" />
    </div>
    <div role="menu" tabIndex={-1} id="menu">
      Menu
    </div>
  </>
);

test.each([
  ["message", "reply"],
  ["answer", "question"],
  ["source", "question"],
  ["title", "name"],
  ["delay", undefined],
  ["menu", undefined],
])("after a press on the %s, the first character leads to the text beside it, if there is one", async (id, field) => {
  await open(columns);
  await userEvent.click(byId(id), { force: true });
  // The click on the source has called this already. From here on, only a press by key counts.
  press.mockClear();
  await userEvent.keyboard("so it is.");
  const texts = ["reply", "question", "name", "seconds"].map((name) => [name, textOf(name)]);
  expect(texts.filter(([, text]) => text !== "" && text !== "10")).toEqual(field ? [[field, "so it is."]] : []);
  expect(press).not.toHaveBeenCalled();
});

test.each([
  ["a message goes on", <Draft key="" id="second" />, "One two"],
  ["a plain field has been left, and no other gets its text", <input key="" id="second" />, "One "],
])("after a click beside the text that was written last, %s", async (_, second, expected) => {
  await open(
    <div>
      <p id="free">Free area</p>
      <Draft id="first" />
      {second}
    </div>,
  );
  await userEvent.click(byId("second"));
  // The key makes this the field written in last, which the focus alone wouldn't do. After the
  // click beside it, the plain field has no draft to go on with, and `first` isn't taken instead.
  await userEvent.keyboard("One ");
  await userEvent.click(byId("free"));
  await userEvent.keyboard("two");
  expect([textOf("first"), textOf("second")]).toEqual(["", expected]);
});

test("a first blank presses what was clicked, and letters alone press nothing", async () => {
  await open(button);
  await userEvent.click(byId("button"));
  await userEvent.keyboard(" ");
  expect(press).toHaveBeenCalledTimes(2);
  // The "s" finds no text beside the button and takes the focus from it, so the later blanks and
  // Enter have nothing to press.
  await userEvent.keyboard("so it is.{Enter}");
  expect(press).toHaveBeenCalledTimes(2);
});

test("after a look at a message, a blank goes on with the text that was begun", async () => {
  await open(columns);
  await userEvent.click(byId("reply"));
  await userEvent.keyboard("One");
  await userEvent.click(byId("message"));
  // The blank counts as text only because the reply already holds "One". With nothing begun, it
  // would be left to scroll.
  await userEvent.keyboard(" two");
  expect(textOf("reply")).toBe("One two");
});

test("after a look at a message, what was begun for the team doesn't go on in the reply", async () => {
  await open(columns);
  await userEvent.click(byId("question"));
  await userEvent.keyboard("Don't");
  // At the second press nothing has the caret any more, so the note has to be remembered from the
  // first.
  await userEvent.dblClick(byId("message"));
  await userEvent.keyboard(" refund her");
  expect([textOf("question"), textOf("reply")]).toEqual(["Don't refund her", ""]);
  await userEvent.click(byId("reply"));
  // Now the reply is the field that was left, so the begun note no longer has precedence.
  await userEvent.click(byId("message"));
  await userEvent.keyboard("Hello");
  expect([textOf("question"), textOf("reply")]).toEqual(["Don't refund her", "Hello"]);
});

test("what is typed after a press on a checkbox's label doesn't press it again", async () => {
  await open(
    <label id="label">
      Show in widget <input type="checkbox" onClick={press} />
    </label>,
  );
  await userEvent.click(byId("label"), { position: { x: 2, y: 2 } });
  // The press was recorded as one on the checkbox, which has the focus by now. So the "s" can take
  // the focus away before the first blank comes.
  await userEvent.keyboard("so it is");
  expect(press).toHaveBeenCalledOnce();
});

test("whoever moves the focus without the pointer means what has it", async () => {
  await open(columns);
  await userEvent.click(byId("message"));
  // As a screen reader does.
  byId("source").focus();
  // The focused button doesn't contain the message that was pressed, so "h" leads nowhere and the
  // blank presses the button.
  await userEvent.keyboard("h ");
  expect(press).toHaveBeenCalledOnce();
  await userEvent.click(byId("source"));
  // The first Tab ends the press. Back on the same button, "h" has no click to go on from.
  await userEvent.keyboard("{Tab}{Shift>}{Tab}{/Shift}h ");
  expect([textOf("reply"), textOf("question")]).toEqual(["", ""]);
});

test("a character that a shortcut takes is no text, and nothing is for a page that has changed by itself", async () => {
  const url = location.href;
  onTestFinished(() => history.replaceState(null, "", url));
  const takeKey = (event: KeyboardEvent) => event.key === "?" && event.preventDefault();
  document.addEventListener("keydown", takeKey);
  onTestFinished(() => document.removeEventListener("keydown", takeKey));
  await open(columns);
  await userEvent.click(byId("message"));
  await userEvent.keyboard("?");
  // The "?" has used up the first press although the shortcut took it, so another is needed.
  await userEvent.click(byId("message"));
  // A press counts only as long as the path is the one it was made on.
  history.replaceState(null, "", "/next");
  await userEvent.keyboard("for Ann");
  expect(textOf("reply")).toBe("");
});

test("the keys that send a message do so from beside it", async () => {
  await open(columns);
  await userEvent.click(byId("message"));
  // Control alone doesn't end the press. Enter then focuses the reply, and a copy of the event is
  // sent there, since the original went to the page.
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  expect(handleKey).toHaveBeenCalledWith(expect.objectContaining({ key: "Enter", ctrlKey: true }));
});

test("after a look at the rest of a message with the keys, or a change of the keyboard, the first character still leads to the text", async () => {
  await open(columns);
  await userEvent.click(byId("message"));
  await userEvent.keyboard("{PageDown}{ArrowUp}{Escape}{CapsLock}so it is.");
  expect(textOf("reply")).toBe("so it is.");
});

test("after copying from a message with a Russian keyboard, the first character still leads to the text", async () => {
  await open(columns);
  await userEvent.click(byId("message"));
  // `key` is the Cyrillic letter and `keyCode` that of C. Copying is told by the Latin letter, and
  // leaves the press as it was.
  const copying = { key: "с", keyCode: 67, ctrlKey: true, bubbles: true };
  document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", copying));
  await userEvent.keyboard("so it is.");
  expect(textOf("reply")).toBe("so it is.");
});

test("a value that has been replaced while it was edited leads to the text beside it", async () => {
  await open(columns);
  await userEvent.click(byId("source"));
  const value = byId("source").cloneNode() as HTMLElement;
  // The pressed element is no longer in the page, so the focused copy takes its place in the
  // search.
  byId("source").replaceWith(value);
  value.focus();
  await userEvent.keyboard("so it is.");
  expect(textOf("question")).toBe("so it is.");
});

test.each([
  ["source", "question"],
  ["title", "reply"],
])("a %s that its press takes away leaves the next text to what was around it", async (id, field) => {
  await open(<div data-screen>{columns}</div>);
  const part = byId(id).closest('[role="dialog"]') ?? byId(id);
  // The press has noted its ancestors before this click removes the part. The first one still in
  // the page is the column for the source, and the whole screen for the dialog, where the reply
  // comes first.
  byId(id).addEventListener("click", () => part.remove());
  await userEvent.click(byId(id));
  await userEvent.keyboard("so it is.");
  expect(textOf(field)).toBe("so it is.");
});

test("a window in a shadow root keeps its keys", async () => {
  await open(columns);
  const host = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => host.remove());
  const field = document.createElement("textarea");
  host.attachShadow({ mode: "closed" }).append(field);
  // From outside, the focus is on the host, not on a text field. The host is a child of the body
  // and the search doesn't look into its shadow root, so no draft is found.
  await userEvent.click(host);
  await userEvent.keyboard("Hello");
  expect([textOf("reply"), textOf("question")]).toEqual(["", ""]);
  // The "H" has ended the press, so these keys stay in the field.
  field.focus();
  await userEvent.keyboard("How do I mute the sound?");
  expect(field.value).toBe("How do I mute the sound?");
});
