/*
 * Tests the customer field editors, from the parsing of typed text up to a row that saves through
 * the service. The parsing table calls the parser directly; the other tests run in a browser, work
 * an editor by clicks and keys, and compare what was saved and what is shown. Some render an
 * editor alone with a spy for saving, and rerender it with other props to stand for another
 * customer or a colleague's change. Those with a customer row use a sandbox workspace, so the
 * row's value comes from the customer data.
 */
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { useToastStore } from "@/design-system/toast/toasts";
import { deferred } from "@/foundation/async/promise-utils";
import { unwrap } from "@/foundation/http/api-client";
import { customerPropertiesClient } from "@/services/customer-data/customer-properties.instance";
import type {
  CustomerPropertyDefinition,
  CustomerPropertyType,
} from "@/services/customer-data/customer-properties.types";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { getCachedMergedCustomer, useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import { renderInApp } from "@/testing/render-in-app";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { CustomerPropertyRow } from "./CustomerPropertyRow";
import { formatFieldDate, parseCustomerPropertyInput } from "./field-values";
import { EditableCustomFieldDate } from "./picking-editors";
import {
  EditableCustomFieldNumber,
  EditableCustomFieldString,
  EditableCustomFieldText,
  EditableCustomFieldUrl,
  type TextEditorProps,
} from "./text-editors";

// An expected undefined stands for a refusal, while null is the accepted value of a blank text.
// "2026-13-01" has the shape of a date but no such month exists, and 2501 characters is one more
// than the limit.
test.each<[CustomerPropertyType, string, unknown]>([
  ["number", "  ", null],
  ["number", " 12.5 ", 12.5],
  ["number", "12e", undefined],
  ["link", "shop.example/a", "https://shop.example/a"],
  ["link", "javascript:alert(1)", undefined],
  ["link", "mailto:a@b.example", undefined],
  ["timestamp", "2026-13-01", undefined],
  ["bool", "false", false],
  ["text", "x".repeat(2501), undefined],
])("typed %s text, case %#", (type, text, value) => {
  expect(parseCustomerPropertyInput(type, text)).toMatchObject(value === undefined ? { ok: false } : { value });
});

type RenderEditor = (props: TextEditorProps) => ReactNode;

/**
 * Plays the parent that owns the value: a saved text comes back as the new prop, so the closed
 * editor shows it and can be opened by it again.
 */
function Field({ render, value: initial, onSave }: TextEditorProps & { render: RenderEditor }) {
  const [value, setValue] = useState(initial);
  function save(next: string): void {
    setValue(next);
    onSave(next);
  }
  return render({ value, onSave: save });
}

/**
 * Reads the customer from the query rather than from a prop, so that changes made elsewhere and
 * values taken back appear in the row.
 */
function CustomerRow({ customerId, definition }: { customerId: string; definition: CustomerPropertyDefinition }) {
  const { data } = useMergedCustomer(customerId);
  return <CustomerPropertyRow customer={data} definition={definition} />;
}

/**
 * Renders the editor and opens it through its first button, so a test can start typing at once.
 * The returned spy holds every save.
 */
async function edit(render: RenderEditor, initial = "") {
  const saved = vi.fn<(value: string) => void>();
  await renderInApp(<Field render={render} value={initial} onSave={saved} />);
  await page.getByRole("button").first().click();
  return saved;
}

// The second part is typed onto the first: "12e" is no number, but "12e1" is, and "shop" lacks the
// dot of a real host, but "shop.example" has it and gains its scheme. A single recorded save shows
// that the first Enter saved nothing.
test.each([
  [EditableCustomFieldNumber, "12e", "Please enter a valid number", "1", "12e1"],
  [EditableCustomFieldUrl, "shop", "Please enter a valid URL", ".example", "https://shop.example"],
])("an invalid entry keeps editor %# open until it is corrected", async (Editor, typed, message, rest, value) => {
  const saved = await edit((props) => <Editor {...props} />);
  await userEvent.keyboard(`${typed}{Enter}`);
  await expect.element(page.getByText(message)).toBeVisible();
  await userEvent.keyboard(`${rest}{Enter}`);
  expect(saved.mock.calls).toEqual([[value]]);
});

test("a text is saved at its limit, but not above it", async () => {
  const saved = await edit((props) => <EditableCustomFieldText {...props} maxLength={3} />);
  // Four characters exceed the limit of three, so this Enter must not save. After one is deleted,
  // "abc" is exactly at the limit and goes through.
  await userEvent.keyboard("abcd{Enter}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("This field can't exceed 3 characters.");
  await expect.element(page.getByRole("button", { name: "Save" })).toBeDisabled();
  await userEvent.keyboard("{Backspace}{Enter}");
  expect(saved.mock.calls).toEqual([["abc"]]);
});

test("a refused text waits for the next edit of its field until that is cancelled, whatever else is open meanwhile", async () => {
  const refusal = deferred();
  // The first save stays open until the test settles it; every later one is refused at once.
  const onSave = vi
    .fn()
    .mockResolvedValue(false)
    .mockReturnValueOnce(refusal.promise.then(() => false));
  // The key makes React mount a new editor for each customer, so a text that comes back can't have
  // been held in the component's own state.
  const renderField = (customer: string) => (
    <EditableCustomFieldText key={customer} field={`${customer} notes`} value={`About ${customer}`} onSave={onSave} />
  );
  const screen = await renderInApp(renderField("Ada"));
  const editor = page.getByRole("textbox");
  const open = (customer: string) => page.getByRole("button", { name: `About ${customer}` }).click();
  await open("Ada");
  await editor.fill("A long story");
  await userEvent.keyboard("{Enter}");
  // Ada's editor is gone before her save is refused, so the refused text must be kept although
  // nothing on screen belongs to it.
  await screen.rerender(renderField("Ben"));
  refusal.resolve();
  await open("Ben");
  await expect.element(editor).toHaveValue("About Ben");
  // Ben's text is left without saving or cancelling, to be looked for again at the end.
  await editor.fill("Unfinished");

  await screen.rerender(renderField("Ada"));
  // The refused text is offered in place of the stored one, and Enter sends it a second time. That
  // is refused too, so it is still there for the cancel that follows.
  await open("Ada");
  await expect.element(editor).toHaveValue("A long story");
  await userEvent.keyboard("{Enter}");
  expect(onSave.mock.calls.map(([text]) => text)).toEqual(["A long story", "A long story"]);
  await open("Ada");
  // Escape gives up the refused text, and the next opening starts from the stored value.
  await userEvent.keyboard("{Escape}");
  await open("Ada");
  await expect.element(editor).toHaveValue("About Ada");

  await screen.rerender(renderField("Ben"));
  // Cancelling Ada's text must not have touched the one kept for Ben.
  await open("Ben");
  await expect.element(editor).toHaveValue("Unfinished");
});

test("a refused entry replaces a colleague's newer one only once the user knows of it", async () => {
  const onSave = vi.fn().mockResolvedValue(false);
  const renderField = (value: string) => (
    <EditableCustomFieldString field="ada company" value={value} onSave={onSave} />
  );
  const screen = await renderInApp(renderField("Old"));
  await page.getByText("Old").click();
  await page.getByRole("textbox").fill("Mine");
  await userEvent.keyboard("{Enter}");
  // The colleague's value arrives after the refusal, so the kept "Mine" was written against a
  // value that is no longer current.
  await screen.rerender(renderField("Theirs"));
  // In the first pass Enter only brings up the notice, and the count stays at the one save made
  // before. In the second the user has been told, so the same Enter saves and the count is two,
  // with no further notice.
  for (const calls of [1, 2]) {
    await page.getByText("Theirs").click();
    await expect.element(page.getByRole("textbox")).toHaveValue("Mine");
    await userEvent.keyboard("{Enter}");
    expect(useToastStore.getState().toasts).toMatchObject([
      { content: expect.stringMatching(/^This has been changed/) },
    ]);
    expect(onSave).toHaveBeenCalledTimes(calls);
  }
});

test("a text that a colleague has changed meanwhile is replaced only once the user knows of it", async () => {
  await openWorkspace();
  // The id comes from a text definition that exists in the workspace, because the service has to
  // accept the value in the end. The name is the test's own.
  const { id = "" } = (await customerPropertyDefinitionsQuery.fetch()).find(({ type }) => type === "text") ?? {};
  const { customer_id } = await sandbox.startChat({ text: "Hi" });
  await renderScreen(<CustomerRow customerId={customer_id} definition={{ id, name: "Notes", type: "text" }} />);
  const editor = page.getByRole("textbox");
  await page.getByText("Add value").click();
  await editor.fill("Mine");
  // Written straight through the client while the editor is open, as a change from elsewhere would
  // be.
  await unwrap(customerPropertiesClient().setValues({ customer_id, properties: { [id]: "Theirs" } }));
  // Waits until the new value is in the cache, so that Save is clicked when this side can already
  // know of the change.
  await expect.poll(() => getCachedMergedCustomer(customer_id)?.customer_properties?.[id]?.value).toBe("Theirs");
  await page.getByRole("button", { name: "Save" }).click();
  await expect.element(page.getByText("This has been changed meanwhile.")).toBeVisible();
  // The first Save was held back and the row shows the colleague's value, yet opening it brings
  // back the user's text. The second Save then replaces the value.
  await page.getByText("Theirs", { exact: true }).click();
  await expect.element(editor).toHaveValue("Mine");
  await page.getByRole("button", { name: "Save" }).click();
  await expect.element(page.getByText("Customer info updated.")).toBeVisible();
  await expect.element(page.getByText("Mine", { exact: true })).toBeVisible();
});

test("a day is saved as a plain date, stays when it is chosen again, and is cleared at once", async () => {
  const saved = await edit((props) => <EditableCustomFieldDate {...props} />, "2026-03-10");
  // Choosing the 12th saves without a further step. Enter then chooses the same day again, which
  // adds no save, so only the new day and the clearing are recorded.
  await page.getByRole("grid").getByText("12", { exact: true }).click();
  await page.getByText(formatFieldDate("2026-03-12")).click();
  await userEvent.keyboard("{Enter}");
  await page.getByText(formatFieldDate("2026-03-12")).click();
  await page.getByRole("button", { name: "Clear date" }).click();
  expect(saved.mock.calls).toEqual([["2026-03-12"], [""]]);
});

test("a yes/no field sends a boolean, and a refused value is taken back", async () => {
  await openWorkspace();
  const { customer_id } = await sandbox.startChat({ text: "Hi" });
  // The workspace has no definition with this id, so the service refuses the value.
  await renderScreen(
    <CustomerRow customerId={customer_id} definition={{ id: "unknown", name: "Member", type: "bool" }} />,
  );
  await page.getByText("Add value").click();
  await page.getByRole("option", { name: "No" }).click();
  await expect.element(page.getByText("Couldn't update customer info.")).toBeVisible();
  await expect.element(page.getByText("Add value")).toBeVisible();
  // The log must show a bare false; the option's key is the string "false", which would appear in
  // quotes.
  expect(JSON.stringify(await sandbox.getLog())).toContain('"unknown":false');
});
