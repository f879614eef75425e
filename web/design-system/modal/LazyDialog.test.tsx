/*
 * Checks where keystrokes go while a dialog's code is still loading. The tests hold back that code
 * through a promise and release it themselves, so they can type before and after it arrives.
 */
import { type ComponentType, type ReactNode, useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Input } from "../input/Input";
import { LazyDialog } from "./LazyDialog";
import { Modal } from "./Modal";

function NameDialog() {
  const [name, setName] = useState("");
  return (
    <Modal title="New team">
      <Input autoFocus aria-label="Name" value={name} onChange={({ target }) => setName(target.value)} />
    </Modal>
  );
}

/**
 * The field stays mounted behind the dialog, so stray keystrokes would show up in it.
 */
function Example({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <input aria-label="Message" onKeyDown={({ key }) => key === "Enter" && setIsOpen(true)} />
      {isOpen && <LazyDialog onClose={() => setIsOpen(false)}>{children}</LazyDialog>}
    </>
  );
}

/**
 * Opens the dialog by keyboard and returns while it is still loading. The caller decides when it
 * arrives by calling load.
 */
async function open(Dialog: ComponentType = NameDialog) {
  let load = () => {};
  const loading = new Promise<ComponentType>((resolve) => {
    // A promise runs this function at once, so load is already the real one when open returns.
    load = () => resolve(Dialog);
  });
  const LoadedDialog = lazyWithRetry(() => loading);
  await render(
    <Example>
      <LoadedDialog />
    </Example>,
  );
  await userEvent.click(page.getByRole("textbox", { name: "Message" }));
  await userEvent.keyboard("{Enter}");
  return { load };
}

const getMessage = () => page.getByRole("textbox", { name: "Message" });

test("what is typed while a dialog loads reaches nothing behind it", async () => {
  const { load } = await open();
  // Typed before the dialog's field exists, so it must end up in neither field.
  await userEvent.keyboard("Sales");
  load();
  const field = page.getByRole("textbox", { name: "Name" });
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard("Sales team");
  await expect.element(field).toHaveValue("Sales team");
  expect(document.querySelector<HTMLInputElement>('[aria-label="Message"]')?.value).toBe("");
});

test("Escape calls off a dialog that is still loading", async () => {
  const { load } = await open();
  // Sales is swallowed, Escape closes and gives focus back, and Hello lands in the message.
  // Loading afterwards must not bring the dialog up.
  await userEvent.keyboard("Sales{Escape}Hello");
  load();
  await expect.element(getMessage()).toHaveValue("Hello");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});
