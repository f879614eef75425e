/*
 * Drives the chat composer in a browser with keys, clicks and paste events, and checks what
 * reaches the realtime client, the editor and the inbox store. Sending, uploading and refining are
 * mocked, so a test decides when each of them settles. `composerOf` fills the caches for a chat
 * and returns its element; rerendering with another chat's element moves the same mounted composer
 * on, while unmounting discards it. Stores and caches outlive a test, so they are reset before
 * each one.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { endSilence, silence } from "@/design-system/focus/typing";
import { useToastStore } from "@/design-system/toast/toasts";
import { ApiError } from "@/foundation/http/api-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatUser } from "@/services/agent-chat/chat.types";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { cacheThread } from "@/services/agent-chat/threads/threads";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { partOf } from "@/testing/part-of";
import { renderInApp } from "@/testing/render-in-app";
import { ME, sampleAgent, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { ChatComposer } from "./ChatComposer";
import { chatAttachments } from "./sending/chat-attachments";

/**
 * `vi.mock` is hoisted above the imports, so the functions its factories hand out have to be
 * hoisted too.
 */
const { send, uploadFile, refineText } = vi.hoisted(() => ({
  send: vi.fn(),
  uploadFile: vi.fn(),
  refineText: vi.fn(),
}));
// The current agent is ME, whom `composerOf` also puts among the users of a chat by default.
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
vi.mock(import("@/services/realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: () => partOf({ send }) }));
vi.mock(import("@/services/agent-chat/sending/events.upload-file"), () => ({ uploadFile }));
vi.mock(import("@/services/copilot/copilot.instance"), () => ({ copilotClient: () => partOf({ refineText }) }));
vi.mock(import("@/services/realtime/use-realtime-availability"), () => ({
  useRtmAvailable: () => true,
  useIsRtmInTrouble: () => false,
}));

/**
 * Typing indicators go through the same `send`, so other actions are dropped here and the event is
 * unwrapped from the second argument.
 */
const getSentEvents = () => send.mock.calls.filter(([action]) => action === "send_event").map(([, { event }]) => event);

/**
 * The last character of the thread id becomes the seconds of its creation time, so it has to be a
 * digit: "c1-t2" is created at 10:00:02, a second after "c1-t1". The caches are filled while the
 * element is built, hence before it renders.
 */
function composerOf(chatId: string, threadId = `${chatId}-t1`, users: ChatUser[] = [sampleUser(), sampleAgent(ME)]) {
  const thread = sampleThread(threadId, { created_at: `2026-03-01T10:00:0${threadId.at(-1)}Z` });
  chatSummaryQuery.set(chatId, sampleSummary(chatId, { users, last_thread_summary: thread }));
  cacheThread(chatId, thread);
  return <ChatComposer chatId={chatId} threadId={thread.id} onFocus={() => {}} />;
}

/**
 * `undefined` makes the default thread id of `composerOf` apply.
 */
const open = (chatId = "c1", users?: ChatUser[]) => renderInApp(composerOf(chatId, undefined, users));

type Screen = Awaited<ReturnType<typeof open>>;
const getEditor = (screen: Screen) => screen.getByRole("textbox", { name: "Message editor placeholder" });

async function type(screen: Screen, keys: string): Promise<void> {
  await userEvent.click(getEditor(screen));
  await userEvent.keyboard(keys);
}

/** Simulates pasting text and files into the editor. */
function paste(screen: Screen, text: string, files: File[] = []): void {
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", text);
  for (const file of files) clipboardData.items.add(file);
  // A scripted paste event inserts nothing by itself, so text that appears was put in by a
  // handler. It has to bubble to reach handlers on ancestors, and be cancelable for
  // `preventDefault` to work.
  const event = new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true });
  getEditor(screen).element().dispatchEvent(event);
}

beforeEach(() => {
  // Ends a silence that a test began but didn't get to end because it failed.
  endSilence();
  queryClient().clear();
  // The tests attach files in c1 alone, so no other chat needs clearing.
  chatAttachments.clear("c1");
  useToastStore.setState({ toasts: [] });
  // The reset also drops an implementation that the last test left, such as one that never
  // answers. `uploadFile` and `refineText` aren't reset here, so a test that relies on them sets
  // its own behavior.
  send.mockReset().mockResolvedValue({ event_id: "e1" });
  // The AI refinement state isn't among these fields, so a test that turns it on also has to turn
  // it off.
  useInboxChatsStore.setState({ draftMessages: {}, draftThreads: {}, editorMode: {}, pendingEvents: {} });
});

