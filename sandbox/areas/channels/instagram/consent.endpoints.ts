/*
 * Serves the page on which a user lets the app into an Instagram account, and takes the answer.
 * GET finds the consent by its `state` and draws a form without an action, so the browser posts it
 * back to the same URL and the `state` in the query ties the answer to the consent. POST uses up
 * the consent, connects the account if that was allowed, and redirects to `redirect_uri` with the
 * outcome in `ig_result`.
 */
import { html } from "hono/html";
import { z } from "zod";
import type { InstagramConsentResult } from "@/services/instagram/instagram.types";
import { found } from "../../../core/service-error";
import { createProviderPages, renderChoice, renderDecision, renderProviderPage } from "../provider-page";
import { connectAccount, listInstagramAccounts } from "./instagram.state";

const pages = createProviderPages("instagram");
const query = z.object({ state: z.string().default("") });

export const endpoints = [
  pages.get("/authorize", {
    query,
    handle({ workspace, query: { state }, c }) {
      const { instagram } = workspace;
      const consent = instagram.consents.get(state);
      if (!consent) {
        return c.html(renderProviderPage("Instagram", "This link has expired", html`<p>Start again in Ruxo App.</p>`));
      }
      const offered = listInstagramAccounts(workspace).filter(
        ({ id }) => !consent.account_id || id === consent.account_id,
      );
      // Preselects the first offered account that is not connected yet. When all of them are, as
      // when one account is being reconnected, it falls back to the first.
      const suggested = offered.find(({ id }) => !instagram.accounts.some((other) => other.id === id)) ?? offered[0];
      const form = html`<form method="post">
${offered.map(({ id, username }) => renderChoice("radio", "account", id, username, id === suggested?.id))}
${renderDecision("Allow", "Deny")}
</form>`;
      return c.html(renderProviderPage("Instagram", "Let Ruxo read and send your messages?", form));
    },
  }),
  pages.post("/authorize", {
    acceptsForm: true,
    query,
    body: z.object({ decision: z.enum(["allow", "deny"]), account: z.string().default("") }),
    handle({ workspace, query: { state }, body, c }) {
      const { consents } = workspace.instagram;
      const consent = found(consents.get(state), "Consent");
      consents.delete(state);
      // A consent for a given account ignores the posted choice. An id that matches no account
      // leaves the result of an "allow" at "failed".
      const account = listInstagramAccounts(workspace).find(({ id }) => id === (consent.account_id ?? body.account));
      let result: InstagramConsentResult = body.decision === "deny" ? "denied" : "failed";
      if (body.decision === "allow" && account) {
        connectAccount(workspace, account);
        result = consent.account_id ? "reconnected" : "connected";
      }
      const url = new URL(consent.redirect_uri);
      url.searchParams.set("ig_result", result);
      // Status 303 makes the browser load the target with GET after this POST.
      return c.redirect(url, 303);
    },
  }),
];
