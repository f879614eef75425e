/*
 * Lets people into the workspace through welcome e-mails, requests for access, and a join page.
 * Signed-in callers send the e-mails, ask for access or create links; the public pair at `/join`
 * shows a form and handles its submission. Links live in `workspace.invitationLinks`, which maps
 * each token to its expiry in milliseconds: creating a link adds an entry, GET only reads it, and
 * a successful POST deletes it. Without a token, the organization's allowed domains decide
 * instead.
 */
import { html } from "hono/html";
import { z } from "zod";
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { emailAddress } from "../../core/schemas";
import { DAY, type Workspace } from "../../core/workspace";
import { renderPage } from "../../pages/page";
import { accountsApi } from "../../services/accounts";
import { sendEmail } from "../emails/emails";
import { addAgent } from "../team/add-agent";
import { ensureAccount } from "./accounts";
import { findAccount } from "./find-account";
import { mayJoinByDomain } from "./login-rules";
import { setAppRole } from "./teammate-changes";

const LINK_LIFETIME = 7 * DAY;

const linkQuery = z.object({ access_token: z.string().default("") });

/**
 * A token that isn't in the map counts as expiring at 0, so unknown, used and outdated links all
 * fail the same comparison.
 */
const isValidLink = ({ invitationLinks }: Workspace, token: string) => (invitationLinks.get(token) ?? 0) > Date.now();

const renderExpired = () =>
  renderPage({ title: "Join", body: html`<main class="card"><h1>This link has been used or has expired</h1></main>` });

const renderNotAllowed = () =>
  renderPage({
    title: "Join",
    body: html`<main class="card"><h1>You need an invitation to join with this address</h1></main>`,
  });

const renderJoinForm = (organizationName: string) =>
  renderPage({
    title: "Join",
    body: html`<main class="card">
<h1>Join ${organizationName}</h1>
<form method="post">
  <p><label>Name <input name="name" required></label></p>
  <p><label>E-mail <input name="email" type="email" required></label></p>
  <button>Join</button>
</form>
</main>`,
  });

export const endpoints = [
  accountsApi.post("/accounts/:id/send_welcome_email", {
    body: z.object({ product: z.enum(Product).default(Product.ZideVaz) }),
    handle(request) {
      const { workspace, account: inviter, body, c } = request;
      sendEmail(workspace, {
        to: findAccount(request).email,
        subject: `${inviter.name} invites you to ${body.product}`,
        text: `Sign in at ${new URL("/app/", c.req.url).href}`,
      });
    },
  }),

  accountsApi.post("/accounts/me/send_request_for_invitation", {
    body: z.object({ product: z.enum(Product) }),
    handle({ backend, workspace, account, body: { product } }) {
      // A request for chats is listed among the agents until an admin approves or deletes it.
      const isKnown = workspace.agents.some(({ account_id }) => account_id === account.account_id);
      // Somebody who already has an agent entry gets no second one, but the e-mail below goes out
      // either way.
      if (product === Product.Quintaro && !isKnown) {
        addAgent(backend, account, { role: AccountRole.Agent, awaiting_approval: true });
      }
      const text = `${account.name} (${account.email}) asks for access.`;
      sendEmail(workspace, { to: workspace.mainAgentId, subject: `Access to ${product}`, text });
    },
  }),

  accountsApi.post("/accounts/me/invitation_token", {
    response: wire<{ access_token: string }>(),
    handle({ workspace }) {
      const token = newId();
      workspace.invitationLinks.set(token, Date.now() + LINK_LIFETIME);
      return { access_token: token };
    },
  }),

  accountsApi.public.get("/join", {
    query: linkQuery,
    // Without a token the form appears as soon as domains are allowed, because the address is only
    // known on submission; POST then checks it. A token that is given but no longer valid leads to
    // 410 even if domains are allowed.
    handle: ({ workspace, query, c }) =>
      isValidLink(workspace, query.access_token) || (!query.access_token && workspace.organization.domain_whitelist)
        ? c.html(renderJoinForm(workspace.organization.name))
        : c.html(renderExpired(), 410),
  }),

  accountsApi.public.post("/join", {
    query: linkQuery,
    acceptsForm: true,
    body: z.object({ name: z.string(), email: emailAddress }),
    handle({ backend, workspace, query, body, c }) {
      // Both refusals come before any change, so a failed attempt neither uses up the link nor
      // creates an account. A valid link spares the visitor the domain check.
      if (!query.access_token && !mayJoinByDomain(workspace, body.email)) return c.html(renderNotAllowed(), 403);
      if (query.access_token && !isValidLink(workspace, query.access_token)) return c.html(renderExpired(), 410);
      workspace.invitationLinks.delete(query.access_token);
      // An address that is already known yields the existing account, which keeps its own name and
      // is merely activated.
      const account = ensureAccount(workspace, body.email, body.name);
      account.properties = { ...account.properties, active: true };
      const hasJoined = account.roles.some(({ product }) => product === Product.ZideVaz);
      // Only accounts without a role in this product become members; joining again must not
      // replace a higher role.
      if (!hasJoined) setAppRole(backend, account, AccountRole.Member);
      return c.redirect("/app/");
    },
  }),
];
