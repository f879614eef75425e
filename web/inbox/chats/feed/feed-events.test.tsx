/*
 * Drives the whole chat feed in a browser against a sandboxed workspace. Each test opens a chat by
 * a participant's name, acts through roles and visible labels, and waits for what an agent would
 * see. Most failures are planned in the sandbox right before the action that should meet them, and
 * are used up by one request, so the retry within the same test goes through.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { generateThreadSummary } from "@/conversation/summary/use-thread-summary-action";
import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { useRtmAvailable } from "@/services/realtime/use-realtime-availability";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { ChatFeed } from "../thread/ChatFeed";
// Loaded lazily, and here with the test file, so that no wait includes it.
import "./authors/AuthorCard";

/**
 * Renders nothing until realtime is available, so the tests' first waits cover the connection too.
 */
function ConnectedFeed(props: { chatId: string; threadId: string }) {
  return useRtmAvailable() && <ChatFeed {...props} onIsAtBottomChanged={noop} />;
}

/**
 * The workspace has to be open before its chats can be listed. The name is looked for among at
 * most 100 chats, and the chat's latest thread is shown. An unknown name throws here, which is
 * easier to read than a later wait that times out.
 */
async function openChat(name: string, options?: Parameters<typeof openWorkspace>[0]) {
  await openWorkspace(options);
  const { chats_summary } = await unwrap(chatsClient().listChats({ limit: 100 }));
  const chat = chats_summary.find(({ users }) => users.some((user) => user.name === name));
  if (!chat) throw new Error(`No chat with ${name}`);
  const thread = { chatId: chat.id, threadId: chat.last_thread_summary.id };
  await renderScreen(<ConnectedFeed {...thread} />);
  return thread;
}

const getBubble = (text: string) => page.getByRole("article").filter({ hasText: text });
const getButton = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Only one matching request gets the status 500; the next one is answered as usual.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 500, times: 1 }] });

/** Older messages are only rendered as the reader scrolls up. */
async function scrollUpTo(text: string): Promise<void> {
  // Runs anew with every poll, since older messages that load above move the top further away.
  // `query` gives null while the bubble is missing, which keeps the poll going.
  const scrollAndFind = () => {
    page.getByTestId("chat-feed").query()?.scrollTo({ top: 0 });
    return getBubble(text).query();
  };
  await expect.poll(scrollAndFind, { timeout: 30_000 }).toBeTruthy();
}

test("each side's message starts in the agent's language, and a reply quotes its original", async () => {
  await openChat("Inês Pereira");
  await scrollUpTo("My plant arrived");
  await getBubble("My plant arrived").getByRole("button", { name: "Show original" }).click();
  await expect.element(getBubble("A minha planta chegou")).toBeVisible();
  await getBubble("We'll send a new one").getByRole("button", { name: "Show translation" }).click();
  await expect.element(getBubble("Enviamos uma nova")).toBeVisible();
  await expect
    .element(getBubble("Foi tirada hoje.").getByRole("blockquote"))
    .toHaveTextContent("Can you send a photo?");
});

test("a refused reaction reopens the picker; choosing the same emoji again removes it", async () => {
  await openChat("Emma Wilson");
  await getBubble("That's so kind").hover();
  await getButton("Add reaction").click();
  // Set once the picker is open, so that the fault meets the choice of the emoji.
  await sandbox.setFaults({ fail: [{ match: "update_event_properties", error: "validation", times: 1 }] });
  await getButton("🙏").click();
  await expect.element(page.getByText("Error adding message reaction")).toBeVisible();
  // Nothing opens the picker in between: finding the emoji here shows that the refusal brought it
  // back.
  await getButton("🙏").click();
  await expect.element(getButton("React with emoji")).toHaveTextContent("🙏");
  await getButton("React with emoji").click();
  await getButton("🙏").click();
  await expect.element(getButton("React with emoji")).not.toBeInTheDocument();
});

test("a channel without reactions offers copying instead", async () => {
  await openChat("Haruto Sato");
  await getBubble("ship to Japan").hover();
  await expect.element(getButton("Copy message to clipboard")).toBeVisible();
});

test("a phone number in a message is saved to the profile in international form", async () => {
  await openChat("Inês Pereira");
  await page.getByText("912 345 678", { exact: true }).hover();
  await getButton("Save phone number").click();
  await expect.element(getButton("Saved")).toBeVisible();
  // The message holds only the national form, so the full number in the log shows what was sent,
  // beyond what the button says.
  expect(JSON.stringify(await sandbox.getLog())).toContain("+351912345678");
});

