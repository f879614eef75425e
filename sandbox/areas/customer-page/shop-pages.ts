/*
 * Turns a visitor, a path and a few flags into the HTML of the sample shop, and also renders the
 * entrance, the demo, the widget's document and the Moment. renderShop joins the tools, menu,
 * content and footer, and renderContent chooses between cart, product and list. The forms for the
 * look, the cart and the order post to endpoints that redirect to a newly rendered page. Links and
 * form addresses carry the visitor's id, because the endpoints learn from it who is acting.
 */
import { sumBy } from "es-toolkit";
import { html } from "hono/html";
import type { Customer, CustomerOrderLine } from "@/services/agent-chat/customer.types";
import { toOwnPath } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import { type Markup, renderPage } from "../../pages/page";
import { findCustomer, type StoredChat } from "../chats/stored-chat";
import { readCart } from "../customers/cart";
import { CITIES } from "../customers/sample/customers";
import { formatPrice } from "./format-price";
import { SAMPLE_MESSAGE_KINDS } from "./sample-messages";
import style from "./shop.css?raw";
import { describeProduct, getPageTitle, HELP_TEXTS, listShopPages } from "./shop-content";
import { toShopUrl } from "./shop-paths";
import { getWidgetLook } from "./widget-look";
import { listProducts } from "./widget-session";
import type { ShopProduct, WidgetLook } from "./widget-session.types";

/**
 * The keys are paths, which renderShop compares with the current one to mark the open page. A path
 * that has no title would open under the heading "Our plants".
 */
const MENU = {
  "/plants": "Plants",
  "/pots/terracotta": "Pots",
  "/care/yellow-leaves": "Care",
  "/shipping": "Shipping",
};

/** The choices of the widget configurator: a label, and the label of each value. */
export const LOOK_CHOICES = {
  mode: [
    "Widget",
    { chat: "Chat", home: "Chat with a home screen", contact: "Contact widget", bot: "Contact widget with a bot" },
  ],
  launcher: ["Launcher", { circle: "Circle", bar: "Bar", input: "Message field" }],
  theme: ["Theme", { app: "Ruxo App", smooth: "Classic", modern: "Modern" }],
  variant: ["Appearance", { light: "Light", dark: "Dark" }],
  position: ["Position", { right: "Right", left: "Left" }],
} satisfies { [Name in Exclude<keyof WidgetLook, "color">]: [string, Record<WidgetLook[Name], string>] };

const loadScript = (name: string) => html`<script type="module" src="/customer/assets/${name}.js"></script>`;

/**
 * What one request knows about the page. The endpoint works out the flags beforehand, so the
 * renderers needn't look at routing rules, trusted domains or bans themselves.
 */
interface ShopPage {
  workspace: Workspace;
  visitor: Customer;
  path: string;
  /**
   * When false, the tools tell the visitor why the widget is missing.
   */
  hasWidget: boolean;
  /**
   * Opens the configurator at once, so that whoever comes to customize needn't look for it.
   */
  isCustomizing: boolean;
  /** The customer wanted to order what the cart held before. */
  hasChangedCart: boolean;
}

/**
 * The page travels with the visitor's id so that the endpoint can lead back to it. For visitor
 * "a1" on "/plants", the action "look" gives "/customer/shop/look?as=a1&page=%2Fplants".
 */
const getFormUrl = ({ visitor, path }: ShopPage, action: string) =>
  `/customer/shop/${action}?${new URLSearchParams({ as: visitor.id, page: path })}`;

/**
 * Builds a select for each entry of LOOK_CHOICES, so a new choice there appears here without a
 * change. The form also has to be accepted by the body schema of the look endpoint, which lists
 * its fields by name.
 */
function renderTools(page: ShopPage): Markup {
  const look = getWidgetLook(page.workspace);
  // The key of a choice is both the name of the form field and the property of the current look.
  // Reading that property preselects the saved value; without it, saving one change would send the
  // first option of every other select.
  const renderChoice = ([name, [label, options]]: [
    string,
    [string, object],
  ]) => html`<label>${label} <select name="${name}">
${Object.entries(options).map(([value, text]) => html`<option value="${value}" ${Reflect.get(look, name) === value ? "selected" : ""}>${text}</option>`)}
</select></label>`;
  return html`<aside class="tools" aria-label="Sandbox">
<p>You are a visitor of the sample shop.${page.hasWidget ? "" : " A routing rule, the trusted domains or a ban hide the widget on this page."}</p>
<details name="tools" ${page.isCustomizing ? "open" : ""}><summary>Customize the widget</summary>
<form method="post" action="${getFormUrl(page, "look")}" class="fields">
${Object.entries(LOOK_CHOICES).map(renderChoice)}
<label>Colour <input type="color" name="color" value="${look.color}"></label>
<button>Save</button>
</form></details>
<details name="tools"><summary>Get a rich message</summary>
<form id="samples" action="${getFormUrl(page, "samples")}" class="fields">
<p class="quiet" role="status">The agent in your chat sends it.</p>
${SAMPLE_MESSAGE_KINDS.map((kind) => html`<button class="plain" name="kind" value="${kind}">${kind}</button>`)}
</form></details>
<a href="/customer/shop">Be another visitor</a>
</aside>`;
}

