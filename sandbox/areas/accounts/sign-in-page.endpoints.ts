/*
 * Serves the sandbox's sign-in page and turns a choice made there into an authorization code. The
 * GET and the POST both read the authorization request from the query string; the forms have no
 * action, so they post back to the same URL with that query intact. The POST picks an account, or
 * resets the backend and takes its main agent, then activates the account and stores a code in
 * backend.signIns. The code leaves as query parameters of a redirect or as a message to the window
 * that opened the page.
 */
import { html } from "hono/html";
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import type { SandboxContext } from "../../core/service";
import type { Workspace } from "../../core/workspace";
import { type Markup, renderPage } from "../../pages/page";
import { accountsApi } from "../../services/accounts";
import { watchClock } from "../team/watch-clock";
import { canSignIn } from "./login-rules";
import { type AuthorizationRequest, CHALLENGE_METHODS } from "./sign-ins";
import { activate } from "./teammate-changes";

/** The page appends "/signin" to the service's URL, which already ends in a slash. */
const PATHS = ["/", "/signin", "//signin"];
/** The platforms and the legacy product that a new business may come from; the first stands for none of them. */
const SIGN_UPS = ["", "shopify", "webflow", "wordpress", "quintaro"] as const;
/**
 * The keys are submitted as sign_up, so each must also be in SIGN_UPS or the POST's schema rejects
 * the button.
 */
const SOURCE_NAMES = { shopify: "Shopify", webflow: "Webflow", wordpress: "WordPress", quintaro: "Quintaro" };
/** Where a sign-in may return to: the page itself, or the one that hands over to the desktop application. */
const RETURN_PATHS = ["/app/auth/callback", "/app/auth/app-launch"];

/**
 * Matched as a prefix of the address, because URL.origin is the string "null" for a custom scheme
 * like this one.
 */
const DESKTOP_ORIGIN = "app://-";

/**
 * "Ada Lovelace" gives "AL". A double space yields an empty part whose first character is
 * undefined, which join renders as nothing.
 */
const getInitials = (name: string) =>
  name
    .split(" ")
    .map(([initial]) => initial)
    .join("");

/**
 * The button itself carries the account id, since a form submits only the button that was pressed.
 */
const renderTeammate = ({ account_id, name, email }: Account) => html`
<button name="account" value="${account_id}">
  <span class="initials" aria-hidden="true">${getInitials(name)}</span>
  <span>${name}<br><span class="quiet">${email}</span></span>
</button>`;

/**
 * Two separate forms make the body hold either account or sign_up, the two shapes that the POST
 * accepts. The separators depend on the position: four names read "Shopify, Webflow, WordPress or
 * Quintaro".
 */
const renderSignIn = ({ organization, loginSettings }: Workspace, accounts: Account[]): Markup =>
  renderPage({
    title: "Sign in",
    body: html`<main class="card">
<h1>Sign in to ${organization.name}</h1>
<p class="quiet">This is a sandbox: pick a teammate, no password needed. Or found a <a href="#sign-up">new workspace</a>.</p>
${loginSettings.methods.map(({ login_method }) => html`<p class="quiet">Only those who can log in with ${login_method} are listed.</p>`)}
<form method="post" class="people">${accounts.map(renderTeammate)}</form>
<form method="post" class="sign-up" id="sign-up">
<button name="sign_up" value="">New workspace</button>
<p class="quiet">Replaces this one. Or come from ${Object.entries(SOURCE_NAMES).map(
      ([source, name], index, { length }) =>
        html`${index === 0 ? "" : index < length - 1 ? ", " : " or "}<button name="sign_up" value="${source}" class="plain">${name}</button>`,
    )}.</p>
</form>
${organization.domain_whitelist && html`<p><a href="/services/accounts/join">Join with your work e-mail</a></p>`}
</main>`,
  });

const renderRefusal = (reason: string): Markup =>
  renderPage({ title: "Sign in", body: html`<main class="card"><h1>Can't sign in</h1><p>${reason}</p></main>` });

interface Destination {
  url: URL;
  /** The sign-in runs in a window or frame of the page, which waits for a message. */
  isMessage: boolean;
}

function findDestination(c: SandboxContext): Destination | undefined {
  const wanted = c.req.query("redirect_uri") ?? "";
  if (!URL.canParse(wanted)) return undefined;
  const url = new URL(wanted);
  const isOwn = url.origin === new URL(c.req.url).origin;
  if (!isOwn && !url.href.startsWith(`${DESKTOP_ORIGIN}/`)) return undefined;
  // The path is free here because a message is addressed to an origin only. The desktop
  // application can't use this flow, as it isn't of the page's own origin.
  const isMessage = c.req.query("flow") === "button" && isOwn;
  return isMessage || RETURN_PATHS.includes(url.pathname) ? { url, isMessage } : undefined;
}

