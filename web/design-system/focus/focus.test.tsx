/*
 * Runs the focus helpers against real DOM focus, with keys and clicks sent through the browser.
 * Small components or parsed markup provide controls with fixed ids, and most checks compare the
 * id of the focused element after a step. Expectations are polled where the focus may move only
 * some time after a render or a request. Several helpers look through the whole body, so markup
 * that a test adds itself has to be removed at its end.
 */
import { type ReactNode, useRef, useState } from "react";
import { describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Input } from "../input/Input";
import { useInteractive } from "../interaction/use-interactive";
import { focusNextTabbable, focusTabbableAfter } from "./focus-move";
import { useFocusRecovery } from "./focus-recovery";
import { passFocusOn } from "./focus-return";
import { isChoiceClicked } from "./go-on-to-field";
import { getTabbable } from "./tabbable";
import { useFocusOutside } from "./use-focus-outside";
import { useFocusTrap } from "./use-focus-trap";

const focusedId = () => document.activeElement?.id;
/**
 * The cast hides that the element may be missing, which one test below relies on when it waits for
 * a field to appear.
 */
const byId = (id: string) => document.getElementById(id) as HTMLElement;

/**
 * The markup has to be in the page, since a detached element can't take the focus. The caller
 * removes the container.
 */
function parse(html: string): HTMLElement {
  const container = document.createElement("div");
  container.innerHTML = html;
  document.body.append(container);
  return container;
}

// Each row has a name, the markup and the ids that Tab should reach, in order. In the last row,
// the legend would exempt its button from the inner fieldset, but the outer one still disables it.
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
  // The card is in the order of Tab itself, yet the button in it comes before what follows the
  // card.
  expect(focusNextTabbable(byId("card"))).toBe(true);
  expect(focusedId()).toBe("in");
  // Without `exclude`, this would stop at the bar, which is next in the order.
  expect(focusNextTabbable(byId("in"), { exclude: byId("bar") })).toBe(true);
  expect(focusedId()).toBe("after");
  // The button inside the card also follows it in the document, but counts as contained and is
  // passed over, so the bar is the first match.
  expect(focusTabbableAfter(byId("card"))).toBe(true);
  expect(focusedId()).toBe("bar");
  // Nothing tabbable comes after the last button, so there is no target and the focus doesn't
  // move.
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

/**
 * The trap keeps its slot between the buttons even when it is null, so a rerender adds or removes
 * only the trap. The button that had the focus before stays the same element and can get it back.
 */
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
    // This has to come before the trap is rendered, as it is what the focus should return to at
    // the end.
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
    // Moves the focus out by script, as Tab alone can't leave the trap. The next Tab has to bring
    // it back to the first button.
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
    // Leaves the caret between the two letters. The "b" typed at the end then gives "abc", whereas
    // a caret at the start would give "bac" and one at the end "acb".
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

  // There are buttons on both sides of the trap, so a Tab that got through would move the focus to
  // one of them.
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
    // The dialog lies outside the trap. If the trap acted here, Tab would lead back to its own
    // buttons instead of on to the second one of the dialog.
    byId("dialog1").focus();
    await userEvent.tab();
    expect(focusedId()).toBe("dialog2");
    // The outer trap stays mounted while the inner one takes the place of the dialog, so both are
    // active and only the inner one may handle Tab.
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

/**
 * A key press removes the very button that has the focus. The same state is the trigger, so the
 * hook checks right after that render, finds the remembered button gone and focuses the fallback.
 */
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

/**
 * Both buttons count as one group, so a move from one to the other isn't leaving it.
 */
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

// The click on the checkbox bubbles up to the card as well, so the handler has to tell by its
// target that it was meant for the checkbox.
test("a card can be clicked, but not through the controls on it", async () => {
  const onClick = vi.fn();
  await render(<Card onClick={onClick} />);
  await userEvent.click(page.getByRole("checkbox"));
  expect(onClick).not.toHaveBeenCalled();
  await userEvent.click(page.getByText("Text"));
  expect(onClick).toHaveBeenCalledOnce();
});

/**
 * The field is mounted anew whenever the box gets checked, and `autoFocus` is decided at that
 * moment.
 */
function Delay() {
  const [isOn, setIsOn] = useState(true);
  return (
    <>
      <input id="choice" type="checkbox" checked={isOn} onChange={() => setIsOn(!isOn)} />
      {isOn && <Input id="minutes" defaultValue="20" autoFocus={isChoiceClicked()} />}
    </>
  );
}

/**
 * Opening mounts the field too, but after a click on an ordinary button, which is no choice.
 */
function Screens() {
  const [isOpen, setIsOpen] = useState(false);
  return isOpen ? <Delay /> : <button type="button" id="open" onClick={() => setIsOpen(true)} />;
}

test("a field takes the caret when its choice is clicked, but not when its page opens or by keyboard", async () => {
  await render(<Screens />);
  await userEvent.click(byId("open"));
  await expect.poll(() => byId("minutes")).not.toBeNull();
  expect(focusedId()).not.toBe("minutes");
  // The first click unchecks the box and removes the field, the second brings it back, now as the
  // result of a clicked choice.
  await userEvent.dblClick(byId("choice"));
  expect(focusedId()).toBe("minutes");
  // Goes back to the box and presses Space twice, so the field is removed and mounted again, this
  // time without a click. The focus has to stay on the box.
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}  ");
  expect(focusedId()).toBe("choice");
});

/**
 * The list itself goes with its last row, and only the text "Empty" remains in the div. The search
 * for a successor then has to climb to the section, where the other button is.
 */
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
  // Each pass deletes the row that the one before has focused, so the order matters. After "b",
  // "c" has moved to index 1. After "c", nothing is at index 1, so "a" before it is taken. After
  // "a", no row is left and the button beside the list gets the focus.
  for (const next of ["c", "a", "add"]) {
    await userEvent.keyboard("{Enter}");
    await expect.poll(focusedId).toBe(next);
  }
});
