/*
 * Runs the form screens in a browser against a sandbox that logs calls and can make them fail. A
 * test opens a route, edits through roles and labels, and then checks the page, the stored form or
 * the logged payloads. Writes made directly through the clients play a colleague who saves at the
 * same time. Where a test has to prepare data, it calls `openWorkspace` first, seeds through the
 * clients and only then opens the screen.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { surveyQuery } from "@/services/configuration/forms/forms.get";
import { formsClient } from "@/services/configuration/forms/forms.instance";
import { privacyNoticeRequest } from "@/services/configuration/forms/privacy-notice-property";
import { groupsClient } from "@/services/configuration/groups/groups.instance";
import { propertiesClient } from "@/services/configuration/properties/properties.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as index from "./forms-index.route";
import * as layout from "./forms-page-layout.route";
import * as noResponse from "./no-response/no-response.route";
import * as offline from "./offline/offline.route";
import * as privacyNotice from "./privacy-notice/privacy-notice.route";
import * as postChat from "./survey/post-chat.route";
import * as preChat from "./survey/pre-chat.route";

/**
 * The `Start` heading of the first route is what the permission test looks for after its redirect.
 * The privacy notice is mounted beside the forms layout, not inside it.
 */
const routes = [
  routeOf("/settings", { default: () => <h1>Start</h1> }),
  routeOf("/settings/forms", layout, [
    routeOf("", index),
    routeOf("pre-chat", preChat),
    routeOf("post-chat", postChat),
    routeOf("no-response", noResponse),
    routeOf("offline", offline),
  ]),
  routeOf("/settings/customers/privacy-notice", privacyNotice),
];

const open = (path: string) => renderScreen(routes, { at: `/settings/${path}` });
/**
 * `exact` keeps a string from matching longer names. A regular expression such as `/^Save/` is for
 * tests where the button may read "Save as draft" or "Save and publish", depending on the switch.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
const card = (name: string) => page.getByRole("group", { name, exact: true });
const showInWidget = () => page.getByRole("switch", { name: "Show in widget" });
const preview = () => page.getByRole("complementary");
/**
 * Takes the last match, because a locator that finds two elements with the same words would be
 * ambiguous.
 */
const expectToast = (text: string) => expect.element(page.getByText(text).last()).toBeVisible();
/**
 * A missing Cancel button is the sign that no unsaved edits are left. On a form that nobody has
 * edited this passes at once, so it has to follow an edit.
 */
const expectSaved = () => expect.element(button("Cancel")).not.toBeInTheDocument();
/**
 * With `times: 1` the next matching call fails and the one after it passes, so a test can press
 * the same button again to retry.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });
/**
 * Gives the pre-chat labels in field order, read through the query and not from the page, to tell
 * what is stored from what the editor shows.
 */
const readLabels = async (groupId: number) =>
  (await surveyQuery.fetch({ type: "prechat", groupId })).fields.map(({ label }) => label);

/**
 * Returns payloads in log order. Calls that a test makes itself through the clients are logged
 * too, which is why some tests look at the last entry only or count a colleague's write.
 */
async function listPayloads(action: string) {
  return (await sandbox.getLog()).filter(({ name }) => name.endsWith(action)).map(({ payload }) => payload);
}

async function addElement(name: string) {
  await button("Add element").click();
  await page.getByRole("menuitem", { name }).click();
}

async function pick(picker: string, option: string) {
  await page.getByRole("combobox", { name: picker }).click();
  await page.getByRole("option", { name: option }).click();
}

test("a new question shows in the preview, survives a failed save and keeps its id from then on", async () => {
  await open("forms?group=1");
  await addElement("Short answer");
  // The keyboard types into whatever has the focus, so the test waits until the new question has
  // it.
  await expect.element(card("Short answer").getByLabelText("Question")).toHaveFocus();
  await userEvent.keyboard("Order number");
  await card("Email").getByRole("button", { name: "Delete element" }).click();
  await expect.element(preview().getByText("Order number")).toBeInTheDocument();
  await failOnce("update_form");
  await button("Save as draft").click();
  await expectToast("Couldn't save changes.");
  await button("Save as draft").click();
  await expectSaved();
  // After one failed and one repeated save, the new question must be stored exactly once and the
  // deleted Email must be gone.
  const { fields } = await surveyQuery.fetch({ type: "prechat", groupId: 1 });
  expect(fields.map(({ label }) => label)).toEqual(["Name", "Order number"]);

  await card("Short answer").getByText("Required").click();
  await button("Save as draft").click();
  await expectSaved();
  // The spread carries over everything that the first save stored, the id included. A second save
  // that created the question anew, instead of updating it, would fail here.
  expect((await surveyQuery.fetch({ type: "prechat", groupId: 1 })).fields[1]).toEqual({
    ...fields[1],
    required: true,
  });
});

