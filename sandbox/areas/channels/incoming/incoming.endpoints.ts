/*
 * Plays the customers of the messaging channels, who write on simple pages or through the control
 * API. Both ways begin a chat in `writeIn`, which finds the asset, lets the routing choose a team
 * and records the asset in the chat's properties. Later messages are posted to the chat's own
 * page, which finds the asset again through that record. Whether the asset receives messages is
 * checked for each message, since it can be disconnected or break in between.
 */
import { randomInt } from "node:crypto";
import { html } from "hono/html";
import { z } from "zod";
import type { Backend } from "../../../core/backend";
import { wire } from "../../../core/endpoint";
import { nonBlank, parse } from "../../../core/schemas";
import { conflict, found } from "../../../core/service-error";
import { toOwnPath } from "../../../core/wire";
import type { Markup } from "../../../pages/page";
import { controlApi } from "../../../services/control";
import { beginConversation, type CustomerMessage, sayAsCustomer, toCustomerView } from "../../chats/customer-side";
import { findCustomer, type StoredChat } from "../../chats/stored-chat";
import type { Opening } from "../../chats/threads";
import { chooseAssignment } from "../../customer-page/widget-settings";
import { routeChat } from "../../routing/route-chat";
import { CHANNEL_CLIENT_IDS, type ChannelName, channelName } from "../channel-properties";
import { renderProviderPage } from "../provider-page";
import { findAsset, findAssetOfChat } from "./assets";
import { isBlockedOnChannel } from "./is-blocked";
import { messagePages } from "./message-pages";

const APP_NAMES: Record<ChannelName, string> = {
  whatsapp: "WhatsApp",
  messenger: "Messenger",
  instagram: "Instagram",
  telegram: "Telegram",
  twilio: "Text messages",
  sms: "Text messages",
};

/** On these, a customer's number is known. */
const PHONE_CHANNELS: ChannelName[] = ["whatsapp", "twilio", "sms"];

const NOT_CONNECTED = html`<p>It isn't connected to Ruxo App, so nobody would read your message.</p>`;

const firstMessage = z.object({ name: z.string().optional(), text: nonBlank });

/** A new customer writes to a number, page, account or bot; the channel's rules choose the team. */
function writeIn(
  backend: Backend,
  channel: ChannelName,
  assetKey: string | undefined,
  message: z.output<typeof firstMessage> & Partial<Pick<Opening, "assignment">>,
): StoredChat {
  // Given a key, the lookup also returns assets that are broken, so the check below covers those
  // as well as unknown ones.
  const asset = findAsset(backend.workspace, channel, assetKey);
  if (!asset?.isReceiving) throw conflict("The business doesn't receive messages there");
  // Eleven digits in all: the upper bound is exclusive, so the random part runs from 1000 to 9999.
  const userId = `1415555${randomInt(1000, 10_000)}`;
  // The client id and the description are what later messages find their asset by; without them,
  // the chat's page would count as disconnected.
  const source = { client_id: CHANNEL_CLIENT_IDS[channel], ...asset.describe(userId) };
  // Comes before the opening is put together, because the assignment depends on the team.
  const teamId = routeChat(backend.workspace, { channel, assetId: asset.id });
  const opening = {
    assignment: chooseAssignment(backend, teamId),
    phoneNumber: PHONE_CHANNELS.includes(channel) ? `+${userId}` : undefined,
    teamIds: [teamId],
    properties: { source },
  };
  // The message is spread last, so an `assignment` that it brings along replaces the one chosen
  // for the team.
  return beginConversation(backend, { ...opening, ...message });
}

/**
 * Exchanges only the list every two seconds, so a half-written message in the form below it isn't
 * lost. The form itself changes only when the page is loaded again.
 */
const REFRESH_MESSAGES = `setInterval(async () => {
  const page = new DOMParser().parseFromString(await (await fetch(location.href)).text(), "text/html");
  document.querySelector("#messages").replaceWith(page.querySelector("#messages"));
}, 2000);`;

const getChatUrl = ({ id }: StoredChat) => `/outside/messages/chats/${id}`;

/**
 * Has no `action`, so it posts to the address of the page that shows it.
 */
