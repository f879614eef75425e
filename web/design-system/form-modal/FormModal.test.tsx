/*
 * Runs the form dialog in a real browser page, with a router and a form around it, and checks what
 * reaches its callbacks. One dialog creates a record and serves nearly all the tests, while a
 * second one edits a record to cover a blocked submit button. The tests share the toast store,
 * which is emptied before each of them. Many expectations poll, because submitting, navigating and
 * moving the focus finish later than the key or click that began them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { z } from "zod";
import { deferred } from "@/foundation/async/promise-utils";
import { FROM_OUTSIDE } from "@/foundation/links/from-outside";
import { renderInApp } from "@/testing/render-in-app";
import { hasUnsavedChanges } from "../discard-changes-modal/unsaved-changes";
import { MultiPickerField, NumberField, TextField } from "../form/bound-fields";
import { Form } from "../form/Form";
import { requiredText, wholeNumber } from "../form/field-schemas";
import { useSchemaForm } from "../form/use-schema-form";
import { useToastStore } from "../toast/toasts";
import { FormModal } from "./FormModal";

/**
 * The limit is text in the form and a number in the output: "3" is submitted as 3.
 */
const schema = z.object({ name: requiredText("Enter a name."), limit: wholeNumber(1, 9), teams: z.array(z.string()) });
const DUPLICATE = new Error("already_exists");

interface Props {
  onSubmit: (values: z.output<typeof schema>) => unknown;
  onClose: () => void;
  resetAfterSubmit?: boolean;
  submitWhen?: "valid-and-changed";
}

function NewTag(props: Props) {
  // No option has the key "hidden". It stands for a saved choice that the picker can't show and
  // that must survive submitting.
  const form = useSchemaForm({ schema, saved: { name: "", limit: "3", teams: ["hidden"] } });
  return (
    <FormModal
      {...props}
      form={form}
      title="New tag"
      submitLabel="Create"
      errorMessage="Not created."
      getFieldErrors={(error) => (error === DUPLICATE ? { name: "Name taken." } : undefined)}
    >
      <TextField control={form.control} name="name" labelText="Name" />
      <NumberField control={form.control} name="limit" labelText="Limit" />
      <MultiPickerField control={form.control} name="teams" labelText="Teams" options={[{ key: "1", name: "Sales" }]} />
    </FormModal>
  );
}

/**
 * The reason is a text while nothing has changed and false from the first change on, which is what
 * frees the button.
 */
function EditTag() {
  const form = useSchemaForm({ schema: schema.pick({ name: true }), saved: { name: "vip" } });
  return (
    <FormModal
      form={form}
      title="Edit tag"
      submitLabel="Save"
      submitWhen="valid"
      submitBlockedReason={!form.isDirty && "Nothing has changed yet."}
      onSubmit={vi.fn()}
      onClose={vi.fn()}
    >
      <TextField control={form.control} name="name" labelText="Name" />
    </FormModal>
  );
}

/**
 * Options come last, so an `onSubmit` given here replaces the mock, and the returned one is then
 * not called. The history has two entries and starts at the second, "/", so that `goBack` has
 * "/before" to lead to. The outer form shows whether a submit event gets through to it.
 */
async function open(options: Partial<Props> = {}) {
  const calls = { onSubmit: vi.fn(), onClose: vi.fn(), onOuterSubmit: vi.fn() };
  const { router } = await renderInApp(
    <Form onSubmit={calls.onOuterSubmit}>
      <NewTag onSubmit={calls.onSubmit} onClose={calls.onClose} {...options} />
    </Form>,
    { at: ["/before", "/"] },
  );
  return { ...calls, router, goBack: () => router.navigate(-1) };
}

const name = page.getByLabelText("Name");
const create = page.getByRole("button", { name: "Create" });
/**
 * Read from the store, since no toasts are rendered here.
 */
const toasts = () => useToastStore.getState().toasts.map(({ content }) => content);

beforeEach(() => useToastStore.setState({ toasts: [] }));

test("focuses an invalid field, then sends the schema's output without submitting the form around it", async () => {
  const { onSubmit, onClose, onOuterSubmit } = await open();
  // The name is the only invalid field: the saved limit and teams pass the schema.
  await create.click();
  await expect.element(name).toHaveAccessibleDescription("Enter a name.");
  await expect.element(name).toHaveFocus();

  await page.getByRole("combobox").click();
  await page.getByRole("option", { name: "Sales" }).click();
  await name.click();
  // The blanks around the name are typed on purpose: the schema trims " vip " to "vip".
  await userEvent.keyboard(" vip {Enter}");
  await expect.poll(() => onClose).toHaveBeenCalledOnce();
  // First the schema's output, then the saved values as the form holds them, with the limit still
  // a text.
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith(
    { name: "vip", limit: 3, teams: ["hidden", "1"] },
    { name: "", limit: "3", teams: ["hidden"] },
  );
  expect(onOuterSubmit).not.toHaveBeenCalled();
});

