/*
 * Checks in a browser that edits survive a save that is slow or fails. The first test works
 * through the visible form and holds the request open while it types; the second drives the hook
 * directly, and changes the stored values under an edit.
 */
import { expect, test, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { deferred } from "@/foundation/async/promise-utils";
import { useFormValues } from "../form/use-form-values";
import { UnderAForm } from "./SaveBar.example";

test("shows while there are changes; what is typed during a save stays, and is still to be saved", async () => {
  // Settled by hand below, so that the save stays under way while more is typed.
  const request = deferred();
  const onSave = vi.fn(() => request.promise);
  const screen = await render(<UnderAForm onSave={onSave} />);
  const save = screen.getByRole("button", { name: "Save changes" });
  const city = screen.getByLabelText("City");
  await expect.element(save).not.toBeInTheDocument();
  await city.fill("Bergen");
  await save.click();
  // The disabled button shows that the save has begun before the next text is typed.
  await expect.element(screen.getByRole("button", { name: "Cancel" })).toBeDisabled();
  await city.fill("Bergen sentrum");
  request.resolve();
  await expect.element(screen.getByRole("button", { name: "Cancel" })).toBeEnabled();
  await expect.element(city).toHaveValue("Bergen sentrum");
  expect(onSave).toHaveBeenCalledExactlyOnceWith({ name: "Alder & Moss", city: "Bergen" });
  await screen.getByRole("button", { name: "Cancel" }).click();
  // Cancelling returns to what was last saved, not to the value at the start.
  await expect.element(city).toHaveValue("Bergen");
  await expect.element(save).not.toBeInTheDocument();
});

test("a failed save leaves everything to be saved, and stored values replace only what nobody touched", async () => {
  // Only the first call is rejected, so the second save below succeeds.
  const onSave = vi.fn().mockRejectedValueOnce(new Error("Offline"));
  const { result, rerender, act } = await renderHook(
    (saved = { name: "A", city: "Oslo" }) => useFormValues({ saved, onSave }),
    { initialProps: { name: "A", city: "Oslo" } },
  );
  await act(() => result.current.setValue("name", "B"));
  await act(async () => expect(await result.current.save()).toBe(false));
  expect(result.current.isDirty).toBe(true);
  await rerender({ name: "A2", city: "Bergen" });
  // The name was edited and stays "B" despite the stored "A2"; the untouched city follows the new
  // value.
  expect(result.current.values).toEqual({ name: "B", city: "Bergen" });
  await act(async () => expect(await result.current.save()).toBe(true));
  expect(result.current.isDirty).toBe(false);
});
