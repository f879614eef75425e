/*
 * Plays the server of the loyalty programme: the page with its icon, the balance of a customer,
 * and the button that grants a bonus. A balance isn't stored but worked out from the customer's
 * orders plus the points granted so far, which live in the workspace. The page and the balance are
 * public, while granting points goes through the authenticated API.
 */
import { html } from "hono/html";
import { z } from "zod";
import { createApi, wire } from "../../../core/endpoint";
import { describeError } from "../../../core/service";
import { found } from "../../../core/service-error";
import { renderPage } from "../../../pages/page";
import { authenticateAccount } from "../../../services/authenticate";
import script from "./loyalty.js?raw";
import { LOYALTY_PATH } from "./loyalty-app";

const BONUS = 50;
const POINTS_PER_ORDER = 100;
const ICON = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><rect width="20" height="20" rx="5" fill="#15803d"/><path d="M15 5c0 6-2.5 9-7.5 8.5C6.5 8 10 5 15 5ZM5 15.5l5-5.5" fill="#fff" stroke="#fff" stroke-width="1.2" stroke-linecap="round"/></svg>`;
const STYLE =
  "body{display:block;background:none;font-size:14px}main{padding:16px}h1{font-size:16px}p{margin:0 0 12px}#points{font-size:28px;font-weight:700;margin:0}";

const loyaltyApi = createApi({ basePath: LOYALTY_PATH, describeError, isUnobserved: true }, authenticateAccount);

/**
 * The script fills these elements by id. The share button starts hidden until there is a chat to
 * write into.
 */
const body = html`<main>
<h1 id="member">Bloom Club</h1>
<p id="points"></p>
<p id="level" role="status"></p>
<button id="share" type="button" hidden>Put the balance into the message</button>
</main>`;

export const endpoints = [
  loyaltyApi.public.get("/", {
    handle: ({ c }) => c.html(renderPage({ title: "Bloom Club", style: STYLE, script, body })),
  }),
  loyaltyApi.public.get("/icon.svg", { handle: ({ c }) => c.body(ICON, 200, { "Content-Type": "image/svg+xml" }) }),

  loyaltyApi.public.get("/points", {
    query: z.object({ id: z.string().optional(), email: z.string().optional() }),
    response: wire<{ points: number }>(),
    // Tries the id first, then the email. Without the check for an email, a request that has none
    // would match the first customer who has none either. A customer with two orders and one bonus
    // gets 2 * 100 + 50 = 250 points, an unknown one 0.
    handle({ workspace: { customers, bonusPoints }, query: { id = "", email } }) {
      const customer = customers.get(id) ?? [...customers.values()].find((other) => email && other.email === email);
      return {
        points: (customer?.orders?.length ?? 0) * POINTS_PER_ORDER + (bonusPoints.get(customer?.id ?? "") ?? 0),
      };
    },
  }),

  loyaltyApi.post("/bonus", {
    query: z.object({ customer_id: z.string() }),
    // Each call adds another 50 points, so a repeated call counts again. Unlike the balance, this
    // accepts no email.
    handle({ workspace: { customers, bonusPoints }, query }) {
      const { id } = found(customers.get(query.customer_id), "Customer");
      bonusPoints.set(id, (bonusPoints.get(id) ?? 0) + BONUS);
    },
  }),
];
