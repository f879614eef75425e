/*
 * Drives the custom forms list and editor in a browser against a sandbox, and checks both what the
 * screen shows and what ends up stored. Tests open a path, act through accessible names and read
 * forms back by name. A test that needs data before it renders opens the workspace first. Failures
 * are injected for a single request, and a colleague's changes are made through the API client
 * while the editor is open.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { fetchSegmentDefinitions } from "@/services/customer-data/segments/segments.list";
import { contactFormsClient } from "@/services/fernholt/contact-forms/contact-forms.instance";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as list from "./custom-forms.route";
import * as layout from "./custom-forms-layout.route";
import * as edit from "./editor/edit-form.route";
import * as create from "./editor/new-form.route";

/**
 * The layout is the parent route, so its guards run in these tests too. The child with the empty
 * path is the list.
 */
const routes = [
  routeOf("/settings/custom-forms", layout, [
    routeOf("", list),
    routeOf("new", create),
    routeOf(":contactFormID/edit", edit),
  ]),
];

const open = (path = "") => renderScreen(routes, { at: `/settings/custom-forms${path}` });
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Takes the last match, because a text can be on the page more than once and an assertion on
 * several elements would fail.
 */
const expectText = (text: string) => expect.element(page.getByText(text).last()).toBeVisible();
/**
 * One matching request is answered with 400 and the next goes through, so a test can repeat the
 * same action and see it succeed.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

/**
 * Throws unless exactly one form has the name, so a form that was created twice fails the test as
 * well.
 */
async function findForm(name: string) {
  const forms = (await contactForms.list.fetch()).map(contactForms.record.read).filter((form) => form?.name === name);
  if (forms.length !== 1 || !forms[0]) throw new Error(`${forms.length} forms are named ${name}`);
  return forms[0];
}

/**
 * Clicks one item after another, since a submenu's items exist only once its parent has been
 * opened.
 */
async function choose(menu: string, ...path: string[]) {
  await button(menu).click();
  for (const name of path) await page.getByRole("menuitem", { name, exact: true }).click();
}

test("a new form needs a question and a name of its own, publishes itself, and is created once", async () => {
  await open("/new");
  const publish = page.getByRole("switch", { name: "Publish form" });
  // The spaces check that names are compared after trimming: "Return request" is already taken.
  await page.getByLabelText("Form name").fill(" Return request ");
  await choose("Add element", "Form field", "Message");
  await button("Save as draft").click();
  await expectText("A form can't consist of messages only.");
  await expectText("Another form already has this name.");
  // A message asks nothing, so the form isn't published by itself yet.
  await expect.element(publish).not.toBeChecked();

  await choose("Add element", "Email");
  // Nobody has touched the switch; the email question alone turns it on.
  await expect.element(publish).toBeChecked();
  await page.getByLabelText("Form name").fill(" Newsletter ");
  // The first save fails and the second succeeds. Looking the form up by name afterwards proves
  // that just one was made, and that its name was stored without the spaces.
  await failOnce("contactForms");
  await button("Save and publish").click();
  await expectText("Couldn't create the form.");
  await button("Save and publish").click();
  await expect.element(page.getByRole("heading", { name: "Edit custom form" })).toBeVisible();
  // Arrays have to match in length here, so these two are the only fields; the message is stored
  // with the type "header".
  expect(await findForm("Newsletter")).toMatchObject({
    visible: true,
    version: 3,
    settings: { fields: [{ type: "header" }, { type: "email", required: true }] },
  });
});

test("a suggested customer field is created at once, outside qualification, and leaves the form when that fails", async () => {
  await openWorkspace();
  // Taken before the change and compared at the end, to show that the new customer field leaves
  // the segments alone.
  const segments = await fetchSegmentDefinitions();
  const { ID } = await findForm("Request a call");
  await open(`/${ID}/edit`);
  await expect.element(button("Add element")).toBeVisible();
  await failOnce("create_customer_property_definition");
  await choose("Add element", "Customer field", "Industry");
  await expectText("Couldn't create the customer field.");
  // The question must go again when its customer field couldn't be created, or the form would
  // refer to a field that doesn't exist.
  await expect.element(page.getByRole("group", { name: "Single choice" })).not.toBeInTheDocument();

  await choose("Add element", "Customer field", "Industry");
  await button("Save and publish").click();
  await expectText("Form saved.");
  // A new element goes to the end, hence at(-1). Its ID must be the created field's own and not
  // the temporary one used while the creation was pending.
  expect((await findForm("Request a call")).settings.fields?.at(-1)).toMatchObject({
    type: "customerField",
    value: "What industry are you in?",
    customerPropertyID: expect.not.stringContaining("pending"),
  });
  expect(await fetchSegmentDefinitions()).toEqual(segments);
});

