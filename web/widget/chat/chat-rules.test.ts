/*
 * Checks the chat's rules as plain functions of a store or of their arguments, without rendering
 * anything. Most cases are rows of a table: a short setup and the result it must give.
 * `createChat` turns such a setup into a store with features, application state, chat properties
 * and events, which is then passed to the rule under test.
 */
import { describe, expect, it } from "vitest";
import type { InitialWidgetState } from "../store/base-state";
import { quintaroChatId as chatId } from "../store/ids";
import type { CartGoal, ChatProperties, EventInput } from "../store/records.types";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { cartGoalProgress } from "./cart-goal-progress";
import { chatStatusText, messageStatusText, queueMessageText } from "./chat-status";
import { composerMode } from "./composer/composer-mode";
import { getFieldPadding } from "./composer/field-padding";
import { getTrademarkLink } from "./footer/trademark-link";
import { toListRows } from "./list/list-rows";
import { sendWidgetFile } from "./uploads/send-widget-file";
import { getUploadStatus } from "./uploads/upload-status";

interface Setup {
  on?: string[];
  application?: InitialWidgetState["application"];
  active?: boolean;
  chat?: ChatProperties;
  events?: Partial<EventInput>[];
}

/**
 * Chats are inactive unless the setup says otherwise. Events get their index as id, so a test can
 * ask for the third one as "2", and they come from the agent unless they name another author.
 */
function createChat({ on = [], application, active = false, chat, events = [] }: Setup) {
  const features = Object.fromEntries(on.map((name) => [name, { enabled: true }]));
  const store = createTestWidgetStore({ ...application, config: { features } }, { active });
  store.updateChat(chatId, { properties: chat });
  events.forEach((event, index) => {
    store.addEvent(chatId, { id: `${index}`, type: "message", author: TEST_AGENT_ID, ...event });
  });
  return store;
}

const offline = { availability: "offline" } as const;
const greeting = { properties: { text: "Hi", invitation: true } };
const form = (formType: string) => ({ type: "form", properties: { formType } });

// Neighbouring rows often differ in one condition, which shows what tips the choice. An ended chat
// offers to start again, but a draft, a focused field or a last message from the customer keeps
// the text field. A draft of blanks counts as none, and focus alone opens no field in a chat that
// hasn't ended.
it.each<[Setup, string | null]>([
  [{ active: true }, "text"],
  [{ active: true, application: { hideTextComposer: true } }, null],
  [{ active: true, chat: { queued: true } }, null],
  [{ active: true, chat: { queued: true }, on: ["continuousChat"] }, "text"],
  [{ active: true, events: [{ properties: { useFixedAnswers: true } }] }, null],
  [{ on: ["continuousChat"], events: [form("prechat")] }, null],
  [{ on: ["zideVaz"], events: [form("postchat")] }, "text"],
  [{ on: ["zideVaz", "preChatForm"], events: [form("postchat")] }, "startChatAgain"],
  [{ chat: { ended: true } }, "startChatAgain"],
  [{ chat: { ended: true }, on: ["zideVaz"] }, "text"],
  [{ application: offline, events: [greeting] }, null],
  [{ events: [greeting] }, "text"],
  [{ events: [greeting], on: ["preChatForm", "preChatAfterGreeting"] }, "requestPrechat"],
  [{ on: ["continuousChat"], application: offline }, "text"],
  [{ on: ["continuousChat", "preChatForm"] }, "requestPrechat"],
  [{ on: ["continuousChat", "preChatForm"], application: offline }, null],
  [{}, null],
  [{ application: { messageDraft: "It's number 4" }, chat: { ended: true }, on: ["preChatForm"] }, "text"],
  [{ application: { messageDraft: " " }, chat: { ended: true } }, "startChatAgain"],
  [{ application: { isMessageBoxFocused: true }, chat: { ended: true } }, "text"],
  [{ application: { isMessageBoxFocused: true } }, null],
  [{ events: [{ author: "customer" }] }, "text"],
  [{ chat: { ended: true }, events: [{ type: "file", author: "customer" }] }, "text"],
])("the composer of %j offers %s", (setup, mode) => {
  expect(composerMode(createChat(setup), chatId)).toBe(mode);
});

describe("status texts", () => {
  it.each<[Setup, string]>([
    [{ active: true, chat: { queued: true } }, "Waiting for an agent"],
    [{ active: true }, "Chat with Maya"],
    [{ chat: { ended: true } }, "The chat has ended"],
    [{}, "Chat now"],
    [{ application: offline, on: ["ticketForm"] }, "Leave a message"],
    [{ application: offline }, "Our team isn't available right now."],
  ])("describe %j as %s", (setup, text) => {
    expect(chatStatusText(chatId, createChat(setup))).toBe(text);
  });

  it("mark only the last read, delivered and drafted message, and every failed one", () => {
    const form = { type: "form" };
    // "Read" belongs to index 1 and "Delivered" to index 4, because the forms at 2 and 5 carry no
    // status and don't take it from the message before them. Of the two drafts added after these,
    // the last one is marked.
    const own = [
      { seen: true },
      { seen: true },
      { ...form, seen: true },
      {},
      {},
      form,
      { failed: true, delivered: false },
    ];
    const drafts = [{ type: "message_draft" }, { type: "message_draft" }];
    const events = [...own.map((event) => ({ ...event, author: "customer" })), ...drafts];
    const store = createChat({ events });
    const texts = events.map((_, index) => messageStatusText(store, chatId, `${index}`) ?? "");
    expect(texts).toEqual(["", "Read", "", "", "Delivered", "", "Message not sent", "", "Not sent yet"]);
  });

  it.each([
    [1, "Sales: number 3"],
    [2, "You're number 3 in the queue."],
  ])("use the queue message of group %i", (group, text) => {
    const store = createChat({ application: { group }, chat: { queue: { position: 3 } } });
    // Groups are numbered from 1. The first has a template, in which the position 3 replaces the
    // placeholder; the second has an empty one and falls back to the general text.
    const options = ["Sales: number %number%", ""].map((queueTemplate, at) => ({
      label: "",
      value: "",
      groupNumber: at + 1,
      queueTemplate,
    }));
    store.updateView("Chat/prechat", { fields: [{ type: "select", name: "team", meta: "groupSelect", options }] });
    expect(queueMessageText(store)).toContain(text);
  });
});

