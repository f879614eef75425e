/*
 * Drives `FormRow` in a browser against a test store. `showForm` adds one event to the store,
 * renders `Rows` and records the requests that the forms emit. The tests then play the server:
 * they resolve or reject a recorded request, or emit the outcome of a customer update. What the
 * user sees is checked on the page, and what was kept or sent is checked in the store and in the
 * recorded requests.
 */
import { describe, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { getFormDraft, saveFormDraft } from "../store/drafts";
import { quintaroChatId } from "../store/ids";
import type { EventProperties, WidgetFormField } from "../store/records.types";
import { useWidgetSelector } from "../store/store-context";
import type { WidgetStoreEvents } from "../store/store-events.types";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { FormRow } from "./FormRow";

/**
 * Exact, because button names overlap: "Submit" would otherwise also match "Submit an email".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Matches a part of the name, so "Phone" also finds a field labelled "Phone (optional)".
 */
const field = (name: string) => page.getByRole("textbox", { name });
/**
 * The value is the position as text: in options("Orders", "Returns"), "Returns" has the value "1".
 * The expected answers below hold these values, not the labels.
 */
const options = (...labels: string[]) => labels.map((label, index) => ({ label, value: `${index}` }));

/**
 * Renders nothing unless the widget is maximized, so minimizing unmounts the forms. What a form
 * shows after that must have been kept outside its components.
 */
function Rows() {
  const { events, isOpen } = useWidgetSelector((store) => ({
    events: store.getEvents(quintaroChatId),
    isOpen: store.getApplicationState("visibility").state === "maximized",
  }));
  return isOpen && events.map((event) => <FormRow key={event.id} chatId={quintaroChatId} event={event} />);
}

/**
 * The type also serves as the event's id, which is why the draft of a plain form is found under
 * "form".
 */
async function showForm(
  properties: EventProperties,
  application: Parameters<typeof createTestWidgetStore>[0] = {},
  type = "form",
) {
  // Spread last, so that a test can switch the confirmation off. With it on, the tests emit
  // `customer_update_succeeded` or `customer_update_failed` themselves.
  const store = createTestWidgetStore({ confirmsCustomerUpdates: true, ...application });
  const requests: WidgetStoreEvents["request_update_event"][] = [];
  store.on("request_update_event", (request) => requests.push(request));
  const rates: unknown[] = [];
  // Keeps one entry per chat update, in order. A rating that is taken back shows up as null, not
  // as a missing entry.
  store.on("request_update_chat", ({ data }) => rates.push(data.properties?.rate));
  store.addEvent(quintaroChatId, { id: type, type, author: TEST_AGENT_ID, properties });
  await renderTestWidget(store, <Rows />);
  return { store, requests, rates };
}

describe("a form in steps", () => {
  // These make two steps: the e-mail and phone questions come first, the topics and the team
  // second.
  const fields: WidgetFormField[] = [
    { type: "email", name: "contact.email", label: "Email", required: true },
    { type: "phone", name: "phone", label: "Phone" },
    { type: "checkbox", name: "topics", label: "Topics", options: options("Orders", "Returns") },
    { type: "select", name: "team", label: "Team", options: options("Sales", "Support") },
  ];
  const withPolicy = { config: { features: { privacyPolicy: { enabled: true, text: "We keep your data safe." } } } };

  test("checks each step, and keeps the answers through minimizing and a failed send", async () => {
    const { store, requests } = await showForm({ formType: "prechat", fields }, withPolicy);
    // The required address is still empty, so the first step must not be left.
    await button("Next").click();
    await expect.element(page.getByText("Please fill in the required fields.")).toBeVisible();
    await field("Email").fill("ada@example.com");
    await field("Country code").fill("48");
    await field("Phone").fill("600");
    // A number that is too short is not reported while it is typed, only when the step is checked.
    await expect.element(page.getByText("Invalid phone number")).not.toBeInTheDocument();
    await button("Next").click();
    await expect.element(page.getByText("Invalid phone number")).toBeVisible();
    // The code was typed as "48" without a plus and the number with spaces, yet "+48600100200" is
    // what gets sent.
    await field("Phone").fill("600 100 200");
    await userEvent.keyboard("{Enter}");

    await expect.element(page.getByText("2/2")).toBeVisible();
    await expect.element(page.getByText("We keep your data safe.")).toBeVisible();
    await page.getByRole("checkbox", { name: "Returns" }).click();
    // Waiting for "2/2" to vanish makes sure that the form was really unmounted before it is
    // opened again. The step and the choice of "Returns" must both survive this.
    store.setApplicationState({ visibility: { state: "minimized" } });
    await expect.element(page.getByText("2/2")).not.toBeInTheDocument();
    store.setApplicationState({ visibility: { state: "maximized" } });
    await page.getByRole("combobox", { name: "Team" }).selectOptions("Support");

    // Sent by keyboard, so that the test can check that the focus stays on the button after the
    // failure and that a second Enter sends again.
    (button("Start the chat").element() as HTMLElement).focus();
    await userEvent.keyboard("{Enter}");
    await expect.poll(() => requests).toHaveLength(1);
    // Plays the server's refusal. The form must say so and keep its answers for the next attempt.
    requests[0]?.reject(new Error("Refused"));
    await expect.element(page.getByText(/couldn't reach the server/)).toBeVisible();
    await expect.element(button("Start the chat")).toHaveFocus();
    await userEvent.keyboard("{Enter}");
    // The second request carries everything from both steps. "Returns" and "Support" are each
    // second in their options, hence "1" for both.
    await expect
      .poll(() => requests[1]?.data.properties?.answers)
      .toEqual({ "contact.email": "ada@example.com", phone: "+48600100200", topics: ["1"], team: "1" });
  });

  test("that begins with the phone question takes the number at once", async () => {
    // Without the address, the phone question comes first. Its calling code stands before the
    // number, but the focus must go to the number.
    await showForm({ formType: "prechat", fields: fields.slice(1) });
    await expect.element(field("Phone")).toHaveFocus();
  });

  test("is given up when it is left empty, but not while it is being filled in in another tab", async () => {
    const { store } = await showForm({ formType: "prechat", fields: fields.slice(0, 1) });
    // Clicks into the field and tabs backwards out of the form, then reports the draft that is
    // left.
    const leave = async () => {
      await field("Email").click();
      await userEvent.tab({ shift: true });
      return getFormDraft(store, "form");
    };
    // Typing and clearing ends with the same empty field as at the start, so leaving the form
    // drops the draft.
    await field("Email").fill("ada@");
    await field("Email").fill("");
    expect(await leave()).toBeUndefined();
    // Writing to the store directly plays the other tab. The kept answers are no longer the
    // initial ones, so leaving the form here must not delete them.
    saveFormDraft(store, "form", { answers: { "contact.email": "ada@" } });
    expect(await leave()).toBeDefined();
  });

  test("rates the chat at once, and clears the thumb and its comment on the second press", async () => {
    const rating: WidgetFormField[] = [
      { type: "rating", name: "rating", label: "How was it?" },
      { type: "textarea", name: "rateComment", label: "Comment", dependOn: "rating" },
    ];
    const { requests, rates } = await showForm({ formType: "postchat", fields: rating }, withPolicy);
    const thumb = page.getByRole("radio", { name: "Rate as good" });
    await thumb.click();
    await expect.element(thumb).toBeChecked();
    // Checked before Submit is pressed: the rating travels as a chat update of its own, apart from
    // the form's answers.
    expect(rates).toEqual(["good"]);
    await field("Comment").fill("Great");
    // Pressing the chosen thumb again takes the rating back. The comment depends on the rating, so
    // its field goes too.
    await thumb.click();
    expect(rates).toEqual(["good", null]);
    await expect.element(field("Comment")).not.toBeInTheDocument();
    // The policy text is switched on in this test as well, but a "postchat" form does not show it.
    await expect.element(page.getByText("We keep your data safe.")).not.toBeInTheDocument();
    await button("Submit").click();
    // The comment "Great" was typed but must not be sent, since the rating it belonged to is gone.
    await expect.poll(() => requests[0]?.data.properties?.answers).toEqual({ rating: "", rateComment: "" });
  });

  test("lists its answers once answered, collapsed when they are long", async () => {
    // Gives the first `count` questions the same two answers. Two questions stay short enough to
    // show whole, four are collapsed.
    const answered = (count: number) =>
      fields.slice(0, count).map((question) => ({ ...question, answer: ["One", "Two"] }));
    const { store } = await showForm({ formType: "prechat", answered: true, fields: answered(2) });
    // Label and answer stand in separate elements, so their text runs together without a space.
    await expect.element(page.getByRole("listitem").first()).toHaveTextContent("EmailOne, Two");
    await expect.element(button("Show more")).not.toBeInTheDocument();

    store.addEvent(quintaroChatId, {
      id: "long",
      type: "form",
      author: TEST_AGENT_ID,
      properties: { answered: true, fields: answered(4) },
    });
    await button("Show more").click();
    await expect.element(button("Show less")).toHaveAttribute("aria-expanded", "true");
    // Both forms are on the page: two items from the first and four from the second.
    expect(page.getByRole("listitem").elements()).toHaveLength(6);
  });
});

test("the rating form asks one question after the other, and rates the chat at once", async () => {
  const { requests, rates } = await showForm({
    formType: "postchat",
    fields: [
      { type: "radio", name: "first", label: "First time?", required: true, options: options("Yes", "No") },
      { type: "radio", name: "solved", label: "Solved?", options: options("Solved", "Open") },
      { type: "rating", name: "rating", label: "Rate us", required: true },
      { type: "textarea", name: "rateComment", label: "Comment", dependOn: "rating" },
    ],
  });
  // The second question must wait for the first one's answer.
  await expect.element(page.getByText("Solved?")).not.toBeInTheDocument();
  await page.getByRole("radio", { name: "Yes" }).click();
  await page.getByRole("radio", { name: "Open" }).click();
  await button("Rate as bad").click();
  expect(rates).toEqual(["bad"]);
  // The comment field takes the focus by itself, so the text can be typed without clicking into
  // it.
  await expect.element(field("Comment")).toHaveFocus();
  await userEvent.keyboard("Slow");
  await button("Submit").click();
  // "Yes" is the first option and "Open" the second, hence "0" and "1". The rating is sent here
  // again, together with its comment.
  await expect
    .poll(() => requests[0]?.data.properties?.answers)
    .toEqual({ first: "0", solved: "1", rating: "bad", rateComment: "Slow" });
});

describe("the e-mail prompt", () => {
  test("keeps half an address through minimizing", async () => {
    const { store } = await showForm({}, {}, "email_prompt");
    // Half an address cannot be submitted, so it has to be kept as typed text, apart from the
    // customer's e-mail address.
    await field("Leave your email").fill("ada@");
    store.setApplicationState({ visibility: { state: "minimized" } });
    await expect.element(field("Leave your email")).not.toBeInTheDocument();
    store.setApplicationState({ visibility: { state: "maximized" } });
    await expect.element(field("Leave your email")).toHaveValue("ada@");
  });

  test("lets the browser refuse an address without a top-level domain", async () => {
    const { store } = await showForm({}, { confirmsCustomerUpdates: false }, "email_prompt");
    // An e-mail input accepts `ada@example` by the HTML standard, so this holds only while the
    // prompt sets a stricter constraint of its own.
    await field("Leave your email").fill("ada@example");
    await userEvent.keyboard("{Enter}");
    await expect.element(field("Leave your email")).toBeInvalid();
    expect(store.getSessionUser().email).toBeNull();
  });

  test("keeps the editor and the old address when the update fails", async () => {
    const { store } = await showForm({}, {}, "email_prompt");
    await field("Leave your email").fill("ada@example.com");
    await button("Submit an email").click();
    // The success of another field must not settle the pending address. Only the failure that
    // follows, for "email", does.
    store.emit("customer_update_succeeded", { field: "name" });
    store.emit("customer_update_failed", { field: "email" });
    await expect.element(page.getByText(/couldn't reach the server/)).toBeVisible();
    expect(store.getSessionUser().email).toBeNull();

    // Nothing is typed again: the editor still holds the address from the failed attempt.
    await button("Submit an email").click();
    store.emit("customer_update_succeeded", { field: "email" });
    await expect.element(button("ada@example.com")).toBeEnabled();
    // Once the chat has moved on to another thread, the address stays visible but can no longer be
    // edited.
    store.updateChat(quintaroChatId, { properties: { lastThread: "later" } });
    await expect.element(button("ada@example.com")).toBeDisabled();
    await expect.element(button("Edit an email")).not.toBeInTheDocument();
  });

  test("sends an address to whoever asks for it, also a known one, and stores it after that", async () => {
    const fields: WidgetFormField[] = [
      { type: "information", name: "thanks", label: "Thanks!" },
      { type: "email", name: "email", label: "Leave your email" },
    ];
    const { store, requests } = await showForm({ formType: "ask_for_email", fields });
    // The form has to work without a current agent too.
    store.updateChat(quintaroChatId, { properties: { currentAgent: null } });
    await field("Leave your email").fill("ada@example.com");
    await button("Submit an email").click();
    await expect.poll(() => requests).toHaveLength(1);
    // The address goes to the form's request first. The customer's record changes only after that
    // request is resolved.
    expect(store.getSessionUser().email).toBeNull();
    requests[0]?.resolve();
    await expect.poll(() => store.getSessionUser().email).toBe("ada@example.com");
    store.emit("customer_update_succeeded", { field: "email" });
    // The address is known by now, but whoever asks must still get it, so a second request is
    // expected.
    await button("Submit an email").click();
    await expect.poll(() => requests).toHaveLength(2);
  });

  test("goes on to phone number and name, which can be skipped", async () => {
    // With this feature on, the prompt goes on to phone number and name after the address.
    const { store } = await showForm(
      {},
      { confirmsCustomerUpdates: false, config: { features: { zideVaz: { enabled: true } } } },
      "email_prompt",
    );
    await field("Leave your email").fill("ada@example.com");
    await userEvent.keyboard("{Enter}");
    await field("Country code").fill("+44");
    // "+44" with "77" is too short and is refused. With "7700 900123" it is stored as
    // "+447700900123", without the space.
    await field("Phone").fill("77");
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByText("Invalid phone number")).toBeVisible();
    await field("Phone").fill("7700 900123");
    await userEvent.keyboard("{Enter}");
    await expect.element(field("Name")).toHaveFocus();
    // Clicking elsewhere leaves the name field empty, which counts as skipping it: the prompt
    // completes and the stored name stays null.
    await page.getByText("Thanks! If you leave").click();
    await expect.element(button("Name (optional) Skipped")).toBeVisible();
    await expect.element(page.getByText(/all set/)).toBeVisible();
    expect(store.getSessionUser()).toMatchObject({
      email: "ada@example.com",
      phoneNumber: "+447700900123",
      name: null,
    });
  });

  test("asks the next question without taking the caret from a message", async () => {
    const { store } = await showForm(
      {},
      { confirmsCustomerUpdates: false, config: { features: { zideVaz: { enabled: true } } } },
      "email_prompt",
    );
    await field("Leave your email").fill("ada@example.com");
    // Set before the address is sent, so that the phone question appears while the customer is
    // writing a message. It must show up without taking the focus.
    store.setApplicationState({ isMessageBoxFocused: true });
    await userEvent.keyboard("{Enter}");
    await expect.element(field("Phone")).toBeVisible();
    await expect.element(field("Phone")).not.toHaveFocus();
  });

  test("passes over what is known already", async () => {
    const { store } = await showForm(
      {},
      { confirmsCustomerUpdates: false, config: { features: { zideVaz: { enabled: true } } } },
      "email_prompt",
    );
    // With the name known beforehand, the prompt must go from the phone number straight to the
    // end.
    store.updateUser(store.getSessionUserId(), { name: "Ada" });
    await field("Leave your email").fill("ada@example.com");
    await userEvent.keyboard("{Enter}");
    await field("Phone").fill("7700 900123");
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByText(/all set/)).toBeVisible();
  });
});
