/*
 * Creates a test store for a case, feeds it agent events, chat updates and views, and checks what
 * the home screen's helpers derive from it: teaser text, button labels, target views, tabs and
 * opened URLs. The results are worked out from the store at the time of the call, so a test that
 * changes the store in steps asks again after each one. The attachment cases need no store: they
 * pass plain File objects and compare the accepted names and the error.
 */
import { describe, expect, test } from "vitest";
import { quintaroChatId } from "../store/ids";
import type { EventProperties } from "../store/records.types";
import type { WidgetStore } from "../store/widget-store";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { openApp } from "./boosters";
import { getChatButtonText, getChatCardState } from "./cards/chat-card-state";
import { getChatTeaserMessage, getContactCardData } from "./contact-card-data";
import { getContactTargetView } from "./contact-options";
import { addAttachments } from "./forms/attachments";
import { pallastrixTabs } from "./tabs";

const ON = { enabled: true };
/**
 * Both types are derived from the parameter of createTestWidgetStore, so they follow its signature
 * without a second definition here.
 */
type Application = NonNullable<Parameters<typeof createTestWidgetStore>[0]>;
type Features = NonNullable<Application["config"]>["features"];

/**
 * The features are spread in last, so they replace a whole config given in the application
 * argument instead of merging with it.
 */
const createStore = (features: Features, application: Application = {}, active = true) =>
  createTestWidgetStore({ ...application, config: { features } }, { active });

/**
 * The event's type stays "message" whatever the serverType in the properties is, so the cases vary
 * the serverType alone.
 */
function addMessage(store: WidgetStore, properties: EventProperties) {
  store.addEvent(quintaroChatId, { id: "last", type: "message", author: TEST_AGENT_ID, properties });
}

/**
 * A teaser with variable parts comes back as an element, of which the untranslated template is
 * read. No teaser gives undefined.
 */
function teaserText(store: WidgetStore) {
  const teaser = getChatTeaserMessage(store);
  return typeof teaser === "string" ? teaser : (teaser as { props: { template: string } } | null)?.props.template;
}

describe("the chat's teaser", () => {
  // A card's title wins over the text beside it, while an empty text or a form leaves nothing to
  // quote, so the general greeting appears.
  test.each<[EventProperties, string]>([
    [{ serverType: "message", text: "Hello" }, "Hello"],
    [{ serverType: "file" }, "Sent attachment"],
    [{ serverType: "rich_message", text: "Text", card: { title: "Title" } }, "Title"],
    [{ serverType: "rich_message", text: "" }, "Hello! How can we help you today?"],
    [{ serverType: "form" }, "Hello! How can we help you today?"],
  ])("for the agent's last event %o is %s, also offline and once the customer has replied", (properties, text) => {
    const store = createStore({ quintaroIntegration: ON }, { availability: "offline" });
    addMessage(store, properties);
    // The customer's reply is now the newest event, yet the teaser has to keep quoting the
    // agent's.
    store.sendEvent(quintaroChatId, { type: "message", properties: { serverType: "message", text: "Thank you!" } });
    expect(teaserText(store)).toBe(text);
  });

  test("tells of the queue first, and of absence without an agent", () => {
    const store = createStore({ quintaroIntegration: ON }, { availability: "offline" });
    addMessage(store, { serverType: "message", text: "Hello" });
    // The agent's "Hello" is still in the chat, so this shows that a queue position outranks it.
    store.updateChat(quintaroChatId, { properties: { queued: true, queue: { position: 2 } } });
    expect(teaserText(store)).toContain("number 2 in the queue");
    store.updateChat(quintaroChatId, { properties: { queued: false, currentAgent: null } });
    expect(teaserText(store)).toContain("isn't available");
    // With the agent still absent, a ticket form changes the teaser again: the invitation to leave
    // a message outranks the notice of absence.
    store.addEvent(quintaroChatId, {
      id: "form",
      type: "form",
      author: TEST_AGENT_ID,
      properties: { formType: "ticket" },
    });
    expect(teaserText(store)).toContain("Leave a message");
  });
});

