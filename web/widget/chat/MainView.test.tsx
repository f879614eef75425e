/*
 * Drives the open widget in a real browser through its accessible roles and texts, and checks the
 * outcome in the store, in emitted requests or on the screen. `openChat` builds a new store, fills
 * it with messages and renders the widget. The tests then play the server: they add or update
 * events and resolve or reject the requests that were collected. Steps within a test build on each
 * other, since focus, drafts and open requests carry over. The shared locators work across tests
 * because they look up their element when they are used.
 */
import { describe, expect, it, onTestFinished, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { showMotion } from "@/testing/show-motion";
import type { WidgetFeatures } from "../store/config.types";
import { DEFAULT_TEXTS } from "../store/default-texts";
import { quintaroChatId } from "../store/ids";
import type { EventInput } from "../store/records.types";
import type { WidgetStoreEvents } from "../store/store-events.types";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { sendWidgetFile } from "./uploads/send-widget-file";

const ON = { enabled: true };
/**
 * A data URL loads without a network, and the picture's own size gives it a shape in the list.
 */
const IMAGE = "data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' width='300' height='200'/>";

const button = (name: string | RegExp) => page.getByRole("button", { name });
const field = page.getByRole("textbox", { name: "Write a message…" });
const list = page.getByTestId("message-list");

/**
 * The wheel event marks the move as the customer's own. A change of `scrollTop` without it looks
 * like the browser's doing, after which the list is expected to return to the bottom, as a later
 * test checks.
 */
function readFurtherUp() {
  list.element().dispatchEvent(new WheelEvent("wheel"));
  list.element().scrollTop = 0;
}

/**
 * Returns the tools of a test. A request in `requests` stays open until the test calls its
 * `resolve` or `reject`, so the moment of the answer is under the test's control.
 */
async function openChat(features: WidgetFeatures = {}, { messages = 0, theme = "smooth" } = {}) {
  const store = createTestWidgetStore({ config: { features, theme: { name: theme } } });
  let count = 0;
  function receive(event: Partial<EventInput>) {
    // The counter keeps ids unique within one store: "event-0", "event-1" and so on. The spread
    // comes last in the call below, so a test can replace the type, the author or even the id.
    const id = `event-${count++}`;
    store.addEvent(quintaroChatId, { id, serverId: id, type: "message", author: TEST_AGENT_ID, ...event });
    return id;
  }
  // Ends because `receive` raises `count`. The text is built before the call, so the message with
  // the id "event-0" reads "Message 0". These messages are already seen and don't add to the
  // unseen count.
  while (count < messages) receive({ seen: true, properties: { text: `Message ${count}` } });

  // Listening starts before the widget is rendered, so requests made during the first render would
  // be collected too.
  const requests: WidgetStoreEvents["request_update_chat"][] = [];
  store.on("request_update_chat", (request) => requests.push(request));
  await renderTestWidget(store);
  await expect.element(field).toBeVisible();
  return { store, receive, requests, lastEvent: () => store.getLastEvent(quintaroChatId) };
}

describe("the composer", () => {
  it("sends on Enter, but not blanks, line breaks or a word that is being composed", async () => {
    const { store, lastEvent } = await openChat({ emojiPicker: ON });
    // The two blanks with the first Enter must send nothing, and they are gone from the text that
    // is sent later. Shift+Enter adds the line break.
    await userEvent.type(field, "  {Enter}Hi{Shift>}{Enter}{/Shift}**there**");
    // During input with an input method, Enter confirms the composed word. The event is built by
    // hand to set `isComposing`, and it bubbles so that handlers further up get it as well.
    field.element().dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", isComposing: true, bubbles: true }));
    expect(lastEvent()).toBeUndefined();

    await button("Open the emoji picker").click();
    await userEvent.keyboard("{Escape}");
    await expect.element(field).toHaveFocus();
    await button("Open the emoji picker").click();
    // End moves to the last emoji and Enter picks it. The text expected below shows that it lands
    // after the draft, and the focus must be back in the field for the next Enter to send.
    await userEvent.keyboard("{End}{Enter}");
    await expect.element(field).toHaveFocus();
    // Registered after the typing, so the calls recorded here come from sending. The last one has
    // to carry the empty text.
    const onSneakPeek = vi.fn();
    store.on("set_sneak_peek", onSneakPeek);
    await userEvent.keyboard("{Enter}");
    expect(onSneakPeek).toHaveBeenLastCalledWith({ chatId: quintaroChatId, text: "" });
    expect(lastEvent()?.properties.text).toBe("Hi\n**there**👋");
    // The customer's asterisks are shown as typed, not turned into bold text.
    await expect.element(list).toHaveTextContent("**there**");
    await expect.element(field).toHaveValue("");

    store.updateEvent(quintaroChatId, lastEvent()?.id ?? "", { failed: true });
    await expect.element(list).toHaveTextContent("Message not sent");
    await button("Send again").click();
    // `toMatchObject` also compares the length of arrays, so this proves that sending again reuses
    // the failed event instead of adding a second one.
    expect(store.getEvents(quintaroChatId)).toMatchObject([{ failed: false }]);
  });

  it("keeps the text while the connection is lost", async () => {
    const { store, lastEvent } = await openChat();
    store.setConnectionState("reconnecting");
    // Enter must neither send nor clear the field while reconnecting; the button sends the same
    // text afterwards.
    await userEvent.type(field, "Hello{Enter}");
    expect(lastEvent()).toBeUndefined();
    store.setConnectionState("connected");
    await button("Send a message").click();
    expect(lastEvent()?.properties.text).toBe("Hello");
  });

  it("stays until the last word is sent or given up, and gets the keys that a form would take", async () => {
    const { store, receive, lastEvent } = await openChat({ preChatForm: ON, fileSharing: ON });
    await userEvent.type(field, "Send it to");
    // The chat ends in the middle of a sentence. The field has to survive this together with its
    // draft and its focus.
    store.updateChat(quintaroChatId, { active: false, properties: { ended: true } });
    // `as const` keeps the literal type "rating" but makes the array readonly, hence the copy made
    // by the spread below.
    const fields = [{ type: "rating", name: "rating", label: "How was it?" }] as const;
    receive({ type: "form", properties: { formType: "postchat", fields: [...fields] } });
    await expect.element(page.getByText("How was it?")).toBeVisible();
    // Typed without a click on the field, so the words would be lost if the new form took the
    // focus.
    await userEvent.keyboard(" my office{Enter}");
    expect(lastEvent()?.properties.text).toBe("Send it to my office");
    await expect.element(field).toHaveFocus();
    // Sending the last message doesn't remove the field while it has the focus. It goes once the
    // customer turns to the form.
    await page.getByRole("radio", { name: /good/ }).click();
    await expect.element(field).not.toBeInTheDocument();
  });

  it("sends what waits in the drawer with the text", async () => {
    const { store, lastEvent } = await openChat({ fileSharing: ON });
    const sent: string[] = [];
    // Both listeners write to one array, which records the order across the two event types. They
    // are attached before the file is added, so what that step emits counts too.
    for (const type of ["send_event", "send_file_events"] as const) store.on(type, () => sent.push(type));
    sendWidgetFile(store, new File(["x"], "pot.png", { type: "image/png" }));
    await expect.element(field).toHaveFocus();
    await userEvent.keyboard("The broken pot{Enter}");
    // The signal for the files comes last, after the text's own event.
    expect(sent).toEqual(["send_event", "send_event", "send_file_events"]);
    expect(lastEvent()?.properties.text).toBe("The broken pot");
  });

  it("takes dropped files in their order", async () => {
    const { store } = await openChat({ fileSharing: ON });
    const dataTransfer = new DataTransfer();
    for (const name of ["a.pdf", "b.pdf"]) dataTransfer.items.add(new File(["x"], name));
    // The events bubble, so a listener on a parent of the target gets them as well. Both carry the
    // same `DataTransfer`, as they would in one real drag.
    const drag = (type: string, target: Element) =>
      target.dispatchEvent(new DragEvent(type, { dataTransfer, bubbles: true }));
    // Entering over the field is enough to bring up the drop area, which then has to take the drop
    // itself.
    drag("dragenter", field.element());
    const area = page.getByText(DEFAULT_TEXTS.drop_files_here);
    await expect.element(area).toBeInTheDocument();
    drag("drop", area.element());
    expect(store.getEvents(quintaroChatId)).toMatchObject([
      { properties: { name: "a.pdf", uploadSource: "drag" } },
      { properties: { name: "b.pdf", uploadSource: "drag" } },
    ]);
    await expect.element(area).not.toBeInTheDocument();
  });

  it("attaches a screenshot and stops the capture, or reports a refused permission", async () => {
    const { lastEvent } = await openChat({ fileSharing: ON });
    // A canvas yields a real `MediaStream` without the browser's prompt for sharing a screen,
    // which the test could not answer.
    const canvas = document.createElement("canvas");
    const stream = canvas.captureStream();
    const capture = vi.spyOn(navigator.mediaDevices, "getDisplayMedia");
    // The two one-time results are used up in order: the first call is refused and the second gets
    // the stream.
    capture.mockRejectedValueOnce(new DOMException("Permission denied", "NotAllowedError"));
    capture.mockImplementationOnce(async () => {
      // A canvas stream delivers a frame when the canvas is painted, so drawing here gives the
      // capture a picture to take.
      canvas.getContext("2d")?.fillRect(0, 0, 10, 10);
      return stream;
    });
    async function takeScreenshot() {
      await button("Add an attachment").click();
      // End moves to the last item of the menu, so the screenshot has to stay the last entry for
      // this helper to work.
      await userEvent.keyboard("{End}{Enter}");
    }
    await takeScreenshot();
    await expect.element(list).toHaveTextContent(DEFAULT_TEXTS.screenshot_permission_error);
    await takeScreenshot();
    await expect.poll(() => lastEvent()?.properties).toMatchObject({ name: "screenshot.png", fileType: "image" });
    // A stream is inactive once all its tracks have ended. If one kept running, the browser would
    // go on showing that the screen is shared.
    expect(stream.active).toBe(false);
  });

  it("holds pasted files in the drawer until they are uploaded and sent", async () => {
    const { store, lastEvent } = await openChat({ fileSharing: ON });
    const onSend = vi.fn();
    store.on("send_file_events", onSend);
    // The clipboard holds a file in both cases, and with an argument also a text.
    function paste(text?: string) {
      const clipboardData = new DataTransfer();
      clipboardData.items.add(new File(["x"], "invoice.txt", { type: "text/plain" }));
      if (text) clipboardData.setData("text/plain", text);
      field.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true }));
    }
    // A spreadsheet puts a text on the clipboard and often a picture beside it. The text takes
    // precedence: of these two pastes, just the second one adds a file, as the single event below
    // shows.
    paste("Copied from a spreadsheet");
    paste();
    expect(store.getEvents(quintaroChatId)).toMatchObject([
      { properties: { uploadSource: "clipboard", fileType: "other" } },
    ]);
    await expect.element(button("Send files")).toBeDisabled();

    // The test plays the uploader. Until the file is marked as finished, the button stays
    // disabled.
    store.updateEvent(quintaroChatId, lastEvent()?.id ?? "", { properties: { finished: true } });
    await button("Send files").click();
    expect(onSend).toHaveBeenCalledOnce();
    // Now it is too late for changes.
    store.updateEvent(quintaroChatId, lastEvent()?.id ?? "", { properties: { sending: true } });
    await expect.element(button("Send files")).toBeDisabled();
    await expect.element(button(/Remove/)).not.toBeInTheDocument();
  });
});