test("the preview turns to the step of the card being edited, and leaves the focus there", async () => {
  await open("forms/pre-chat");
  await expect.element(preview().getByText("E-mail")).toBeInTheDocument();
  await button("What is it about?").click();
  await expect.element(preview().getByText("What is it about?")).toBeInTheDocument();
  // The preview has changed its step by now, and the focus must still be in the opened card.
  await expect.element(button("Single choice picker")).toHaveFocus();
  await button("Name").click();
  await expect.element(preview().getByText("What is it about?")).not.toBeInTheDocument();
});

test("a choice that is left blank for the next one doesn't move its button away from the click", async () => {
  await open("forms/pre-chat");
  await addElement("Single choice list");
  // The first click is expected to add Choice 3, so the loop goes through 3, 4 and 5 and leaves
  // each of them blank.
  for (let choice = 3; choice < 6; choice++) {
    // The delay holds the mouse button down for 100 ms. The blank choice loses the focus on the
    // press, so a layout that shifted before the release would make the click miss the button.
    await button("Add choice").click({ delay: 100 });
    await expect.element(page.getByRole("textbox", { name: `Choice ${choice}` })).toHaveFocus();
  }
});

test("team routing is refused until each department has a team", async () => {
  await open("forms/pre-chat");
  await addElement("Team routing");
  await pick("Assign team for Option 1", "Sales");
  // Option 2 has no team yet, but the hint stays hidden until a save has been tried.
  await expect.element(page.getByText("Select team")).not.toBeInTheDocument();
  await button("Save and publish").click();
  await expectToast("Required fields are missing.");
  await expect.element(page.getByText("Select team")).toBeVisible();
  await button("Remove option 2").click();
  await button("Save and publish").click();
  await expectSaved();
  const { fields } = await surveyQuery.fetch({ type: "prechat", groupId: 0 });
  // Option 2 was removed, so one department remains, with the group that was picked for Option 1.
  expect(fields.at(-1)?.answers).toEqual([{ label: "Team 1", destination_group: 1 }]);
});

test("team routing from the time of several teams can be removed, and isn't offered again", async () => {
  // Opened ahead of the screen, so that the old routing question is stored and the teams are
  // deleted before the form loads.
  await openWorkspace();
  const answers = [{ label: "Sales", destination_group: 1 }];
  const routing = { type: "group", label: "Choose a department", required: true, answers } as const;
  await formsClient().updateSurvey({ type: "prechat", groupId: 0 }, { enabled: true, fields: [routing] });
  for (const id of [1, 2, 3]) await unwrap(groupsClient().delete({ id }));
  await open("forms/pre-chat");
  await card("Choose a department").getByRole("button", { name: "Delete element" }).click();
  await button("Add element").click();
  // An entry that must exist is awaited first. Without it, the absence check below would also pass
  // while the menu is still closed.
  await expect.element(page.getByRole("menuitem", { name: "Short answer" })).toBeVisible();
  await expect.element(page.getByRole("menuitem", { name: "Team routing" })).not.toBeInTheDocument();
});

test("publishing sends the stored form, with a colleague's newer questions and without unsaved ones", async () => {
  await open("forms/pre-chat?group=2");
  await addElement("Phone");
  const theirs = { type: "question", label: "Theirs", required: false } as const;
  await formsClient().updateSurvey({ type: "prechat", groupId: 2 }, { fields: [theirs] });
  // The switch publishes at once, while the added Phone question is still an unsaved edit.
  await showInWidget().click();
  await expectToast("Changes saved.");
  // Neither the unsaved Phone question nor the list that the editor had loaded was sent; the
  // colleague's question is all that is stored.
  expect(await readLabels(2)).toEqual(["Theirs"]);
  await button("Cancel").click();
  await expect.element(card("Phone")).not.toBeInTheDocument();
  // Cancel drops the unsaved question but doesn't take back the switch, which was stored on its
  // own.
  await expect.element(showInWidget()).toBeChecked();
});