/**
 * The button itself carries the variant's id, so the form needs no hidden field. The label for
 * screen readers includes the title, since the visible text is the same for each product.
 */
const renderAddButton = (page: ShopPage, { variantId, title }: ShopProduct, className = "") =>
  html`<form method="post" action="${getFormUrl(page, "cart")}"><button class="${className}" name="variant_id" value="${variantId}" aria-label="Add to cart: ${title}">Add to cart</button></form>`;

const renderProducts = (page: ShopPage, products: ShopProduct[]) => html`<ul class="products">
${products.map(
  (product) => html`<li>
<a href="${toOwnPath(product.url)}"><img src="${toOwnPath(product.imageUrl)}" alt=""><strong>${product.title}</strong></a>
<span class="quiet">${[product.variant, formatPrice(product.price)].filter(Boolean).join(" · ")}</span>
${renderAddButton(page, product, "plain")}
</li>`,
)}
</ul>`;

/**
 * Two plants at 10 and a pot at 5 make 25, and no lines make 0. Checkout and the order endpoint
 * both use this sum and compare the results exactly, so rounding it in one place alone would make
 * orders fail.
 */
export const getTotal = (lines: CustomerOrderLine[]): number => sumBy(lines, ({ price, quantity }) => price * quantity);

/**
 * Serves both the cart and the checkout, which differ in the step that follows the lines.
 */
function renderCart(page: ShopPage): Markup {
  const lines = readCart(page.visitor);
  const total = getTotal(lines);
  if (lines.length === 0) {
    // Takes the first order as the last one placed, so this relies on the newest being at the
    // front. A visitor without orders just sees that the cart is empty.
    const [last] = page.visitor.orders ?? [];
    return html`<p>Your cart is empty.${last ? ` Your last order has the number ${last.order_number}.` : ""}</p>`;
  }
  // The cart leads on to checkout, and checkout posts the order. The hidden field holds the plain
  // number and not the formatted price, because the endpoint turns it back into a number: "25" can
  // be read, "$25.00" can't.
  const next =
    page.path === "/cart"
      ? html`<a class="button" href="${toShopUrl(page.visitor.id, "/checkout")}">Go to checkout</a>`
      : html`<form method="post" action="${getFormUrl(page, "orders")}"><input type="hidden" name="total" value="${total}"><button>Order for ${formatPrice(total)}</button></form>`;
  return html`${page.hasChangedCart ? html`<p role="status">Your cart has changed. Please check it again.</p>` : ""}<ul class="cart">
${lines.map(({ title, quantity, price }) => html`<li><span>${quantity} × ${title}</span>${formatPrice(price * quantity)}</li>`)}
<li><strong>Total</strong><strong>${formatPrice(total)}</strong></li>
</ul>${next}`;
}

/**
 * The order of the cases matters: cart and checkout come first, then a page about one product, and
 * what remains gets an introduction and the list of products.
 */
function renderContent(page: ShopPage): Markup {
  const { visitor, path } = page;
  const products = listProducts(visitor.id);
  // A path without a title still renders, as a general page of plants.
  const title = getPageTitle(path) ?? "Our plants";
  if (path === "/cart" || path === "/checkout") return html`<h1>${title}</h1>${renderCart(page)}`;

  // Compares titles and not paths, so a page whose title merely begins with a product's name
  // counts as that product's page too. If several names fit, the first in the list wins.
  const product = products.find((one) => title.startsWith(one.title));
  if (product) {
    return html`<section class="feature">
<img src="${toOwnPath(product.imageUrl)}" alt="">
<div><h1>${product.title}</h1>
<p>${describeProduct(product.variant)}</p>
<p class="price">${formatPrice(product.price)}</p>${renderAddButton(page, product)}</div>
</section><h2>You may also like</h2>${renderProducts(
      page,
      products.filter((other) => other !== product),
    )}`;
  }
  // The home page shows the images of up to three products. Other pages show their own help texts,
  // and a page without any has just the heading and the closing line.
  const intro =
    path === "/"
      ? html`<section class="hero"><div><h1>Plants that arrive happy</h1>
<p>Grown in our own greenhouses, packed by hand, and at your door within days.</p>
<a class="button" href="${toShopUrl(visitor.id, "/plants")}">Shop all plants</a></div>
${products.slice(0, 3).map(({ imageUrl }) => html`<img src="${toOwnPath(imageUrl)}" alt="">`)}</section><h2>Our favourites</h2>`
      : html`<h1>${title}</h1>${HELP_TEXTS.filter((text) => text.path === path).map(({ question, answer }) => html`<h2>${question}</h2><p>${answer}</p>`)}
<p class="quiet">Any questions? Our plant people are one message away.</p>`;
  return html`${intro}${renderProducts(page, products)}`;
}