describe("the message list", () => {
  it("follows new messages at the bottom, and counts them while the customer reads further up", async () => {
    const { store, receive } = await openChat({}, { messages: 30 });
    // The second line makes the field taller and leaves less room for the list, which must still
    // end up at its bottom.
    await userEvent.fill(field, "A draft that grows\nto a second line");
    receive({ properties: { text: "Seen at once" } });
    await expect.element(page.getByText("Seen at once")).toBeInViewport();
    expect(store.getUnseenCount(quintaroChatId)).toBe(0);

    readFurtherUp();
    // Scroll events are dispatched with the next frame, before its animation callbacks. Waiting
    // for one lets the list learn of the new position before messages arrive.
    await new Promise(requestAnimationFrame);
    receive({ properties: { text: "Missed" } });
    receive({ properties: { text: "Missed too" } });
    await expect.element(button("Scroll to the new messages")).toHaveTextContent("2");
    // Counting the missed messages must not move the reader.
    expect(list.element().scrollTop).toBe(0);
    await button("Scroll to the new messages").click();
    await expect.poll(() => store.getUnseenCount(quintaroChatId)).toBe(0);
    await expect.element(list).toHaveTextContent("New messages");
  });

  it("leaves a message unseen that arrives while the window closes", async () => {
    const { store, receive } = await openChat({}, { messages: 1 });
    // Nothing is awaited between this line and the next, so the message arrives while the list may
    // still be on the page. Being rendered is therefore not enough to count as seen.
    store.setApplicationState({ visibility: { state: "minimized" } });
    receive({ properties: { text: "Just missed" } });
    await expect.element(list).not.toBeInTheDocument();
    expect(store.getUnseenCount(quintaroChatId)).toBe(1);
  });

  it("stays at the bottom when the browser moves it up while rows are being replaced", async () => {
    const { receive } = await openChat({}, { messages: 30 });
    const element = list.element();
    // The distance to the bottom: full height minus visible height minus what is scrolled away. It
    // is 0 at the very end, and the limit of 2 allows for fractions of a pixel.
    await expect.poll(() => element.scrollHeight - element.clientHeight - element.scrollTop).toBeLessThan(2);
    receive({ properties: { text: "A long answer. ".repeat(30) } });
    // Awaiting a resolved promise lets pending microtasks run but no frame, so the shift by 18
    // pixels falls into the middle of the update. No wheel event goes with it, so the list must
    // not take it for the customer's.
    await Promise.resolve();
    element.scrollTop -= 18;
    await expect.element(list).toHaveTextContent("A long answer.");
    await expect.poll(() => element.scrollHeight - element.clientHeight - element.scrollTop).toBeLessThan(2);
  });

  it("keeps the reader's place when older messages arrive", async () => {
    const { store } = await openChat({}, { messages: 30 });
    const onRequest = vi.fn();
    store.on("request_history", onRequest);
    store.updateChat(quintaroChatId, { properties: { hasMoreHistory: true } });
    await expect.element(page.getByRole("img", { name: "Loading" })).toBeInTheDocument();
    readFurtherUp();
    // The poll returns the mock itself, and the matcher then looks at its calls until there is
    // one.
    await expect.poll(() => onRequest).toHaveBeenCalled();

    // An exact match is needed because "Message 2" is also the beginning of "Message 20" to
    // "Message 29". The position is measured on the screen, since `scrollTop` has to change when
    // content is added above.
    const topOfMessage = () => page.getByText("Message 2", { exact: true }).element().getBoundingClientRect().top;
    const before = topOfMessage();
    const older = { type: "message", author: TEST_AGENT_ID, seen: true, properties: { text: "Older" } };
    // Three days back puts the older message under another date. The present messages then get a
    // "Today" divider as well, so more than one new row has to be made up for.
    store.addHistoryEvents(quintaroChatId, [{ ...older, id: "older", timestamp: Date.now() - 3 * 86_400_000 }]);
    await expect.element(list).toHaveTextContent("Today");
    expect(Math.abs(topOfMessage() - before)).toBeLessThan(2);
  });

  it("reveals a streamed answer word by word, and ends as Markdown", async () => {
    await showMotion();
    const { store, receive } = await openChat();
    // Each word is an element of its own for a moment only, and would be there twice if it mounted again.
    const words = new Set<Element>();
    // Polling alone could miss words that are on the page just briefly, so additions are gathered
    // as they happen.
    const observer = new MutationObserver(() => {
      for (const word of document.querySelectorAll("[data-word-index]")) words.add(word);
    });
    observer.observe(document.body, { childList: true, subtree: true });
    // Runs after a failed assertion too, so the observer doesn't live on into the next test.
    onTestFinished(() => observer.disconnect());
    // The set holds on to elements that have left the page, and their text can still be read.
    const getWords = () => [...words].map(({ textContent }) => textContent);
    const id = receive({ properties: { text: "Your order", formatting: "commonmark", isStreamingPreview: true } });
    await expect.poll(getWords).toEqual(["Your", "order"]);
    // The same id continues the streamed message. The two words already shown must keep their
    // elements, so that two more are recorded and the total is four.
    store.updateEvent(quintaroChatId, id, {
      properties: { text: "Your order has **shipped**", isStreamingPreview: false },
    });
    // The tag changes from the word's own element to STRONG when the finished Markdown takes over.
    await expect.poll(() => page.getByText("shipped").query()?.tagName).toBe("STRONG");
    expect(getWords()).toEqual(["Your", "order", "has", "shipped"]);
  });

  it("opens images in the lightbox, where the arrow keys wrap around", async () => {
    const { receive } = await openChat();
    for (const name of ["Front", "Back"]) receive({ type: "image_preview", properties: { url: IMAGE, name } });
    await expect.element(button("Open image preview").last()).toBeVisible();
    // Focused by script and opened with Enter, so that the element to which the focus must return
    // is known.
    (button("Open image preview").last().element() as HTMLElement).focus();
    await userEvent.keyboard("{Enter}");
    const shown = page.getByRole("dialog").getByRole("img").first();
    await expect.element(page.getByRole("dialog").getByRole("button").last()).toHaveFocus();
    // The lightbox was opened at "Back", the last of two images, so one step to the right has to
    // wrap around to "Front".
    await userEvent.keyboard("{ArrowRight}");
    await expect.element(shown).toHaveAttribute("alt", "Front");
    await userEvent.keyboard("{Escape}");
    await expect.element(button("Open image preview").last()).toHaveFocus();
    expect(page.getByRole("dialog").query()).toBeNull();
  });

  it("sets a reaction from the keyboard, and takes back one that is refused", async () => {
    const { store, receive } = await openChat({ reactions: ON });
    receive({ properties: { text: "Done!" } });
    // `once` answers a single request and is gone, so the refusal registered further down meets
    // the second request alone.
    store.once("request_update_event", ({ resolve }) => resolve());
    await button("Add a reaction").click();
    await userEvent.keyboard("{ArrowRight}{Enter}");
    await expect.element(button("Add a reaction")).toHaveTextContent("👍");
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();

    store.once("request_update_event", ({ reject }) => reject());
    await button("Add a reaction").click();
    // Choosing the checked reaction again removes it. As this request is refused, the reaction has
    // to come back along with an error message.
    await page.getByRole("menuitemradio", { checked: true }).click();
    await expect.element(list).toHaveTextContent("We couldn't reach the server");
    await expect.element(button("Add a reaction")).toHaveTextContent("👍");
  });
});

