import { type ReactNode, useRef, useState } from "react";
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useInteractive } from "../interaction/use-interactive";
import { focusNextTabbable, focusTabbableAfter } from "./focus-move";
import { useFocusRecovery } from "./focus-recovery";
import { followKeyPresses, passFocusOn } from "./focus-successor";
import { getTabbable } from "./tabbable";
import { followTyping, interruptTyping, useTypingPlace } from "./typing-place";
import { useFocusOutside } from "./use-focus-outside";
import { useFocusTrap } from "./use-focus-trap";

const focusedId = () => document.activeElement?.id;
const byId = (id: string) => document.getElementById(id) as HTMLElement;

function parse(html: string): HTMLElement {
  const container = document.createElement("div");
  container.innerHTML = html;
  document.body.append(container);
  return container;
}

test.each([
  ["a link without an address", '<a id="a">x</a><a id="b" href="#">x</a>', ["b"]],
  ["negative tab indexes", '<button id="a" tabindex="-1"></button><div id="b" tabindex="0"></div>', ["b"]],
  ["hidden parents", '<div style="display:none"><button id="a"></button></div><button id="b"></button>', ["b"]],
  ["inert parents", '<div inert><button id="a"></button></div><button id="b"></button>', ["b"]],
  [
    "a radio group without a choice",
    '<input type="radio" name="x" id="a"><input type="radio" name="x" id="b">',
    ["a", "b"],
  ],
  [
    "the chosen one of a radio group",
    '<input type="radio" name="x" id="a"><input type="radio" name="x" id="b" checked>',
    ["b"],
  ],
  [
    "the legend of a disabled fieldset",
    '<fieldset disabled><legend><button id="a"></button></legend><button id="b"></button></fieldset>',
    ["a"],
  ],
  [
    "a legend inside another disabled fieldset",
    '<fieldset disabled><fieldset disabled><legend><button id="a"></button></legend></fieldset></fieldset>',
    [],
  ],
])("Tab reaches, with %s: %s", (_, html, expected) => {
  const container = parse(html);
  expect(getTabbable(container).map(({ id }) => id)).toEqual(expected);
  container.remove();
});

test("focus moves into an element before it moves past it", () => {
  const container = parse(
    '<div id="card" tabindex="0"><button id="in"></button></div><button id="bar"></button><button id="after"></button>',
  );
  expect(focusNextTabbable(byId("card"))).toBe(true);
  expect(focusedId()).toBe("in");
  expect(focusNextTabbable(byId("in"), { exclude: byId("bar") })).toBe(true);
  expect(focusedId()).toBe("after");
  expect(focusTabbableAfter(byId("card"))).toBe(true);
  expect(focusedId()).toBe("bar");
  expect(focusNextTabbable(byId("after"))).toBe(false);
  container.remove();
});

interface TrapProps {
  children?: ReactNode;
  initialFocus?: "firstElement";
}

function Trap({ children, initialFocus }: TrapProps) {
  const { containerRef } = useFocusTrap({ initialFocus });
  return (
    <div ref={containerRef} id="trap">
      {children}
    </div>
  );
}

const withTrap = (trap: ReactNode) => (
  <>
    <button type="button" id="before" />
    {trap}
    <button type="button" id="after" />
  </>
);

