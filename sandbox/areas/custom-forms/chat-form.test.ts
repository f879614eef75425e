/*
 * Takes a customer field in a custom form through its whole round trip. Each row creates a form
 * with one such field, reads it back as a chat form, sends a visitor's answer and then looks at
 * the customer's record. The steps depend on each other: the form's ID is needed to read and to
 * answer it, and the visitor's ID to send the answer and to check it.
 */
import { expect, test } from "vitest";
import { idFrom } from "../../core/ids";
import { startSandbox } from "../../testing/start-sandbox";
import { DOMAIN } from "../team/sample";

const FORMS = "/services/fernholt/v1/contactForms";

// The columns are the customer field's name, the chat field type it should become, the answer as
// sent, and the stored value. Undefined marks answers that must leave nothing behind, whereas an
// unticked checkbox does store false.
test.each([
  ["Company", "question", { answer: "Lind & Co" }, "Lind & Co"],
  ["Company", "question", { answer: "" }, undefined],
  ["Light", "radio", { answer: { id: "2", label: "Dark" } }, "Dark"],
  ["Light", "radio", { answer: { id: "3", label: "Gone" } }, undefined],
  ["Newsletter", "checkbox", { answers: [{ label: "Yes, please" }] }, true],
  ["Newsletter", "checkbox", { answers: [] }, false],
  ["Next delivery", "date", { answer: "2031-05-04" }, "2031-05-04"],
])("the customer field %s is asked as a %s, and %j is stored as %j", async (name, type, answer, value) => {
  const sandbox = await startSandbox();
  const token = await sandbox.signIn();
  // Has to give the same ID as the sample's customer field of that name, or the form would fall
  // back to the element's own type, which has no chat equivalent.
  const customerPropertyID = idFrom(`customer field ${name}`);
  const settings = { fields: [{ ID: "a", type: "customerField", value: name, customerPropertyID }] };
  const form = { name, teamID: "", qtroGroupIDs: [], visible: true, settings };
  const { ID } = (await sandbox.call(FORMS, form, { token })).body;
  // Who sends it needs no access to tickets.
  const reading = { token: await sandbox.signIn(`liam@${DOMAIN}`), method: "GET" };
  const chatForm = await sandbox.call(`${FORMS}/chatForm?organizationID=x&formID=${ID}`, null, reading);
  expect(chatForm.body.fields).toMatchObject([{ id: "a", type }]);
  expect((await sandbox.call(`${FORMS}/${ID}`, null, reading)).body).toMatchObject({ name });

  const { customer_id } = (await sandbox.call("/sandbox/visitors", { url: `https://${DOMAIN}/` })).body;
  const events = [{ type: "filled_form", form_id: ID, fields: [{ id: "a", type, ...answer }] }];
  expect((await sandbox.call(`/customer/events?as=${customer_id}`, { events })).status).toBe(200);
  const customer = await sandbox.call(
    "/services/quintaro/v3.6/agent/action/get_customer",
    { id: customer_id },
    { token },
  );
  expect(customer.status).toBe(200);
  // The optional chaining lets a customer without the property, or without properties at all, pass
  // for the rows that expect undefined.
  expect(customer.body.customer_properties?.[customerPropertyID]?.value).toBe(value);
});