it("uncovers the page of the shop that a link opens on a phone", async () => {
  const { store, receive } = await openChat();
  store.setApplicationState({ embedded: true, mobile: true, page: { url: "https://shop.example/" } });
  for (const address of ["other", "shop"]) receive({ properties: { text: `https://${address}.example/ferns` } });
  // Keeps the browser from following the link and leaving the test page. The listener serves one
  // click, so it is registered again before the second.
  document.addEventListener("click", (event) => event.preventDefault(), { once: true });
  await page.getByRole("link", { name: /other/ }).click();
  // The link leads to another host than the shop's page, so the widget stays open. The second link
  // shares the shop's host and minimizes it.
  expect(store.getApplicationState("visibility").state).toBe("maximized");
  document.addEventListener("click", (event) => event.preventDefault(), { once: true });
  await page.getByRole("link", { name: /shop/ }).click();
  expect(store.getApplicationState("visibility").state).toBe("minimized");
});

describe("the header", () => {
  it("rates in the island, sends the comment, and cancels on a second press", async () => {
    const { requests } = await openChat({ rating: ON });
    await button(/as good/).click();
    requests[0]?.resolve();
    // No element is named here: rating has to move the focus by itself, so that the first Enter,
    // the comment and the last Enter reach the right places.
    await userEvent.keyboard("{Enter}Very kind{Enter}");
    await button("Cancel your good rating").click();
    expect(requests.map(({ data }) => data.properties)).toEqual([
      { rate: "good" },
      { rateComment: "Very kind" },
      { rate: null },
    ]);
    // Cancelling shows at once, before the answer. When it is refused, the good rating must be
    // back, and with it the button that cancels it.
    requests[2]?.reject();
    await expect.element(button("Cancel your good rating")).toBeVisible();
  });

  it("asks for the comment in a dialog in the modern theme", async () => {
    const { requests } = await openChat({ rating: ON }, { theme: "modern" });
    await button(/as bad/).click();
    await userEvent.type(page.getByRole("dialog").getByRole("textbox"), "Slow");
    await button("Send feedback").click();
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
    expect(requests).toMatchObject([
      { meta: { source: "agent_bar" } },
      { data: { properties: { rateComment: "Slow" } } },
    ]);
  });

  it("keeps the comment's dialog when the chat is closed meanwhile", async () => {
    const { store, requests } = await openChat({ rating: ON }, { theme: "modern" });
    await button(/as good/).click();
    await userEvent.keyboard("Very ");
    // The chat ends between two words of the comment. The dialog has to keep its text and its
    // focus for the second word to join the first.
    store.updateChat(quintaroChatId, { active: false, properties: { ended: true } });
    await userEvent.keyboard("kind");
    await button("Send feedback").click();
    expect(requests.at(-1)?.data.properties).toEqual({ rateComment: "Very kind" });
  });

  it("keeps a refused comment, and sends it again with the rate that was refused too", async () => {
    const { store, requests } = await openChat({ rating: ON });
    const alert = page.getByRole("alert");
    await button(/as bad/).click();
    await userEvent.keyboard("Slow{Enter}");
    // Two requests are open at this point, the rate and the comment, and both fail.
    for (const request of requests) request.reject();
    await expect.element(alert).toHaveTextContent("Slow");
    await button("Send again").click();
    // The third request carries both values, since the server has accepted neither of them. The
    // alert goes away as soon as it is made, without waiting for an answer.
    expect(requests[2]?.data.properties).toEqual({ rate: "bad", rateComment: "Slow" });
    await expect.element(alert).not.toBeInTheDocument();

    requests[2]?.reject();
    await expect.element(alert).toHaveTextContent("Slow");
    // A comment belongs to the thread it was written in. When a new thread starts, the unsent one
    // is dropped instead of being offered there.
    store.updateChat(quintaroChatId, { properties: { lastThread: "next" } });
    await expect.element(alert).not.toBeInTheDocument();
  });

  it("keeps the transcript's address through a failure and a closed menu", async () => {
    const { requests } = await openChat({ emailTranscript: ON });
    await button("Open menu").click();
    // Presses near the item's corner, not at its middle, so the whole row has to react.
    await page.getByRole("menuitem", { name: /transcript/ }).click({ position: { x: 3, y: 3 } });
    await userEvent.keyboard("ann@shop.example{Enter}");
    requests[0]?.reject();
    await expect.element(page.getByRole("alert")).toHaveTextContent("We couldn't reach the server");
    await userEvent.keyboard("{Escape}");
    await button("Open menu").click();
    // The address isn't typed a second time. The request below can contain it just because the
    // menu kept it while closed.
    await userEvent.keyboard("{ArrowDown}{Enter}");
    expect(requests[1]?.data.properties).toEqual({ transcriptSentTo: "ann@shop.example" });
    requests[1]?.resolve();
    await expect.element(page.getByRole("status")).toHaveTextContent("ann@shop.example");
  });

  it("marks the menu's item at which somebody points, but none that appears under a resting pointer", async () => {
    await openChat({ emailTranscript: ON });
    const menu = page.getByRole("menu");
    (button("Open menu").element() as HTMLElement).focus();
    await userEvent.keyboard("{Enter}");
    await userEvent.hover(menu.getByRole("menuitem").first());
    await expect.element(menu).toHaveAttribute("aria-activedescendant");
    // Escape gives the focus back to the button, and Enter opens the menu again under a pointer
    // that hasn't moved since.
    await userEvent.keyboard("{Escape}{Enter}");
    // A check that something is absent could pass before the browser reports the pointer over the
    // new menu, so the test gives it 200 ms first.
    await new Promise((resolve) => setTimeout(resolve, 200));
    await expect.element(menu).not.toHaveAttribute("aria-activedescendant");
  });

  it("keeps the closing dialog open until the chat is closed", async () => {
    const { store, requests } = await openChat();
    await button("Close the chat").click();
    // The button in the header has the same name, so the search is limited to the dialog.
    const confirm = page.getByRole("dialog").getByRole("button", { name: "Close the chat" });
    await confirm.click();
    // A refusal must leave the dialog open, or the second click would find no button and
    // `requests[1]` would not exist.
    requests[0]?.reject();
    await confirm.click();
    requests[1]?.resolve();
    await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
    expect(store.getChat(quintaroChatId)?.active).toBe(false);
  });
});
