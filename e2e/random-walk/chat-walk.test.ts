/*
 * Lets one agent work in two tabs through a random series of steps, then checks where every word
 * ended up. The walk records the words as they are written. Once it has settled, each tab's feed
 * and draft are compared with these records and with the sandbox's own messages, for every chat.
 * Each seed makes a test of its own.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";
import { inboxOf } from "../support/inbox";
import { expect, Teammate, test } from "../support/test";
import { createWalk, openFromMyChats, readComposer, type WalkChat } from "./chat-walk";
import { countWord, getStepCount, SEEDS } from "./steps";

const STEPS = getStepCount(50);

/**
 * The screen and the sandbox are read one after the other, so a message on its way can make them
 * disagree for a moment. The caller therefore repeats the whole check.
 */
async function expectChatIntact(tab: Page, chat: WalkChat, sandbox: SandboxControl): Promise<void> {
  const articles = tab.getByRole("article");
  // Older messages are rendered as the reader scrolls up.
  await tab.getByTestId("chat-feed").evaluate((feed) => feed.scrollTo({ top: 0 }), undefined, { timeout: 1000 });
  const feed = await articles.allTextContents();
  const composer = await readComposer(tab, chat);
  const draft = composer?.text ?? "";
  const { messages } = await sandbox.getChat(chat.id);
  const delivered = messages.filter(({ from }) => from === "agent").map(({ text }) => text);
  const notSent = feed.filter((text) => text.includes("Not sent"));

  // Comparing whole lists also catches a wrong order and a word shown twice.
  expect(feed.join(" ").match(/ask\d+x\d+\./g), "the customer's messages").toEqual(chat.customerWords);
  for (const text of delivered)
    expect(text, "what the customer got").toMatch(new RegExp(`^(reply${chat.index}x\\d+\\.)+$`));
  // The loose letters are those of SECRET, which the walk types while a chat is taken away. In
  // chat 1 a draft `note1x9.SEC` passes, but `reply2x9.` doesn't, and a delivered message may hold
  // no such letters at all.
  expect(draft, "the draft").toMatch(new RegExp(`^((reply|note)${chat.index}x\\d+\\.|[SECRT])*$`));
  if (draft) expect(composer?.isNote, `the mode of "${draft}"`).toBe(!draft.startsWith("reply"));
  for (const word of chat.agentWords) {
    expect(countWord([...feed, draft], word), `${word} on screen`).toBe(1);
    if (word.startsWith("note")) continue;
    // A reply that was delivered and is still marked "Not sent" counts twice and fails, as does
    // one that is nowhere.
    expect(countWord([...delivered, ...notSent, draft], word), `${word} delivered, "Not sent" or in the draft`).toBe(1);
  }
}

for (const seed of SEEDS) {
  test(`nothing is lost, doubled or sent to the wrong person (seed ${seed})`, async ({ openAs, sandbox, origin }) => {
    // With 50 steps this makes 270 seconds.
    test.setTimeout(120_000 + STEPS * 3000);
    const first = await openAs(Teammate.Agent);
    // The second page belongs to the same browser context, so both tabs share the sign-in and the
    // storage.
    const tabs = [first, await first.context().newPage()];
    const walk = await createWalk({ seed, origin, sandbox, tabs });
    for (const tab of tabs) {
      await tab.goto("inbox/chats/my");
      await inboxOf(tab).textbox.waitFor();
    }

    for (let taken = 0; taken < STEPS; taken++) {
      const { title, run } = walk.nextStep();
      await test.step(title, run);
    }
    await walk.settle();

    // A walk that typed next to nothing would pass the checks below without testing much. With 50
    // steps the limit is 2.5, so three words are needed.
    expect(walk.chats.flatMap((chat) => chat.agentWords).length, "words typed").toBeGreaterThan(STEPS / 20);
    for (const [at, tab] of tabs.entries()) {
      for (const chat of walk.chats) {
        await test.step(`check ${chat.name} in tab ${at + 1}`, () =>
          expect(async () => {
            if (!(await readComposer(tab, chat))) await openFromMyChats(tab, chat);
            await expectChatIntact(tab, chat, sandbox);
          }).toPass({ timeout: 45_000, intervals: [200] }));
      }
    }
  });
}