// Forms decide the button's text even beside a chat integration, but the two together lead to the
// "Contact" view, which is neither the form's nor the chat's own.
test.each<[Features, string | undefined, string | undefined]>([
  [{}, undefined, undefined],
  [{ quintaroIntegration: ON }, "See new messages", "Chat"],
  [{ mirroweIntegration: ON }, "Chat with us", "Chat"],
  [{ forms: ON }, "Contact us", "Form-contact"],
  [{ forms: ON, mirroweIntegration: ON }, "Contact us", "Contact"],
])("with the features %o the contact card's button reads %s and leads to %s", (features, ctaText, view) => {
  const store = createStore(features);
  // The form's view and the unseen message exist in every row, including the one without features,
  // so the differences in the results come from the features alone.
  store.addView("Form-contact", { name: "contact" });
  addMessage(store, { serverType: "message", text: "Unseen" });
  expect([getContactCardData(store)?.ctaText, getContactTargetView(store)]).toEqual([ctaText, view]);
});

test("the chat card's button follows the chat", () => {
  const store = createStore({ chatHistory: ON }, { availability: "offline" }, false);
  // A function, because the card's state has to be computed anew after each change to the store.
  const text = () => getChatButtonText(store, getChatCardState(store));
  expect(text()).toBe("See chat history");
  store.updateChat(quintaroChatId, { active: true });
  expect(text()).toBe("Back to chat");
  addMessage(store, { text: "Unseen" });
  expect(text()).toBe("See new messages");
});

// The two lengths sit on either side of the limit: three questions bring no "Help" tab, the fourth
// does. No contact tab appears, as no contact feature is on.
test.each([
  [3, ["Home"]],
  [4, ["Home", "Help"]],
])("with %i questions the tabs are %o", (length, labels) => {
  const questions = Array.from({ length }, () => ({ summary: "", details: "" }));
  expect(
    pallastrixTabs(createStore({ faq: { enabled: true, properties: { questions } } })).map(({ label }) => label),
  ).toEqual(labels);
});

// In the second row "%user%" becomes "ada", while the number 3 and the missing property both
// become nothing, which leaves "ada//". Percent-encoded bytes must survive: in the third row
// "%E2%" has the shape of a placeholder but stays as it is, and the "%user%" right after it is
// still replaced.
test.each([
  ["quintaro", "https://apps.example/?q=1", "https://apps.example/?q=1&moment-title=Book+a+call"],
  ["pallastrix", "https://apps.example/%user%/%count%%missing%/caf%C3%A9", "https://apps.example/ada//caf%C3%A9"],
  ["pallastrix", "https://apps.example/%shop.id%/%E2%82%AC%user%", "https://apps.example/7/%E2%82%ACada"],
] as const)("in %s mode an app opens %s as %s", (defaultWidget, value, url) => {
  const store = createStore({}, { defaultWidget });
  openApp(store, {
    id: "calls",
    icon: "",
    name: "Book a call",
    text: "",
    action: { label: "", value },
    properties: { user: "ada", count: 3, "shop.id": "7" },
  });
  expect(store.getView("Moment")).toMatchObject({ show: true, data: { url, boosterId: "calls" } });
});

const file = (name: string, type = "image/png", size = 1) => new File([new Uint8Array(size)], name, { type });

// The list starts with a.png. One refused file doesn't stop the others: the .exe is reported and
// b.png is still added. The size case is one byte over 5 MB, and in the last row a, b and c make
// three, so d is refused.
test.each([
  [
    [file("program.exe", "application/octet-stream"), file("b.png")],
    "a.png b.png",
    "File type for program… file is not supported.",
  ],
  [[file("huge.png", "image/png", 5 * 1024 * 1024 + 1)], "a.png", "File huge.png exceeds the size limit of 5 MB."],
  [[file("a.png")], "a.png", "File a.png is already added."],
  [[file("b.png"), file("c.png"), file("d.png")], "a.png b.png c.png", "Only 3 files are allowed."],
])("attaches only acceptable files (%#)", (chosen, names, message) => {
  const { files, error } = addAttachments([file("a.png")], chosen);
  expect([files.map(({ name }) => name).join(" "), error]).toEqual([names, message]);
});
