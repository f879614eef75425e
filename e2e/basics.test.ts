/*
 * Runs one editing scenario against the texts that agents and customers write. Each entry of TEXTS
 * brings the page to a text and returns how to find, send and read it back; the loop at the end
 * makes a test of each. The scenario depends on the clipboard and the caret, which carry over from
 * step to step, so the steps can't be reordered. What was sent is read from the sandbox and not
 * from the page.
 */
import type { FrameLocator, Locator, Page } from "@playwright/test";
import { idFrom } from "../sandbox/core/ids";
import type { SandboxControl } from "../sandbox/testing/control-client";
import { openInbox } from "./support/inbox";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

/**
 * What the shared scenario needs to know of one text. Without a picture locator, the picture step
 * is skipped.
 */
interface Text {
  box: Locator;
  /** What a pasted picture becomes, where the text takes one. */
  picture?: Locator;
  send: () => Promise<void>;
  /** What has reached the customer, or is stored. */
  read: () => Promise<string | undefined>;
  /** Whether it is stored with its formatting. */
  isMarkdown?: boolean;
}

const click = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const pictureIn = (place: Page | Locator | FrameLocator) => place.getByRole("img", { name: /^image/ });

/**
 * Collects strings under the three listed keys at any depth, in order: {type: "message", parts:
 * [{text: "Your "}, {text: "fern"}]} gives "Your fern". Strings under other keys, such as type, or
 * directly in an array are dropped. Object() turns null, undefined and numbers into objects
 * without entries, which give "".
 */
const joinTexts = (value: unknown): string =>
  Object.entries(Object(value))
    .map(([key, part]) => {
      if (typeof part !== "string") return joinTexts(part);
      return ["text", "content", "message"].includes(key) ? part : "";
    })
    .join("");

/** The texts of all requests whose path or action ends like this. */
const readRequests = async (sandbox: SandboxControl, name: string) => joinTexts(await sandbox.getPayloads(name));

/**
 * Skips the "Hello" that started the chat. The result is undefined until another message arrives,
 * which the polling at the end tolerates.
 */
const readMessage = async (sandbox: SandboxControl, chatId: string) =>
  (await sandbox.getChat(chatId)).messages.find(({ text }) => text !== "Hello")?.text;

/** A message with a picture can be sent once that is uploaded. */
async function sendWith(page: Page, key: string): Promise<void> {
  await expect(page.getByRole("button", { name: /^Send( as Pending)?$/ })).toBeEnabled();
  await page.keyboard.press(key);
}

async function openChat(page: Page, sandbox: SandboxControl) {
  const { chat_id: chatId } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  const inbox = await openInbox(page, sandbox);
  await inbox.openChat("Ada Quill");
  // Chats are sent with Enter and tickets with Control or Command and Enter. The picture is sought
  // on the whole page here, but only inside the box for a ticket.
  const message = { box: inbox.textbox, picture: pictureIn(page), send: () => sendWith(page, "Enter") };
  return { chatId, inbox, message };
}

async function openTicket(page: Page, sandbox: SandboxControl) {
  const { ticket_id: ticketID } = await sandbox.startTicket({ from: "ada@mail.example", text: "Hello" });
  await page.goto(`inbox/tickets/all/${ticketID}`);
  const box = page.getByTestId("message-box");
  return { ticketID, message: { box, picture: pictureIn(box), send: () => sendWith(page, "ControlOrMeta+Enter") } };
}

/**
 * Leaves read to the callers, because the two kinds are stored by different requests.
 */
async function openCannedResponse(page: Page, kind: "chat" | "ticket") {
  await page.goto(`settings/canned-responses/${kind}`);
  await click(page, "New canned response");
  await page.getByLabel("Shortcuts picker").fill("fern");
  await page.keyboard.press("Enter");
  return { box: page.getByRole("textbox", { name: "Response text" }), send: () => click(page, "Create response") };
}

/**
 * Each key becomes part of a test's title, and its function runs at the start of that test. A new
 * entry is enough to put another text through the scenario.
 */
