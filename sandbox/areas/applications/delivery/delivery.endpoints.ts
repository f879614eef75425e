/*
 * Plays the server of a third-party delivery planner: its settings, plan and welcome pages, and
 * the data that their scripts fetch. The chosen weekdays are kept in the workspace, so what the
 * settings page saves is what the plan page reads next. Orders come from the customers of the
 * workspace. The scripts fetch by relative path, so the pages and the data routes have to share
 * one base path.
 */
import { html } from "hono/html";
import { z } from "zod";
import { createPublicApi, wire } from "../../../core/endpoint";
import { describeError } from "../../../core/service";
import { renderPage } from "../../../pages/page";
import common from "./delivery.js?raw";
import { DELIVERY_PATH } from "./delivery-app";
import planScript from "./plan.js?raw";
import settingsScript from "./settings.js?raw";

const ORDERS = 40;
/**
 * Feeds both the checkboxes and the check of what is posted, so the two can't drift apart. Sunday
 * isn't offered and would be refused.
 */
const WEEKDAYS = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"];
const STYLE =
  "main{max-width:720px;padding:24px}fieldset{display:grid;gap:8px;padding:0;border:0;margin:16px 0}table{width:100%;margin-top:16px;border-collapse:collapse}td,th{padding:8px;border-bottom:1px solid var(--line);text-align:left}";

const deliveryApi = createPublicApi({ basePath: DELIVERY_PATH, describeError, isUnobserved: true });

/**
 * The script finds the boxes by the name "day" and the link by the id "open", so these must change
 * together with settings.js.
 */
const settingsPage = html`<main>
<h1>Delivery days</h1>
<p class="quiet">Orders leave the shop on these days.</p>
<form>
<fieldset>${WEEKDAYS.map((day) => html`<label><input type="checkbox" name="day" value="${day}"> ${day}</label>`)}</fieldset>
<button>Save</button>
</form>
<p><a id="open" href="${DELIVERY_PATH}/plan">Open the plan</a></p>
</main>`;

/**
 * The table body starts empty; plan.js fills it along with the summary.
 */
const planPage = html`<main>
<h1>Next deliveries</h1>
<p class="quiet" id="summary" role="status"></p>
<table><thead><tr><th>Day</th><th>Customer</th><th>Order</th></tr></thead><tbody></tbody></table>
<p><button id="customers" type="button">Go to customers</button></p>
</main>`;

export const endpoints = [
  deliveryApi.get("/settings", {
    // The common script goes first, because the page's own script calls the post function that it
    // defines.
    handle: ({ c }) =>
      c.html(renderPage({ title: "Delivery days", style: STYLE, script: common + settingsScript, body: settingsPage })),
  }),
  deliveryApi.get("/plan", {
    handle: ({ c }) =>
      c.html(renderPage({ title: "Next deliveries", style: STYLE, script: common + planScript, body: planPage })),
  }),
  deliveryApi.get("/welcome", {
    handle: ({ c }) =>
      c.html(
        renderPage({
          title: "Delivery planner",
          body: html`<main class="card"><h1>You're all set</h1><p>Close this window to go on in Ruxo App.</p></main>`,
        }),
      ),
  }),

  deliveryApi.get("/days", {
    response: wire<{ days: string[] }>(),
    handle: ({ workspace }) => ({ days: workspace.deliveryDays }),
  }),
  deliveryApi.post("/days", {
    body: z.object({ days: z.array(z.enum(WEEKDAYS)) }),
    // Replaces the whole selection rather than adding to it. An empty list is valid and means that
    // no days are chosen.
    handle({ workspace, body }) {
      workspace.deliveryDays = body.days;
    },
  }),
  deliveryApi.get("/orders", {
    response: wire<{ orders: { id: string; customer: string }[] }>(),
    // Gathers the orders of all customers, newest first, and cuts to 40 only after sorting, so the
    // latest ones survive whoever placed them. The creation time serves the sorting and isn't
    // sent. A customer without a name or orders causes no error.
    handle: ({ workspace: { customers } }) => ({
      orders: [...customers.values()]
        .flatMap(({ name = "", orders = [] }) =>
          orders.map(({ order_id, created_at }) => ({ order_id, created_at, name })),
        )
        .sort((a, b) => b.created_at.localeCompare(a.created_at))
        .slice(0, ORDERS)
        .map(({ order_id, name }) => ({ id: String(order_id), customer: name })),
    }),
  }),
];