/** Whether an administrator has let the account in, which one that joined by itself has to wait for. */
const isAdmitted = ({ roles }: Account) => roles.some(({ product }) => product === Product.ZideVaz);

/**
 * Returns the reason of the first check that fails, or undefined when the request can go ahead.
 */
function findObstacle(c: SandboxContext): string | undefined {
  // A missing method counts as "plain", and getRequest has to read it the same way, or the code
  // would be redeemed by another rule than the one checked here.
  const method = c.req.query("code_challenge_method") ?? "plain";
  if (c.req.query("client_id") !== config.auth.clientId) return "The application is unknown.";
  if (!findDestination(c)) return "The application asks to return to an unknown address.";
  if (c.req.query("response_type") !== "code") return "The application asks for an unknown kind of answer.";
  if (!CHALLENGE_METHODS.some((known) => known === method)) return "The application uses an unknown code challenge.";
  return undefined;
}

/**
 * Call it after findObstacle has passed. The return address stays the raw string, because
 * redeemCode compares it literally and a parsed URL may be spelled differently, for instance with
 * an added slash.
 */
const getRequest = (c: SandboxContext, accountId: string): AuthorizationRequest => ({
  accountId,
  clientId: c.req.query("client_id") ?? "",
  redirectUri: c.req.query("redirect_uri") ?? "",
  challenge: c.req.query("code_challenge"),
  challengeMethod: c.req.query("code_challenge_method") === "S256" ? "S256" : "plain",
});

/** Returns JSON that is safe inside a script element. */
const toScriptValue = (value: unknown) => JSON.stringify(value).replaceAll("<", "\\u003c");

/**
 * A popup reports to its opener, a frame to its parent. The origin argument makes the browser drop
 * the message if that window shows another site. Closing works for the popup and does nothing in a
 * frame.
 */
const renderMessage = (data: Record<string, string>, origin: string): Markup =>
  renderPage({
    title: "Signed in",
    body: html`<main class="card"><h1>Signed in</h1><p>You can close this window.</p></main>`,
    script: `(window.opener ?? window.parent).postMessage(${toScriptValue({ data })}, ${toScriptValue(origin)}); window.close();`,
  });

export const endpoints = [
  accountsApi.public.get(PATHS, {
    handle({ workspace, c }) {
      const obstacle = findObstacle(c);
      // The reason is shown here instead of being sent to redirect_uri, which may be the very
      // thing that failed.
      if (obstacle) return c.html(renderRefusal(obstacle), 400);
      const admitted = workspace.accounts.filter(
        (account) => !account.properties.quintaro?.suspended && isAdmitted(account) && canSignIn(workspace, account),
      );
      return c.html(renderSignIn(workspace, admitted));
    },
  }),

  accountsApi.public.post(PATHS, {
    acceptsForm: true,
    body: z.union([z.object({ account: z.string() }), z.object({ sign_up: z.enum(SIGN_UPS) })]),
    handle({ backend, body, c }) {
      const obstacle = findObstacle(c);
      const destination = findDestination(c);
      // A missing destination is already an obstacle, so the second test mainly tells the compiler
      // that destination is defined below.
      if (obstacle || !destination) return c.html(renderRefusal(obstacle ?? ""), 400);
      if ("sign_up" in body) {
        // This must come before the workspace is read, since the account is then looked up in what
        // the reset leaves behind.
        backend.reset({ isNew: true, source: body.sign_up });
        watchClock(backend);
        backend.faults.dropSockets();
      }
      // Taken from the backend at this point, not from the handler's arguments as in the GET, so
      // that a sign-up sees the state after the reset.
      const { workspace } = backend;
      const account = workspace.accounts.find(({ account_id, email }) =>
        "sign_up" in body ? email === workspace.mainAgentId : account_id === body.account,
      );
      if (!account) return c.html(renderRefusal("This teammate is unknown."), 400);
      // A posted id needn't come from the rendered list, so the login rules are applied again.
      if (!canSignIn(workspace, account))
        return c.html(renderRefusal("The organization requires another login method."), 403);
      // Comes after the refusals, so a sign-in that is turned down doesn't accept an invitation.
      activate(backend, account);
      const data = {
        code: backend.signIns.createCode(getRequest(c, account.account_id)),
        state: c.req.query("state") ?? "",
        sign_up: "sign_up" in body ? "1" : "",
      };
      const { url, isMessage } = destination;
      if (isMessage) return c.html(renderMessage(data, url.origin));
      // Empty values are left out of the URL, while the message above carries them as empty
      // strings. Parameters that the return address already has stay, unless they share a name
      // with one of these.
      for (const [name, value] of Object.entries(data)) if (value) url.searchParams.set(name, value);
      return c.redirect(url.href);
    },
  }),
];