const TEXTS: Record<string, (page: Page, sandbox: SandboxControl) => Promise<Text>> = {
  "a chat's message": async (page, sandbox) => {
    const { message, chatId } = await openChat(page, sandbox);
    return { ...message, read: () => readMessage(sandbox, chatId) };
  },
  "a chat's note": async (page, sandbox) => {
    const { message, inbox } = await openChat(page, sandbox);
    await inbox.switchToNote();
    // A note is read from the requests that the page made. Their texts are joined, so a second
    // request with text would break the exact comparison.
    return { ...message, read: () => readRequests(sandbox, "send_event") };
  },
  "a ticket's reply": async (page, sandbox) => {
    const { message, ticketID } = await openTicket(page, sandbox);
    // Undefined until the reply is received. Removing the tags leaves the words alone, so
    // "<b>needs</b>" becomes "needs" and a picture adds nothing.
    const read = async () => (await sandbox.getTicket(ticketID)).received[0]?.html.replace(/<[^>]*>/g, "");
    return { ...message, read };
  },
  "a ticket's note": async (page, sandbox) => {
    const { message, ticketID } = await openTicket(page, sandbox);
    await click(page, "Message");
    await page.getByRole("menuitemcheckbox", { name: /note/i }).click();
    return { ...message, read: () => readRequests(sandbox, `/tickets/${ticketID}`) };
  },
  "a new ticket's message": async (page, sandbox) => {
    await page.goto("inbox/tickets/all");
    await click(page, "New ticket");
    const dialog = page.getByRole("dialog", { name: "Create new ticket" });
    await dialog.getByLabel("Subject").fill("Your fern");
    await dialog.getByLabel("Customer email").fill("ada@mail.example");
    // The message is found as the dialog's last text box, so a box added after it would be taken
    // instead.
    return {
      box: dialog.getByRole("textbox").last(),
      picture: pictureIn(dialog),
      send: () => click(page, "Create ticket"),
      read: () => readRequests(sandbox, "/v1/tickets"),
    };
  },
  "a canned response for chats": async (page, sandbox) => ({
    ...(await openCannedResponse(page, "chat")),
    read: () => readRequests(sandbox, "create_canned_response"),
  }),
  "a canned response for tickets": async (page, sandbox) => ({
    ...(await openCannedResponse(page, "ticket")),
    picture: pictureIn(page),
    read: () => readRequests(sandbox, "/cannedResponses"),
  }),
  "a knowledge article": async (page, sandbox) => {
    await page.goto(`ai-agents/${idFrom("AI agent Fern")}/knowledge`);
    await click(page, "New source");
    await page.getByRole("menuitem", { name: "Article" }).click();
    await page.getByRole("textbox", { name: "Title" }).fill("Ferns");
    return {
      box: page.getByRole("textbox", { name: "Article editor" }),
      send: () => click(page, "Save"),
      read: () => readRequests(sandbox, "/add-article"),
      isMarkdown: true,
    };
  },
  "a skill": async (page, sandbox) => {
    // The reset precedes the navigation, so that the page loads with the new workspace.
    await sandbox.reset({ workspace: "new" });
    await page.goto("playbook");
    return {
      box: page.getByRole("textbox", { name: "Describe your skill" }),
      send: () => page.keyboard.press("Enter"),
      read: () => readRequests(sandbox, "/skills/builder/chat"),
    };
  },
  "a question to the Copilot": async (page, sandbox) => {
    // The chat is only the place where the Copilot opens; its own message box isn't used.
    await openChat(page, sandbox);
    await click(page, "Copilot");
    return {
      box: page.getByRole("textbox", { name: "Ask Copilot" }),
      send: () => page.keyboard.press("Enter"),
      read: () => readRequests(sandbox, "/copilot/chat"),
    };
  },
  "a customer's message": async (page, sandbox) => {
    const { chat_id: chatId, customer_id } = await sandbox.startChat({ text: "Hello" });
    // The leading slash resolves from the root of the site, unlike the relative addresses of the
    // agent's pages.
    await page.goto(`/customer?as=${customer_id}`);
    const { launcher, composer, frame } = widgetOf(page);
    await launcher.click();
    return {
      box: composer,
      picture: pictureIn(frame),
      send: () => page.keyboard.press("Enter"),
      read: () => readMessage(sandbox, chatId),
    };
  },
};

/** Copies from another tab, as from a customer's e-mail. */
async function copyFormattedWords(page: Page): Promise<void> {
  // A page of its own lets "select all" take just these words. The clipboard outlasts the page.
  const mail = await page.context().newPage();
  await mail.setContent("<b>needs</b> water");
  await mail.keyboard.press("ControlOrMeta+a");
  await mail.keyboard.press("ControlOrMeta+c");
  await mail.close();
}