test("Enter sends what was typed, Shift+Enter begins a line", async () => {
  const screen = await open();
  // `{Shift>}` holds the key until `{/Shift}`. The first Enter therefore becomes the "\n" in the
  // text, and the second one sends.
  await type(screen, "Hello{Shift>}{Enter}{/Shift}Ann{Enter}");
  await expect
    .poll(getSentEvents)
    .toEqual([{ type: "message", text: "Hello\nAnn", visibility: "all", custom_id: expect.any(String) }]);
  await expect.element(getEditor(screen)).toHaveTextContent("");
});

test("an empty editor ignores Enter, with or without modifiers", async () => {
  const screen = await open();
  // Both Enters come while the box holds a single blank. Had Shift+Enter begun a line, the text
  // sent at the end would be " \na".
  await type(screen, " {Enter}{Shift>}{Enter}{/Shift}a{Enter}");
  // An array in `toMatchObject` has to match in length as well, so an additional event would fail
  // this.
  await expect.poll(getSentEvents).toMatchObject([{ text: " a" }]);
});

test("undo never brings back what was sent", async () => {
  const screen = await open();
  await type(screen, "For the team{Enter}");
  await expect.element(getEditor(screen)).toHaveTextContent("");
  // Undoes twice, so that a history reaching back past the send would have a chance to restore
  // "For the team".
  await userEvent.keyboard("Hi{Control>}zz{/Control}");
  await expect.element(getEditor(screen)).toHaveTextContent(/^$/);
});

test("the next message can be sent while one is in progress, and goes out after it", async () => {
  const responders: (() => void)[] = [];
  // `splice(0)` empties the list while answering, so each send is answered once and later ones
  // gather afresh.
  function respond(): void {
    for (const resolve of responders.splice(0)) resolve();
  }
  // The second message is still unanswered when the test ends, and this lets go of it, also after
  // a failure.
  onTestFinished(respond);
  send.mockImplementation(() => new Promise((resolve) => responders.push(() => resolve({ event_id: "e1" }))));
  const screen = await open();
  // The doubled Enter meets an empty box the second time, which must not put anything in the
  // queue.
  await type(screen, "one{Enter}{Enter}two{Enter}");
  await expect.element(getEditor(screen)).toHaveTextContent(/^$/);
  // Read at once instead of polled: "two" has already left the editor, but must not go out until
  // "one" is answered.
  expect(getSentEvents()).toMatchObject([{ text: "one" }]);
  respond();
  await expect.poll(getSentEvents).toMatchObject([{ text: "one" }, { text: "two" }]);
});

test("what is sent after coming back to a chat whose last message is in progress goes out, as it was then", async () => {
  const responders: (() => void)[] = [];
  send.mockImplementation(async (action: string) => {
    // Holds back messages only. Were typing indicators held as well, they would take places in
    // `responders`, and its indexes would no longer follow the order of the messages.
    if (action === "send_event") await new Promise<void>((respond) => responders.push(respond));
    return { event_id: "e1" };
  });
  const screen = await open("c1");
  await type(screen, "one{Enter}");
  await expect.poll(getSentEvents).toHaveLength(1);
  await screen.rerender(composerOf("c2"));
  await screen.rerender(composerOf("c1"));
  // "two" now waits behind the unanswered "one", while "thr" is just a draft. The composer then
  // shows c2 when "one" is answered, so "two" has to go out from the background without picking up
  // "thr".
  await type(screen, "two{Enter}thr");
  await screen.rerender(composerOf("c2"));
  responders[0]?.();
  await expect.poll(getSentEvents).toMatchObject([{ text: "one" }, { text: "two" }]);
  responders[1]?.();
  await screen.rerender(composerOf("c1"));
  await expect.element(getEditor(screen)).toHaveTextContent(/^thr$/);
  // `type` clicks into the editor, which may put the caret inside the text. `{End}` moves it
  // behind "thr", so that "ee" makes "three".
  await type(screen, "{End}ee{Enter}");
  await expect.poll(() => getSentEvents().at(-1)).toMatchObject({ text: "three" });
  responders[2]?.();
});

