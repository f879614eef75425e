import { type ComponentType, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { expect, test, vi } from "vitest";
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

function Example({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <input aria-label="Message" onKeyDown={({ key }) => key === "Enter" && setIsOpen(true)} />
      {isOpen && <LazyDialog onClose={() => setIsOpen(false)}>{children}</LazyDialog>}
    </>
  );
}

async function open(Dialog: ComponentType = NameDialog) {
  let load = () => {};
  const loading = new Promise<ComponentType>((resolve) => {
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

test("what is typed while a dialog loads lands in its first field", async () => {
  const { load } = await open();
  await userEvent.keyboard("Salt{Backspace}es{Tab}next");
  load();
  const field = page.getByRole("textbox", { name: "Name" });
  await expect.element(field).toHaveValue("Sales");
  await userEvent.keyboard(" team");
  await expect.element(field).toHaveValue("Sales team");
  expect(document.querySelector<HTMLInputElement>('[aria-label="Message"]')?.value).toBe("");
});

test("Escape calls off a dialog that is still loading", async () => {
  const { load } = await open();
  await userEvent.keyboard("Sales{Escape}Hello");
  load();
  await expect.element(page.getByRole("textbox", { name: "Message" })).toHaveValue("Hello");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

const onKey = vi.fn();

/** The key is pressed while the browser is busy rendering the dialog. */
function SlowDialog() {
  useLayoutEffect(() => {
    document.addEventListener("keydown", onKey);
    document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", bubbles: true }));
    return () => document.removeEventListener("keydown", onKey);
  }, []);
  return <Modal title="Ban this customer?" />;
}

test("Enter acts on nothing behind a dialog that hasn't taken the focus yet", async () => {
  const { load } = await open(SlowDialog);
  load();
  await expect.element(page.getByRole("dialog")).toHaveFocus();
  expect(onKey).not.toHaveBeenCalled();
  await userEvent.keyboard("{Enter}");
  expect(onKey).toHaveBeenCalledOnce();
});

/** Keeps a slow computer busy with its first frame, and only then focuses its field. */
function HeavyDialog() {
  const ref = useRef<HTMLInputElement>(null);
  useEffect(() => {
    const begin = performance.now();
    while (performance.now() - begin < 800);
    const timer = setTimeout(() => ref.current?.focus(), 100);
    return () => clearTimeout(timer);
  }, []);
  return (
    <div role="dialog">
      <input ref={ref} aria-label="Search emojis" />
    </div>
  );
}

test("what is typed early also reaches a dialog that a slow computer takes long to render", async () => {
  const { load } = await open(HeavyDialog);
  await userEvent.keyboard("thumbs");
  load();
  await expect.element(page.getByRole("textbox", { name: "Search emojis" })).toHaveValue("thumbs");
});