it("starts a day and a group where the timeline does, and lets a form interrupt a group", () => {
  // Noon in local time, on 10 June since months count from 0. A day of 86,400,000 ms earlier is
  // then surely the previous date, even if the clocks change.
  const now = new Date(2026, 5, 10, 12).getTime();
  const today = [{}, {}, {}, form("custom"), {}].map((event) => ({ ...event, timestamp: now }));
  // Six rows: one from the day before and five from today. Both days start with their first row,
  // so the first two are true.
  const rows = toListRows(createChat({ events: [{ timestamp: now - 86_400_000 }, ...today] }).getTimeline(chatId), now);
  expect(rows.map(({ startsDay }) => startsDay)).toEqual([true, true, false, false, false, false]);
  // The form's own row, at index 4, is left out of the comparison. The three messages before it
  // make up one group, and the one after it stands alone though author and time are the same.
  expect(rows.toSpliced(4, 1).map(({ radiusType }) => radiusType)).toEqual([
    "single",
    "first",
    "middle",
    "last",
    "single",
  ]);
});

describe("uploads", () => {
  it("shorten a long name but keep its extension", () => {
    const store = createChat({ active: true });
    sendWidgetFile(store, new File([], `${"a".repeat(300)}.png`, { type: "image/png" }), "drag");
    // 96 letters and the four characters of ".png" make 100, so the extension counts toward the
    // limit.
    expect(store.getLastEvent(chatId)?.properties).toMatchObject({ name: `${"a".repeat(96)}.png`, fileType: "image" });
  });

  const failed = { failed: true, failReason: "Too large" };
  // One failure shows its own reason, while several are summed up by their number. A failure
  // outweighs finished files, and a single unfinished one keeps the sum pending.
  it.each([
    [[{ finished: true }, failed], "error", "Too large"],
    [[failed, failed], "error", "2 files failed to upload"],
    [[{ finished: true }, {}], "pending", "1 of 2 uploaded"],
    [[{ finished: true }], "success", "1 of 1 uploaded"],
  ])("sum up %j", (entries, uploadStatus, title) => {
    expect(getUploadStatus(entries, createChat({}).localize)).toMatchObject({ uploadStatus, title });
  });
});

it("leaves room for the field's buttons beside one line, and below several", () => {
  // With one line, the two buttons on the left take their room from the side, 86 in the last
  // place. With several lines the text gets the full width, and the third number grows to 56
  // instead.
  const layout = { leftButtons: 2, rightButtons: 0, theme: { name: "smooth" }, isFullViewportEnabled: true };
  expect(getFieldPadding({ ...layout, isMultiline: false })).toEqual([18, 20, 18, 86]);
  expect(getFieldPadding({ ...layout, isMultiline: true })).toEqual([14, 14, 56, 14]);
});

const subtotalGoal = { type: "minimum_subtotal", amount: 100, currency: "USD" } as const;
const quantityGoal = { type: "minimum_quantity", quantity: 3 } as const;
// The partial cart is laid over one with 2 items and a total of 90 USD. A subtotal of 80 therefore
// wins over the total and gives 0.8, while 150 of 100 is capped at 1. Another currency or an empty
// cart gives no result at all.
it.each<[CartGoal["threshold"], object, object | undefined]>([
  [subtotalGoal, { subtotal: 80 }, { isReached: false, progress: 0.8, label: "Add $20.00 to get free shipping" }],
  [subtotalGoal, { total: 150 }, { isReached: true, progress: 1, label: "You've unlocked free shipping!" }],
  [subtotalGoal, { currency: "EUR" }, undefined],
  [quantityGoal, {}, { isReached: false, progress: 2 / 3, label: "Add 1 more item to get free shipping" }],
  [quantityGoal, { count: 0 }, undefined],
])("measures the goal %j against the cart %j", (threshold, cart, result) => {
  const goal = { threshold, reward: { type: "free_shipping" } };
  expect(cartGoalProgress(goal, { count: 2, currency: "USD", total: 90, ...cart })).toEqual(result);
});

it.each<[Setup, RegExp]>([
  [{ on: ["zideVaz", "nonProfit"] }, /powered-by-ruxo\/\?.*utm_term=nonprofit&partner=qtro_7&utm_source=chat_window$/],
  [{}, /powered-by-quintaro/],
  [{ application: { defaultWidget: "pallastrix" } }, /pallastrix\.example\/\?.*utm_source=pallastrix_window$/],
  [{ application: { defaultWidget: "pallastrix" }, on: ["mirroweIntegration"] }, /powered-by-mirrowe/],
])("links the footer of %j", (setup, link) => {
  // The application state is merged a second time because the spread of `setup` alone would
  // replace the object and lose the license, which the first row expects in its link.
  expect(getTrademarkLink(createChat({ ...setup, application: { license: 7, ...setup.application } }))).toMatch(link);
});