test("a box that looks like a note writes to the team alone, also when the stored mode is gone", async () => {
  const screen = await open("c1", [
    sampleUser(),
    sampleAgent("tom@shop.example"),
    sampleAgent(ME, { visibility: "agents" }),
  ]);
  // Clearing the mode after the composer has opened leaves the agent's own "agents" visibility in
  // the chat as the ground for writing a note.
  useInboxChatsStore.setState({ editorMode: {} });
  await expect.element(screen.getByRole("button", { name: "Note" })).toBeDisabled();
  await expect.element(screen.getByRole("textbox")).toHaveAccessibleDescription(/only your team/);
  await type(screen, "He has called twice{Enter}");
  await expect.poll(getSentEvents).toMatchObject([{ text: "He has called twice", visibility: "agents" }]);
  // Looks at all calls instead of `getSentEvents`, which would hide a typing indicator.
  expect(send.mock.calls.map(([action]) => action)).not.toContain("send_typing_indicator");
});

test("the emoji panel takes what is typed whenever it opens", async () => {
  const screen = await open();
  // The second round covers a panel that was opened and used before, where taking the focus just
  // on first mount would fail.
  for (const name of ["fire", "star"]) {
    await userEvent.click(screen.getByRole("button", { name: "Add emoji" }));
    const search = screen.getByPlaceholder("Search emojis");
    await expect.element(search).toHaveFocus();
    await userEvent.keyboard(name);
    await expect.element(search).toHaveValue(name);
    await userEvent.keyboard("{Enter}");
  }
  await expect.element(getEditor(screen)).toHaveTextContent("🔥⭐");
});

test("Enter chooses an emoji that is looked for, and otherwise sends what is typed", async () => {
  const screen = await open();
  const list = screen.getByRole("listbox", { name: "Emoji" });
  await type(screen, "Hi :fire");
  await expect.element(list).toBeVisible();
  await userEvent.keyboard("{Enter} :");
  await expect.element(list).toBeVisible();
  // After a bare ":", the arrow key makes the next Enter choose from the list. The last Enter then
  // sends.
  await userEvent.keyboard("{ArrowDown}{Enter}{Enter}");
  // Each of these opens the list as well, yet a single Enter has to send the text as it stands.
  const typed = ["Voici le lien :", "Sorry :p", "Oh :-o"];
  for (const text of typed) {
    await userEvent.keyboard(text);
    await expect.element(list).toBeVisible();
    await userEvent.keyboard("{Enter}");
  }
  // Which emoji the arrow key reaches doesn't matter, but its colon must be gone.
  const withEmoji = expect.stringMatching(/^Hi 🔥 [^:]+$/);
  await expect.poll(getSentEvents).toMatchObject([{ text: withEmoji }, ...typed.map((text) => ({ text }))]);
});

test("Tab chooses an emoji from its first letter on, and otherwise leaves the message", async () => {
  const screen = await open();
  const list = screen.getByRole("listbox", { name: "Emoji" });
  await type(screen, "Hi :s");
  await expect.element(list).toBeVisible();
  // With one letter after the colon, Tab chooses. After the second, bare colon the list is open
  // too, but Tab has to move the focus on, so keyboard users aren't held in the editor.
  await userEvent.keyboard("{Tab} :");
  await expect.element(getEditor(screen)).toHaveTextContent(/^Hi [^:]+ :$/);
  await expect.element(list).toBeVisible();
  await userEvent.keyboard("{Tab}");
  await expect.element(getEditor(screen)).not.toHaveFocus();
});

test("keeps each thread's draft and mode separate, across navigation", async () => {
  const first = await open("c1");
  await type(first, "half a note");
  // From anywhere on the page.
  (document.activeElement as HTMLElement).blur();
  // Switches the message to a note, which shows at the end as the visibility "agents".
  await userEvent.keyboard("{Control>}m{/Control}");
  // Unmounting discards the editor, so the draft and the mode have to come back from outside the
  // component.
  await first.unmount();

  const second = await open("c2");
  await expect.element(getEditor(second)).toHaveTextContent("");
  await expect.element(second.getByRole("button", { name: "Message", exact: true })).toBeVisible();
  await second.unmount();

  const again = await open("c1");
  await expect.element(getEditor(again)).toHaveTextContent("half a note");
  await type(again, "{End}!{Enter}");
  await expect.poll(getSentEvents).toMatchObject([{ text: "half a note!", visibility: "agents" }]);
});

