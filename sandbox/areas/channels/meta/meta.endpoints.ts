/*
 * Plays Facebook: the API under `/services/meta`, and the login, WhatsApp sign-up and phone number
 * pages under `/outside/meta`. The app loads `/sdk.js`, which opens one of the two dialogs in a
 * popup. The dialog's form posts back to its own URL, so `app_id` and `origin` carry over in the
 * query. Allowing stores a grant in `workspace.meta`, and the closing page posts the outcome to
 * the opener. After a login that outcome holds the grant's token, by which `/me/accounts` later
 * finds the allowed pages.
 */
import { randomUUID } from "node:crypto";
import { html } from "hono/html";
import { z } from "zod";
import type { FacebookLoginResponse, Fanpage } from "@/services/facebook/facebook.types";
import { createPublicApi, getBearerToken, wire } from "../../../core/endpoint";
import { found, ServiceError } from "../../../core/service-error";
import { createProviderPages, renderChoice, renderDecision, renderProviderPage } from "../provider-page";
import { createBusinessNumbers } from "../whatsapp/whatsapp.state";
import { BUSINESS_ACCOUNT_ID, findGrantedPages, grantAccess, listFacebookPages } from "./meta.state";
import sdk from "./sdk.js?raw";

const INVALID_TOKEN = 190;
const UNAVAILABLE = 2;

const graphApi = createPublicApi({
  basePath: "/services/meta",
  // An "OAuthException" gets code 190, so a client can tell a bad token from any other failure,
  // which gets 2.
  describeError: ({ type, message }) => ({
    error: { type, message, code: type === "OAuthException" ? INVALID_TOKEN : UNAVAILABLE },
  }),
});
const pages = createProviderPages("meta");

const app = z.object({ app_id: z.string().default("") });
/** `origin` is that of the page which opened the window; only a page on this machine gets the result. */
const dialog = app.extend({ origin: z.string().regex(/^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/) });
const decision = z.object({ decision: z.enum(["allow", "deny"]) });

/** Hands the result to the SDK in the opener, which closes the window. */
function renderEnding(origin: string, response: FacebookLoginResponse | undefined, signup?: object) {
  // The sign-up message goes first, because the SDK closes the popup and calls back as soon as it
  // sees "login". It is sent as a JSON string and the login message as an object, so the SDK's
  // check of `data.type` passes over it.
  const messages = [
    ...(signup ? [JSON.stringify({ type: "WA_EMBEDDED_SIGNUP", ...signup })] : []),
    { type: "login", response },
  ];
  // The `html` template escapes the JSON for the attribute, and `dataset` gives it back unescaped
  // for the script to parse.
  const content = html`<p data-messages="${JSON.stringify(messages)}" data-origin="${origin}">You can close this window.</p>`;
  const script = `const { messages, origin } = document.querySelector("[data-messages]").dataset;
for (const message of JSON.parse(messages)) opener?.postMessage(message, origin);`;
  return renderProviderPage("Facebook", "All done", content, script);
}

/**
 * Picked by the page's index modulo 3, so a fourth page would have the first colour again.
 */
const PAGE_COLORS = ["#2f6b4f", "#b4582f", "#4a5a8a"];