test("can't be closed, sent again or left for a new sign-in while sending, and keeps its input for a second try", async () => {
  const { onSubmit, onClose } = await open();
  const request = deferred();
  // Only the first call waits for this promise. The second try gets undefined from the mock, which
  // counts as success.
  onSubmit.mockReturnValueOnce(request.promise);
  await name.fill("vip");
  // The first Enter sends. The second one, Escape and the click on Close all come while the
  // request is pending.
  await userEvent.keyboard("{Enter}{Enter}{Escape}");
  await page.getByRole("button", { name: "Close" }).click();
  expect(onSubmit).toHaveBeenCalledOnce();
  expect(hasUnsavedChanges()).toBe(true);

  request.reject(new Error("offline"));
  await expect.poll(toasts).toEqual(["Not created."]);
  expect(onClose).not.toHaveBeenCalled();
  await create.click();
  await expect.poll(() => onClose).toHaveBeenCalledOnce();
  expect(onSubmit).toHaveBeenLastCalledWith(expect.objectContaining({ name: "vip" }), expect.anything());
});

test("begins in the first text field, and asks before Escape or the way back loses what was typed", async () => {
  const { onClose, goBack } = await open();
  await expect.element(name).toHaveFocus();
  await userEvent.keyboard("vip{Escape}");
  const question = page.getByRole("dialog", { name: "You have unsaved changes" });
  await expect.element(question).toBeVisible();
  // This Escape closes only the question, and the dialog below keeps its text.
  await userEvent.keyboard("{Escape}");
  await expect.element(question).not.toBeInTheDocument();
  await expect.element(name).toHaveValue("vip");
  // `dispatchEvent` returns false once a listener has prevented the default, which is how a page
  // asks the browser to warn before unloading.
  expect(dispatchEvent(new Event("beforeunload", { cancelable: true }))).toBe(false);
  await goBack();
  await page.getByText("Discard changes").click();
  expect(onClose).toHaveBeenCalledOnce();
});

test("asks before a notification's click loses what was typed, and never when the page leads on by itself", async () => {
  const { onClose, router } = await open();
  await name.fill("vip");
  // Only the query changes here, so the input isn't at risk even though the navigation comes from
  // outside.
  await router.navigate("/?open=1", { state: FROM_OUTSIDE });
  // Another path, but without the state that marks a navigation from outside, so nobody is asked.
  await router.navigate("/next");
  await expect.element(page.getByRole("dialog")).toHaveAccessibleName("New tag");
  await router.navigate("/chat", { state: FROM_OUTSIDE });
  await expect.element(page.getByRole("dialog", { name: "You have unsaved changes" })).toBeVisible();
  // The navigation is held until the question is answered. Discarding then closes the dialog and
  // lets it go on to "/chat".
  expect(router.state.location.pathname).toBe("/next");
  await page.getByText("Discard changes").click();
  expect(onClose).toHaveBeenCalledOnce();
  await expect.poll(() => router.state.location.pathname).toBe("/chat");
});

test("the way back closes a dialog that outlives its screen", async () => {
  const { onClose, goBack } = await open();
  // Nothing has been typed, so no question comes between the navigation and the close.
  await goBack();
  await expect.poll(() => onClose).toHaveBeenCalledOnce();
});

test("shows a failure that belongs to a field under that field", async () => {
  // The very object that `getFieldErrors` compares with. Any other error would end in the "Not
  // created." toast.
  await open({ onSubmit: () => Promise.reject(DUPLICATE) });
  await name.fill("vip");
  await create.click();
  await expect.element(name).toHaveAccessibleDescription("Name taken.");
  expect(toasts()).toEqual([]);
});

test("starts over for another record", async () => {
  const { onClose } = await open({ resetAfterSubmit: true, submitWhen: "valid-and-changed" });
  // Neither condition holds yet: the empty name is invalid, and nothing differs from the saved
  // values.
  await expect.element(create).toBeDisabled();
  await name.fill("vip");
  await create.click();
  await expect.element(name).toHaveValue("");
  await expect.element(name).toHaveFocus();
  // The emptied name is invalid again, but its message must not show before somebody has tried to
  // submit.
  await expect.element(name).not.toHaveAccessibleDescription();
  await expect.element(create).toBeDisabled();
  expect(onClose).not.toHaveBeenCalled();
});

test("the first change frees a button that had a reason to be disabled", async () => {
  await renderInApp(<EditTag />);
  await name.click();
  // Wherever the click has put the caret, one more letter makes the value differ from "vip".
  await userEvent.keyboard("s");
  await expect.element(page.getByRole("button", { name: "Save" })).toBeEnabled();
});