test("pastes text without the blanks around it, and uploads the files that come with it", async () => {
  // One file for each outcome: stored, failed for an unnamed reason, and refused with status 413,
  // which has a text of its own.
  uploadFile.mockImplementation(async ({ file }: { file: File }) => {
    if (file.name === "broken.txt") throw new Error("Refused");
    if (file.name === "big.txt") throw new ApiError("Refused", { status: 413 });
    return { url: `https://files.example/${file.name}` };
  });
  const screen = await open();
  await userEvent.click(getEditor(screen));
  const files = ["list.txt", "broken.txt", "big.txt"].map((name) => new File(["a"], name));
  paste(screen, "\n  two\nlines  \n", files);
  await expect.element(screen.getByText("big.txt is too large.")).toBeVisible();
  await expect.element(screen.getByText("Couldn't upload broken.txt")).toBeVisible();
  await userEvent.keyboard("{Enter}");
  // The text goes first and the stored file follows as its own event. The two failed files are not
  // sent, and don't hold up the message either.
  await expect.poll(getSentEvents).toEqual([
    { type: "message", text: "two\nlines", visibility: "all", custom_id: expect.any(String) },
    { type: "file", url: "https://files.example/list.txt", visibility: "all" },
  ]);
  // Files are shown without their extension. The one that was sent leaves the composer, while the
  // failed ones stay, marked as not uploaded.
  await expect.element(screen.getByText("list", { exact: true })).not.toBeInTheDocument();
  await expect.element(screen.getByText("Not uploaded").first()).toBeVisible();
});

test("Enter says that a message waits for its file, also without a text", async () => {
  // Never settles, so the file is still uploading whenever Enter is pressed.
  uploadFile.mockReturnValue(new Promise(() => {}));
  const getToasts = () => useToastStore.getState().toasts.map(({ content }) => content);
  const screen = await open();
  // With neither text nor file there is nothing to wait for, so Enter stays silent.
  await type(screen, "{Enter}");
  expect(getToasts()).toEqual([]);
  paste(screen, "", [new File(["a"], "invoice.txt")]);
  await expect.element(screen.getByText("invoice", { exact: true })).toBeVisible();
  // Enter is pressed with the file alone and again with a text, yet a single toast is expected.
  await userEvent.keyboard("{Enter}Here it is{Enter}");
  expect(getToasts()).toEqual(["Not sent yet. Check your message, then send it."]);
  expect(getSentEvents()).toEqual([]);
});

test("a crash loses no more than the last second of a draft, however steadily it is typed", async () => {
  const screen = await open();
  await type(screen, "a");
  const start = performance.now();
  // Types without a pause for 1.5 seconds. A save that waits for typing to stop would not have run
  // by the end, whereas one made at least every second has stored more than the first "a".
  while (performance.now() - start < 1500) await userEvent.keyboard("a");
  expect(useInboxChatsStore.getState().draftMessages["c1-t1"]?.length).toBeGreaterThan(1);
});

test("a chat that opens by itself gets none of the keys meant for the previous one", async () => {
  const screen = await open("c1");
  await type(screen, "{Control>}m{/Control}He never");
  // Silence has to begin before the rerender, so that it already holds when c2 opens.
  silence();
  await screen.rerender(composerOf("c2"));
  // Plain keyboard input, since `type` would click and give c2 the focus that it must not take by
  // itself.
  await userEvent.keyboard(" pays{Enter}");
  await expect.element(getEditor(screen)).not.toHaveFocus();
  expect(getEditor(screen).element().textContent).toBe("");
  expect(getSentEvents()).toEqual([]);

  // Without the silence, coming back to c1 focuses the editor again, and the keys continue the
  // note "He never".
  endSilence();
  await screen.rerender(composerOf("c1"));
  await expect.element(getEditor(screen)).toHaveFocus();
  await userEvent.keyboard(" pays{Enter}");
  await expect.poll(getSentEvents).toMatchObject([{ text: "He never pays", visibility: "agents" }]);
});

