/*
 * Adds the ways into the organization: a welcome email, a request for access and a link to a form.
 * The link's token is made by a signed-in caller, whereas the `/join` routes need no sign-in and
 * go by the token alone. Sending the form uses the token up, then creates or finds the account,
 * makes it active and gives it the agent role. Tokens live in a map inside `defineInvitations`,
 * accounts and emails in the workspace.
 */
import { html } from "hono/html";
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products";
import type { Backend } from "../../backend";
import { getChoice } from "../../fields";
import { renderPage } from "../../pages/page";
import { ensureAccount, setRole } from "../../workspace/accounts";
import { addAgent } from "../../workspace/add-agent";
import { sendEmail } from "../../workspace/emails";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";

/**
 * Seven days in milliseconds, 604,800,000, to be added to `Date.now()`.
 */
const LINK_LIFETIME = 7 * 24 * 60 * 60 * 1000;

interface Options {
  requireCaller: (c: SandboxContext) => Account;
  findAccount: (c: SandboxContext) => Account;
}

/** How people come into the organization: they are written to, they ask, or they follow a link. */
export function defineInvitations(service: Service, backend: Backend, { requireCaller, findAccount }: Options): void {
  const links = new Map<string, { expiresAt: number }>();

  service.post("/accounts/:id/send_welcome_email", async (c) => {
    const inviter = requireCaller(c);
    const { email } = findAccount(c);
    const { product = Product.ZideVaz } = await readJson(c);
    const subject = `${inviter.name} invites you to ${product}`;
    const text = `Sign in at ${new URL("/app/", c.req.url).href}`;
    sendEmail(backend.workspace, { to: email, subject, text });
    return answer(c);
  });

  /** For chats the request waits among the agents, until an admin says yes or no. */
  service.post("/accounts/me/send_request_for_invitation", async (c) => {
    const account = requireCaller(c);
    const product = getChoice(await readJson(c), "product", Object.values(Product));
    const { workspace } = backend;
    const isKnown = workspace.agents.some(({ account_id }) => account_id === account.account_id);
    // Somebody who is already among the agents isn't added again when asking twice. The email
    // below is sent each time, and for other products it is all that happens.
    if (product === Product.Quintaro && !isKnown) {
      addAgent(backend, account, { role: AccountRole.Agent, awaiting_approval: true });
    }
    const text = `${account.name} (${account.email}) asks for access.`;
    sendEmail(workspace, { to: workspace.mainAgentId, subject: `Access to ${product}`, text });
    return answer(c);
  });

  service.post("/accounts/me/invitation_token", (c) => {
    requireCaller(c);
    const token = newId();
    links.set(token, { expiresAt: Date.now() + LINK_LIFETIME });
    return answer(c, { access_token: token });
  });

  // A missing or unknown token counts as expiring at 0, so it fails like one whose time is over.
  // As a type guard this also lets the form's route use the token as a string.
  const isValid = (token: string | undefined): token is string => (links.get(token ?? "")?.expiresAt ?? 0) > Date.now();
  const renderExpired = () =>
    renderPage({
      title: "Join",
      body: html`<main class="card"><h1>This link has been used or has expired</h1></main>`,
    });

  // Opening the link only checks the token and doesn't use it up. The form has no action, so it
  // posts to the same URL and takes the token along.
  service.get("/join", (c) => {
    if (!isValid(c.req.query("access_token"))) return c.html(renderExpired(), 410);
    const body = html`<main class="card">
<h1>Join ${backend.workspace.organization.name}</h1>
<form method="post">
  <p><label>Name <input name="name" required></label></p>
  <p><label>E-mail <input name="email" type="email" required></label></p>
  <button>Join</button>
</form>
</main>`;
    return c.html(renderPage({ title: "Join", body }));
  });
  /** A link is good for one person. */
  service.post("/join", async (c) => {
    const token = c.req.query("access_token");
    const { name, email } = await c.req.parseBody();
    if (!isValid(token)) return c.html(renderExpired(), 410);
    // `parseBody` can also give files or nothing for a field, hence the type checks. The redirect
    // leads back to the form with the token still valid, so a typing mistake doesn't cost the
    // link.
    if (typeof name !== "string" || typeof email !== "string" || !/^\S+@\S+$/.test(email)) {
      return c.redirect(c.req.url);
    }
    // Nothing is awaited between the check of the token and this line, so of two forms sent at
    // once only one gets through.
    links.delete(token);
    const account = ensureAccount(backend.workspace, email, name);
    account.properties = { ...account.properties, active: true };
    setRole(backend.workspace, account, Product.ZideVaz, AccountRole.Agent);
    return c.redirect("/app/");
  });
}
