/*
 * Types while a dialog saves and checks which field gets the text. `open` starts both followers,
 * renders `Conversation` and fills in the name. A press on Save or Enter then leaves the save
 * pending until a test calls the module's `finish` with the outcome, so keys can be sent before
 * and after that moment.
 */
import { useRef, useState } from "react";
import { expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../button/Button";
import { Modal } from "../modal/Modal";
import { followSaving } from "./follow-saving";
import { followTyping, useTypingPlace } from "./typing-place";

/**
 * Each save puts its own function here, so this has to be called after the save has begun.
 */
let finish = (_isSaved: boolean) => {};

/** A message with a dialog in front, which closes once it has saved. */
function Conversation() {
  const message = useRef<HTMLTextAreaElement>(null);
  useTypingPlace(message, () => message.current?.focus());
  const [isOpen, setIsOpen] = useState(true);
  const [isSaving, setIsSaving] = useState(false);
  const [name, setName] = useState("");
  function save(): void {
    setIsSaving(true);
    finish = (isSaved) => {
      setIsSaving(false);
      setIsOpen(!isSaved);
    };
  }
  return (
    <>
      <textarea ref={message} aria-label="Message" />
      {isOpen && (
        <Modal title="New tag">
          <input
            aria-label="Name"
            value={name}
            onChange={({ target }) => setName(target.value)}
            onKeyDown={({ key }) => key === "Enter" && save()}
          />
          <input aria-label="Color" />
          <input type="checkbox" aria-label="Public" />
          <Button loading={isSaving} onClick={save}>
            Save
          </Button>
        </Modal>
      )}
    </>
  );
}

const field = (name: string) => page.getByRole("textbox", { name });

async function open() {
  // Both start at once, and only the stop functions they return wait for the end of the test.
  // Otherwise their listeners would go on into the next one.
  onTestFinished(followSaving());
  onTestFinished(followTyping());
  await render(<Conversation />);
  await field("Name").click();
  await userEvent.keyboard("plants");
}

test.each([
  ["its button", () => page.getByRole("button", { name: "Save" }).click()],
  ["Enter", () => userEvent.keyboard("{Enter}")],
])("what is typed while a dialog saves after a press of %s is for the message behind it", async (_, save) => {
  await open();
  await save();
  await userEvent.keyboard("Dear Adaa{Backspace}, it");
  expect(page.getByRole("dialog").query()).not.toBeNull();
  finish(true);
  // Either these keys join the held text, or the first one finds the message focused and has that
  // text written before it. The order stays the same.
  await userEvent.keyboard(" is so.");
  await expect.element(field("Message")).toHaveValue("Dear Ada, it is so.");
});

test("the text is for the dialog's own field if it can't save, and for another that is chosen meanwhile", async () => {
  await open();
  await userEvent.keyboard("{Enter}");
  await userEvent.keyboard(" and pots");
  finish(false);
  await expect.element(field("Name")).toHaveValue("plants and pots");
  await userEvent.keyboard("{Enter}");
  // No text has begun since Enter, so none is left behind. Color isn't the field left with Enter
  // either, so its keys aren't held.
  await field("Color").click();
  await userEvent.keyboard("green");
  await expect.element(field("Color")).toHaveValue("green");
});

test.each([
  ["Tab", () => userEvent.tab()],
  ["a click", () => field("Color").click()],
])(
  "the text stays in its field for whoever goes on to the next one with %s while the dialog saves",
  async (_, goOn) => {
    await open();
    await userEvent.keyboard("{Enter} and pots");
    // Tab and the press are caught before the focus moves, so the held " and pots" still gets into
    // Name.
    await goOn();
    await userEvent.keyboard("green");
    finish(false);
    await expect.element(field("Color")).toHaveValue("green");
    await expect.element(field("Name")).toHaveValue("plants and pots");
  },
);

test("whoever comes to a control with Tab while the dialog saves presses it", async () => {
  await open();
  // The tabs lead from Name over Color to Public. No text is held and the focus came by key, so
  // the blank is left to the browser.
  await userEvent.keyboard("{Enter}{Tab}{Tab} ");
  await expect.element(page.getByRole("checkbox")).toBeChecked();
});
