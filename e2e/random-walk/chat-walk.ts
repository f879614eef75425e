import type { Page } from "@playwright/test";
import type { SandboxControl } from "../../sandbox/testing/control-client";
import { inboxOf } from "../support/inbox";
import { expect, Teammate } from "../support/test";
import { bringToFront, createChoices, networkSteps, PATIENCE, type Steps, succeeds } from "./steps";

const CUSTOMERS = ["Ada Lind", "Ben Okoye", "Cleo Marsh"];
/** The agent is in the first team only. */
const [OWN_TEAM, OTHER_TEAM] = [1, 2];

/** Every word is unique and names its kind and chat: `reply1x7.`, `note0x8.`, `ask2x9.`. */
export interface WalkChat {
  id: string;
  index: number;
  name: string;
  isWithAgent: boolean;
  customerWords: string[];
  /** Words that the agent has seen in this chat's editor. */
  agentWords: string[];
}

/** The open chat and its composer, read in one instant. */
export function readComposer(tab: Page, { name }: WalkChat) {
  return tab.evaluate((name) => {
    const frame = document.querySelector('[aria-label="Message editor"]');
    const isOpen = [...document.querySelectorAll("h1, h2, h3")].some((heading) => heading.textContent === name);
    if (!frame || !isOpen) return undefined;
    return {
      text: frame.querySelector("[contenteditable]")?.textContent ?? "",
      isNote: frame.matches('[data-note="true"]'),
    };
  }, name);
}

/** A chat that restarts on screen takes the tab along to its new list, where the agent's own chats are missing. */
export async function openFromMyChats(tab: Page, { name }: WalkChat): Promise<void> {
  if (!tab.url().includes("/chats/my")) await tab.getByRole("link", { name: /^My chats/ }).click(PATIENCE);
  await inboxOf(tab).listItem(name).click(PATIENCE);
}

interface WalkOptions {
  seed: number;
  origin: string;
  sandbox: SandboxControl;
  tabs: Page[];
}

