/*
 * Checks in a browser where focus goes, what closes a dialog, what it is named and what lies above
 * it. Small components hold the open state, which the dialog leaves to its caller, so closing
 * really removes it. Where only the calls matter, a mock stands in for that state and the dialog
 * stays mounted. Stacking is checked by asking which element is on top at a point, or by using
 * what should be there.
 */
import { type ReactNode, useRef, useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ActionMenu } from "../action-menu/ActionMenu";
import { Picker } from "../picker/Picker";
import type { PickerOption } from "../picker/picker.types";
import { Popover } from "../popover/Popover";
import { Toasts } from "../toast/Toasts";
import { showToast, useToastStore } from "../toast/toasts";
import { Tooltip } from "../tooltip/Tooltip";
import { Modal } from "./Modal";
import { ModalActionContent } from "./ModalActionContent";
import { ModalPortal } from "./ModalPortal";

const dialog = (name = "Edit") => page.getByRole("dialog", { name });
/**
 * Tells buttons apart by their text.
 */
const focused = () => document.activeElement?.textContent;
/**
 * Searches the whole document, since a portal may render outside the test's container.
 */
const overlays = () => document.querySelectorAll('[data-testid="qtro-modal-overlay"]').length;

// The store outlives a test's components, so a toast left in it would show up in the next test.
afterEach(() => useToastStore.setState({ toasts: [] }));

/**
 * The other props come last and may replace the title. onClose is taken out first, so a given one
 * is called in addition to closing, not instead of it.
 */
function Example({ onClose, ...props }: Partial<Parameters<typeof Modal>[0]>) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => {
    onClose?.();
    setIsOpen(false);
  };
  return (
    <>
      <button type="button" onClick={() => setIsOpen(true)}>
        Open
      </button>
      {isOpen && (
        <ModalPortal zIndex={1000}>
          <Modal title="Edit" onClose={close} {...props} />
        </ModalPortal>
      )}
    </>
  );
}

/**
 * The target is a different button from the one that opens the dialog, so the two can't be
 * confused.
 */
function WithTarget() {
  const ref = useRef<HTMLButtonElement>(null);
  return (
    <>
      <button type="button" ref={ref}>
        Target
      </button>
      <Example returnFocusTo={ref} />
    </>
  );
}

test("it takes focus, keeps Tab inside and gives focus back", async () => {
  await render(
    <Example>
      <button type="button">First</button>
      <button type="button">Last</button>
    </Example>,
  );
  await userEvent.click(page.getByText("Open"));
  await expect.poll(() => document.activeElement).toBe(dialog().element());
  expect(overlays()).toBe(1);
  // The order is Close, First, Last. The fourth Tab has to wrap around to Close instead of leaving
  // the dialog.
  await userEvent.tab();
  expect(document.activeElement).toHaveAttribute("aria-label", "Close");
  await userEvent.tab();
  await userEvent.tab();
  expect(focused()).toBe("Last");
  await userEvent.tab();
  expect(document.activeElement).toHaveAttribute("aria-label", "Close");
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog()).not.toBeInTheDocument();
  expect(overlays()).toBe(0);
  // Polled, as focus may come back a moment after the dialog is gone.
  await expect.poll(focused).toBe("Open");
});

/**
 * Each step has its own key, so Next removes one dialog and mounts another in the same render. The
 * button that was pressed goes with the old one and can't take focus back.
 */
function InTwoSteps() {
  const [step, setStep] = useState(0);
  const next = (
    <button type="button" onClick={() => setStep(step + 1)}>
      Next
    </button>
  );
  return (
    <>
      <button type="button">Home</button>
      <button type="button" onClick={() => setStep(1)}>
        Open
      </button>
      {step > 0 && (
        <ModalPortal key={step}>
          <Modal title={`Step ${step}`} onClose={() => setStep(0)}>
            {next}
          </Modal>
        </ModalPortal>
      )}
    </>
  );
}

test("a dialog that has taken the place of others gives focus back to what opened the first", async () => {
  await render(<InTwoSteps />);
  await userEvent.click(page.getByText("Open"));
  await userEvent.click(page.getByText("Next"));
  await userEvent.click(page.getByText("Next"));
  // By now two dialogs have been replaced, and only Open is still on the page.
  await expect.element(dialog("Step 3")).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.poll(focused).toBe("Open");
});

