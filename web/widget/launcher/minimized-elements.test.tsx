/*
 * Runs the minimized widget in a real browser and checks what visitors see against what the store
 * holds. Each test builds a store, renders the launcher from it, acts through the page or the
 * store, and then reads both. The tests also play the host page where the widget waits for its
 * answer, as with room for a greeting or the measures of the gallery. Results that depend on
 * animations or later renders are polled, while those of a synchronous handler are read at once.
 */
import { describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { quintaroChatId } from "../store/ids";
import type { EventProperties } from "../store/records.types";
import { useApplicationState } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { MinimizedRoot } from "./MinimizedRoot";
import { updateContactInvitation } from "./minimized-state";
import { maximizeWidget } from "./visibility";

/**
 * `exact` matches the whole name, so a longer name that contains this one doesn't count.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const field = page.getByRole("textbox", { name: "Write a message…" });
const greeting = page.getByTestId("greeting-bubble");

/**
 * Leaves the page as soon as the widget is maximized, so the launcher is there only in the state
 * under test.
 */
function Minimized({ store }: { store: WidgetStore }) {
  return (
    useApplicationState("visibility").state === "minimized" && (
      <MinimizedRoot dir="ltr" onMaximize={() => maximizeWidget(store)} />
    )
  );
}

/**
 * `application` is spread last, so a test can replace the minimized visibility too. The store is
 * returned after the render, ready to be acted upon.
 */
async function showMinimized(application: Parameters<typeof createTestWidgetStore>[0] = {}) {
  const store = createTestWidgetStore({ visibility: { state: "minimized" }, ...application }, { active: false });
  await renderTestWidget(store, <Minimized store={store} />);
  return store;
}

/**
 * Adds a message by the agent and makes it the current invitation. `id` serves as event id and as
 * `uniqueId`, and is what the tests look for in `displayedIds` and `hiddenIds`.
 */
function greet(store: WidgetStore, id: string, properties: EventProperties) {
  // The host page responds to the first request for room only, so an indicator stays for as long as a test needs it.
  store.once("resize-to-theme-size", () => queueMicrotask(() => store.emit("resize-to-theme-size-done")));
  store.addEvent(quintaroChatId, {
    id,
    type: "message",
    author: TEST_AGENT_ID,
    properties: { invitation: true, uniqueId: id, ...properties },
  });
  // The event has to be in the chat by now, since `current` refers to it by id.
  store.setApplicationState({ invitation: { ...store.getApplicationState("invitation"), current: id } });
}

/**
 * Gives the properties of the visitor's latest message, or `undefined` if nothing was sent.
 * Greetings are left out because the agent is their author.
 */
const lastSent = (store: WidgetStore) => store.getEvents(quintaroChatId).findLast(({ own }) => own)?.properties;

describe("a greeting beside the launcher", () => {
  test("that interrupts another's entrance needs no indicator, is cut to 200 characters and can be hidden", async () => {
    const store = await showMinimized();
    greet(store, "first", { text: "First" });
    await expect.element(page.getByTestId("greeting-indicator")).toBeVisible();
    greet(store, "second", { text: "x".repeat(250) });
    // 199 letters and the ellipsis make up the 200 characters.
    await expect.element(greeting).toHaveTextContent(/^x{199}…$/);
    // The first greeting got no further than its indicator, so it doesn't count as displayed.
    await expect.poll(() => store.getApplicationState("invitation").displayedIds).toEqual(["second"]);

    greet(store, "third", { text: "Third" });
    await expect.element(page.getByTestId("greeting-indicator")).toBeVisible();
    // An exit-intent greeting replaces the third one while that still shows its indicator. Hiding
    // it must add only its own id to `hiddenIds`.
    greet(store, "exit", { text: "Wait!", isExitIntent: true });
    await button("Hide greeting").click();
    await expect.element(greeting).not.toBeInTheDocument();
    expect(store.getApplicationState()).toMatchObject({
      invitation: { hiddenIds: ["exit"] },
      visibility: { state: "minimized" },
    });
  });

  test("reports that its code was copied, and copies it once", async () => {
    // The stub keeps the test off the real clipboard, which a browser may refuse to write to.
    const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
    const store = await showMinimized();
    const onPress = vi.fn();
    store.on("rich_greeting_button_clicked", onPress);
    const code = { type: "copy", text: "Your code", value: "NY15", postbackId: "code" } as const;
    greet(store, "code", { isExitIntent: true, card: { title: "15% off", buttons: [code] } });
    await page.getByText("Your code").click();
    // `toMatchObject` wants arrays of equal length, so this also proves that the event was emitted
    // once. The event object may have more fields than its id.
    expect(onPress.mock.calls).toMatchObject([[{ button: code, event: { id: "code" } }]]);
    expect(write).toHaveBeenCalledExactlyOnceWith("NY15");
  });

  test("hands a typed e-mail address to its Moment", async () => {
    const store = await showMinimized();
    greet(store, "news", {
      text: "Subscribe",
      isExitIntent: true,
      addon: "email_input",
      url: "https://apps.example/news",
    });
    // The click puts the focus in the field, where the keyboard then types. Enter submits the
    // address.
    await page.getByRole("textbox", { name: "Type your email…" }).click();
    await userEvent.keyboard("ada@example.com{Enter}");
    // The address is added to the Moment's URL as a query parameter, encoded, so that `@` becomes
    // `%40`.
    await expect
      .poll(() => store.getView("Moment")?.data.url)
      .toBe("https://apps.example/news?email=ada%40example.com");
    // The address must not turn up as an unsent chat message.
    expect(store.getView("minimized")?.messageInput).toBe("");
  });
});

describe("the input beside the launcher", () => {
  // The privacy notice and a suggested question are both on, because they open and close together
  // with the input.
  const config = {
    features: {
      minimizedMessageInput: { enabled: true },
      privacyPolicy: { enabled: true, text: "We keep your data safe." },
      suggestedQuestions: { enabled: true, properties: { questions: ["Where is my order?"] } },
    },
  };
  const input = (store: WidgetStore) => store.getApplicationState("minimizedMessageInput");

  test("opens on focus, stays open while it has text, and sends a suggested question", async () => {
    const store = await showMinimized({ config });
    // `classic` is the phase at rest, reached when the entrance animation ends.
    await expect.poll(() => input(store).state).toBe("classic");
    await field.fill("Hi");
    await expect.element(page.getByText("We keep your data safe.")).toBeVisible();
    // The focus leaves the field, but "Hi" isn't blank, so `collapseInput` doesn't retract the
    // input.
    await userEvent.tab();
    expect(input(store).state).toBe("full");

    await field.fill("");
    await button("Where is my order?").hover();
    // The emptied field has the focus, and Shift+Tab steps back from it to the question. Text no
    // longer holds the input open now; it stays `full` because the question counts as part of it.
    await userEvent.tab({ shift: true });
    await expect.element(button("Where is my order?")).toHaveFocus();
    expect(input(store).state).toBe("full");
    await userEvent.keyboard("{Enter}");
    expect(lastSent(store)?.text).toBe("Where is my order?");
    expect(store.getApplicationState("visibility").state).toBe("maximized");
  });

  test("shows a greeting in its bubble, returns once that is hidden, and can be closed", async () => {
    const store = await showMinimized({ config });
    store.updateUser(TEST_AGENT_ID, { name: "M".repeat(30) });
    greet(store, "hello", { text: "Hello!" });
    await expect.element(greeting).toHaveTextContent("Hello!");
    // The name of 30 letters is cut to 20, followed by an ellipsis.
    await expect.element(page.getByTestId("minimized-message-input-agent-label")).toHaveTextContent(/^M{20}…$/);
    await expect.element(button("Where is my order?")).not.toBeInTheDocument();
    await button("Hide greeting").click();
    // The input is still offered, so `getDueStep` returns it to `classic` rather than to `hidden`
    // when the greeting goes.
    await expect.poll(() => input(store).state).toBe("classic");
    await button("Close the message field").click();
    // `closed` is set only when the `hiding` animation ends, hence the poll.
    await expect.poll(() => input(store)).toMatchObject({ state: "hidden", closed: true });
  });

  test("hands an unsent text to the message box of the chat that opens", async () => {
    const store = await showMinimized({ config });
    // The trailing space shows that the draft is handed over as typed, without trimming.
    await field.fill("Do you ");
    greet(store, "hello", { text: "Hello!" });
    await greeting.getByText("Hello!").click();
    expect(store.getApplicationState()).toMatchObject({
      messageDraft: "Do you ",
      visibility: { state: "maximized" },
    });
    // The text has moved, not been copied: it would otherwise come back when the widget is
    // minimized again.
    expect(store.getView("minimized")?.messageInput).toBe("");
  });

  test.each([
    ["alone", "hidden"],
    ["below a greeting", "visible"],
  ])("when a message is sent %s, the privacy notice is then %s", async (place, state) => {
    const store = await showMinimized({ config });
    // The greeting has to be on screen before the message is typed, or the second case could pass
    // through the same states as the first.
    if (place !== "alone") {
      greet(store, "hello", { text: "Hello!" });
      await expect.element(greeting).toHaveTextContent("Hello!");
    }
    await field.fill("Hi");
    // Alone, the field must first finish expanding. With a greeting, the input is opened by that
    // already.
    await expect.poll(() => input(store).state).toBe("full");
    await button("Send a message").click();
    expect(lastSent(store)?.text).toBe("Hi");
    expect(store.getApplicationState("privacyPolicyBannerState")).toBe(state);
  });

  test("quotes the text that is selected on the website", async () => {
    const store = await showMinimized({ config });
    store.setApplicationState({ websiteTextSelection: { text: "Free returns", state: "enter" } });
    await expect.element(page.getByText("Ask about")).toBeVisible();
    await field.fill(" Really? ");
    await button("Send a message").click();
    // The selection comes first, in quotation marks, then a blank line and the reply without its
    // outer spaces. A selection also changes the source from `minimized_input` to
    // `select_to_chat`.
    expect(lastSent(store)).toMatchObject({ text: '"Free returns"\n\nReally?', source: "select_to_chat" });
    // The selection is used up by the message, so a next one won't quote it again.
    expect(store.getApplicationState("websiteTextSelection").text).toBe("");
  });
});

describe("in home-screen mode", () => {
  test("the invitation links to the channels without opening the widget, and stays hidden once closed", async () => {
    const forms = { enabled: true, properties: { message: "Need help?", agent: { name: "Maya" } } };
    const store = await showMinimized({
      defaultWidget: "pallastrix",
      config: { features: { forms, messenger: { enabled: true, properties: { pageName: "shop" } } } },
    });
    // Shows the invitation directly, without waiting for whatever would bring it up; `updatePopup`
    // derives `isVisible` from this state.
    updateContactInvitation(store, { transitionState: "visible" });
    const link = page.getByRole("link", { name: "Contact us on Messenger" });
    await expect.element(link).toHaveAttribute("href", "https://m.me/shop");
    // `toBe` compares white space as well, so the two spaces between message and link text matter.
    await expect
      .poll(() => document.querySelector("[aria-live]")?.textContent)
      .toBe("Need help?  Contact us on Messenger");
    // Keeps the browser from following the link, while the click still reaches the widget's own
    // handlers.
    link.element().addEventListener("click", (event) => event.preventDefault());
    await link.click();
    await button("Hide invitation").click();
    await expect
      .poll(() => store.getApplicationState("contactInvitation"))
      .toMatchObject({ hidden: true, hasSeen: true, isVisible: false });
    // Neither click may bubble up to the launcher and maximize the widget: the link and the close
    // button both stop it.
    expect(store.getApplicationState("visibility").state).toBe("minimized");
  });

  test("recommendations scroll, and report their right arrow and their dismissal", async () => {
    // `data:,` is an empty resource, so the images need no network.
    const products = ["A", "B", "C", "D"].map((id) => ({
      id,
      name: `Lamp ${id}`,
      imageUrl: "data:,",
      url: "https://shop.example/",
    }));
    const store = await showMinimized({
      defaultWidget: "pallastrix",
      recommendations: { id: "lamps", products, isVisible: true },
    });
    const tracked: string[] = [];
    store.on("track_event", ({ name }) => tracked.push(name));
    // The gallery is in the host page, which alone can measure it.
    await expect
      .poll(() => {
        // Repeated on each poll, because an answer sent before the gallery listens would be lost.
        // A content width of 600 in a visible 300 leaves 300 pixels to scroll, which brings up the
        // arrows.
        store.emit("get-element-properties-response", { scrollWidth: 600, clientWidth: 300 });
        return page.getByTestId("minimized-carousel-arrow-left").query();
      })
      .not.toBeNull();
    await page.getByTestId("minimized-carousel-arrow-left").click();
    await page.getByTestId("minimized-carousel-arrow-right").click();
    await button("Close recommendations").click();
    await expect.element(page.getByText("Lamp A", { exact: true })).not.toBeInTheDocument();
    // Both arrows were pressed but only one arrow event is expected, since the left arrow isn't
    // tracked.
    expect(tracked).toEqual(["Product recommendations arrow clicked", "Product recommendations dismissed"]);
    expect(store.getApplicationState("recommendations").hiddenIds).toEqual(["lamps"]);
  });
});