test("a save keeps the questions that a colleague has stored meanwhile, and whether the form is shown", async () => {
  await open("forms/pre-chat?group=1");
  await addElement("Phone");
  const key = { type: "prechat", groupId: 1 } as const;
  const { fields } = await surveyQuery.fetch(key);
  const theirs = { type: "question", label: "Theirs", required: false } as const;
  await expect.element(showInWidget()).not.toBeChecked();
  // The colleague adds a question and also turns the form on, while this editor still shows it as
  // off.
  await formsClient().updateSurvey(key, { enabled: true, fields: [...fields, theirs] });
  await button(/^Save/).click();
  await expectSaved();
  await expect.element(showInWidget()).toBeChecked();
  // The expected order is the questions from before, then the colleague's, then the one added
  // here.
  expect(await readLabels(1)).toEqual([...fields.map(({ label }) => label), "Theirs", "What is your phone number?"]);
});

test("a colleague's wording of a question is replaced only once the user knows of it", async () => {
  await open("forms/pre-chat");
  await button("What is it about?").click();
  await page.getByLabelText("Question").fill("Mine");
  const key = { type: "prechat", groupId: 0 } as const;
  const { fields } = await surveyQuery.fetch(key);
  // Renames every question, the one being edited as well as those that this user hasn't touched.
  await formsClient().updateSurvey(key, { fields: fields.map((field) => ({ ...field, label: "Theirs" })) });
  await button(/^Save/).click();
  // The first press only announces the conflict. The second one counts as the user's consent to
  // replace the other wording.
  await expectToast("This has been changed meanwhile.");
  await button(/^Save/).click();
  await expectSaved();
  // Of four questions only the last was edited here. It becomes "Mine", and the other three keep
  // the colleague's label because an untouched question isn't written back.
  expect(await readLabels(0)).toEqual(["Theirs", "Theirs", "Theirs", "Mine"]);
});

test("a save that ends after the team was switched stays out of the other team's editor", async () => {
  await open("forms/pre-chat?group=1");
  await addElement("Phone");
  // Taken before the spy replaces the method, so that the held call can still reach the sandbox
  // once it is released.
  const { updateSurvey } = formsClient();
  let release = () => {};
  const gate = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Holds back one save only. It stays pending until `release` runs, which leaves time to switch
  // the team in between.
  vi.spyOn(formsClient(), "updateSurvey").mockImplementationOnce((...request) =>
    gate.then(() => updateSurvey(...request)),
  );
  await button("Save as draft").click();
  await pick("Set up for team", "Orders");
  // The edits still count as unsaved while the save is pending, so switching the team asks about
  // them first.
  await button("Discard changes").click();
  await expect.element(page.getByRole("group", { name: /phone/i })).not.toBeInTheDocument();
  release();
  await expectToast("Changes saved.");
  await expect.element(card("Email")).toBeVisible();
  await expect.element(page.getByRole("group", { name: /phone/i })).not.toBeInTheDocument();
  // Team 1 ends with its two questions and the added Phone, three in all, and team 2 still has its
  // own two.
  expect([await readLabels(1), await readLabels(2)].map(({ length }) => length)).toEqual([3, 2]);
});

test("the campaign setting is saved without the form", async () => {
  await open("forms/pre-chat");
  await page.getByText("Also show this form after a campaign").click();
  await button("Save and publish").click();
  await expectSaved();
  // Only what has changed is written: without an edit to a question there is no form call.
  expect(await listPayloads("update_form")).toEqual([]);
  expect(await listPayloads("update_group_properties")).toMatchObject([
    { properties: { chats: { prechat_form_after_campaign: false } } },
  ]);
});

test("questions that were stored before a save failed stay after Cancel", async () => {
  await open("forms/pre-chat");
  await addElement("Phone");
  await page.getByText("Also show this form after a campaign").click();
  // The form call passes and only the properties call fails, which leaves the save half done.
  await failOnce("update_group_properties");
  await button("Save and publish").click();
  await expectToast("Couldn't save changes.");
  await button("Cancel").click();
  await expectSaved();
  // Cancel goes back to what is stored by now, not to what was loaded at first, so the question
  // that got through stays.
  await expect.element(card("Phone")).toBeVisible();
});

