/*
 * Lets two agents, one of them with two tabs, work on the same three tickets in random order, then
 * checks that no word was lost, doubled or sent wrongly. Words are recorded by agent and ticket,
 * because a draft belongs to its agent while the thread is common to both. After the walk has
 * settled, every tab is checked against its own agent's words and against what the customer
 * received.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";
import { expect, Teammate, test } from "../support/test";
import { countWord, getStepCount, SEEDS } from "./steps";
import { createTicketWalk, openFromList, readComposer, type WalkAgent, type WalkTicket } from "./ticket-walk";

const STEPS = getStepCount(25);

async function expectTicketIntact(
  tab: Page,
  { words }: WalkAgent,
  ticket: WalkTicket,
  sandbox: SandboxControl,
): Promise<void> {
  const thread = (await tab.getByRole("log", { name: "Conversation" }).textContent({ timeout: 1000 })) ?? "";
  const composer = await readComposer(tab, ticket);
  const draft = composer?.text ?? "";
  const { received } = await sandbox.getTicket(ticket.id);
  const delivered = received.map(({ text }) => text);

  // Without a match the result is null, which differs from any list, so a thread that hasn't
  // loaded yet fails here and is read again.
  expect(thread.match(/ask\d+x\d+\./g), "the customer's messages").toEqual(ticket.customerWords);
  expect(delivered.join(" "), "what the customer got").not.toContain("note");
  for (const word of words[ticket.id] ?? []) {
    // The word may be in the thread or in the draft, but not in both: a sent reply that stays in
    // the composer counts twice.
    expect(countWord([thread, draft], word), `${word} on screen`).toBe(1);
    if (draft.includes(word)) expect(composer?.isNote, `the mode of "${draft}"`).toBe(word.startsWith("note"));
    // Notes need no further check, since the customer must not get them.
    if (word.startsWith("reply"))
      expect(countWord([...delivered, draft], word), `${word} delivered or in the draft`).toBe(1);
  }
}

for (const seed of SEEDS) {
  test(`tickets lose, double and misdirect no word (seed ${seed})`, async ({ openAs, sandbox, origin }) => {
    // With 25 steps this makes 195 seconds.
    test.setTimeout(120_000 + STEPS * 3000);
    const [nora, tom] = [await openAs(Teammate.Owner), await openAs(Teammate.Admin)];
    const walk = await createTicketWalk({
      seed,
      origin,
      sandbox,
      agents: [
        { email: Teammate.Owner, tabs: [nora] },
        { email: Teammate.Admin, tabs: [tom, await tom.context().newPage()] },
      ],
    });
    // Each tab keeps its agent at hand, whose words are the ones that its draft may hold.
    const tabs = walk.agents.flatMap((agent) => agent.tabs.map((tab) => ({ agent, tab })));
    for (const { tab } of tabs) {
      await tab.goto(`inbox/tickets/all/${walk.tickets[0]?.id}`);
      await tab.getByTestId("message-box").waitFor();
    }

    for (let taken = 0; taken < STEPS; taken++) {
      const { title, run } = walk.nextStep();
      await test.step(title, run);
    }
    await walk.settle();

    const typed = walk.agents.flatMap(({ words }) => Object.values(words).flat());
    // With 25 steps the limit is 1.25, so at least two words must have been typed for the checks
    // to mean anything.
    expect(typed.length, "words typed").toBeGreaterThan(STEPS / 20);
    for (const [at, { agent, tab }] of tabs.entries()) {
      await tab.bringToFront();
      for (const ticket of walk.tickets) {
        await test.step(`check ${ticket.name} in tab ${at + 1}`, () =>
          expect(async () => {
            // This is part of the repeated attempt, so a ticket that fails to open is simply tried
            // again.
            if (!(await readComposer(tab, ticket))) await openFromList(tab, ticket);
            await expectTicketIntact(tab, agent, ticket, sandbox);
          }).toPass({ timeout: 45_000, intervals: [200] }));
      }
    }
  });
}
