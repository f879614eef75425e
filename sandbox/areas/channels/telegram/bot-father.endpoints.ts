/*
 * Stands in for the chat with Telegram's BotFather: a page that lists the registered bots with
 * their tokens, creates new ones and revokes tokens. It changes the bots as Telegram knows them;
 * connecting one to the workspace happens elsewhere, with a token copied from here. Both forms
 * lead back to the page, which then shows the new state.
 */
import { html } from "hono/html";
import { z } from "zod";
import { TelegramErrorCode } from "@/services/telegram/telegram.types";
import { conflict, found } from "../../../core/service-error";
import { messagePages } from "../incoming/message-pages";
import { renderProviderPage } from "../provider-page";
import { createBotToken, failBot, registerBot } from "./telegram.state";

const PATH = "/telegram/BotFather";
const PAGE_URL = `/outside/messages${PATH}`;
/**
 * Shared by the browser's check and the server's. An HTML pattern has to match the whole value
 * anyway, while the server's expression needs `^` and `$` for that. Names have 5 to 32 characters:
 * "my_bot" passes, "bot" alone doesn't.
 */
const USERNAME = "\\w{2,29}bot";

export const endpoints = [
  messagePages.get(PATH, {
    handle({ workspace, c }) {
      // The `html` tag escapes the names put into it, and the finished items go into the outer
      // template as markup.
      const bots = workspace.telegram.registered.map(
        ({ bot_id, display_name, username, token }) => html`<li>
<div><b>${display_name}</b> <span class="quiet">@${username}</span><p><code>${token}</code></p></div>
<form method="post" action="${PAGE_URL}/revoke"><button class="plain" name="bot_id" value="${bot_id}">Revoke</button></form>
</li>`,
      );
      const content = html`<ul>${bots}</ul>
<form method="post" action="${PAGE_URL}">
<label>Name <input name="name" required></label>
<label>Username, ending in “bot” <input name="username" required pattern="${USERNAME}"></label>
<button>Create a new bot</button>
</form>`;
      return c.html(renderProviderPage("Telegram · BotFather", "Your bots and their tokens", content));
    },
  }),
  messagePages.post(PATH, {
    acceptsForm: true,
    body: z.object({ name: z.string().trim().min(1), username: z.string().regex(new RegExp(`^${USERNAME}$`)) }),
    handle({ workspace, body, c }) {
      const isTaken = workspace.telegram.registered.some(({ username }) => username === body.username);
      if (isTaken) throw conflict("The username is taken");
      registerBot(workspace, body.name, body.username);
      // Status 303 makes the browser load the page with GET, so reloading it doesn't create
      // another bot.
      return c.redirect(PAGE_URL, 303);
    },
  }),
  messagePages.post(`${PATH}/revoke`, {
    acceptsForm: true,
    body: z.object({ bot_id: z.string() }),
    handle({ workspace, body, c }) {
      const bot = workspace.telegram.registered.find(({ bot_id }) => String(bot_id) === body.bot_id);
      // The new token takes the old one's place, so the old one no longer matches any bot. An
      // unknown id throws here, before anything has changed.
      found(bot, "Bot").token = createBotToken(Number(body.bot_id));
      failBot(workspace, body.bot_id, TelegramErrorCode.WebhookSetupFailed);
      return c.redirect(PAGE_URL, 303);
    },
  }),
];
