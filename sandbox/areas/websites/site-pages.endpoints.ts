/*
 * Renders the pages outside the application on which somebody installs the widget: the websites
 * themselves, the admin pages of their platforms and the setup instructions. They share the
 * workspace's set of live widgets. A form adds the host to it and redirects to the same address,
 * which then shows the new state. Opening a website on which the widget is live counts as a visit,
 * and so makes the website known to the service.
 */
import { html } from "hono/html";
import { z } from "zod";
import { getSandboxConfig } from "@/foundation/config/deployment";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { buildWidgetCode } from "@/services/websites/widget-code";
import { createPublicApi, type HandlerContext } from "../../core/endpoint";
import { later } from "../../core/later";
import { describeError, type SandboxContext } from "../../core/service";
import { notFound } from "../../core/service-error";
import { type Markup, renderPage } from "../../pages/page";
import { getShopOrigin, toShopUrl } from "../customer-page/shop-paths";
import { addVisitor, removeVisitor } from "../customers/visitors";
import { connectPlatform } from "./platforms";
import { addWebsite, findWebsite, recordWidgetActivity } from "./websites";
import style from "./websites.css?raw";

const VISIT_LENGTH = 2 * MS_PER_MINUTE;

const pagesAt = (basePath: string) => createPublicApi({ basePath, describeError, isUnobserved: true });

/** The business's own websites, each below its host name, with the admin pages of their platforms. */
const siteApi = pagesAt("/outside/site");
const tagManagerApi = pagesAt("/outside/tag-manager");

/**
 * The html helper escapes plain strings, such as a host name from the URL, but inserts the result
 * of another html call as it is. Content therefore has to be built with html as well.
 */
const showCard = (c: SandboxContext, owner: string, title: string, content: Markup) =>
  c.html(
    renderPage({
      title,
      style,
      body: html`<main class="card"><p class="quiet">${owner}</p><h1>${title}</h1>${content}</main>`,
    }),
  );

/** A page view with the widget on it: the service learns of the website, and has a visitor for a while. */
function visit({ backend, workspace }: HandlerContext, hostname: string): void {
  // Adding is harmless on later visits, since a known host returns its existing website.
  addWebsite(workspace, hostname);
  const visitor = addVisitor(backend, { url: `https://${hostname}/`, title: "Home" });
  // Every page view schedules the removal of the visitor that it added, two minutes later.
  later(backend, VISIT_LENGTH, () => removeVisitor(backend, visitor));
}

interface SwitchPage {
  owner: string;
  title: string;
  /** The label of the button that puts the widget on the website. */
  action: string;
  /**
   * Runs for showing the page and for submitting it, so it must not change anything. It may throw
   * if the address names nothing known.
   */
  getHostname: (context: HandlerContext, params: Record<string, string>) => string;
  /**
   * Runs once the host is among the live widgets and before the redirect, for what else the
   * platform's button brings about.
   */
  onSwitch?: (context: HandlerContext, hostname: string) => void;
}

/** A platform's admin page with the one button that the installation needs there. */
const switchPage = (api: typeof siteApi, path: string, { owner, title, action, getHostname, onSwitch }: SwitchPage) => [
  api.get(path, {
    handle(context) {
      const hostname = getHostname(context, context.params);
      const content = context.workspace.liveWidgets.has(hostname)
        ? html`<p>The widget is live on <a href="/outside/site/${hostname}/">${hostname}</a>.</p>`
        : html`<p>The widget is not live on ${hostname} yet.</p><form method="post"><button>${action}</button></form>`;
      return showCard(context.c, owner, title, content);
    },
  }),
  api.post(path, {
    acceptsForm: true,
    handle(context) {
      const hostname = getHostname(context, context.params);
      // The host is in a set, so submitting twice leaves one entry. The extra step below does run
      // again, and has to bear that.
      context.workspace.liveWidgets.add(hostname);
      onSwitch?.(context, hostname);
      // Status 303 makes the browser fetch the same address with GET. That shows the live text,
      // and reloading the page does not submit the form again.
      return context.c.redirect(context.c.req.url, 303);
    },
  }),
];

/**
 * The routes that use this have a host in their path; the default only satisfies the type, in
 * which a parameter may be absent.
 */
const getSiteHost: SwitchPage["getHostname"] = (_, { host = "" }) => host;

const renderCodeForm = (problem = "") => html`<p>This website has no widget yet.</p>
<form method="post">
<label for="code">Code before the closing body tag</label>
<textarea id="code" name="code" rows="7" required></textarea>
<p class="alarm" role="alert">${problem}</p>
<button>Save and publish</button>
</form>`;

