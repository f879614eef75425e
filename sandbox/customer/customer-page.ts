/*
 * Serves a small site on which one plays a customer who chats with the shop. The start page begins
 * a chat or lists open ones to go on with, and the `as` query parameter then says which customer
 * is speaking. Posts from the conversation page change the chat in the backend's workspace. What
 * the customer sees comes back over `/updates`, a stream that sends the whole view again after
 * each push about that chat.
 */
import { html } from "hono/html";
import { streamSSE } from "hono/streaming";
import type { Backend } from "../backend";
import { getFlag, getText } from "../fields";
import { type Markup, renderPage } from "../pages/page";
import { notFound } from "../service-error";
import { answer, createRoutes, describeError, readJson, type SandboxContext } from "../services/service";
import { toWire } from "../services/wire";
import { markSeen, showSneakPeek, showTyping } from "../workspace/chats/events";
import { findCustomer, type StoredChat } from "../workspace/chats/stored-chat";
import { closeChat } from "../workspace/chats/threads";
import {
  beginConversation,
  findChatOfCustomer,
  pressButton,
  sayAsCustomer,
  toCustomerView,
} from "../workspace/customer-side";
import type { SentPush } from "../workspace/pushes";
import style from "./customer.css?raw";
import script from "./customer.js?raw";

const HEARTBEAT = 15_000;
const LISTED_CHATS = 30;

/**
 * `html` escapes what is put into it, so markup in a customer's name shows as text.
 */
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
<p class="quiet">Here you are a customer. Whoever is signed in to Ruxo App gets your message.</p>
<form method="post" action="/customer/start" class="beginning">
  <label>Your name <input name="name" autocomplete="off" placeholder="Customer"></label>
  <label>Message <textarea name="text" rows="3" required autofocus></textarea></label>
  <button>Start the chat</button>
</form>
${chats.length ? html`<h2>Or go on as</h2><ul class="others">${chats.map(renderChatLink)}</ul>` : ""}
</main>`,
  });

const renderConversation = (shop: string): Markup =>
  renderPage({
    title: `Chat with ${shop}`,
    style,
    script,
    body: html`<main class="chat">
<header>
  <div><h1>${shop}</h1><p class="quiet" id="status" role="status"></p></div>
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

/** Whether a teammate whom the customer may know of has begun or stopped typing. */
function readTyping({ action, payload }: SentPush): boolean | undefined {
  // `undefined` means that the push says nothing about typing that the customer may see, which
  // differs from `false`: the caller then decides by the kind of push.
  if (action !== "incoming_typing_indicator") return undefined;
  const { typing_indicator: typing } = payload as {
    typing_indicator: { visibility: string; is_typing: boolean };
  };
  return typing.visibility === "all" ? typing.is_typing : undefined;
}

/** The shop's own page, on which one plays a customer. */
export const createCustomerPage = (backend: Backend) =>
  createRoutes(describeError, (page) => {
    // Looks the chat up anew for each request, in the workspace of that moment, so after a reset
    // it can't return a chat of the old one.
    function findChat(c: SandboxContext): StoredChat {
      const chat = findChatOfCustomer(backend.workspace, c.req.query("as") ?? "");
      if (!chat) throw notFound("Chat");
      return chat;
    }
    const findId = (chat: StoredChat) => findCustomer(chat)?.id ?? "";

    page.get("/", (c) => {
      const { organization, chats } = backend.workspace;
      // A missing or unknown `as` leads to the start page, not to a 404 as in the routes that use
      // `findChat`.
      if (findChatOfCustomer(backend.workspace, c.req.query("as") ?? "")) {
        return c.html(renderConversation(organization.name));
      }
      // Newest first, so that the cut below keeps the latest 30. The times are compared as text,
      // which follows time only while they share one format.
      const open = [...chats.values()]
        .filter(({ thread }) => thread.active)
        .sort((a, b) => b.thread.created_at.localeCompare(a.thread.created_at));
      return c.html(renderBeginning(organization.name, open.slice(0, LISTED_CHATS)));
    });

    page.post("/start", async (c) => {
      const { name, text } = await c.req.parseBody();
      const chat = beginConversation(backend, {
        name: String(name ?? ""),
        text: String(text ?? ""),
        assignment: "free-agent",
      });
      // With 303 the browser fetches the conversation by GET, so a reload doesn't post the form
      // again and start a second chat.
      return c.redirect(`/customer/?as=${findId(chat)}`, 303);
    });

    page.post("/messages", async (c) => {
      const event = sayAsCustomer(backend, findChat(c), getText(await readJson(c), "text"));
      return answer(c, { event_id: event.id });
    });
    page.post("/buttons", async (c) => {
      const body = await readJson(c);
      pressButton(backend, findChat(c), getText(body, "event_id"), getText(body, "id"));
      return answer(c);
    });
    page.post("/typing", async (c) => {
      const chat = findChat(c);
      const body = await readJson(c);
      // A late typing report for an ended chat changes nothing, but still counts as a success.
      if (!chat.thread.active) return answer(c);
      showTyping(backend, chat, findId(chat), getFlag(body, "is_typing"));
      showSneakPeek(backend, chat, findId(chat), getText(body, "text"));
      return answer(c);
    });
    page.post("/seen", async (c) => {
      const chat = findChat(c);
      markSeen(backend, chat, findId(chat), getText(await readJson(c), "seen_up_to"));
      return answer(c);
    });
    page.post("/close", (c) => {
      const chat = findChat(c);
      closeChat(backend, chat, findId(chat));
      return answer(c);
    });

    /** The conversation as it is now, and again after every change. */
    page.get("/updates", (c) => {
      // Comes before the stream opens, while an unknown customer can still get a 404.
      const chat = findChat(c);
      const { origin } = new URL(c.req.url);
      return streamSSE(c, async (stream) => {
        let isTyping = false;
        // Sends the full view, not the change, so a client needs no earlier message to make sense
        // of this one. `toWire` puts the origin of this request into stored URLs.
        const send = () => stream.writeSSE({ data: toWire({ ...toCustomerView(chat), isTyping }, origin) });
        const unsubscribe = backend.pushes.subscribe((push) => {
          if (push.chatId !== chat.id) return;
          // A visible typing push sets the flag. Otherwise an `incoming_event` clears it, since a
          // new event ends the typing, and other pushes keep it: after `true`, a push with another
          // action still gives `true`.
          isTyping = readTyping(push) ?? (push.action !== "incoming_event" && isTyping);
          void send();
        });
        stream.onAbort(unsubscribe);
        // The first view goes out after the subscription, so no push falls between the two.
        await send();
        // The stream closes when this callback returns, so the loop holds it open until the client
        // leaves.
        while (!stream.aborted) {
          await stream.sleep(HEARTBEAT);
          // A line that starts with a colon is a comment in server-sent events: it keeps a quiet
          // connection in use, and the page gets no message from it.
          await stream.write(": still here\n\n");
        }
      });
    });
  });