describe("a focus trap", () => {
  test("keeps Tab inside, takes it back from the page and gives focus back at the end", async () => {
    const screen = await render(withTrap(null));
    byId("before").focus();
    await screen.rerender(
      withTrap(
        <Trap>
          <div hidden>
            <button type="button" id="hidden" />
          </div>
          <button type="button" id="first" />
          <button type="button" id="last" />
        </Trap>,
      ),
    );
    await expect.poll(focusedId).toBe("trap");
    await userEvent.tab();
    expect(focusedId()).toBe("first");
    await userEvent.tab({ shift: true });
    expect(focusedId()).toBe("last");
    byId("after").focus();
    await userEvent.tab();
    expect(focusedId()).toBe("first");
    await screen.rerender(withTrap(null));
    await expect.poll(focusedId).toBe("before");
  });

  test("gives a text that is being written its caret back", async () => {
    const withText = (trap: ReactNode) => (
      <>
        <div id="text" contentEditable />
        {trap}
      </>
    );
    const screen = await render(withText(null));
    await userEvent.click(byId("text"));
    await userEvent.keyboard("ac{ArrowLeft}");
    await screen.rerender(withText(<Trap />));
    await expect.poll(focusedId).toBe("trap");
    // As the field of a search does.
    getSelection()?.removeAllRanges();
    await screen.rerender(withText(null));
    await expect.poll(focusedId).toBe("text");
    await userEvent.keyboard("b");
    expect(byId("text").textContent).toBe("abc");
  });

  test("without anything to reach swallows Tab", async () => {
    await render(withTrap(<Trap>Text</Trap>));
    await userEvent.tab();
    expect(focusedId()).toBe("trap");
  });

  test("leaves a dialog alone that was opened after it, and of two traps the newest acts", async () => {
    const buttons = (name: string) => ["1", "2"].map((at) => <button key={at} type="button" id={name + at} />);
    const screen = await render(
      withTrap(
        <>
          <Trap initialFocus="firstElement">{buttons("outer")}</Trap>
          <div role="dialog">{buttons("dialog")}</div>
        </>,
      ),
    );
    expect(focusedId()).toBe("outer1");
    byId("dialog1").focus();
    await userEvent.tab();
    expect(focusedId()).toBe("dialog2");
    await screen.rerender(
      withTrap(
        <>
          <Trap initialFocus="firstElement">{buttons("outer")}</Trap>
          <Trap initialFocus="firstElement">{buttons("inner")}</Trap>
        </>,
      ),
    );
    await expect.poll(focusedId).toBe("inner1");
    await userEvent.tab();
    expect(focusedId()).toBe("inner2");
    await userEvent.tab();
    expect(focusedId()).toBe("inner1");
  });
});

function Folding() {
  const [isFolded, setIsFolded] = useState(false);
  const { onFocus } = useFocusRecovery({ trigger: isFolded, getFallback: () => byId("fallback") });
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a scope of the hook.
    <div onFocus={onFocus}>
      {!isFolded && <button type="button" id="lost" onKeyDown={() => setIsFolded(true)} />}
      <button type="button" id="fallback" />
    </div>
  );
}

test("focus finds a new place when its element disappears", async () => {
  await render(<Folding />);
  byId("lost").focus();
  await userEvent.keyboard("x");
  expect(focusedId()).toBe("fallback");
});

function Group({ onFocusOutside }: { onFocusOutside: () => void }) {
  const [first, second] = [useRef<HTMLButtonElement>(null), useRef<HTMLButtonElement>(null)];
  useFocusOutside({ elementRef: [first, second], onFocusOutside });
  return (
    <>
      <button type="button" ref={first} id="one" />
      <button type="button" ref={second} id="two" />
      <button type="button" id="outside" />
    </>
  );
}

test("focus that leaves a group of elements is noticed", async () => {
  const onFocusOutside = vi.fn();
  await render(<Group onFocusOutside={onFocusOutside} />);
  byId("one").focus();
  byId("two").focus();
  expect(onFocusOutside).not.toHaveBeenCalled();
  byId("outside").focus();
  expect(onFocusOutside).toHaveBeenCalledOnce();
});

function Card({ onClick }: { onClick: () => void }) {
  const { handleInteractiveClick } = useInteractive<HTMLButtonElement>({ onClick });
  return (
    // biome-ignore lint/a11y/useSemanticElements: a card that holds further controls can't be a button.
    <div role="button" tabIndex={0} onClick={handleInteractiveClick as never} onKeyDown={() => {}}>
      <p>Text</p>
      <input aria-label="Pick" type="checkbox" />
    </div>
  );
}

test("a card can be clicked, but not through the controls on it", async () => {
  const onClick = vi.fn();
  await render(<Card onClick={onClick} />);
  await userEvent.click(page.getByRole("checkbox"));
  expect(onClick).not.toHaveBeenCalled();
  await userEvent.click(page.getByText("Text"));
  expect(onClick).toHaveBeenCalledOnce();
});

function Rows() {
  const [ids, setIds] = useState(["a", "b", "c"]);
  // As after a request.
  const remove = (id: string) => setTimeout(() => setIds((current) => current.filter((other) => other !== id)), 20);
  return (
    <section>
      <button type="button" id="add" />
      <div>
        {ids.length === 0 && "Empty"}
        {ids.length > 0 && (
          <ul>
            {ids.map((id) => (
              <li key={id}>
                <button type="button" id={id} onClick={passFocusOn(() => remove(id))} />
              </li>
            ))}
          </ul>
        )}
      </div>
    </section>
  );
}

test("a button that removes its row passes focus on: to the next row, the one before, or what is beside the list", async () => {
  await render(<Rows />);
  byId("b").focus();
  for (const next of ["c", "a", "add"]) {
    await userEvent.keyboard("{Enter}");
    await expect.poll(focusedId).toBe(next);
  }
});