/**
 * The footer takes its links from listShopPages, which has already left out cart and checkout. It
 * then skips the first page by position and the products by path, so a change in the order of the
 * page titles changes which page is missing here.
 */
export function renderShop(page: ShopPage): Markup {
  const { workspace, visitor, path, hasWidget } = page;
  const shop = workspace.organization.name;
  // Keeps the visitor's id in the address, without which the next page would have to go by the
  // cookie. The link to the current path is marked for screen readers.
  const link = (to: string, text: string) =>
    html`<a href="${toShopUrl(visitor.id, to)}" ${to === path ? html`aria-current="page"` : ""}>${text}</a>`;
  return renderPage({
    title: getPageTitle(path) ?? shop,
    style,
    body: html`${renderTools(page)}
<header class="masthead">${link("/", shop)}
<nav aria-label="Shop">${Object.entries(MENU).map(([to, text]) => link(to, text))}${link("/cart", "Cart")}</nav></header>
<main class="shop" data-has-widget="${String(hasWidget)}">${renderContent(page)}</main>
<footer>${listShopPages()
      .slice(1)
      .filter((other) => !other.path.startsWith("/products/"))
      .map((other) => link(other.path, other.title))}</footer>
${loadScript("shop")}`,
  });
}

/** The copy of a business's website that the demo service makes, with the widget on it. */
export const renderDemo = (host: string): Markup =>
  renderPage({
    title: `Preview of ${host}`,
    style,
    body: html`<header class="masthead"><a href="">${host}</a></header>
<main class="shop" data-has-widget="true"><section class="hero"><div><h1>Try your widget</h1>
<p>This is how your customers will reach you on ${host}. Open the chat and write to yourself.</p></div></section></main>
${loadScript("shop")}`,
  });

/**
 * Offers two ways in: the form creates a visitor with a chosen origin, and the links below
 * continue as the customer of an open chat. The names of the fields must match the body schema of
 * the enter endpoint.
 */
export function renderEntrance(shop: string, chats: StoredChat[]): Markup {
  // The empty array drops chats in which no customer is found, so the heading below appears just
  // when there is someone to go on as.
  const customers = chats.flatMap((chat) => findCustomer(chat) ?? []);
  return renderPage({
    title: `Visit ${shop}`,
    style,
    body: html`<main class="card">
<h1>Visit ${shop}</h1>
<p class="quiet">Campaigns and routing rules look at who you are and where you come from.</p>
<form method="post" action="/customer/shop/enter" class="fields">
  <label>First page <input name="path" value="/" required></label>
  <label>Coming from <input name="referrer" placeholder="https://newsletter.example/"></label>
  <label>Visit number <input name="visits" type="number" min="1" value="1" required></label>
  <label>City <select name="city">${Object.keys(CITIES).map((city) => html`<option>${city}</option>`)}</select></label>
  <label>Custom variables <input name="variables" placeholder="club=member&amp;__intent=support"></label>
  <button>Enter the shop</button>
</form>
${customers.length ? html`<h2>Or go on as</h2>` : ""}
<p class="others">${customers.map(({ id, name }) => html`<a href="${toShopUrl(id, "/")}">${name ?? "Visitor"}</a>`)}</p>
</main>`,
  });
}

/** The widget's own document: the content of its frame, or on its own the chat page. It has no styles but the widget's. */
export const renderWidgetPage = (shop: string): Markup => html`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Chat with ${shop}</title>
<link rel="icon" href="data:,">
<style>html, body, #widget { height: 100%; margin: 0; overflow: hidden; }</style>
</head>
<body><div id="widget"></div>${loadScript("widget")}</body>
</html>`;

/** A third-party application that the widget opens as a Moment. */
export const renderMoment = (): Markup =>
  renderPage({
    title: "Plant doctor",
    style,
    body: html`<main class="moment"><h1>Book a call</h1>
<form class="fields">
<label>Plant <input name="plant" value="Monstera" required></label>
<label>Time <select name="time"><option>Tomorrow at 10:00</option><option>Tomorrow at 15:30</option></select></label>
<p class="alarm" role="alert"></p>
<button disabled>Book the call</button>
</form></main>${loadScript("moment")}`,
  });