/** An agent at work in two tabs while customers, teammates and the network do as they like. */
export async function createWalk({ seed, origin, sandbox, tabs }: WalkOptions) {
  const { choose, fromSteps } = createChoices(seed);
  const { access } = await sandbox.signIn(Teammate.Owner);
  let wordCount = 0;
  const newWord = (kind: string, { index }: { index: number }) => `${kind}${index}x${wordCount++}.`;

  async function actAsOwner(action: string, body: object): Promise<void> {
    const response = await fetch(`${origin}/services/quintaro/v3.6/agent/action/${action}`, {
      method: "POST",
      headers: { Authorization: `Bearer ${access}`, "Content-Type": "application/json" },
      body: JSON.stringify(body),
    });
    expect(response.ok, `${action}: ${await response.text()}`).toBe(true);
  }
  const transfer = ({ id }: WalkChat, type: string, target: string | number) =>
    actAsOwner("transfer_chat", { id, target: { type, ids: [target] } });
  const isActive = async ({ id }: WalkChat) => (await sandbox.getChat(id)).active;

  async function customerWrites(chat: WalkChat): Promise<void> {
    // A restarted chat goes to whoever is free.
    if (!(await isActive(chat))) chat.isWithAgent = false;
    const word = newWord("ask", chat);
    await sandbox.write(chat.id, word);
    chat.customerWords.push(word);
  }

  async function giveToAgent(chat: WalkChat): Promise<void> {
    if (!(await isActive(chat))) await customerWrites(chat);
    if (chat.isWithAgent) return;
    await transfer(chat, "group", OWN_TEAM);
    await transfer(chat, "agent", Teammate.Agent);
    chat.isWithAgent = true;
  }

  async function moveAway(chat: WalkChat): Promise<void> {
    if (await isActive(chat)) await transfer(chat, "group", OTHER_TEAM);
    chat.isWithAgent = false;
  }

  async function end(chat: WalkChat): Promise<void> {
    if (await isActive(chat)) await actAsOwner("deactivate_chat", { id: chat.id });
    chat.isWithAgent = false;
  }

  async function restart(chat: WalkChat): Promise<void> {
    await end(chat);
    await giveToAgent(chat);
  }

  const chats: WalkChat[] = [];
  for (const [index, name] of CUSTOMERS.entries()) {
    const text = newWord("ask", { index });
    const { chat_id: id } = await sandbox.startChat({ name, text });
    chats.push({ id, index, name, isWithAgent: false, customerWords: [text], agentWords: [] });
  }
  for (const chat of chats) await giveToAgent(chat);

  let tab = choose(tabs);

  /** Puts the caret at the end of the chat's draft, unless the chat can't be written in just now. */
  async function focusComposer(chat: WalkChat) {
    if (!chat.isWithAgent) return undefined;
    const { textbox } = inboxOf(tab);
    if (!(await readComposer(tab, chat))) {
      if (!(await succeeds(openFromMyChats(tab, chat)))) return undefined;
      await succeeds(tab.getByRole("heading", { name: chat.name, exact: true }).waitFor(PATIENCE));
    }
    if (!(await succeeds(textbox.click(PATIENCE)))) return undefined;
    await tab.keyboard.press("Control+End");
    return readComposer(tab, chat);
  }

  /** Adds a word of the draft's own kind, or begins a draft of the given kind. Returns the kind that was typed. */
  async function type(chat: WalkChat, wantsNote: boolean) {
    const composer = await focusComposer(chat);
    if (!composer) return undefined;
    const isNote = composer.text ? !composer.text.startsWith("reply") : wantsNote;
    if (composer.text) expect(composer.isNote, `the mode of "${composer.text}"`).toBe(isNote);
    else if (composer.isNote !== isNote) await tab.keyboard.press("Control+m");
    if ((await readComposer(tab, chat))?.isNote !== isNote) return undefined;
    const kind = isNote ? "note" : "reply";
    const word = newWord(kind, chat);
    await tab.keyboard.insertText(word);
    if ((await readComposer(tab, chat))?.text.includes(word)) chat.agentWords.push(word);
    return kind;
  }

  async function send(chat: WalkChat, wantsNote: boolean): Promise<void> {
    if (await type(chat, wantsNote)) await tab.keyboard.press("Enter");
  }

  /** The agent looks at the keys, and types on whatever happens to the chat. */
  async function typeNoteThrough(chat: WalkChat, change: (chat: WalkChat) => Promise<void>): Promise<void> {
    if ((await type(chat, true)) !== "note") return;
    await change(chat);
    await tab.keyboard.type("SECRETSECRET", { delay: 30 });
    await tab.keyboard.press("Enter");
  }

  async function reload(): Promise<void> {
    await tab.reload();
    await succeeds(inboxOf(tab).textbox.waitFor(PATIENCE));
  }

  async function switchTab(): Promise<void> {
    const previous = tab;
    tab = tabs.find((other) => other !== tab) ?? tab;
    await bringToFront(tab, previous);
  }

  const steps: Steps<WalkChat> = {
    ...networkSteps(sandbox),
    type: [4, (chat, roll) => type(chat, roll < 0.4)],
    send: [6, (chat, roll) => send(chat, roll < 0.3)],
    sendAndReload: [1, (chat) => send(chat, false).then(reload)],
    sendAndLoseResponse: [
      1,
      async (chat) => {
        await sandbox.setFaults({ delay_ms: 300 });
        await send(chat, false);
        await sandbox.setFaults({ delay_ms: 0, socket: "drop" });
      },
    ],
    tryAgain: [2, () => succeeds(tab.getByRole("button", { name: "Try again" }).first().click({ timeout: 300 }))],
    typeThroughTransfer: [1, (chat) => typeNoteThrough(chat, moveAway)],
    typeThroughRestart: [1, (chat) => typeNoteThrough(chat, restart)],
    switchTab: [3, switchTab],
    reload: [1, reload],
    customerWrites: [4, customerWrites],
    changeChat: [1, (chat, roll) => (roll < 0.5 ? end(chat) : moveAway(chat))],
    giveToAgent: [5, giveToAgent],
    failRequests: [
      2,
      (_, roll) => {
        const match =
          ["send_event", "send_event", "list_threads", "list_chats", "get_chat"][Math.floor(roll * 5)] ?? "";
        return sandbox.setFaults({ fail: [{ match, times: 2 }] });
      },
    ],
  };

  return {
    chats,
    nextStep: fromSteps(steps, chats),
    /** Ends the faults and gives every chat back to the agent. */
    async settle() {
      await switchTab();
      await sandbox.setFaults({});
      for (const chat of chats) await giveToAgent(chat);
    },
  };
}