/** What the widget's code loads on a page of one's own: a button that opens the organization's chat page. */
const LOADER = `{
  const { src, dataset } = document.currentScript;
  const link = Object.assign(document.createElement("a"), { target: "_blank", textContent: "Chat with us" });
  link.href = new URL("/customer/" + dataset.organizationId, src);
  link.style.cssText = "position:fixed;right:24px;bottom:24px;padding:12px 20px;border-radius:24px;background:#22664a;color:#fff";
  document.body.append(link);
}`;

export const endpoints = [
  pagesAt("/outside/widget").get("/loader.js", {
    handle: ({ c }) => c.body(LOADER, 200, { "Content-Type": "text/javascript" }),
  }),

  siteApi.get("/:host", {
    handle(context) {
      const { workspace, params, c } = context;
      // This comes before the check for the widget, so customizing works on a host without one and
      // counts no visit.
      if (c.req.query("cw_configurator")) return c.redirect("/customer?customize");
      // Without a live widget nothing reports the page view, so neither a website nor a visitor is
      // added.
      if (!workspace.liveWidgets.has(params.host)) return showCard(c, "Your website", params.host, renderCodeForm());
      visit(context, params.host);
      const content = html`<p>The widget runs on this website and has reported your visit.</p>
<p><a href="/customer">Chat as a customer</a></p>`;
      return showCard(c, "Your website", params.host, content);
    },
  }),

  siteApi.post("/:host", {
    acceptsForm: true,
    body: z.object({ code: z.string() }),
    handle({ workspace, params, body, c }) {
      // Only the organization's id is looked for; the rest of the code is not compared. Without
      // the id the form returns with a message, and the host does not go live.
      if (!body.code.includes(workspace.organization.organization_id))
        return showCard(c, "Your website", params.host, renderCodeForm("This is not the code of your widget."));
      // No website is added here. The redirect leads to the page above, whose visit does that.
      workspace.liveWidgets.add(params.host);
      return c.redirect(c.req.url, 303);
    },
  }),

  ...switchPage(siteApi, "/:host/admin/themes/current/editor", {
    owner: "Shopify",
    title: "Theme editor",
    action: "Save",
    getHostname: getSiteHost,
    // The editor shows the page with the widget on it, which reports that.
    onSwitch: ({ workspace }, hostname) => recordWidgetActivity(workspace, hostname),
  }),

  ...switchPage(siteApi, "/:host/wp-admin/plugin-install.php", {
    owner: "WordPress",
    title: "Ruxo App plugin",
    action: "Install and activate",
    getHostname: getSiteHost,
    // The host may be unknown to the service at this point, and connecting needs a website to
    // write the installation to.
    onSwitch: ({ workspace }, hostname) => connectPlatform(workspace, addWebsite(workspace, hostname), "wordpress"),
  }),

  // Only the shop has pages of its own.
  siteApi.get("/:host/*", {
    // The wildcard also matches the admin pages of the same host, so this route stands after them.
    handle({ workspace, params: { host }, c }) {
      // Leaves the path within the website: /outside/site/acme.example/products/1 becomes
      // /products/1.
      const path = c.req.path.slice(`/outside/site/${host}`.length);
      if (getShopOrigin(workspace) === `https://${host}`) return c.redirect(toShopUrl("", path));
      return showCard(c, host, path, html`<p>The sandbox only hints at this page.</p>`);
    },
  }),

  ...switchPage(tagManagerApi, "/accounts/:account/containers/:container/workspaces/:workspace/tags/:tag", {
    owner: "Google Tag Manager",
    title: "Ruxo App widget tag",
    action: "Submit and publish",
    // A tag has the id of its website.
    getHostname: ({ workspace }, { tag = "" }) => findWebsite(workspace, tag).hostname,
  }),

  pagesAt("/setup").get("/:id", {
    handle({ workspace: { organization }, params, c }) {
      // There is one organization in the workspace, so any other id in the link is answered as not
      // found.
      if (params.id !== organization.organization_id) throw notFound("Organization");
      // The script's address is built for the origin on which this page was opened.
      const { origin } = new URL(c.req.url);
      const { scriptUrl } = getSandboxConfig(origin).widgetInstallation;
      const content = html`<p>Paste this code before the closing body tag of every page.</p>
<pre>${buildWidgetCode(scriptUrl, params.id)}</pre>`;
      return showCard(c, organization.name, "Install the website widget", content);
    },
  }),
];
