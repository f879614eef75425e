/*
 * Builds the random walk over tickets: it starts one ticket for each customer and returns a
 * function that picks the next step by weight. At any time one agent acts, in that agent's current
 * tab, and the steps for typing and sending work on these two shared variables. Typing and sending
 * go through the page, whereas customers' messages, moves and faults go straight to the server. A
 * word is recorded once it has been seen or accepted, and the test later looks for exactly the
 * recorded ones.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";
import { expect, Teammate } from "../support/test";
import { bringToFront, createChoices, networkSteps, PATIENCE, type Steps, succeeds } from "./steps";

const CUSTOMERS = ["Ada Lind", "Ben Okoye", "Cleo Marsh"];

/** Every word is unique and names its kind, ticket and agent: `reply1a0x7.`, `note0a1x8.`, `ask2x9.`. */
export interface WalkTicket {
  id: string;
  /**
   * The position in CUSTOMERS, which is the number that follows the kind in each word.
   */
  index: number;
  /** The customer's, and the ticket's subject. */
  name: string;
  /**
   * In the order of writing, which the test compares too.
   */
  customerWords: string[];
}

export interface WalkAgent {
  email: string;
  /** They share the agent's drafts. */
  tabs: Page[];
  /**
   * Where the agent acts at the moment. It is one of `tabs` and changes as the walk switches tabs.
   */
  tab: Page;
  /** Words that the agent has seen in the composer, by ticket. */
  words: Record<string, string[]>;
}

const getEditor = (tab: Page) => tab.getByRole("region", { name: "Message editor" });

/** The open ticket's composer, read in one instant. */
export function readComposer(tab: Page, { name }: WalkTicket) {
  // The function runs inside the page and can't reach variables out here, so the name is handed
  // over as an argument.
  return tab.evaluate((name) => {
    const frame = document.querySelector('[aria-label="Message editor"]');
    const isOpen = [...document.querySelectorAll("h1, h2, h3")].some((heading) => heading.textContent === name);
    // An inert composer takes no input, so it counts as not open. Callers then open the ticket or
    // give up the step.
    if (!frame || !isOpen || frame.closest("[inert]")) return undefined;
    return {
      text: frame.querySelector("[data-testid=message-box]")?.textContent ?? "",
      isNote: frame.matches('[data-note="true"]'),
    };
  }, name);
}

export async function openFromList(tab: Page, { name }: WalkTicket): Promise<void> {
  // The button's name ends with a comma and the subject, so whatever the list puts before them
  // doesn't matter.
  await tab.getByRole("button", { name: new RegExp(`, ${name}$`) }).click(PATIENCE);
  // The heading comes first because an editor alone might still belong to the ticket that was open
  // before.
  await tab.getByRole("heading", { name, exact: true }).first().waitFor(PATIENCE);
  await getEditor(tab).waitFor(PATIENCE);
}

interface WalkOptions {
  seed: number;
  origin: string;
  sandbox: SandboxControl;
  /** The tabs of each agent. */
  agents: Pick<WalkAgent, "email" | "tabs">[];
}

