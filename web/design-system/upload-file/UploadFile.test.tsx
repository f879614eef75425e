/*
 * Runs the field in a browser with uploads that the tests settle by hand, so they can look at it
 * before and after a result. They cover the accept and size rules, deletion, the replacement of a
 * single file, and drops inside and outside the field.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { deferred } from "@/foundation/async/promise-utils";
import { ignoreStrayFiles } from "./ignore-stray-files";
import { UploadFile } from "./UploadFile";

const file = (name: string, type: string, size = 10) => new File([new Uint8Array(size)], name, { type });
/**
 * The input is hidden, so it is found by selector rather than by role.
 */
const getInput = (container: HTMLElement) => container.querySelector("input[type=file]") as HTMLInputElement;

test("takes the files that fit, says why another doesn't, and shows what became of them", async () => {
  const [first, second] = [deferred(), deferred()];
  const onUpload = vi.fn().mockReturnValueOnce(first.promise).mockReturnValueOnce(second.promise);
  const onDelete = vi.fn();
  const { container, ...screen } = await render(
    <UploadFile onUpload={onUpload} onDelete={onDelete} accept=".txt,image/*" maxSize={100} />,
  );
  const files = [file("a.TXT", ""), file("b.png", "image/png"), file("c.pdf", "application/pdf")];
  await userEvent.upload(getInput(container), files);
  expect(onUpload).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ name: "a.TXT" }), expect.anything()]);
  await expect.element(screen.getByText("c.pdf: This type of file isn't supported")).toBeVisible();
  // Both files went up in one call, so one promise settles both.
  first.resolve();
  await expect.poll(() => screen.getByRole("img", { name: "Uploaded" }).elements().length).toBe(2);

  // Exactly 100 bytes still fits a limit of 100.
  await userEvent.upload(getInput(container), file("d.txt", "text/plain", 100));
  second.reject(new Error("Offline"));
  await expect.element(screen.getByRole("img", { name: "The file couldn't be uploaded. Try again." })).toBeVisible();
  // New files are appended, so the last delete button belongs to `d.txt`.
  await screen.getByRole("button", { name: "Delete file" }).last().click();
  await expect.element(screen.getByText("d.txt")).not.toBeInTheDocument();
  expect(onDelete.mock.calls.map(([{ name }]) => name)).toEqual(["d.txt"]);
});

test("a single file is replaced, and the old upload's result is ignored", async () => {
  const [first, second] = [deferred(), deferred()];
  const onUpload = vi.fn().mockReturnValueOnce(first.promise).mockReturnValueOnce(second.promise);
  const { container, ...screen } = await render(<UploadFile mode="single" displayMode="preview" onUpload={onUpload} />);
  screen.getByRole("button", { name: "Choose file" }).element().focus();
  await userEvent.upload(getInput(container), file("a.txt", "text/plain"));
  // The focused button goes away with the drop zone, so the focus has to land on the file's
  // action.
  await expect.element(screen.getByRole("button", { name: "Edit file" })).toHaveFocus();
  await screen.getByRole("button", { name: "Edit file" }).hover();
  await expect.element(screen.getByText("Replace file")).toBeVisible();
  await userEvent.upload(getInput(container), file("b.txt", "text/plain"));
  // `a.txt` fails after it was replaced. Its id is no longer in the list, so the failure marks
  // nothing.
  first.reject(new Error("Offline"));
  second.resolve();
  await expect.element(screen.getByText("Uploaded")).toBeVisible();
  await expect.element(screen.getByText("a.txt")).not.toBeInTheDocument();
});

test("a file that is dropped beside the field leaves the page alone", async () => {
  onTestFinished(ignoreStrayFiles());
  const onUpload = vi.fn();
  const { container } = await render(<UploadFile onUpload={onUpload} />);
  const dataTransfer = new DataTransfer();
  dataTransfer.items.add(file("a.txt", "text/plain"));
  // `dispatchEvent` returns false for a cancelled event, so true here means that the browser's own
  // handling of the drop was prevented.
  const drop = (target: Element) =>
    !target.dispatchEvent(new DragEvent("drop", { dataTransfer, bubbles: true, cancelable: true }));
  expect(drop(document.body)).toBe(true);
  expect(onUpload).not.toHaveBeenCalled();
  // The input's parent is the field itself, which cancels the drop and takes the file.
  expect(drop(getInput(container).parentElement as Element)).toBe(true);
  expect(onUpload).toHaveBeenCalledOnce();
});
