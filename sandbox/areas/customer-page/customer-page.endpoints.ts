/*
 * Serves the plain chat page on which somebody plays a customer, and the endpoints that its script
 * calls. The page shows a conversation if the customer in the query has a chat, and otherwise a
 * form that starts one. The script's posts act on that chat through the functions of the chats
 * area. What they change comes back through the updates stream, which sends the whole conversation
 * anew whenever a push names the chat.
 */
import { html } from "hono/html";
import { streamSSE } from "hono/streaming";
import { z } from "zod";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import type { SentPush } from "../../core/pushes";
import { dateTime, nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import { toWire } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import { type Markup, renderPage } from "../../pages/page";
import { findFreeAgent } from "../chats/assignment";
import {
  beginConversation,
  findChatOfCustomer,
  pressButton,
  sayAsCustomer,
  toCustomerView,
} from "../chats/customer-side";
import { markSeen, showSneakPeek, showTyping } from "../chats/events";
import { findCustomer, type StoredChat } from "../chats/stored-chat";
import { closeChat } from "../chats/threads";
import { Team } from "../team/sample";
import style from "./customer.css?raw";
import script from "./customer.js?raw";
import { asCustomer, pageApi } from "./page-api";

/**
 * Milliseconds, so an open updates stream carries a sign of life every 15 seconds.
 */
const HEARTBEAT = 15_000;
const LISTED_CHATS = 30;

const renderChatLink = (chat: StoredChat): Markup => {
  const customer = findCustomer(chat);
  return html`<li><a href="/customer/?as=${customer?.id ?? ""}">${customer?.name ?? "Customer"}</a></li>`;
};

const renderBeginning = (shop: string, chats: StoredChat[]): Markup =>
  renderPage({
    title: `Ask ${shop}`,
    style,
    body: html`<main class="card">
<h1>Ask ${shop}</h1>
<p class="quiet">Here you are a customer. Your message goes to a teammate who is signed in to Ruxo App and accepts chats; until one does, it waits in the queue.</p>
<form method="post" action="/customer/start" class="beginning">
  <label>Your name <input name="name" autocomplete="off" placeholder="Customer"></label>
  <label>Message <textarea name="text" rows="3" required autofocus></textarea></label>
  <button>Start the chat</button>
</form>
<p>Or <a href="/customer/shop">browse the shop</a> and see its campaigns.</p>
${chats.length ? html`<h2>Or go on as</h2><ul class="others">${chats.map(renderChatLink)}</ul>` : ""}
</main>`,
  });

/**
 * The status, the messages and the typing line start out empty. The script finds them by their ids
 * and fills them, so the ids must match those in customer.js.
 */
const renderConversation = (shop: string, customerId: string): Markup =>
  renderPage({
    title: `Chat with ${shop}`,
    style,
    script,
    body: html`<main class="chat">
<header>
  <div><h1>${shop}</h1><p class="quiet" id="status" role="status"></p></div>
  <a href="/customer/shop?as=${customerId}">Shop</a>
  <a href="/customer/">New chat</a>
  <button id="close" class="plain" type="button">End chat</button>
</header>
<ol id="messages" aria-live="polite" tabindex="0" aria-label="Messages"></ol>
<p class="quiet" id="typing" role="status"></p>
<form id="composer">
  <textarea id="text" rows="1" aria-label="Message" placeholder="Write a message…" autofocus></textarea>
  <button>Send</button>
</form>
</main>`,
  });

/** Returns whether an agent is typing to the customer, or undefined for any other push. */
function readTyping({ action, payload }: SentPush): boolean | undefined {
  if (action !== "incoming_typing_indicator") return undefined;
  const { typing_indicator: typing } = payload as {
    typing_indicator: { visibility: string; is_typing: boolean };
  };
  // Typing that isn't meant for everybody counts as no news rather than as false, so it can't
  // switch off an indicator that the customer already sees.
  return typing.visibility === "all" ? typing.is_typing : undefined;
}

/**
 * Looks the chat up by its customer on each request, so the page never has to send a chat id.
 */
const requireChat = (workspace: Workspace, customerId: string): StoredChat =>
  found(findChatOfCustomer(workspace, customerId), "Chat");

/**
 * Picks the team of a new chat so that it reaches somebody who is signed in: the first team with a free agent, or
 * else the first whose queue a signed-in agent can see.
 */
function chooseTeamId(backend: Backend): number {
  const { teams } = backend.workspace;
  const signedInIds = [...backend.connected.values()];
  // Say teams 1 and 2 have no free agent, and only team 2 lists a signed-in agent in its
  // priorities: the first search finds nothing and the second gives team 2. A team without
  // priorities is passed over in the second search.
  const team =
    teams.find(({ id }) => findFreeAgent(backend, [id])) ??
    teams.find(({ agent_priorities = {} }) => signedInIds.some((id) => id in agent_priorities));
  return team?.id ?? Team.General;
}

export const endpoints = [
  pageApi.get("/", {
    query: asCustomer,
    handle({ workspace, query, c }) {
      const { organization, chats } = workspace;
      // A customer without a chat is no error here, as they get the page for beginning one.
      if (findChatOfCustomer(workspace, query.as)) return c.html(renderConversation(organization.name, query.as));
      // Sorted before the cut, so that the 30 links lead to the chats whose threads began last.
      const open = [...chats.values()]
        .filter(({ thread }) => thread.active)
        .sort((a, b) => b.thread.created_at.localeCompare(a.thread.created_at));
      return c.html(renderBeginning(organization.name, open.slice(0, LISTED_CHATS)));
    },
  }),

  pageApi.post("/start", {
    acceptsForm: true,
    body: z.object({ name: z.string().optional(), text: nonBlank }),
    handle({ backend, body, c }) {
      const chat = beginConversation(backend, { ...body, assignment: "free-agent", teamIds: [chooseTeamId(backend)] });
      // Status 303 makes the browser fetch the chat with GET, so reloading the page doesn't send
      // the form again.
      return c.redirect(`/customer/?as=${findCustomer(chat)?.id}`, 303);
    },
  }),

  pageApi.post("/messages", {
    query: asCustomer,
    body: z.object({ text: nonBlank }),
    response: wire<{ event_id: string }>(),
    handle: ({ backend, workspace, query, body }) => ({
      event_id: sayAsCustomer(backend, requireChat(workspace, query.as), body.text).id,
    }),
  }),

  pageApi.post("/buttons", {
    query: asCustomer,
    body: z.object({ event_id: z.string(), id: z.string() }),
    handle: ({ backend, workspace, query, body }) =>
      pressButton(backend, requireChat(workspace, query.as), body.event_id, body.id),
  }),

  pageApi.post("/typing", {
    query: asCustomer,
    body: z.object({ is_typing: z.boolean(), text: z.string() }),
    handle({ backend, workspace, query, body }) {
      const chat = requireChat(workspace, query.as);
      // The page's typing timer can fire after the chat has ended, so a late report is dropped
      // without an error.
      if (!chat.thread.active) return;
      showTyping(backend, chat, query.as, body.is_typing);
      showSneakPeek(backend, chat, query.as, body.text);
    },
  }),

  pageApi.post("/seen", {
    query: asCustomer,
    body: z.object({ seen_up_to: dateTime }),
    handle: ({ backend, workspace, query, body }) =>
      markSeen(backend, requireChat(workspace, query.as), query.as, body.seen_up_to),
  }),

  pageApi.post("/close", {
    query: asCustomer,
    handle: ({ backend, workspace, query }) => closeChat(backend, requireChat(workspace, query.as), query.as),
  }),

  // Streams the conversation: once now, and again after every change.
  pageApi.get("/updates", {
    query: asCustomer,
    handle({ workspace, pushes, query, c }) {
      const chat = requireChat(workspace, query.as);
      const { origin } = new URL(c.req.url);
      return streamSSE(c, async (stream) => {
        let isTyping = false;
        const send = () => stream.writeSSE({ data: toWire({ ...toCustomerView(chat), isTyping }, origin) });
        // Subscribing before the first send means that a change made while that send is awaited
        // still reaches the page.
        const unsubscribe = pushes.subscribe((push) => {
          if (push.chatId !== chat.id) return;
          // A typing push sets the value. Otherwise a new event ends the typing and other pushes
          // leave it: after true, incoming_event gives false, while thread_properties_updated
          // keeps true.
          isTyping = readTyping(push) ?? (push.action !== "incoming_event" && isTyping);
          void send();
        });
        stream.onAbort(unsubscribe);
        await send();
        // The stream closes once this callback returns, so the loop holds it open until the page
        // leaves. EventSource takes a line that starts with a colon as a comment and raises no
        // message for it.
        while (!stream.aborted) {
          await stream.sleep(HEARTBEAT);
          await stream.write(": heartbeat\n\n");
        }
      });
    },
  }),
];