/** A leaf, in another colour for each page. */
const renderPageImage = (index: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fill="${PAGE_COLORS[index % PAGE_COLORS.length]}" d="M0 0h32v32H0z"/><path fill="#fff" d="M9 23C8 13 13 9 23 9c0 10-4 15-14 14z"/></svg>`;

export const endpoints = [
  graphApi.get("/login-status", {
    query: app,
    response: wire<FacebookLoginResponse>(),
    handle({ workspace, query }): FacebookLoginResponse {
      // Grants are kept by app id, so logging in to one app leaves another "not_authorized".
      const grant = workspace.meta.grants.get(query.app_id);
      if (!grant) return { status: "not_authorized", authResponse: null };
      return { status: "connected", authResponse: { accessToken: grant.token } };
    },
  }),
  graphApi.get("/me/accounts", {
    response: wire<{ data: Fanpage[] }>(),
    handle({ workspace, c }) {
      // Undefined means that no grant has this token; a grant without pages gives an empty list
      // and is no error.
      const data = findGrantedPages(workspace, getBearerToken(c));
      if (!data) throw new ServiceError("OAuthException", "Invalid OAuth access token");
      return { data };
    },
  }),

  pages.get("/:pageId/picture", {
    handle({ workspace, params, c }) {
      // The index below has to come from the same array as `page`, because `listFacebookPages`
      // builds new objects at each call and `indexOf` compares by identity.
      const pages = listFacebookPages(workspace);
      const page = found(
        pages.find(({ id }) => id === params.pageId),
        "Page",
      );
      return c.body(renderPageImage(pages.indexOf(page)), 200, { "Content-Type": "image/svg+xml" });
    },
  }),
  pages.get("/sdk.js", { handle: ({ c }) => c.body(sdk, 200, { "Content-Type": "text/javascript" }) }),

  pages.get("/login", {
    query: dialog,
    handle({ workspace, c }) {
      const form = html`<form method="post">
${listFacebookPages(workspace).map(({ id, name }) => renderChoice("checkbox", "pages", id, name, true))}
${renderDecision("Continue", "Cancel")}
</form>`;
      return c.html(renderProviderPage("Facebook", "Which pages may Ruxo use?", form));
    },
  }),
  pages.post("/login", {
    acceptsForm: true,
    query: dialog,
    body: decision.extend({ pages: z.union([z.string(), z.array(z.string())]).default([]) }),
    handle({ workspace, query, body, c }) {
      // The login message then has no response, which the SDK reports as status "unknown". An
      // earlier grant stays in force.
      if (body.decision === "deny") return c.html(renderEnding(query.origin, undefined));
      // The browser sends nothing for no ticked page, a string for one and an array for several;
      // `flat` turns each case into a list. The new grant replaces the app's former one, whose
      // token stops working.
      const { token } = grantAccess(workspace, query.app_id, [body.pages].flat());
      return c.html(renderEnding(query.origin, { status: "connected", authResponse: { accessToken: token } }));
    },
  }),

  pages.get("/sign-up", {
    query: dialog,
    handle({ workspace, c }) {
      const choices = createBusinessNumbers(workspace).map(({ id, display_phone_number, verified_name }, at) =>
        renderChoice("radio", "number", id, `${display_phone_number} (${verified_name})`, at === 0),
      );
      const form = html`<form method="post">
${choices}
${renderChoice("radio", "number", "", "Add a number later", false)}
${renderDecision("Finish", "Cancel")}
</form>`;
      return c.html(renderProviderPage("WhatsApp Business", "Choose a number for Ruxo", form));
    },
  }),
  pages.post("/sign-up", {
    acceptsForm: true,
    query: dialog,
    body: decision.extend({ number: z.string().default("") }),
    handle({ workspace, query, body, c }) {
      if (body.decision === "deny") {
        const signup = { event: "CANCEL", data: { current_step: "PHONE_NUMBER_SETUP" } };
        return c.html(renderEnding(query.origin, undefined, signup));
      }
      // A sign-up hands the app a code where a login hands it a token, and the code is recorded so
      // that it can be recognized later.
      const code = randomUUID();
      workspace.meta.signupCodes.add(code);
      // Makes `/login-status` report the app as connected, though with no pages. It also replaces
      // any grant that the same app id had from a login.
      grantAccess(workspace, query.app_id, []);
      // "Add a number later" posts an empty number: `phone_number_id` then drops out of the JSON,
      // and the event is "FINISH_ONLY_WABA".
      const data = { waba_id: BUSINESS_ACCOUNT_ID, phone_number_id: body.number || undefined };
      const signup = { event: body.number ? "FINISH" : "FINISH_ONLY_WABA", data };
      return c.html(renderEnding(query.origin, { status: "connected", authResponse: { code } }, signup));
    },
  }),

  // Nobody has the phones that verification codes go to, so this page shows them.
  pages.get("/latest/whatsapp_manager/phone_numbers", {
    handle({ workspace: { whatsapp }, c }) {
      const items = whatsapp.numbers.map(({ id, display_phone_number, verified_name }) => {
        const code = whatsapp.codes.get(id);
        return html`<li><div><b>${display_phone_number}</b><p class="quiet">${verified_name}</p></div>${code && html`<p>Code <code>${code}</code></p>`}</li>`;
      });
      return c.html(renderProviderPage("WhatsApp Manager", "Phone numbers", html`<ul>${items}</ul>`));
    },
  }),
];