async function copyPicture(page: Page): Promise<void> {
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(20, 10);
    // The result is dropped: the call is there to give the canvas a rendering context, and so
    // something to encode.
    canvas.getContext("2d");
    await navigator.clipboard.write([new ClipboardItem({ "image/png": canvas.convertToBlob() })]);
  });
}

/** Writes a word as an input method does: by its sound, which the word then replaces. */
async function compose(page: Page, sound: string, word: string): Promise<void> {
  // These commands belong to the DevTools protocol, so this works only in Chromium.
  const devtools = await page.context().newCDPSession(page);
  // For "せかい" the composition grows through "せ", "せか" and "せかい". The slices count UTF-16 units,
  // which suits kana, as each is one unit.
  for (let end = 1; end <= sound.length; end++) {
    const text = sound.slice(0, end);
    await devtools.send("Input.imeSetComposition", { text, selectionStart: end, selectionEnd: end });
  }
  await devtools.send("Input.insertText", { text: word });
}

/** Moves the caret as a person does, who sees when an editor that is still being drawn puts it back. */
async function moveCaret(box: Locator, key: string): Promise<void> {
  const locate = () =>
    box.evaluate(async (element) => {
      // Editors follow the caret a tenth of a second later.
      await new Promise((resolve) => setTimeout(resolve, 150));
      // A text area keeps its selection in its own fields, not in the document's selection.
      if (element instanceof HTMLTextAreaElement) return [element.selectionStart, element.selectionEnd];
      const selection = getSelection();
      return [selection?.anchorOffset, selection?.focusOffset];
    });
  const before = await locate();
  // Presses the key again until the position differs from the first one. The caret must therefore
  // not be at its goal already, or the retries would go on until the test times out.
  await expect(async () => {
    await box.page().keyboard.press(key);
    expect(await locate()).not.toEqual(before);
  }).toPass();
}

const [SELECT_WORD, TO_START, TO_END] =
  process.platform === "darwin"
    ? ["Alt+Shift+ArrowLeft", "Meta+ArrowLeft", "Meta+ArrowRight"]
    : ["Control+Shift+ArrowLeft", "Home", "End"];

for (const [name, open] of Object.entries(TEXTS)) {
  test(`${name} is typed, cut, pasted, undone, composed and sent`, async ({ agentPage: page, sandbox }) => {
    const { box, picture, send, read, isMarkdown } = await open(page, sandbox);
    const { keyboard } = page;
    const paste = () => keyboard.press("ControlOrMeta+v");
    // Checks the whole text after each action, so a failure names the step that caused it. The
    // comparison ignores spaces at the ends.
    const step = (action: string, text: string, act: () => Promise<void>) =>
      test.step(action, async () => {
        await act();
        await expect(box).toHaveText(text);
      });

    await box.click();
    await step("type", "brown fern Your", () => keyboard.type("brown fern Your"));
    // Selecting one word back from the end takes "Your" and leaves "brown fern " with its trailing
    // space, which the words pasted later rely on.
    await step("cut", "brown fern", async () => {
      await moveCaret(box, SELECT_WORD);
      await keyboard.press("ControlOrMeta+x");
    });
    await step("paste elsewhere", "Yourbrown fern", async () => {
      await moveCaret(box, TO_START);
      await paste();
    });
    await step("undo", "brown fern", () => keyboard.press("ControlOrMeta+z"));
    await step("paste again and type on", "Your brown fern", async () => {
      // The caret isn't moved first: undo must have put it back at the start for "Your" to land
      // there.
      await paste();
      await keyboard.type(" ");
    });
    await step("paste words with formatting", "Your brown fern needs water", async () => {
      await copyFormattedWords(page);
      // The caret is still behind "Your ", so it has to go to the end before the paste.
      await moveCaret(box, TO_END);
      await paste();
    });
    await step("compose", "Your brown fern needs water 世界", async () => {
      await keyboard.type(" ");
      await compose(page, "せかい", "世界");
    });
    if (picture) {
      await test.step("paste a picture", async () => {
        await copyPicture(page);
        await paste();
        await expect(picture).toBeVisible();
      });
    }
    await test.step("send", async () => {
      await send();
      // Polls because the text arrives some time after sending. The bold word keeps its marks only
      // where formatting is stored as Markdown; elsewhere plain words are expected.
      await expect.poll(read).toBe(`Your brown fern ${isMarkdown ? "**needs**" : "needs"} water 世界`);
    });
  });
}