const MESSAGE_FORM = html`<form method="post"><label>Message <input name="text" required autofocus autocomplete="off"></label><button>Send</button></form>`;

function renderMessage({ from, text, file, image }: CustomerMessage): Markup {
  // `html` escapes plain strings but inserts nested markup as it is, so tags that a customer types
  // show up as text. An image has its text as the alternative.
  const content = image ? html`<img src="${toOwnPath(image)}" alt="${text}">` : text;
  return html`<li class="${from}">${file ? html`<a href="${toOwnPath(file)}" target="_blank">${content}</a>` : content}</li>`;
}

export const endpoints = [
  controlApi.post("/channels/:channel/chats", {
    body: firstMessage.extend({ asset_id: z.string().optional(), assign: z.enum(["agent", "team"]).default("team") }),
    response: wire<{ chat_id: string; thread_id: string; customer_id?: string; team_id?: number }>(),
    // Takes `asset_id` and `assign` out of the body, so that only the name and text are passed on
    // to the chat's opening.
    handle({ backend, workspace, params, body: { asset_id, assign, ...message } }) {
      // Has to be an empty object for a team: an `assignment` of `undefined` would still overwrite
      // the chosen one when it is spread.
      const assignee = assign === "agent" ? { assignment: { agentId: workspace.mainAgentId } } : {};
      const chat = writeIn(backend, parse(channelName, params.channel), asset_id, { ...message, ...assignee });
      const ids = { chat_id: chat.id, thread_id: chat.thread.id, customer_id: findCustomer(chat)?.id };
      return { ...ids, team_id: chat.access.group_ids[0] };
    },
  }),

  messagePages.get("/:channel/:handle", {
    // An unknown or broken asset still gets a page, with a notice in place of the form. For an
    // unknown one, the heading shows the handle from the address.
    handle({ workspace, params, c }) {
      const channel = parse(channelName, params.channel);
      const asset = findAsset(workspace, channel, params.handle);
      const content = asset?.isReceiving
        ? html`<p class="quiet">Here you are a customer. Your message starts a chat in Ruxo App.</p>
<form method="post">
<label>Your name <input name="name" autocomplete="off" placeholder="Optional"></label>
<label>Message <textarea name="text" rows="3" required autofocus></textarea></label>
<button>Send</button>
</form>`
        : NOT_CONNECTED;
      return c.html(renderProviderPage(APP_NAMES[channel], `Write to ${asset?.name ?? params.handle}`, content));
    },
  }),
  messagePages.post("/:channel/:handle", {
    acceptsForm: true,
    body: firstMessage,
    handle({ backend, params, body, c }) {
      const channel = parse(channelName, params.channel);
      // With status 303 the browser loads the chat by GET, so reloading that page doesn't send the
      // first message once more.
      return c.redirect(getChatUrl(writeIn(backend, channel, params.handle, body)), 303);
    },
  }),

  messagePages.get("/chats/:id", {
    handle({ workspace, params, c }) {
      const chat = found(workspace.chats.get(params.id), "Chat");
      // The refresh script finds the list by its id, both on the page and in the copy that it
      // fetches.
      const content = html`<ul id="messages">${toCustomerView(chat).messages.map(renderMessage)}</ul>
${findAssetOfChat(workspace, chat)?.isReceiving ? MESSAGE_FORM : NOT_CONNECTED}`;
      return c.html(renderProviderPage("Messages", workspace.organization.name, content, REFRESH_MESSAGES));
    },
  }),
  messagePages.post("/chats/:id", {
    acceptsForm: true,
    body: z.object({ text: nonBlank }),
    // Redirects in the same way whether or not the message was taken. If the asset no longer
    // receives messages, the page that loads next says so in place of the form.
    handle({ backend, workspace, params, body, c }) {
      const chat = found(workspace.chats.get(params.id), "Chat");
      // A blocked customer isn't notified: their message just never arrives.
      if (!isBlockedOnChannel(workspace, chat) && findAssetOfChat(workspace, chat)?.isReceiving)
        sayAsCustomer(backend, chat, body.text);
      return c.redirect(getChatUrl(chat), 303);
    },
  }),
];
