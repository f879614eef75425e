/*
 * Plays the consent step of connecting a website to a platform. The application first asks for a
 * state, then opens the consent page with it, and the page's form posts the decision back. The
 * state ties the steps together through the workspace's oauthStates map, which holds the time each
 * one expires. Either decision ends in a redirect to the application, with any error in the query.
 */
import { html } from "hono/html";
import { z } from "zod";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { OAUTH_PATH, OauthProvider } from "@/services/websites/oauth.constants";
import type { Website } from "@/services/websites/websites.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { parse } from "../../core/schemas";
import type { SandboxContext } from "../../core/service";
import { found, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { renderPage } from "../../pages/page";
import { ruxoApi } from "../../services/ruxo";
import { connectPlatform, PLATFORM_NAMES } from "./platforms";
import { findWebsite, findWebsiteByHost, requireWebsiteManager } from "./websites";
import style from "./websites.css?raw";

/**
 * The time from issuing the state to posting the decision, not from opening the page.
 */
const STATE_LIFETIME = 10 * MS_PER_MINUTE;

const provider = z.enum(OauthProvider);
const start = z.object({
  state: z.string(),
  website_uuid: z.string().optional(),
  hostname: z.string().optional(),
  is_migrated: z.literal("true").optional(),
  redirect_uri: z.url(),
});
type Start = z.output<typeof start>;

/** A store that migrates is known by its host name alone. */
const findWebsiteToConnect = (workspace: Workspace, { website_uuid, hostname = "" }: Start): Website =>
  website_uuid ? findWebsite(workspace, website_uuid) : found(findWebsiteByHost(workspace, hostname), "Website");

/** The way back into the application, which is on this server's own origin. */
function getReturnUrl(c: SandboxContext, { redirect_uri, website_uuid }: Start, error?: string) {
  const url = new URL(redirect_uri);
  // Origins include scheme and port, so the same host on another port is refused as well. Without
  // this check, the endpoint would redirect to any address in the query.
  if (url.origin !== new URL(c.req.url).origin) throw invalid("The return URL is not the application's");
  if (website_uuid) url.searchParams.set("uuid", website_uuid);
  if (error) url.searchParams.set("error", error);
  return url;
}

export const endpoints = [
  ruxoApi.get(`/${OAUTH_PATH}/state`, {
    authorize: requireWebsiteManager,
    response: wire<{ state: string }>(),
    handle({ workspace }) {
      const state = newId();
      // Stores the moment of expiry rather than of issue, so later checks just compare it with the
      // clock.
      workspace.oauthStates.set(state, Date.now() + STATE_LIFETIME);
      return { state };
    },
  }),

  ruxoApi.public.get(`/${OAUTH_PATH}/:provider`, {
    query: start,
    handle({ workspace, params, query, c }) {
      const name = PLATFORM_NAMES[parse(provider, params.provider)];
      // Built before the state is looked at, so a return URL on another origin fails here and is
      // never redirected to.
      const expired = getReturnUrl(c, query, "invalid_state");
      if (!workspace.oauthStates.has(query.state)) return c.redirect(expired, 303);
      // The form has no action, so it posts to the page's own URL and carries state, website and
      // redirect_uri along in the query. The html tag escapes the inserted values, which keeps a
      // host name from adding markup.
      const body = html`<main class="card">
<p class="quiet">${name}</p>
<h1>Let Ruxo App use your ${name} account?</h1>
<p>It will be able to add its widget to ${findWebsiteToConnect(workspace, query).hostname}.</p>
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
      const website = findWebsiteToConnect(workspace, query);
      // An unknown or used state counts as 0 and is therefore stale. One issued at 12:00 works
      // until just before 12:10.
      const isFresh = (workspace.oauthStates.get(query.state) ?? 0) > Date.now();
      const refusal = body.decision === "deny" ? "access_denied" : undefined;
      // A stale state outranks the decision: denying too late reports invalid_state, not
      // access_denied.
      const error = isFresh ? refusal : "invalid_state";
      // Comes before any change, so a refused return URL leaves the state unused and the website
      // as it was.
      const returnUrl = getReturnUrl(c, query, error);
      // A state serves for one decision, whether it was allowed, denied or too late. Posting the
      // form again gives invalid_state.
      workspace.oauthStates.delete(query.state);
      if (!error) connectPlatform(workspace, website, platform);
      if (!error && query.is_migrated) {
        // The theme still holds the widget of the legacy application, which is gone now.
        workspace.liveWidgets.delete(website.hostname);
        // Set after connectPlatform, so this is the status that remains.
        website.status = "not_connected";
        returnUrl.searchParams.set("external_account_id", website.widget_installation?.eam_uuid ?? "");
      }
      // Status 303 makes the browser follow with a GET instead of posting the form again.
      return c.redirect(returnUrl, 303);
    },
  }),
];