/** Agents at work on the same tickets, while the customers and the network do as they like. */
export async function createTicketWalk({ seed, origin, sandbox, agents: owners }: WalkOptions) {
  const { choose, fromSteps } = createChoices(seed);
  // Each call of `choose` uses up a number of the seeded sequence. One more or one fewer here
  // would give every seed a different walk.
  const agents = owners.map((owner): WalkAgent => ({ ...owner, tab: choose(owner.tabs), words: {} }));
  let agent = choose(agents);
  let wordCount = 0;

  const tickets: WalkTicket[] = [];
  for (const [index, name] of CUSTOMERS.entries()) {
    // One counter serves all kinds, tickets and agents, which makes the words unique. The first
    // three are `ask0x0.`, `ask1x1.` and `ask2x2.`.
    const text = `ask${index}x${wordCount++}.`;
    // The address is made of the first name in lower case, so the customers' first names have to
    // differ.
    const from = `${name.split(" ")[0]?.toLowerCase()}@mail.example`;
    const { ticket_id: id } = await sandbox.startTicket({ from, name, subject: name, text });
    tickets.push({ id, index, name, customerWords: [text] });
  }

  async function customerWrites(ticket: WalkTicket): Promise<void> {
    const word = `ask${ticket.index}x${wordCount++}.`;
    await sandbox.writeToTicket(ticket.id, word);
    // Recorded after the sandbox has taken the message, so a failed call leaves no word that the
    // test would miss.
    ticket.customerWords.push(word);
  }

  const { access } = await sandbox.signIn(Teammate.Owner);
  async function moveTo(silo: "archive" | "tickets", { id }: WalkTicket): Promise<void> {
    const { status } = await fetch(`${origin}/services/fernholt/v1/tickets/${id}/silo`, {
      method: "PUT",
      headers: { Authorization: `Bearer ${access}`, "Content-Type": "application/json" },
      body: JSON.stringify({ silo }),
    });
    // A ticket may already be where it is sent, as when `restore` picks one that was never
    // archived. That must give a 200 as well.
    expect(status, `the response to the move to "${silo}"`).toBe(200);
  }

  async function chooseMode(isNote: boolean): Promise<void> {
    // The button bears the name of the current mode and the menu offers the other one. To get a
    // note, "Message" is clicked and then "Note" is picked.
    const [from, to] = isNote ? ["Message", "Note"] : ["Note", "Message"];
    await getEditor(agent.tab).getByRole("button", { name: from, exact: true }).click(PATIENCE);
    await agent.tab.getByRole("menuitemcheckbox", { name: to }).click(PATIENCE);
  }

  /** Adds a word of the draft's own kind, or begins a draft of the given kind. Returns whether it was typed. */
  async function type(ticket: WalkTicket, roll: number): Promise<boolean> {
    const { tab } = agent;
    // A ticket that can't be opened just now, perhaps because of a fault, ends the step without
    // failing the walk.
    if (!(await readComposer(tab, ticket)) && !(await succeeds(openFromList(tab, ticket)))) return false;
    if (!(await succeeds(tab.getByTestId("message-box").click(PATIENCE)))) return false;
    // Read after the click, since the draft may have changed while the ticket was opened.
    const composer = await readComposer(tab, ticket);
    if (!composer) return false;
    // The text also holds the signature, so the kind is searched for anywhere in it and not just
    // at the start.
    const kindOfDraft = composer.text.match(/reply|note/)?.[0];
    // An existing draft decides the kind. In an empty one a roll of 0.2 begins a note and 0.5 a
    // reply.
    const isNote = kindOfDraft ? kindOfDraft === "note" : roll < 0.3;
    if (kindOfDraft) expect(composer.isNote, `the mode of "${composer.text}"`).toBe(isNote);
    else if (composer.isNote !== isNote && !(await succeeds(chooseMode(isNote)))) return false;
    // The word names its kind, so nothing is typed unless the composer really is in that mode.
    if ((await readComposer(tab, ticket))?.isNote !== isNote) return false;
    // Choosing the mode in the menu may have taken the focus away from the text.
    await tab.getByTestId("message-box").focus(PATIENCE);
    // The end is in the signature.
    await tab.keyboard.press(roll < 0.1 ? "Control+End" : "Control+Home");
    // The number is used up even if the word never shows, so no later word can be mistaken for it.
    const word = `${isNote ? "note" : "reply"}${ticket.index}a${agents.indexOf(agent)}x${wordCount++}.`;
    await tab.keyboard.insertText(word);
    // A word that didn't reach the composer isn't recorded, and the test doesn't look for it.
    if (!(await readComposer(tab, ticket))?.text.includes(word)) return false;
    agent.words[ticket.id] = [...(agent.words[ticket.id] ?? []), word];
    return true;
  }

  async function send(ticket: WalkTicket, roll: number): Promise<void> {
    if (await type(ticket, roll)) await agent.tab.keyboard.press("Control+Enter");
  }

  async function sendWithFault(ticket: WalkTicket, roll: number): Promise<void> {
    const faults = [{ status: 500 }, { loses_response: true }, { loses_response: true, status: 502 }];
    // A roll of 0.1 gives index 0, 0.5 gives 1 and 0.9 gives 2. As the roll stays below 1, the
    // index never reaches 3.
    const fault = faults[Math.floor(roll * faults.length)];
    const match = `/v1/tickets/${ticket.id}`;
    // The fault is in place before anything is sent and is meant for one PATCH of this ticket, so
    // other tickets aren't affected.
    await sandbox.setFaults({ fail: [{ match, method: "PATCH", times: 1, ...fault }] });
    await send(ticket, roll);
  }

  /** The agent sends, and at once goes on in the other tab, which shows the same draft. */
  async function sendInBothTabs(ticket: WalkTicket, roll: number): Promise<void> {
    // The delay makes it likely that the first message is still on its way when the second tab
    // begins to type.
    await sandbox.setFaults({ delay_ms: 300 });
    await send(ticket, roll);
    await switchTab();
    await send(ticket, roll);
  }

  async function reload(): Promise<void> {
    await agent.tab.reload();
    // The editor may stay away during a fault, so a wait that runs out doesn't fail the step.
    await succeeds(getEditor(agent.tab).waitFor(PATIENCE));
  }

  async function switchTab(): Promise<void> {
    const previous = agent.tab;
    // An agent with a single tab stays in it.
    agent.tab = agent.tabs.find((other) => other !== previous) ?? previous;
    await bringToFront(agent.tab, previous);
  }

  async function switchAgent(): Promise<void> {
    agent = agents.find((other) => other !== agent) ?? agent;
    // The agent who is left gets no blur event, unlike a tab in `switchTab`: two people can both
    // be at their screens.
    await agent.tab.bringToFront();
  }

  // The weights count against their sum, which is 34 with the network's 6, so `send` comes up in
  // about 5 of 34 draws. Restoring outweighs archiving three to one, which keeps tickets writable
  // for much of the walk. A changed weight or order changes what a seed does.
  const steps: Steps<WalkTicket> = {
    ...networkSteps(sandbox),
    type: [4, type],
    send: [5, send],
    sendAndReload: [2, (ticket, roll) => send(ticket, roll).then(reload)],
    sendWithFault: [3, sendWithFault],
    sendInBothTabs: [1, sendInBothTabs],
    switchTab: [3, switchTab],
    switchAgent: [3, switchAgent],
    reload: [1, reload],
    customerWrites: [2, customerWrites],
    archive: [1, (ticket) => moveTo("archive", ticket)],
    restore: [3, (ticket) => moveTo("tickets", ticket)],
  };

  return {
    agents,
    tickets,
    nextStep: fromSteps(steps, tickets),
    /** Ends the faults and makes every ticket writable. */
    async settle() {
      await sandbox.setFaults({});
      // The walk doesn't track which tickets are archived, so all of them are moved.
      for (const ticket of tickets) await moveTo("tickets", ticket);
    },
  };
}