// Three presses are made: beside the dialog while that may not close it, inside it, and beside it
// once it may. Only the last one counts.
test("a press on the overlay closes it only when it may, one inside never", async () => {
  const onClose = vi.fn();
  const renderModal = (closeOnOverlayPress: boolean) => (
    <Modal title="Edit" size="small" {...{ onClose, closeOnOverlayPress }}>
      Text
    </Modal>
  );
  const screen = await render(renderModal(false));
  const overlay = page.getByTestId("qtro-modal-overlay");
  // Near the overlay's corner, so the press misses the small dialog in its middle.
  await userEvent.click(overlay, { position: { x: 5, y: 5 } });
  await screen.rerender(renderModal(true));
  await userEvent.click(page.getByText("Text"));
  expect(onClose).not.toHaveBeenCalled();
  await userEvent.click(overlay, { position: { x: 5, y: 5 } });
  expect(onClose).toHaveBeenCalledOnce();
});

test("without a title of its own it is named after its question", async () => {
  const question = <ModalActionContent title="Discard your changes?">They can't be brought back.</ModalActionContent>;
  const screen = await render(<Modal>{question}</Modal>);
  await expect.element(dialog("Discard your changes?")).toBeVisible();
  // A label given to the dialog itself wins over the question.
  await screen.rerender(<Modal aria-label="Sure?">{question}</Modal>);
  await expect.element(dialog("Sure?")).toBeVisible();
});

test("without onClose nothing closes it", async () => {
  await render(
    <Modal title="Edit" closeOnOverlayPress>
      Saving…
    </Modal>,
  );
  await userEvent.keyboard("{Escape}");
  // The button is there even without onClose, and pressing it must do nothing.
  await userEvent.click(page.getByRole("button", { name: "Close" }));
  await expect.element(dialog()).toBeVisible();
});

// Open had focus before the dialog, so it would get it back if returnFocusTo weren't given.
test("focus goes to the element asked for, even if another one had it before", async () => {
  await render(<WithTarget />);
  await userEvent.click(page.getByText("Open"));
  await userEvent.keyboard("{Escape}");
  await expect.poll(focused).toBe("Target");
});

/**
 * The dialog is opened by a menu entry that disappears with its menu, so focus has to return to
 * the menu's button instead.
 */
function OpenedFromMenu({ children }: { children?: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      {isOpen && (
        <ModalPortal zIndex={1000}>
          <Modal title="Edit" onClose={() => setIsOpen(false)}>
            {children}
          </Modal>
        </ModalPortal>
      )}
      <ActionMenu
        triggerRenderer={<button type="button">Menu</button>}
        options={[{ key: "edit", element: "Edit it", onClick: () => setIsOpen(true) }]}
        portal
      />
    </>
  );
}

// Each row has a name for the test, the dialog's content and a function that finds what should
// have focus. Without content that is the dialog.
test.each([
  ["the dialog itself", undefined, () => dialog()],
  // biome-ignore lint/a11y/noAutofocus: dialogs may begin at their first field.
  ["its first field", <input key="name" aria-label="Name" autoFocus />, () => page.getByLabelText("Name")],
])("opened from a menu, %s has focus, and gives it back to the menu's button", async (_, content, getFocused) => {
  await render(<OpenedFromMenu>{content}</OpenedFromMenu>);
  await userEvent.click(page.getByRole("button", { name: "Menu" }));
  await userEvent.click(page.getByRole("menuitem", { name: "Edit it" }));
  await expect.element(getFocused()).toHaveFocus();
  // A closing menu might give focus back to its button late and take it from the dialog. The
  // second look would notice that.
  await new Promise((resolve) => setTimeout(resolve, 300));
  await expect.element(getFocused()).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog()).not.toBeInTheDocument();
  await expect.poll(focused).toBe("Menu");
});

// The menu and the popover are tried in turn in the same dialog. Each takes one Escape for itself,
// and only the last Escape, with nothing else open, reaches the dialog.
test("Escape closes what was opened from a dialog before the dialog", async () => {
  const onClose = vi.fn();
  await render(
    <Modal title="Edit" onClose={onClose}>
      <ActionMenu
        triggerRenderer={<button type="button">Menu</button>}
        options={[{ key: "a", element: "Choice" }]}
        portal
      />
      <Popover triggerRenderer={<button type="button">Panel</button>} portal>
        Content
      </Popover>
    </Modal>,
  );
  for (const [trigger, content] of [
    ["Menu", "Choice"],
    ["Panel", "Content"],
  ] as const) {
    await userEvent.click(page.getByText(trigger));
    await expect.element(page.getByText(content)).toBeVisible();
    // Both are above the dialog's overlay, so they are visible and clickable.
    const { left, top } = page.getByText(content).element().getBoundingClientRect();
    // Asks for the topmost element just inside the content's corner. If the overlay covered it,
    // the text wouldn't be found.
    expect(document.elementFromPoint(left + 2, top + 2)?.textContent).toContain(content);
    await userEvent.keyboard("{Escape}");
    await expect.element(page.getByText(content)).not.toBeInTheDocument();
    expect(onClose).not.toHaveBeenCalled();
  }
  await userEvent.keyboard("{Escape}");
  expect(onClose).toHaveBeenCalledOnce();
});

