import { html } from "hono/html";
import { z } from "zod";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { OAUTH_PATH, OauthProvider } from "@/services/websites/oauth.constants";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { parse } from "../../core/schemas";
import type { SandboxContext } from "../../core/service";
import { invalid } from "../../core/service-error";
import { renderPage } from "../../pages/page";
import { ruxoApi } from "../../services/ruxo";
import { connectPlatform, PLATFORM_NAMES } from "./platforms";
import { findWebsite, requireWebsiteManager } from "./websites";
import style from "./websites.css?raw";

const STATE_LIFETIME = 10 * MS_PER_MINUTE;

const provider = z.enum(OauthProvider);
const start = z.object({ state: z.string(), website_uuid: z.string(), redirect_uri: z.url() });

/** The way back into the application, which is on this server's own origin. */
function getReturnUrl(c: SandboxContext, { redirect_uri, website_uuid }: z.output<typeof start>, error?: string) {
  const url = new URL(redirect_uri);
  if (url.origin !== new URL(c.req.url).origin) throw invalid("The return URL is not the application's");
  url.searchParams.set("uuid", website_uuid);
  if (error) url.searchParams.set("error", error);
  return url;
}

export const endpoints = [
  ruxoApi.get(`/${OAUTH_PATH}/state`, {
    authorize: requireWebsiteManager,
    response: wire<{ state: string }>(),
    handle({ workspace }) {
      const state = newId();
      workspace.oauthStates.set(state, Date.now() + STATE_LIFETIME);
      return { state };
    },
  }),

  ruxoApi.public.get(`/${OAUTH_PATH}/:provider`, {
    query: start,
    handle({ workspace, params, query, c }) {
      const name = PLATFORM_NAMES[parse(provider, params.provider)];
      const expired = getReturnUrl(c, query, "invalid_state");
      if (!workspace.oauthStates.has(query.state)) return c.redirect(expired, 303);
      const body = html`<main class="card">
<p class="quiet">${name}</p>
<h1>Let Ruxo App use your ${name} account?</h1>
<p>It will be able to add its widget to ${findWebsite(workspace, query.website_uuid).hostname}.</p>
<form method="post" class="buttons">
<button name="decision" value="deny" class="plain">Deny</button>
<button name="decision" value="allow">Allow</button>
</form>
</main>`;
      return c.html(renderPage({ title: `Sign in with ${name}`, style, body }));
    },
  }),

  ruxoApi.public.post(`/${OAUTH_PATH}/:provider`, {
    acceptsForm: true,
    query: start,
    body: z.object({ decision: z.enum(["allow", "deny"]) }),
    handle({ workspace, params, query, body, c }) {
      const platform = parse(provider, params.provider);
      const website = findWebsite(workspace, query.website_uuid);
      const isFresh = (workspace.oauthStates.get(query.state) ?? 0) > Date.now();
      const refusal = body.decision === "deny" ? "access_denied" : undefined;
      const error = isFresh ? refusal : "invalid_state";
      const returnUrl = getReturnUrl(c, query, error);
      workspace.oauthStates.delete(query.state);
      if (!error) connectPlatform(workspace, website, platform);
      return c.redirect(returnUrl, 303);
    },
  }),
];