test("a recording plays, seeks by keyboard and cycles its speed", async () => {
  await openChat("Inês Pereira");
  const slider = page.getByRole("slider");
  // Waits for the recording's length of six seconds, so that the key press below finds it loaded.
  await expect.element(slider).toHaveAttribute("aria-valuemax", "6");
  slider.element().focus();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(slider).toHaveAttribute("aria-valuetext", "0:05");
  // The button is named after the current speed, so each click has to bring up the name that the
  // next one looks for.
  for (const rate of [1, 1.5, 2, 0.5]) await getButton(`Playback speed: ${rate}×`).click();
  // The slider stands at 0:05 of six seconds, so the end comes soon. Then the position returns to
  // 0 and the button offers "Play" again.
  await getButton("Play").click();
  await expect.element(slider).toHaveAttribute("aria-valuenow", "0");
  await expect.element(getButton("Play")).toBeVisible();
});

test("a refused summary can be retried, and arrives as a note", async () => {
  const thread = await openChat("Emma Wilson");
  await expect.element(getBubble("That's so kind")).toBeVisible();
  await failOnce("request_thread_summary");
  // The summary is requested directly instead of through a button. A refusal resolves to false and
  // doesn't throw, and the "Retry" clicked next appears on the page.
  expect(await generateThreadSummary(thread)).toBe(false);
  await getButton("Retry").click();
  await expect.element(page.getByRole("list", { name: "Summary list" })).toHaveTextContent("pot is cracked");
});

test("an AI agent's reply shows its sources and reasoning on request, also after a failure", async () => {
  await openChat("Noah Becker", { environment: "labs" });
  await scrollUpTo("right on the sill");
  const reply = getBubble("right on the sill");
  // The first click on the sources uses up this fault, so the same button works the second time.
  await failOnce("decision-log/list-sources");
  await reply.getByRole("button", { name: "Show sources" }).click();
  await expect.element(page.getByText("Failed to load AI Agent sources")).toBeVisible();
  await reply.getByRole("button", { name: "Show sources" }).click();
  await expect.element(page.getByRole("menuitem")).toHaveTextContent("Pilea");
  // Closes the menu of sources before the test turns to the reasoning.
  await userEvent.keyboard("{Escape}");

  await failOnce("decision-log/explain");
  await reply.getByRole("button", { name: "Show reasoning" }).click();
  await reply.getByRole("button", { name: "Try again" }).click();
  await expect.element(reply).toHaveTextContent("The answer stands in the knowledge.");
});

test("a ticket's card links to it, and an AI agent's card shows its figures", async () => {
  await openChat("Noah Becker");
  await expect
    .element(page.getByRole("link", { name: /^Ticket created #/ }))
    .toHaveAttribute("href", expect.stringContaining("/tickets/details/"));
  // The name can stand above several groups, and `first` picks one of them, as hovering needs a
  // single element.
  await page.getByText("Fern", { exact: true }).first().hover();
  await expect.element(page.getByText(/Resolution rate \d+%/)).toBeVisible();
  await expect.element(page.getByText("Skills active (4)")).toBeVisible();
});

test("an answered form's card has the form's name and leads to its answers", async () => {
  await openChat("Inês Pereira");
  const card = getButton("View form responses");
  // The pattern also fixes the order within the card: the form's name, its state, then the count
  // of answers.
  await expect.element(card).toHaveTextContent(/Return request.*Answered.*2 of 3 answered/);
  await card.click();
  // The solid outline marks the bubble with the answer that the card has led to.
  await expect.element(getBubble("48177").getByTestId("bubble-core")).toHaveStyle({ outlineStyle: "solid" });
});

test("a recording that fails to download says so, and loads on the next try", async () => {
  // Kept before the spy takes its place; calling `fetch` inside the mock would call the mock
  // again.
  const realFetch = fetch;
  const refusal = vi
    .spyOn(window, "fetch")
    .mockImplementation(async (url, init) =>
      String(url).endsWith(".wav") ? new Response(null, { status: 404 }) : realFetch(url, init),
    );
  // Covers a test that fails before it restores `fetch` itself, which would leave later tests
  // without recordings.
  onTestFinished(() => refusal.mockRestore());
  await openChat("Inês Pereira");
  // Found by its slider, which is therefore there even while the download has failed.
  const bubble = page.getByRole("article").filter({ has: page.getByRole("slider") });
  await expect.element(bubble.getByRole("alert")).toHaveTextContent("Failed to load audio file.");
  refusal.mockRestore();
  await bubble.getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByRole("slider")).toHaveAttribute("aria-valuemax", "6");
  await expect.element(bubble.getByRole("alert")).not.toBeInTheDocument();
});

test("a story reply links to the business's stories and a mention to the customer's, until the story is gone", async () => {
  await openChat("Maya Lindqvist");
  const stories = page.getByTestId("story-reference");
  const getLink = (at: number) => stories.nth(at).getByRole("link");
  await expect.element(getLink(0)).toHaveAttribute("href", expect.stringContaining("/stories/birchandbloom/"));
  await expect.element(getLink(1)).toHaveAttribute("href", expect.stringContaining("/stories/maya.grows/"));
  // Dispatched by hand, this is the event that a browser fires when an image can't be loaded. The
  // first story then gives way to the notice.
  stories.first().getByRole("img").element().dispatchEvent(new Event("error"));
  await expect.element(stories.first()).toHaveTextContent("This story is no longer available.");
});
