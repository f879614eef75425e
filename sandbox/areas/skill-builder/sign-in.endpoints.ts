/*
 * Plays the sign-in at an outside provider, from the token to the finished credential. The app
 * gets a session and token, listens to the session's events and opens the page, where the user
 * allows or denies. The two sides meet in `workspace.signInFlows`: the page writes a flow's
 * `result`, and the event stream waits for it.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { html } from "hono/html";
import { streamSSE } from "hono/streaming";
import { z } from "zod";
import type { AuthorizeContext, FlowToken } from "@/services/integration-flows/integration-flows.types";
import { WorkflowApp, WorkflowCredentialAuthType } from "@/services/workflows/workflows-api.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { parse, parseJson } from "../../core/schemas";
import { found, notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { renderPage } from "../../pages/page";
import { integrationFlowsApi, integrationPagesApi } from "../../services/integration-flows";
import style from "../websites/websites.css?raw";
import { saveCredential } from "./credentials.endpoints";
import { getAppName } from "./external-tasks";

/**
 * In milliseconds.
 */
const CHECK_INTERVAL = 100;
const PAGE = "/:provider/flows/authorize";
const query = z.object({ context: z.string() });
const providers = z.enum(WorkflowApp);

/** Returns the sign-in that the page was opened for. */
function readFlow({ signInFlows }: Workspace, context: string) {
  // `context` is base64url text around a JSON object. With a `credentialName` in it, the sign-in
  // renews that credential rather than making a new one.
  const schema = z.object({ sessionId: z.string(), credentialName: z.string().optional() });
  const read: Partial<AuthorizeContext> = parse(schema, parseJson(Buffer.from(context, "base64url").toString()));
  return { flow: found(signInFlows.get(read.sessionId ?? ""), "Sign-in"), credentialName: read.credentialName };
}

export const endpoints = [
  integrationFlowsApi.post("/flow-tokens", {
    response: wire<FlowToken>(),
    handle({ workspace, account }) {
      const session_id = newId();
      const token = newId();
      // No `result` yet, which means that the user hasn't decided.
      workspace.signInFlows.set(session_id, { token, ownerId: account.account_id });
      return { session_id, token };
    },
  }),

  // The stream's token stands for the caller. An event is kept, so a new connection gets it too.
  integrationFlowsApi.public.get("/flow-sessions/:id", {
    query: z.object({ token: z.string() }),
    handle({ workspace, params, query, c }) {
      const flow = workspace.signInFlows.get(params.id);
      // An unknown session has no token to match, so it fails in the same way as a wrong token.
      if (flow?.token !== query.token) throw notFound("Session");
      return streamSSE(c, async (stream) => {
        // Looks every 100 ms until there is a result or the client has gone. With `ref: false`, a
        // waiting stream doesn't keep the process running.
        while (!flow.result && !stream.aborted) await sleep(CHECK_INTERVAL, undefined, { ref: false });
        if (flow.result) await stream.writeSSE({ data: JSON.stringify(flow.result) });
      });
    },
  }),

  integrationPagesApi.get(PAGE, {
    query,
    // Once there is a result, the page shows a closing note in place of the buttons, so this also
    // serves the redirect after a decision.
    handle({ workspace, params, query, c }) {
      const name = getAppName(parse(providers, params.provider));
      const { flow } = readFlow(workspace, query.context);
      const question = html`<h1>Let Ruxo App use your ${name} account?</h1>
<p>Your skills will be able to read and change your data there.</p>
<form method="post" class="buttons">
<button name="decision" value="deny" class="plain">Deny</button>
<button name="decision" value="allow">Allow</button>
</form>`;
      const body = html`<main class="card"><p class="quiet">${name}</p>${flow.result ? html`<h1>You can close this window</h1>` : question}</main>`;
      return c.html(renderPage({ title: `Sign in with ${name}`, style, body }));
    },
  }),

  integrationPagesApi.post(PAGE, {
    acceptsForm: true,
    query,
    body: z.object({ decision: z.enum(["allow", "deny"]) }),
    handle({ workspace, params, query, body, c }) {
      const provider = parse(providers, params.provider);
      const { flow, credentialName } = readFlow(workspace, query.context);
      // The first decision stands. Sending the form again changes nothing and makes no second
      // credential.
      if (!flow.result) {
        if (body.decision === "deny") flow.result = { type: "cancel" };
        else {
          // A new credential gets the app's name and four characters of an id, such as "Slack
          // 3f2a", so that several accounts of one app can be told apart. This matters because
          // `saveCredential` replaces a credential of the same name.
          const name = credentialName ?? `${getAppName(provider)} ${newId().slice(0, 4)}`;
          // Saved before the result is set, so a client that hears of "complete" finds the
          // credential in the list.
          saveCredential(workspace, { name, provider, type: WorkflowCredentialAuthType.OAuth2 });
          flow.result = { type: "complete", credential_name: name };
        }
      }
      // A 303 makes the browser load the page with GET, so reloading it doesn't send the form
      // again.
      return c.redirect(c.req.url, 303);
    },
  }),
];