function Vanishing() {
  const [state, setState] = useState<"shown" | "saving" | "saved" | "gone">("shown");
  const [isFolded, setIsFolded] = useState(false);
  const [isSent, setIsSent] = useState(false);
  return (
    <section>
      <button type="button" id="given" />
      <button type="button" id="other" />
      <div hidden={isFolded}>
        <button type="button" id="fold" onClick={() => setIsFolded(true)} />
      </div>
      <button type="button" id="send" disabled={isSent} onClick={() => setIsSent(true)} />
      <div>
        {state !== "gone" && (
          <button
            type="button"
            id="pressed"
            disabled={state === "saving"}
            onClick={() => {
              setState(state === "saved" ? "gone" : "saving");
              if (state === "shown") setTimeout(() => setState("saved"), 100);
            }}
          />
        )}
      </div>
    </section>
  );
}

test("a control that its key press disables, hides or removes keeps the keyboard's place, and leaves a click's alone", async () => {
  const stop = followKeyPresses();
  const screen = await render(<Vanishing />);
  byId("pressed").focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(byId("pressed")).toBeDisabled();
  await expect.element(byId("pressed")).toBeEnabled();
  await expect.poll(focusedId).toBe("pressed");
  await userEvent.keyboard("{Enter}");
  await expect.poll(focusedId).toBe("send");
  byId("fold").focus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(focusedId).toBe("other");
  // A menu that closes gives the focus to a control, which may go with what was chosen.
  await userEvent.keyboard("{Enter}");
  byId("given").focus();
  byId("given").remove();
  await expect.poll(focusedId).toBe("other");

  await screen.rerender(<Vanishing key="clicked" />);
  byId("pressed").focus();
  await userEvent.click(byId("pressed"));
  await expect.element(byId("pressed")).toBeEnabled();
  await userEvent.click(byId("pressed"));
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(document.activeElement).toBe(document.body);
  stop();
});

test.each(["]", "{Control>}]{/Control}"])("%s passes the focus on from what it hides", async (keys) => {
  onTestFinished(followKeyPresses());
  const panel = parse('<div id="panel"><button id="inside"></button></div><button id="beside"></button>');
  panel.onkeydown = () => {
    byId("panel").hidden = true;
  };
  byId("inside").focus();
  await userEvent.keyboard(keys);
  await expect.poll(focusedId).toBe("beside");
});

test("an impatient or held key presses nothing beside a control that is busy or gone", async () => {
  onTestFinished(followKeyPresses());
  const onCancel = vi.fn();
  const footer = parse('<button id="cancel"></button><button id="save"></button><button id="remove"></button>');
  byId("cancel").onclick = onCancel;
  const save = byId("save") as HTMLButtonElement;
  save.onclick = () => {
    save.disabled = true;
  };
  save.focus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => document.activeElement).toBe(footer);
  await userEvent.keyboard("{Enter} {Enter}");
  save.disabled = false;
  await expect.poll(focusedId).toBe("save");
  expect(footer.hasAttribute("tabindex")).toBe(false);

  await userEvent.keyboard("{Enter}");
  await expect.poll(() => document.activeElement).toBe(footer);
  save.remove();
  await expect.poll(focusedId).toBe("remove");
  byId("remove").onclick = () => byId("cancel").focus();
  await userEvent.keyboard("{Enter>3/}");
  expect(focusedId()).toBe("cancel");
  expect(onCancel).not.toHaveBeenCalled();
  await userEvent.keyboard("{Enter>3/}");
  expect(onCancel).toHaveBeenCalledOnce();
});

function Screens() {
  const [isOpen, setIsOpen] = useState(true);
  function close() {
    history.pushState(null, "", "/next-screen");
    setIsOpen(false);
  }
  return (
    <>
      <button type="button" id="navigation" />
      <div data-screen="">
        {isOpen ? <button type="button" id="close" onClick={close} /> : <button type="button" id="first" />}
      </div>
    </>
  );
}

test("a press that leaves its screen leads to the next one's content, also from a panel over the page", async () => {
  const url = location.href;
  const stop = followKeyPresses();
  await render(<Screens />);
  const panel = parse('<button id="in-panel"></button>');
  byId("in-panel").focus();
  byId("in-panel").onclick = () => {
    byId("close").click();
    panel.remove();
  };
  await userEvent.keyboard("{Enter}");
  await expect.poll(focusedId).toBe("first");
  stop();
  history.replaceState(null, "", url);
});

function TypingPlace({ id, onKeyDown }: { id: string; onKeyDown?: () => void }) {
  const ref = useRef<HTMLTextAreaElement>(null);
  useTypingPlace(ref, () => ref.current?.focus());
  return <textarea id={id} ref={ref} onKeyDown={onKeyDown} />;
}

