import { type ReactNode, useEffect, useRef } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { lastPress } from "@/foundation/react/use-value-at-rest";
import { endSentence, messageBoxes, silence } from "./typing";

const byId = (id: string) => document.getElementById(id) as HTMLElement;
const textOf = (id: string) => (byId(id) as HTMLTextAreaElement | null)?.value;
const press = vi.fn();

function MessageBox() {
  const ref = useRef<HTMLTextAreaElement>(null);
  useEffect(() => {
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

test.each(["free", "button"])(
  "what is typed after a click on the %s is for the message, and presses nothing",
  async (id) => {
    await open();
    await userEvent.click(byId(id));
    await userEvent.keyboard("so it is.");
    expect(textOf("message")).toBe("so it is.");
    expect(press).toHaveBeenCalledTimes(id === "button" ? 1 : 0);
  },
);

test("the text that had the caret last goes on where it was", async () => {
  await open();
  await userEvent.click(byId("question"));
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
  await userEvent.click(document.getElementById("save") ?? byId("free"));
  await screen.rerender(<Page />);
  await userEvent.keyboard("!");
  expect(textOf("message")).toBe("For Ann!");
});

test("a press on a text's tools leaves the caret in the text", async () => {
  await open();
  await userEvent.click(byId("message"));
  await userEvent.click(byId("tool"));
  expect(byId("message")).toHaveFocus();
  expect(press).toHaveBeenCalledOnce();
});

test.each(["menu", "listbox", "combobox"])("a %s keeps the letters that are typed in it, and Enter", async (role) => {
  await open(<button type="button" {...{ role }} id="list" onClick={press} />);
  await userEvent.click(byId("question"));
  await userEvent.click(byId("list"));
  await userEvent.keyboard("50{Enter}");
  expect([textOf("question"), textOf("message")]).toEqual(["", ""]);
  expect(press).toHaveBeenCalledTimes(2);
});

test("whoever comes to a control by keyboard means that", async () => {
  await open();
  await userEvent.click(byId("free"));
  await userEvent.tab();
  expect(byId("button")).toHaveFocus();
  await userEvent.keyboard("a");
  expect(textOf("message")).toBe("");
  await userEvent.keyboard("{Tab}{Shift>}{Tab}{/Shift}{Enter}");
  expect(press).toHaveBeenCalledOnce();
});

test("a blank in a sentence presses nothing, nor does a held key press the next control", async () => {
  await open(<div role="dialog" />);
  await userEvent.click(byId("button"));
  await userEvent.keyboard("so it is.{Enter}");
  expect(press).toHaveBeenCalledOnce();
  byId("button").onclick = () => byId("tool").focus();
  byId("button").focus();
  await userEvent.keyboard("{Enter>3/}");
  expect(press).toHaveBeenCalledTimes(2);
});

test("a blank presses nothing if what the last letter was written in is gone", async () => {
  const screen = await open(<textarea id="note" />);
  await userEvent.click(byId("note"));
  await userEvent.keyboard("so");
  await screen.rerender(<Page />);
  byId("button").focus();
  await userEvent.keyboard(" {Enter}");
  expect(press).not.toHaveBeenCalled();
});

test("what is typed after something has opened by itself is for nobody, until the next press", async () => {
  await open();
  await userEvent.click(byId("message"));
  await userEvent.keyboard("For Ann");
  silence();
  await userEvent.keyboard(" and");
  await userEvent.click(byId("free"));
  await userEvent.keyboard("!");
  expect(textOf("message")).toBe("For Ann!");
});

test("once a conversation is done, the rest of a sentence is for nobody, until somebody pauses", async () => {
  await open();
  await userEvent.click(byId("button"));
  endSentence();
  await userEvent.keyboard("so It is{Backspace}{Enter}");
  lastPress.at -= 351;
  await userEvent.keyboard("Hello");
  expect(textOf("message")).toBe("Hello");
});

test("what follows a shortcut that came before its message box, such as the one for a note, is for nobody", async () => {
  const screen = await render(<p id="free">Loading</p>);
  await userEvent.click(byId("free"));
  await userEvent.keyboard("{Control>}m{/Control}");
  await screen.rerender(<Page />);
  await userEvent.keyboard("He never pays");
  expect(textOf("message")).toBe("");
});
