/*
 * Serves the pages on which a user adds DNS records, either by hand in the control panel or by
 * authorizing a prepared set in a popup. Both ways end in publish, which fills the workspace's
 * dnsRecords, and the domain endpoints look there when they check ownership and setup. Showing a
 * page changes nothing; a form has to be posted first.
 */
import { html } from "hono/html";
import { z } from "zod";
import { isOnDomain } from "@/foundation/links/is-on-domain";
import { createPublicApi } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { describeError } from "../../../core/service";
import type { Workspace } from "../../../core/workspace";
import style from "../../../pages/hosted-app.css?raw";
import { type Markup, renderPage } from "../../../pages/page";
import { DNS_PROVIDER, getOwnershipRecord, listSendingRecords, publish } from "./dns";
import type { PublishedRecord } from "./email.state";

/** A mock DNS provider: its control panel, and the Domain Connect popup. */
const dnsApi = createPublicApi({ basePath: "/outside/dns", describeError, isUnobserved: true });

const byPurpose = z.object({ purpose: z.enum(["ownership", "sending"]) });

/**
 * Asking for "ownership" gives one CNAME record, and "sending" gives a TXT and a CNAME record.
 */
const getRequestedRecords = (workspace: Workspace, name: string, { purpose }: z.output<typeof byPurpose>) =>
  purpose === "ownership" ? [getOwnershipRecord(workspace, name)] : listSendingRecords(name);

const renderRecords = (title: string, records: PublishedRecord[], form: Markup) =>
  renderPage({
    title,
    style,
    body: html`<main class="card">
<p class="quiet">${DNS_PROVIDER}</p>
<h1>${title}</h1>
<ul>${records.map(({ type, host, value }) => html`<li><div><b>${type}</b> ${host}<p class="quiet">${value}</p></div></li>`)}</ul>
${form}
</main>`,
  });

export const endpoints = [
  dnsApi.get("/:name", {
    handle: ({ workspace, params: { name }, c }) =>
      c.html(
        renderRecords(
          `DNS records of ${name}`,
          workspace.dnsRecords.filter(({ host }) => isOnDomain(host, name)),
          html`<form method="post">
<label>Type <select name="type"><option>CNAME</option><option>TXT</option></select></label>
<label>Hostname <input name="host" required></label>
<label>Value <input name="value" required></label>
<button>Add record</button>
</form>`,
        ),
      ),
  }),

  dnsApi.post("/:name", {
    acceptsForm: true,
    body: z.object({ type: z.enum(["TXT", "CNAME"]), host: nonBlank.trim(), value: nonBlank.trim() }),
    // The 303 makes the browser load the panel again with GET, so the new record shows and a
    // reload doesn't post the form twice.
    handle({ workspace, body, c }) {
      publish(workspace, [body]);
      return c.redirect(c.req.url, 303);
    },
  }),

  dnsApi.get("/:name/connect", {
    query: byPurpose,
    // The form has no action, so it posts to the current URL and carries the purpose along in the
    // query.
    handle: ({ workspace, params: { name }, query, c }) =>
      c.html(
        renderRecords(
          `Let Ruxo App add records to ${name}?`,
          getRequestedRecords(workspace, name, query),
          html`<form method="post"><button>Authorize</button></form>`,
        ),
      ),
  }),

  dnsApi.post("/:name/connect", {
    acceptsForm: true,
    query: byPurpose,
    // The records are worked out again from the name and the purpose, so they match the ones that
    // the popup listed.
    handle({ workspace, params, query, c }) {
      publish(workspace, getRequestedRecords(workspace, params.name, query));
      const body = html`<main class="card"><h1>Records added</h1><p>You can close this window.</p></main>`;
      return c.html(renderPage({ title: "Records added", body, script: "window.close();" }));
    },
  }),
];