test.each([false, true])(
  "a draft goes on at its end once its chat is open again (the other's text is being refined: %s)",
  async (isOtherBeingRefined) => {
    const screen = await open("c1");
    await type(screen, "For Ann");
    await screen.rerender(composerOf("c2"));
    // No click here either: the keys reach c2 because the composer keeps the focus in the editor
    // across the change.
    await userEvent.keyboard("Hello");
    if (isOtherBeingRefined) {
      const { setAiRefinementState } = useInboxChatsStore.getState();
      setAiRefinementState("c2-t1", { loading: true });
      // The store is shared between tests, so the refinement has to end even if an expectation
      // fails.
      onTestFinished(() => setAiRefinementState("c2-t1", { loading: false }));
      await expect.element(getEditor(screen)).toHaveAttribute("contenteditable", "false");
      // As a click on the next chat does.
      (getEditor(screen).element() as HTMLElement).blur();
    }
    await screen.rerender(composerOf("c1"));
    // Neither a click nor `{End}` comes first, so the result depends on the focus and the caret
    // that the composer restores.
    await userEvent.keyboard(" and Ben");
    // The pattern is anchored because a plain string would also match inside a longer text.
    await expect.element(getEditor(screen)).toHaveTextContent(/^For Ann and Ben$/);
    expect(getSentEvents()).toEqual([]);
  },
);

test.each([
  ["a search", "<input>"],
  ["an open menu", '<ul role="menu"><li role="menuitem" tabindex="0">Close chat</li></ul>'],
])("a chat leaves the focus to %s that has it", async (_, html) => {
  const screen = await open("c1");
  const host = document.body.appendChild(document.createElement("div"));
  onTestFinished(() => host.remove());
  host.innerHTML = html;
  // Finds the one focusable element of either case: the input, or the list item with its
  // `tabindex`.
  const control = host.querySelector<HTMLElement>("input, li");
  control?.focus();
  await screen.rerender(composerOf("c2"));
  await userEvent.keyboard("fern");
  // Neither opening c2 nor the typing after it may move the focus away from the control.
  expect(document.activeElement).toBe(control);
});

test("a message that has been refined goes on", async () => {
  const { setAiRefinementState } = useInboxChatsStore.getState();
  const screen = await open("refined");
  await type(screen, "On its way.");
  setAiRefinementState("refined-t1", { loading: true });
  await expect.element(getEditor(screen)).toHaveAttribute("contenteditable", "false");
  setAiRefinementState("refined-t1", { loading: false });
  // The editor is read-only while the text is refined. Nothing clicks it afterwards, so it has to
  // take the focus back by itself, with the caret at the end.
  await expect.element(getEditor(screen)).toHaveFocus();
  await userEvent.keyboard(" Thank you");
  await expect.element(getEditor(screen)).toHaveTextContent(/^On its way. Thank you$/);
});

test("a message is refined even if the agent has gone on to the next chat", async () => {
  let respond = () => {};
  // The promise runs its callback at once, so `respond` holds the real resolver before the
  // composer renders. The answer can then be held until c2 is open.
  refineText.mockReturnValue(new Promise((resolve) => (respond = () => resolve({ result: ["On its way."] }))));
  const screen = await open("c1");
  await type(screen, "on it way");
  await screen.getByRole("button", { name: "Refine message" }).click();
  await screen.getByRole("menuitem", { name: "Correct grammar" }).click();
  await expect.poll(() => refineText).toHaveBeenLastCalledWith(expect.anything(), "on it way");
  await screen.rerender(composerOf("c2"));
  await type(screen, "For Ben");
  respond();
  // The answer belongs to c1's draft in the store, and must not land in the editor, which shows c2
  // by now.
  await expect.poll(() => useInboxChatsStore.getState().draftMessages["c1-t1"]).toBe("On its way.");
  await expect.element(getEditor(screen)).toHaveTextContent(/^For Ben$/);
  await screen.rerender(composerOf("c1"));
  await expect.element(getEditor(screen)).toHaveTextContent(/^On its way.$/);
});