test("a form with a deleted customer field can be published only once that is removed", async () => {
  await openWorkspace();
  const { ID, settings } = await findForm("Office planting quote");
  // No definition has the ID "gone", so a customer field that refers to it counts as deleted.
  const fields = settings.fields?.map((field) => ({ ...field, customerPropertyID: "gone" }));
  await contactFormsClient().update(ID, { settings: { fields } });
  // The update went past the cache, so the list has to be invalidated before the page opens.
  await contactForms.list.invalidate();
  await open();
  await expect.element(page.getByRole("switch", { name: "Publish Office planting quote" })).toBeDisabled();
  await page.getByText("Office planting quote").click();
  const publish = page.getByRole("switch", { name: "Publish form" });
  await expect.element(publish).toBeDisabled();
  const deleted = page.getByRole("group", { name: "Customer field no longer exists" });
  await deleted.getByRole("button", { name: "Delete element" }).click();
  // The form is already stored, so the switch saves the status at once, before the form itself is
  // saved.
  await publish.click();
  await expectText("Status changed.");
  await button("Save and publish").click();
  await expectText("Form saved.");
  expect(await findForm("Office planting quote")).toMatchObject({ visible: true, settings: { fields: { length: 2 } } });
});

test("the list changes a status, and duplicates and deletes a form", async () => {
  await open();
  const status = page.getByRole("switch", { name: "Publish Return request" });
  // The switch stays disabled until the customer fields are loaded, and a click before that would
  // do nothing.
  await expect.element(status).toBeEnabled();
  // Matching on the form's ID makes the status update fail, and not some other request.
  await failOnce((await findForm("Return request")).ID);
  await status.click();
  await expectText("Couldn't change the status.");
  // The switch flips before the answer arrives, so it has to return to its former state after the
  // failure.
  await expect.element(status).toBeChecked();

  await choose("Actions for Return request", "Duplicate");
  // The original is published, yet its copy must be a draft.
  await expect.element(page.getByRole("switch", { name: "Publish Copy of Return request" })).not.toBeChecked();
  await choose("Actions for Copy of Return request", "Delete");
  await button("Delete form").click();
  await expectText("Custom form deleted.");
  await expect.element(page.getByRole("table")).not.toHaveTextContent("Copy of");
});

test("who saves a form that a colleague has deleted is told so, and keeps what was typed", async () => {
  await openWorkspace();
  const [id = ""] = await contactForms.list.fetch();
  await open(`/${id}/edit`);
  const name = page.getByLabelText("Form name");
  await name.fill("Mine");
  // Deleted through the client, so the open editor doesn't hear of it before it saves.
  await unwrap(contactFormsClient().delete(id));
  await button("Save and publish").click();
  await expectText("This form no longer exists.");
  await expect.element(name).toHaveValue("Mine");
  await button("Cancel").click();
  await expect.element(page.getByRole("table")).toBeVisible();
});

test("a question that a colleague has reworded meanwhile is replaced only once the user knows of it", async () => {
  await openWorkspace();
  const { ID, settings } = await findForm("Request a call");
  await open(`/${ID}/edit`);
  await button("Best time to call").click();
  await page.getByLabelText("Question").fill("Mine");
  // Rewords every question, while the user has edited just one of them.
  const fields = settings.fields?.map((field) => ({ ...field, value: "Theirs" }));
  await unwrap(contactFormsClient().update(ID, { settings: { fields } }));
  await button("Save and publish").click();
  await expectText("This has been changed meanwhile.");
  // The first attempt was stopped with a notice; saving again confirms that the user wants to
  // replace the other wording.
  await button("Save and publish").click();
  await expectText("Form saved.");
  const stored = (await findForm("Request a call")).settings.fields?.map(({ value }) => value);
  // The two questions that the user left alone keep the colleague's wording, and only the edited
  // one is replaced.
  expect(stored).toEqual(["Theirs", "Theirs", "Mine"]);
});
