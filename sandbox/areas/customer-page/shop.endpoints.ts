/*
 * Serves the sample shop, the chat page and the previews, and takes what a visitor does there:
 * browsing, ordering, answering greetings. The visitor is named by `as` in the query. Pages
 * resolve it through visit(), which may create a visitor, and then redirect until the address
 * holds the right id; the shop's actions look up a visitor who has to exist already. Form actions
 * answer with a 303, so that reloading the page that follows doesn't send the form again.
 */
import { getCookie, setCookie } from "hono/cookie";
import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { Backend } from "../../core/backend";
import { createPublicApi, wire } from "../../core/endpoint";
import { nonBlank } from "../../core/schemas";
import { describeError, type SandboxContext } from "../../core/service";
import { invalid, notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { closeGreeting, respondToGreeting, showGreeting } from "../campaigns/show-greeting";
import { postEvent } from "../chats/events";
import { findAssignee, findChatOfCustomer } from "../chats/stored-chat";
import { fillCart, readCart, setCartQuantity } from "../customers/cart";
import { changeCustomer } from "../customers/change-customer";
import { isBanned } from "../customers/matches-ban";
import { CITIES } from "../customers/sample/customers";
import { addVisitor, findVisitor, openPage, returnVisitor } from "../customers/visitors";
import { submitOrder } from "../stores/sales-events";
import { asCustomer, pageApi } from "./page-api";
import { SAMPLE_MESSAGE_KINDS, SAMPLE_MESSAGES } from "./sample-messages";
import { getPageTitle } from "./shop-content";
import {
  getTotal,
  LOOK_CHOICES,
  renderDemo,
  renderEntrance,
  renderMoment,
  renderShop,
  renderWidgetPage,
} from "./shop-pages";
import { getShopOrigin, toShopUrl } from "./shop-paths";
import { changeWidgetLook, hexColor } from "./widget-look";
import { listProducts } from "./widget-session";
import { isOnTrustedPage, routeVisitor } from "./widget-settings";

const LISTED_CHATS = 30;
const VISITOR_COOKIE = "ruxo_visitor";

/**
 * The leading slash is needed because the enter endpoint appends the path directly to the shop's
 * origin.
 */
const shopPath = z.string().startsWith("/");
const onPage = asCustomer.extend({ page: shopPath.default("/") });
/**
 * Takes the accepted values from the keys of the configurator's labels, so the form and the check
 * can't drift apart. For the position these are "right" and "left".
 */
const oneOf = <Value extends string>([, options]: [string, Record<Value, string>]) =>
  z.enum(Object.keys(options) as Value[]);

/**
 * getShopOrigin falls back to another website that has the widget, so this doesn't depend on the
 * named website alone. With no live widget it returns the named one, and the answer is false.
 */
const isWidgetLive = (workspace: Workspace) => workspace.liveWidgets.has(new URL(getShopOrigin(workspace)).hostname);

/** The visitor whom the URL names, else the one that this browser was last, else a new one. They are now on `path`. */
function visit(backend: Backend, c: SandboxContext, id: string, path: string, title = getPageTitle(path)): Customer {
  // Before the widget is installed, only previews and the chat page have it. A visit of the website would be a sign of it.
  const origin = isWidgetLive(backend.workspace) ? getShopOrigin(backend.workspace) : new URL(c.req.url).origin;
  // An absolute `path` ignores the origin. The chat page relies on this and passes its own full
  // address.
  const url = new URL(path, origin).href;
  // The cookie counts only if the id is empty. An id that nobody has leads to a new visitor, not
  // to the one in the cookie.
  const known = backend.workspace.customers.get(id || (getCookie(c, VISITOR_COOKIE) ?? ""));
  const visitor = known ?? addVisitor(backend, { url, title, origin: { user_agent: c.req.header("User-Agent") } });
  // Someone who is offline comes back, and someone online on another page moves on. If the last
  // page already has this URL, nothing happens, so a reload doesn't add a page.
  if (!visitor.online) {
    returnVisitor(backend, visitor, url, title);
  } else if (visitor.visit?.last_pages?.at(-1)?.url !== url) {
    // A greeting belongs to the page it was shown on, so it is closed before the next page opens.
    closeGreeting(backend, visitor);
    openPage(backend, visitor, url, title);
  }
  // Whoever goes back to a page is on it again, so the browser may not show its own copy.
  c.header("Cache-Control", "no-store");
  // The later requests without an id find the visitor through this. Its path limits it to
  // addresses under "/customer".
  setCookie(c, VISITOR_COOKIE, visitor.id, { path: "/customer", httpOnly: true, sameSite: "Lax" });
  return visitor;
}

export const endpoints = [
  // The contact widget's links to public services, which here lead to the sandbox's pages in their place.
  pageApi.get("/links/:channel", {
    query: z.object({ url: z.url() }),
    // Reviews open the shop's own page with an empty id, so the cookie decides who is visiting.
    // For other channels just the path of the link is kept: channel "sms" and a link with the path
    // "/123" lead to "/outside/messages/sms/123".
    handle: ({ params: { channel }, query: { url }, c }) =>
      c.redirect(
        channel === "google-reviews"
          ? toShopUrl("", "/reviews")
          : `/outside/messages/${encodeURIComponent(channel)}${new URL(url).pathname}`,
      ),
  }),

  pageApi.get("/", {
    query: onPage.extend({ customize: z.string().optional(), changed: z.string().optional() }),
    // Reads the customer's pages before visit() runs, since visit() can add a page and so change
    // what counts as the last one.
    handle({ backend, workspace, query: { as, page: path, customize, changed }, c }) {
      const isCustomizing = customize !== undefined;
      // A new business puts the widget on its website first. Only previews have it before.
      const { visit: current, last_visit: last } = workspace.customers.get(as) ?? {};
      // Falls back to the previous visit if there is no current one. A last page on the sandbox's
      // own origin, as the demo and the chat page record it, marks a preview.
      const isPreviewing = (current ?? last)?.last_pages?.at(-1)?.url.startsWith(new URL(c.req.url).origin);
      // Leaves before visit(), so that this detour neither creates a visitor nor records a page.
      if (!isPreviewing && !isCustomizing && !isWidgetLive(workspace))
        return c.redirect(`/outside/site/${new URL(getShopOrigin(workspace)).hostname}/`);
      const visitor = visit(backend, c, as, path);
      // Puts the resolved id in the address, where forms, links and the page's script read it. The
      // next request finds that id and goes on; `customize` is carried over so that the
      // configurator stays open.
      if (visitor.id !== as) return c.redirect(toShopUrl(visitor.id, path) + (isCustomizing ? "&customize" : ""));
      // An active chat counts as routed even if the rules would now turn the visitor away, so a
      // conversation keeps its widget. The rules are asked only when there is none.
      const isRouted = findChatOfCustomer(workspace, as)?.thread.active || routeVisitor(workspace, visitor) !== null;
      // Customizing shows the widget in any case. Otherwise routing, the trusted page and the ban
      // must all allow it.
      const hasWidget =
        isCustomizing || (isRouted && isOnTrustedPage(workspace, visitor) && !isBanned(workspace, visitor.id));
      return c.html(
        renderShop({ workspace, visitor, path, hasWidget, isCustomizing, hasChangedCart: changed !== undefined }),
      );
    },
  }),

  pageApi.get("/widget", { handle: ({ workspace, c }) => c.html(renderWidgetPage(workspace.organization.name)) }),

  pageApi.get("/plant-doctor", { handle: ({ c }) => c.html(renderMoment()) }),

  pageApi.get("/demo/:host", {
    query: asCustomer,
    handle({ backend, workspace, params: { host }, query: { as }, c }) {
      if (workspace.customers.has(as)) return c.html(renderDemo(host));
      // No visit of the website itself, which may not have the widget yet.
      const visitor = addVisitor(backend, { url: c.req.url, title: `Preview of ${host}` });
      // A relative address keeps the host in the path and adds just the id, with which the second
      // request renders the demo.
      return c.redirect(`?as=${visitor.id}`);
    },
  }),

  // The chat page, by the organization's id or the licence's.
  pageApi.get("/:id", {
    query: asCustomer,
    handle({ backend, workspace: { organization, licenseId }, params, query, c }) {
      // The licence is converted to text because route parameters are strings.
      if (![organization.organization_id, String(licenseId)].includes(params.id)) throw notFound("Chat page");
      const visitor = visit(backend, c, query.as, new URL(c.req.path, c.req.url).href, "Chat page");
      if (visitor.id !== query.as) return c.redirect(`/customer/${params.id}?as=${visitor.id}`);
      return c.html(renderWidgetPage(organization.name));
    },
  }),

  createPublicApi({ basePath: "/outside/widget-preview", describeError, isUnobserved: true }).get("/", {
    handle: ({ c }) => c.redirect("/customer?customize"),
  }),

  pageApi.get("/shop", {
    handle({ workspace: { organization, chats }, c }) {
      // Sorts before the list is cut to LISTED_CHATS, so the newest open chats remain. Comparing
      // as text works as long as the times share one sortable format.
      const open = [...chats.values()]
        .filter(({ thread }) => thread.active)
        .sort((a, b) => b.thread.created_at.localeCompare(a.thread.created_at));
      return c.html(renderEntrance(organization.name, open.slice(0, LISTED_CHATS)));
    },
  }),

  pageApi.post("/shop/enter", {
    acceptsForm: true,
    body: z.object({
      path: shopPath,
      referrer: z.string().optional(),
      visits: z.coerce.number().int().positive().optional(),
      city: z.string().optional(),
      variables: z.string().optional(),
    }),
    handle({ backend, workspace, body: { path, referrer, visits, city, variables }, c }) {
      // A missing or unknown city gives undefined, and the visitor then has no geolocation at all.
      const place = Object.entries(CITIES).find(([name]) => name === city)?.[1];
      const origin = { referrer, user_agent: c.req.header("User-Agent"), geolocation: place && { city, ...place } };
      const url = getShopOrigin(workspace) + path;
      const visitor = addVisitor(backend, { url, title: getPageTitle(path), visits, origin });
      // "club=member&__intent=support" becomes two fields, one object each, so a repeated name
      // stays as two entries. Without variables the list is empty.
      const fields = [...new URLSearchParams(variables)].map(([name, value]) => ({ [name]: value }));
      // The visitor's present fields are put first, so the new ones are added to them.
      changeCustomer(backend, visitor, { session_fields: [...(visitor.session_fields ?? []), ...fields] });
      return c.redirect(toShopUrl(visitor.id, path), 303);
    },
  }),

  pageApi.post("/shop/look", {
    acceptsForm: true,
    query: onPage,
    body: z
      .object({
        mode: oneOf(LOOK_CHOICES.mode),
        launcher: oneOf(LOOK_CHOICES.launcher),
        theme: oneOf(LOOK_CHOICES.theme),
        variant: oneOf(LOOK_CHOICES.variant),
        position: oneOf(LOOK_CHOICES.position),
        color: hexColor,
      })
      .partial(),
    // The address it returns to has no `customize`, so routing, trust and bans decide again
    // whether the widget shows.
    handle({ workspace, query, body, c }) {
      changeWidgetLook(workspace, body);
      return c.redirect(toShopUrl(query.as, query.page), 303);
    },
  }),

  pageApi.post("/shop/samples", {
    query: asCustomer,
    body: z.object({ kind: z.enum(SAMPLE_MESSAGE_KINDS) }),
    handle({ backend, workspace, query, body }) {
      const chat = findChatOfCustomer(workspace, query.as);
      // An agent is looked for only in an active thread. A missing chat, an ended one and one that
      // nobody has joined therefore end in the same error.
      const agent = chat?.thread.active ? findAssignee(chat) : undefined;
      if (!chat || !agent) throw invalid("Start a chat first, and wait for an agent to join it.");
      const message = SAMPLE_MESSAGES[body.kind](listProducts(query.as));
      postEvent(backend, chat, { ...message, type: "rich_message", author_id: agent.id, visibility: "all" });
    },
  }),

  pageApi.post("/shop/cart", {
    acceptsForm: true,
    query: onPage,
    body: z.object({ variant_id: z.string() }),
    handle({ backend, query, body: { variant_id }, c }) {
      const visitor = findVisitor(backend, query.as);
      // setCartQuantity gets the new total and not the difference: a line of 2 becomes 3, and a
      // variant that isn't in the cart yet starts at 0 and becomes 1.
      const inCart = readCart(visitor).find((line) => line.variant_id === variant_id)?.quantity ?? 0;
      setCartQuantity(backend, visitor, variant_id, inCart + 1);
      return c.redirect(toShopUrl(visitor.id, "/cart"), 303);
    },
  }),

  pageApi.post("/shop/orders", {
    acceptsForm: true,
    query: onPage,
    // What the customer agreed to pay.
    body: z.object({ total: z.coerce.number() }),
    handle({ backend, query, body, c }) {
      const visitor = findVisitor(backend, query.as);
      const lines = readCart(visitor);
      const url = toShopUrl(visitor.id, query.page);
      // After a double click, or when the chat has emptied it meanwhile.
      if (lines.length === 0) return c.redirect(url, 303);
      // The sum is worked out again from the present cart. If checkout showed 25 and a plant for 5
      // was added since, 30 differs from 25, so nothing is ordered and the page asks the customer
      // to check again.
      if (getTotal(lines) !== body.total) return c.redirect(`${url}&changed`, 303);
      submitOrder(backend, visitor, { lines });
      // Comes after the order, and makes a repeated submit end at the check for an empty cart.
      fillCart(backend, visitor, [], { isSilent: true });
      return c.redirect(url, 303);
    },
  }),

  pageApi.post("/shop/greeting", {
    query: asCustomer,
    body: z.object({ is_leaving: z.boolean().optional() }),
    response: wire<{ greeting?: Greeting }>(),
    handle: ({ backend, query, body }) => ({
      greeting: showGreeting(backend, findVisitor(backend, query.as), { isLeaving: body.is_leaving }),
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
    // No id means that the answer led to no chat, and the page's script then stays where it is.
    handle: ({ backend, query, body }) => ({
      chat_id: respondToGreeting(backend, findVisitor(backend, query.as), body)?.id,
    }),
  }),
];