test("a new thread of the chat keeps the mode and the text", async () => {
  const screen = await open("c1");
  await type(screen, "{Control>}m{/Control}He never");
  // The thread changes under a mounted composer, and the keys that follow go on without a click.
  await screen.rerender(composerOf("c1", "c1-t2"));
  await userEvent.keyboard(" pays");
  await screen.unmount();

  // A third thread after a remount: the draft was last written under "c1-t2", so it has to be
  // carried over without a living editor.
  const restarted = await renderInApp(composerOf("c1", "c1-t3"));
  await type(restarted, "{End}{Enter}");
  await expect.poll(getSentEvents).toMatchObject([{ text: "He never pays", visibility: "agents" }]);
});

test("one editor serves all chats, and undo history, typing and late uploads stay with theirs", async () => {
  let finishUpload = (_: object) => {};
  uploadFile.mockReturnValue(new Promise((resolve) => (finishUpload = resolve)));
  // Stored before the composer opens, so c2 has a text that was never typed and that undo has no
  // reason to remove.
  useInboxChatsStore.getState().setDraftMessage("c2-t1", "For Ben");
  const screen = await open("c1");
  const element = getEditor(screen).element();
  await type(screen, "For Ann");
  paste(screen, "", [new File(["a"], "invoice.txt")]);
  await expect.element(screen.getByText("invoice", { exact: true })).toBeVisible();

  // Forgets the typing reported for c1, so that the check below sees just what happens in c2.
  send.mockClear();
  await screen.rerender(composerOf("c2"));
  // The upload for c1 ends while c2 is open. The file must not join c2's message, and goes out
  // with "For Ann" later.
  finishUpload({ url: "https://files.example/invoice.txt" });
  // The same DOM node, so the editor was reused and not mounted again.
  expect(getEditor(screen).element()).toBe(element);
  // Undo in c2 must neither bring back "For Ann" nor take away "For Ben", and must not be reported
  // as typing.
  await type(screen, "{Control>}zz{/Control}");
  expect(send).not.toHaveBeenCalled();
  await userEvent.keyboard("{Enter}");
  await expect.poll(getSentEvents).toMatchObject([{ text: "For Ben" }]);

  await screen.rerender(composerOf("c1"));
  await type(screen, "{Enter}");
  await expect.poll(getSentEvents).toMatchObject([{ text: "For Ben" }, { text: "For Ann" }, { type: "file" }]);
});

test("shows what another tab types and sends, without reporting it as typing", async () => {
  const screen = await open("c1");
  // Writing to the store directly stands in for a change that arrives from another tab.
  useInboxChatsStore.getState().setDraftMessage("c1-t1", "From the other tab");
  await expect.element(getEditor(screen)).toHaveTextContent("From the other tab");
  useInboxChatsStore.getState().clearDraftMessage("c1-t1");
  await expect.poll(() => getEditor(screen).element().textContent).toBe("");
  expect(send).not.toHaveBeenCalled();
});

test("files wait while the composer is away, and one that is removed during the send stays back", async () => {
  let finishUploads = () => {};
  // Both uploads wait for this one promise, so a single call finishes them together.
  const upload = new Promise<void>((resolve) => (finishUploads = resolve));
  uploadFile.mockImplementation(({ file }) => upload.then(() => ({ url: `https://files.example/${file.name}` })));
  const first = await open("c1");
  await type(first, "Here you are");
  paste(first, "", [new File(["a"], "wrong.txt"), new File(["b"], "right.txt")]);
  await first.unmount();
  // The uploads end while no composer is mounted, so their results have to be kept outside it.
  finishUploads();

  let respond = (_: object) => {};
  // Keeps the text unanswered, which leaves time to remove a file while the send is in progress.
  send.mockReturnValue(new Promise((resolve) => (respond = resolve)));
  const screen = await open("c1");
  await screen.getByRole("button", { name: "Send" }).click();
  await screen.getByText("wrong", { exact: true }).hover();
  await screen
    .getByRole("button", { name: /^Remove/ })
    .first()
    .click();
  // Answered only after the removal. The files follow the text, so "wrong.txt" is gone when its
  // turn would come, and "right.txt" still goes out.
  respond({ event_id: "e1" });
  await expect
    .poll(getSentEvents)
    .toMatchObject([{ text: "Here you are" }, { url: "https://files.example/right.txt" }]);
});
