/*
 * Plays the part of the Twilio console, where a user finds the account's credentials and buys
 * numbers. The credentials shown here are the ones that the install endpoint compares with, and
 * bought numbers go into the list that the linked workspace sees.
 */
import { html } from "hono/html";
import { createProviderPages, renderProviderPage } from "../provider-page";
import { createTwilioNumber } from "./twilio.state";

const pages = createProviderPages("twilio");
const CONSOLE_URL = "/outside/twilio/console/";

export const endpoints = [
  // The business already has its account.
  pages.get("/sign-up", { handle: ({ c }) => c.redirect(CONSOLE_URL) }),
  pages.get("/console", {
    handle({ workspace: { twilio, organization }, c }) {
      const numbers = twilio.numbers.map(
        ({ sid, phone_number }) => html`<li>${phone_number} <a href="/outside/messages/twilio/${sid}">Text it</a></li>`,
      );
      const content = html`<ul>
<li><div><b>Account SID</b><p><code>${twilio.credentials.account_sid}</code></p></div></li>
<li><div><b>Auth Token</b><p><code>${twilio.credentials.auth_token}</code></p></div></li>
</ul>
<ul>${numbers}</ul>
<form method="post"><button>Buy a number</button></form>`;
      return c.html(renderProviderPage("Twilio console", organization.name, content));
    },
  }),
  pages.post("/console", {
    acceptsForm: true,
    handle({ workspace: { twilio }, c }) {
      // The current count is passed on, so successive purchases get successive positions: 0 for
      // the first number, 1 for the second.
      twilio.numbers.push(createTwilioNumber(twilio.numbers.length));
      return c.redirect(CONSOLE_URL, 303);
    },
  }),
];