test("a form that failed to load can be tried again, and an agent is turned away from every tab", async () => {
  await openWorkspace();
  // Without `times` the fault lasts, so the form keeps failing until the faults are cleared below.
  await sandbox.setFaults({ fail: [{ match: "get_form", status: 400 }] });
  const screen = await open("forms/post-chat");
  await expect.element(button("Try again")).toBeVisible();
  await sandbox.setFaults({});
  await button("Try again").click();
  await expect.element(card("Did we solve your case?")).toBeVisible();
  // Removes the first screen before the agent's workspace opens, so that the lookups below see one
  // screen only.
  await screen.unmount();

  await openWorkspace({ as: Teammate.Agent });
  await open("forms/post-chat");
  await expect.element(page.getByRole("heading", { name: "Start" })).toBeVisible();
});

test("the no-response switch checks and saves the edits with it", async () => {
  await open("forms/no-response");
  const message = card("Message").getByRole("textbox");
  // `clear` presses Delete before the editor has noticed the selection that it made.
  await message.click();
  await userEvent.keyboard("{Control>}a{/Control}{Backspace}");
  // Waits until the old message is gone, so that the switch is pressed on an empty text.
  await expect.element(message).not.toHaveTextContent("soil");
  await showInWidget().click();
  await expectToast("Required fields are missing.");
  // The empty message stops the save, so the switch has to fall back to off.
  await expect.element(showInWidget()).not.toBeChecked();
  await message.fill("Back soon");
  await showInWidget().click();
  await expectToast("Changes saved.");
  await expectSaved();
  await expect.element(showInWidget()).toBeChecked();
  // The list has one entry, so the refused attempt sent nothing. The accepted one carries the
  // corrected message together with the email field.
  expect(await listPayloads("update_form")).toMatchObject([{ fields: [{ label: "Back soon" }, { type: "email" }] }]);
});

test("a confirmation message is saved although its question is switched off", async () => {
  await open("forms/no-response");
  await card("Confirmation message").getByRole("textbox").fill("We'll write soon.");
  // Switching the question off takes the confirmation card off the page, but its text stays in the
  // form state and is still saved.
  await page.getByText("Ask for the customer's email address").click();
  await button(/^Save/).click();
  await expectSaved();
  expect(await listPayloads("update_translations")).toMatchObject([
    { phrases: { no_response_confirmation: "We'll write soon." } },
  ]);
});

test("under manual assignment a corrected no-response form keeps its stored visibility", async () => {
  await openWorkspace();
  // The form is stored as shown, but manual routing makes the switch read as off. The two values
  // differ on purpose.
  const chats = { manual_routing: 1, no_response_form_enabled: true };
  await propertiesClient().updateGroup({ group_id: 0, properties: { chats } });
  await open("forms/no-response");
  await expect.element(page.getByRole("link", { name: "Chat assignment" })).toBeVisible();
  await expect.element(showInWidget()).not.toBeChecked();
  await pick("Show the form after", "10 minutes");
  await button("Save as draft").click();
  await expectSaved();
  // `toEqual` allows no further keys, so a save that also wrote the displayed "off" over the
  // stored `true` would fail.
  expect((await listPayloads("update_group_properties")).at(-1)).toEqual({
    group_id: 0,
    properties: { chats: { no_response_form_timeout: 10 } },
  });
});

test("the offline tab edits the contact texts while customers can always write", async () => {
  await open("forms/offline");
  await button(/Would you rather get a call/).click();
  await card("Phone number").getByRole("textbox").fill("Your number?");
  // The text may appear more than once in the preview, and the first match is enough.
  await expect.element(preview().getByText("Your number?").first()).toBeInTheDocument();
  await button("Save changes").click();
  await expectSaved();
  expect(await listPayloads("update_translations")).toMatchObject([{ phrases: { prefer_phone_call: "Your number?" } }]);
});

test("otherwise it edits the ticket form, which checks an external address", async () => {
  await openWorkspace();
  // This license setting decides which editor the offline tab shows. It is written before the
  // screen opens, as the string "0".
  await propertiesClient().updateLicense({ properties: { core: { continuous_chat_widget_enabled: "0" } } });
  await open("forms/offline");
  await expect.element(card("Email").getByRole("button", { name: "Delete element" })).not.toBeInTheDocument();
  await page.getByText("Send messages to an external email address").click();
  const address = page.getByLabelText("Enter an email address");
  await address.fill("shop@");
  // Enter submits the form, so the incomplete address "shop@" is refused without a click on the
  // button.
  await userEvent.keyboard("{Enter}");
  await expectToast("Enter a valid email address.");
  await address.fill(" shop@example.com ");
  await button("Save and publish").click();
  await expectSaved();
  expect(await listPayloads("update_group_properties")).toMatchObject([
    { properties: { core: { left_msg_mails: "shop@example.com" } } },
  ]);
});

