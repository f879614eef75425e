import { html } from "hono/html";
import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { wire } from "../../core/endpoint";
import { nonBlank } from "../../core/schemas";
import { type Markup, renderPage } from "../../pages/page";
import { closeGreeting, respondToGreeting, showGreeting } from "../campaigns/show-greeting";
import { JOURNEY_PAGES } from "../customers/live/journeys";
import { CITIES, SHOP } from "../customers/sample/customers";
import { addVisitor, findVisitor, openPage, placeOrder } from "../customers/visitors";
import customerStyle from "./customer.css?raw";
import { asCustomer, pageApi } from "./page-api";
import shopStyle from "./shop.css?raw";
import script from "./shop.js?raw";

const ORDER_TOTAL = 64;
const PAGES: Record<string, string | undefined> = JOURNEY_PAGES;
const style = customerStyle + shopStyle;

const renderEntrance = (shop: string): Markup =>
  renderPage({
    title: `Visit ${shop}`,
    style,
    body: html`<main class="card">
<h1>Visit ${shop}</h1>
<p class="quiet">Here you are a visitor of the website. Campaigns whose conditions fit you appear as you browse.</p>
<form method="post" action="/customer/shop/enter" class="beginning">
  <label>First page <input name="path" value="/" required></label>
  <label>Coming from <input name="referrer" placeholder="https://newsletter.example/"></label>
  <label>Visit number <input name="visits" type="number" min="1" value="1" required></label>
  <label>City <select name="city">${Object.keys(CITIES).map((city) => html`<option>${city}</option>`)}</select></label>
  <label>Custom variables <input name="variables" placeholder="club=member&amp;__intent=support"></label>
  <button>Enter the shop</button>
</form>
</main>`,
  });

function renderShop(shop: string, { id, visit, orders = [] }: Customer): Markup {
  const page = visit?.last_pages?.at(-1);
  const renderLink = ([path, title]: [string, string | undefined]) =>
    html`<button class="plain" name="path" value="${path}">${title}</button>`;
  return renderPage({
    title: `${page?.title ?? "Shop"} | ${shop}`,
    style,
    script,
    body: html`<main class="card">
<h1>${page?.title ?? shop}</h1>
<p class="quiet">${page?.url}</p>
<form method="post" action="/customer/shop/pages?as=${id}" class="others">${Object.entries(PAGES).map(renderLink)}</form>
<h2>Orders: ${orders.length}</h2>
<form method="post" action="/customer/shop/orders?as=${id}"><button>Order for $${ORDER_TOTAL}</button></form>
<p><a href="/customer/shop">Be another visitor</a></p>
</main>
<aside id="greeting" aria-label="Greeting" hidden></aside>`,
  });
}

const toShop = ({ id }: Customer) => `/customer/shop?as=${id}`;

export const endpoints = [
  pageApi.get("/shop", {
    query: asCustomer,
    handle({ workspace: { customers, organization }, query, c }) {
      const visitor = customers.get(query.as);
      return c.html(visitor?.online ? renderShop(organization.name, visitor) : renderEntrance(organization.name));
    },
  }),

  pageApi.post("/shop/enter", {
    acceptsForm: true,
    body: z.object({
      path: nonBlank,
      referrer: z.string().optional(),
      visits: z.coerce.number().int().positive().optional(),
      city: z.string().optional(),
      variables: z.string().optional(),
    }),
    handle({ backend, body: { path, referrer, visits, city, variables }, c }) {
      const place = Object.entries(CITIES).find(([name]) => name === city)?.[1];
      const origin = { referrer, user_agent: c.req.header("User-Agent"), geolocation: place && { city, ...place } };
      const visitor = addVisitor(backend, { url: SHOP + path, title: PAGES[path], visits, origin });
      const fields = [...new URLSearchParams(variables)].map(([name, value]) => ({ [name]: value }));
      visitor.session_fields = [...(visitor.session_fields ?? []), ...fields];
      backend.pushes.send("customer_updated", { id: visitor.id, session_fields: visitor.session_fields });
      return c.redirect(toShop(visitor), 303);
    },
  }),

  pageApi.post("/shop/pages", {
    acceptsForm: true,
    query: asCustomer,
    body: z.object({ path: nonBlank }),
    handle({ backend, query, body: { path }, c }) {
      const visitor = findVisitor(backend, query.as);
      closeGreeting(backend, visitor);
      openPage(backend, visitor, SHOP + path, PAGES[path]);
      return c.redirect(toShop(visitor), 303);
    },
  }),

  pageApi.post("/shop/orders", {
    acceptsForm: true,
    query: asCustomer,
    handle({ backend, query, c }) {
      const visitor = findVisitor(backend, query.as);
      placeOrder(backend, visitor, ORDER_TOTAL);
      return c.redirect(toShop(visitor), 303);
    },
  }),

  pageApi.post("/shop/greeting", {
    query: asCustomer,
    body: z.object({ is_leaving: z.boolean().optional() }),
    response: wire<{ greeting?: Greeting }>(),
    handle: ({ backend, query, body }) => ({
      greeting: showGreeting(backend, findVisitor(backend, query.as), body.is_leaving),
    }),
  }),

  pageApi.post("/shop/greeting/close", {
    query: asCustomer,
    handle: ({ backend, query }) => closeGreeting(backend, findVisitor(backend, query.as)),
  }),

  pageApi.post("/shop/greeting/respond", {
    query: asCustomer,
    body: z.union([z.object({ postback_id: z.string() }), z.object({ text: nonBlank })]),
    response: wire<{ chat_id?: string }>(),
    handle: ({ backend, query, body }) => ({
      chat_id: respondToGreeting(backend, findVisitor(backend, query.as), body)?.id,
    }),
  }),
];