// The mocks close nothing, so both dialogs stay for both presses.
test("of two dialogs only the upper one reacts to Escape, also when it may not close", async () => {
  const calls = { lower: vi.fn(), upper: vi.fn() };
  const renderBoth = (closeOnEscPress: boolean) => (
    <>
      <Modal title="Edit" onClose={calls.lower} />
      <ModalPortal zIndex={1000}>
        <Modal title="Discard?" onClose={calls.upper} closeOnEscPress={closeOnEscPress} />
      </ModalPortal>
    </>
  );
  const screen = await render(renderBoth(false));
  await userEvent.keyboard("{Escape}");
  // The upper one refuses to close, but must still keep Escape from the lower one.
  expect([calls.lower.mock.calls.length, calls.upper.mock.calls.length]).toEqual([0, 0]);
  await screen.rerender(renderBoth(true));
  await userEvent.keyboard("{Escape}");
  expect([calls.lower.mock.calls.length, calls.upper.mock.calls.length]).toEqual([0, 1]);
});

// The tooltip is held open by isVisible, so no pointer has to hover.
test("a tooltip of a dialog's control shows over the dialog", async () => {
  await render(
    <ModalPortal>
      <Modal title="Edit">
        <Tooltip isVisible portal triggerRenderer="Name">
          <a href="#help">Help</a>
        </Tooltip>
      </Modal>
    </ModalPortal>,
  );
  await expect.element(page.getByText("Help")).toBeVisible();
  const { left, top } = page.getByText("Help").element().getBoundingClientRect();
  // An element can count as visible while something covers it, so the point is checked as well.
  await expect.poll(() => document.elementFromPoint(left + 2, top + 2)?.textContent).toContain("Help");
});

test("a submenu of a menu in a dialog shows over the dialog", async () => {
  await render(
    <ModalPortal>
      <Modal title="Edit">
        <ActionMenu
          triggerRenderer={<button type="button">Menu</button>}
          options={[{ key: "more", element: "More", options: [{ key: "deep", element: "Deep" }] }]}
        />
      </Modal>
    </ModalPortal>,
  );
  await userEvent.click(page.getByText("Menu"));
  await userEvent.click(page.getByText("More"));
  await userEvent.click(page.getByText("Deep"));
  // Choosing the deep entry closes its parent menu too, while the dialog stays.
  await expect.element(page.getByText("More")).not.toBeInTheDocument();
  await expect.element(dialog()).toBeVisible();
});

// A press that went through the toast would land on the overlay and call onClose, which is why
// closing by overlay is switched on.
test("toasts can be used over a dialog", async () => {
  const onClose = vi.fn();
  await render(
    <>
      <Toasts />
      <Modal title="Edit" onClose={onClose} closeOnOverlayPress />
    </>,
  );
  showToast({ kind: "error", content: "Couldn't save" });
  // Looked up within the alert, because the dialog has a Close button as well.
  await userEvent.click(page.getByRole("alert").getByRole("button", { name: "Close" }));
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  expect(onClose).not.toHaveBeenCalled();
});

/**
 * The title counts the choices, so each choice renders the dialog with new props and its name
 * tells the test when that has happened.
 */
function Members() {
  const [selected, setSelected] = useState<PickerOption[]>([]);
  return (
    <Modal title={`${selected.length} chosen`}>
      <Picker
        mode="multi"
        searchMode="always"
        options={["Aisha", "Tom"].map((name) => ({ key: name, name }))}
        selected={selected}
        onSelect={(chosen) => setSelected(chosen ?? [])}
      />
    </Modal>
  );
}

test("the search in an open list keeps the focus when a choice renders the dialog anew", async () => {
  await render(<Members />);
  await userEvent.click(page.getByRole("combobox"));
  await userEvent.keyboard("tom{Enter}");
  await expect.element(dialog("1 chosen")).toBeVisible();
  // Selecting all first makes the new search replace tom. Had the dialog taken focus after the
  // first choice, this text would never reach the search.
  await userEvent.keyboard("{Control>}a{/Control}aisha{Enter}");
  await expect.element(dialog("2 chosen")).toBeVisible();
  await expect.element(page.getByRole("searchbox")).toHaveFocus();
});