test("the first privacy notice is stored when it is turned on, and never empty", async () => {
  await open("customers/privacy-notice?group=1");
  // No notice is written yet, so the first press shows an error at the text instead of turning the
  // notice on.
  await showInWidget().click();
  await expect.element(page.getByText("Enter message")).toBeVisible();
  await card("Privacy notice").getByRole("textbox").fill("We keep chats for a year.");
  await expect.element(preview().getByText("We keep chats for a year.")).toBeInTheDocument();
  await showInWidget().click();
  await expectToast("Changes saved.");
  const writes = JSON.stringify(await listPayloads("update_group_properties"));
  // The pattern works on the JSON text and allows one comma before the `enabled` key, the one
  // between the group id and the properties. Flag and text must thus be neighbours in the very
  // first write; an earlier write would add commas and fail the match.
  expect(writes).toMatch(/^[^,]*,[^,]*"privacy_policy.enabled":true,"privacy_policy.text":"We keep chats for a year."/);
});

// Each row gives a path and the write with which a colleague changes the first text of that
// screen.
test.each([
  [
    "forms/offline",
    () =>
      formsClient().updateTranslations({ group_id: 0, language: "en", phrases: { email_prompt_first_time: "Theirs" } }),
  ],
  [
    "customers/privacy-notice",
    () => {
      // Group and namespace come from `privacyNoticeRequest`, so the test doesn't repeat where the
      // notice is stored.
      const { group_id, namespace } = privacyNoticeRequest(0);
      return propertiesClient().updateGroup({
        group_id,
        properties: { [namespace]: { "privacy_policy.text": "Theirs" } },
      });
    },
  ],
])("in %s, a colleague's text is replaced only once the user knows of it", async (path, writeTheirs) => {
  await open(path);
  const text = page.getByRole("textbox").first();
  await text.fill("Mine");
  await writeTheirs();
  // As on coming back from another window.
  await queryClient().refetchQueries({ type: "active" });
  await button(/^Save/).click();
  // The refetch has already brought in "Theirs". The warning must come all the same, so a save has
  // to compare with the text the user started from and not with the newest data.
  await expectToast("This has been changed meanwhile.");
  await expect.element(text).toHaveTextContent("Mine");
  await button(/^Save/).click();
  await expectSaved();
});

test("a colleague's minutes and message are announced together before the no-response form replaces them", async () => {
  await open("forms/no-response");
  await pick("Show the form after", "10 minutes");
  await card("Message").getByRole("textbox").fill("Mine");
  const key = { type: "ask_for_email", groupId: 0 } as const;
  const { fields } = await surveyQuery.fetch(key);
  await formsClient().updateSurvey(key, { fields: fields.map((field) => ({ ...field, label: "Theirs" })) });
  await propertiesClient().updateGroup({ group_id: 0, properties: { chats: { no_response_form_timeout: 30 } } });
  await button(/^Save/).click();
  await expectToast("This has been changed meanwhile.");
  // The single payload is the colleague's write of 30 minutes. The refused save has not written
  // its 10, even though the conflict could have been found in the message alone.
  expect(await listPayloads("update_group_properties")).toHaveLength(1);
  await button(/^Save/).click();
  await expectSaved();
  // The empty object matches any payload and skips the colleague's write, so the second entry is
  // the save after the warning.
  expect(await listPayloads("update_group_properties")).toMatchObject([
    {},
    { properties: { chats: { no_response_form_timeout: 10 } } },
  ]);
});

test("a colleague's external address is replaced only once the user knows of it", async () => {
  await openWorkspace();
  const writeAddress = (address: string) =>
    propertiesClient().updateGroup({ group_id: 0, properties: { core: { left_msg_mails: address } } });
  await propertiesClient().updateLicense({ properties: { core: { continuous_chat_widget_enabled: "0" } } });
  await writeAddress("shop@example.com");
  await open("forms/offline");
  await page.getByLabelText("Enter an email address").fill("mine@example.com");
  await writeAddress("theirs@example.com");
  await button(/^Save/).click();
  await expectToast("This has been changed meanwhile.");
  await button(/^Save/).click();
  await expectSaved();
  // The test has made two writes of its own before, so only the last payload belongs to the
  // screen.
  expect((await listPayloads("update_group_properties")).at(-1)).toMatchObject({
    properties: { core: { left_msg_mails: "mine@example.com" } },
  });
});