describe("a text that is typed after a click", () => {
  const pressed = vi.fn();

  async function open(content: ReactNode) {
    pressed.mockClear();
    onTestFinished(followTyping());
    await render(content);
  }
  const button = <button type="button" id="button" onClick={pressed} onKeyDown={pressed} />;
  const textOf = (id: string) => (byId(id) as HTMLTextAreaElement).value;

  test.each([
    ["a button", "button"],
    ["nothing that takes the focus", "text"],
    ["a switch", "switch"],
  ])("lands beside %s, with its first letter or blank", async (_, id) => {
    await open(
      <>
        <TypingPlace id="place" />
        {button}
        <p id="text">Text</p>
        <input id="switch" type="checkbox" />
      </>,
    );
    await userEvent.click(byId(id));
    const presses = pressed.mock.calls.length;
    await userEvent.keyboard(" so it is.");
    expect(textOf("place")).toBe(" so it is.");
    expect(pressed).toHaveBeenCalledTimes(presses);
  });

  test("lands in the only text field of a dialog, but not behind its number, nor after a click on a list of choices", async () => {
    await open(
      <>
        <div role="dialog" aria-modal="true" tabIndex={-1}>
          <h2 id="title">Create tag</h2>
          <textarea id="name" />
          <input readOnly />
          <input id="switch" type="checkbox" />
          <button type="button" id="list" aria-haspopup="listbox" />
        </div>
        <div role="dialog" aria-modal="true" tabIndex={-1}>
          <h2 id="number-title">Edit delay</h2>
          <input id="number" role="spinbutton" aria-valuenow={10} defaultValue="10" />
        </div>
      </>,
    );
    for (const [id, text] of [
      ["title", "To be"],
      ["switch", " or not"],
      ["list", " lost"],
      ["number-title", "25"],
    ] as const) {
      await userEvent.click(byId(id));
      await userEvent.keyboard(text);
    }
    expect(textOf("name")).toBe("To beor not");
    expect(byId("switch")).not.toBeChecked();
    expect(textOf("number")).toBe("10");
  });

  test("is sent with the keys that send it, from wherever they are pressed", async () => {
    const handleFieldKey = vi.fn();
    await open(
      <>
        <TypingPlace id="place" onKeyDown={handleFieldKey} />
        <button type="button" id="other" />
      </>,
    );
    await userEvent.click(byId("other"));
    await userEvent.keyboard("{Control>}{Enter}{/Control}");
    expect(handleFieldKey).toHaveBeenCalledWith(expect.objectContaining({ key: "Enter", ctrlKey: true }));
  });

  test("presses nothing where no field is meant, while a first blank still does", async () => {
    const openGuide = vi.fn();
    await open(button);
    window.addEventListener("keydown", openGuide);
    onTestFinished(() => window.removeEventListener("keydown", openGuide));
    await userEvent.click(byId("button"));
    pressed.mockClear();
    await userEvent.keyboard("a b? c{Enter}");
    expect(pressed.mock.calls.filter(([event]) => event.type === "click")).toEqual([]);
    const guideKey = expect.objectContaining({ key: "?" });
    expect(openGuide).not.toHaveBeenCalledWith(guideKey);
    const now = Date.now();
    vi.spyOn(Date, "now").mockReturnValue(now + 3000);
    onTestFinished(() => void vi.restoreAllMocks());
    await userEvent.keyboard("?");
    expect(openGuide).toHaveBeenCalledWith(guideKey);

    await userEvent.click(byId("button"));
    pressed.mockClear();
    await userEvent.keyboard(" ");
    expect(pressed).toHaveBeenCalledWith(expect.objectContaining({ type: "click" }));
  });

  test.each([
    ["is meant for it", <TypingPlace key="field" id="field" />],
    // biome-ignore lint/a11y/noAutofocus: as the title of a new article has it.
    ["takes the focus", <textarea key="field" id="field" autoFocus />],
  ])("waits for a field that is still loading and %s", async (_, field) => {
    onTestFinished(followTyping());
    const screen = await render(button);
    await userEvent.click(byId("button"));
    // On some keyboards, "@" takes AltGr, which counts as Ctrl with Alt.
    await userEvent.keyboard("Mail{Control>}{Alt>}@{/Alt}{/Control}");
    await screen.rerender([button, field]);
    await userEvent.keyboard(" is so.");
    await expect.poll(() => textOf("field")).toBe("Mail@ is so.");
  });

  test("reaches nothing of a screen that has opened by itself meanwhile, until the next click", async () => {
    await open(
      <>
        <TypingPlace id="place" />
        {button}
      </>,
    );
    await userEvent.click(byId("button"));
    pressed.mockClear();
    interruptTyping();
    await userEvent.keyboard(" on its way.{Enter}");
    expect(textOf("place")).toBe("");
    expect(pressed.mock.calls.filter(([event]) => event.type === "click")).toEqual([]);
    await userEvent.click(byId("button"));
    await userEvent.keyboard("Dear Ben");
    expect(textOf("place")).toBe("Dear Ben");
  });

  test("scrolls nothing with the next blank when its field is gone", async () => {
    await open(<p id="text">Text</p>);
    const field = document.createElement("textarea");
    document.body.append(field);
    await userEvent.click(field);
    await userEvent.keyboard("Hello");
    field.remove();
    const pressBlank = () =>
      document.body.dispatchEvent(new KeyboardEvent("keydown", { key: " ", bubbles: true, cancelable: true }));
    expect(pressBlank()).toBe(false);
    await userEvent.click(byId("text"));
    expect(pressBlank()).toBe(true);
  });

  test.each(["{Enter}", "{Escape}"])("that finds an entry of a menu goes no further after %s", async (key) => {
    await open(
      <>
        <TypingPlace id="place" />
        {button}
        <div role="menu">
          <button type="button" id="in-menu" />
        </div>
      </>,
    );
    await userEvent.click(byId("in-menu"));
    await userEvent.keyboard(`tr${key}`);
    byId("button").focus();
    await userEvent.keyboard("Dear Lena");
    expect(textOf("place")).toBe("Dear Lena");
  });

  test("lands beside a clicked button that gets the focus back from a menu, whatever was pressed there", async () => {
    await open(
      <>
        <TypingPlace id="place" />
        {button}
        <div role="menu">
          <button type="button" id="first" />
          <button type="button" id="second" onClick={() => byId("button").focus()} />
        </div>
      </>,
    );
    await userEvent.click(byId("button"));
    byId("first").focus();
    await userEvent.keyboard("{Tab}{Enter}");
    await userEvent.keyboard("Dear Lena");
    expect(textOf("place")).toBe("Dear Lena");
  });

  test("leaves a control alone to which a key press has passed the focus, although it was clicked long before", async () => {
    await open(
      <>
        <TypingPlace id="place" />
        {button}
        <button type="button" id="remove" onClick={() => byId("button").focus()} />
      </>,
    );
    await userEvent.click(byId("button"));
    pressed.mockClear();
    await userEvent.keyboard("{Tab}{Enter} ");
    expect(pressed).toHaveBeenCalledWith(expect.objectContaining({ type: "click" }));
    expect(textOf("place")).toBe("");
  });

  test("stays out of a control that the keyboard has led to, of a dialog in front of the field, and of an open menu", async () => {
    const choose = vi.fn();
    await open(
      <>
        <TypingPlace id="place" />
        {button}
        <div role="dialog" aria-modal="true">
          <button type="button" id="in-dialog" />
          <TypingPlace id="own" />
        </div>
        <div role="menu">
          <button type="button" id="in-menu" onClick={choose} />
        </div>
      </>,
    );
    await userEvent.click(byId("in-menu"));
    await userEvent.keyboard("a new menu");
    expect(choose).toHaveBeenCalledOnce();
    await userEvent.keyboard("{Enter}");
    expect(choose).toHaveBeenCalledTimes(2);
    await userEvent.keyboard("men{ArrowDown} ");
    expect(choose).toHaveBeenCalledTimes(3);
    await userEvent.click(byId("in-dialog"));
    await userEvent.keyboard("dialog");
    await userEvent.click(byId("place"));
    await userEvent.tab();
    await userEvent.keyboard("ab ");
    expect([textOf("place"), textOf("own")]).toEqual(["", "dialog"]);
    expect(pressed).toHaveBeenCalledWith(expect.objectContaining({ type: "click" }));
  });

  test("reaches no editor that has only the caret, and not the focus", async () => {
    await open(
      <>
        {button}
        <div id="editor" contentEditable />
      </>,
    );
    const isEntered = (inputType: string) =>
      byId("editor").dispatchEvent(new InputEvent("beforeinput", { inputType, bubbles: true, cancelable: true }));
    byId("editor").focus();
    expect(isEntered("insertText")).toBe(true);
    byId("button").focus();
    expect(isEntered("insertText")).toBe(false);
    expect(isEntered("insertFromDrop")).toBe(true);
  });
});
