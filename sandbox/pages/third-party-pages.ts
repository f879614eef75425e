import { html } from "hono/html";
import { createRoutes, describeError } from "../core/service";
import { notFound } from "../core/service-error";
import { type Markup, renderPage } from "./page";

/** The applications that Ruxo App opens in frames, popups and new windows, by path segment. */
const APPLICATIONS: Record<string, string> = {
  accounts: "Account settings",
  "app-gallery": "AppGallery",
  "app-store": "App Store",
  assistants: "AI assistants",
  developers: "Developer documentation",
  fernholt: "Fernholt",
  google: "Google",
  "google-play": "Google Play",
  help: "Help center",
  microsoft: "Microsoft",
  mirrowe: "Mirrowe",
  packages: "Package registry",
  partners: "Partner directory",
  providers: "Messaging provider",
  quintaro: "Quintaro",
  share: "Share a link",
  webflow: "Webflow",
  wordpress: "WordPress plugin directory",
  workflows: "Workflows",
};

/** Turns the last segment of an article's URL into a heading. */
function toTitle(path = ""): string {
  const words = (path.split("/").filter(Boolean).at(-1) ?? "").replaceAll("-", " ");
  return words.charAt(0).toUpperCase() + words.slice(1);
}

const renderStandIn = (name: string, title: string): Markup =>
  renderPage({
    title: title || name,
    body: html`<main class="card">
<p class="quiet">${name}</p>
<h1>${title || name}</h1>
<p>This page belongs to another application, which the sandbox only hints at.</p>
</main>`,
  });

/** Mocks third-party applications with pages that name where a link would have led. */
export const createThirdPartyPages = () =>
  createRoutes(describeError, (pages) => {
    // A password change ends here, logged out. This page is on the second origin, the application on the first.
    pages.get("/accounts", (c) => {
      const body = html`<main class="card">
<p class="quiet">${APPLICATIONS.accounts}</p>
<h1>Your account</h1>
<p><a href="//localhost:${new URL(c.req.url).port}/app/">Sign in to Ruxo App</a></p>
</main>`;
      return c.html(renderPage({ title: "Your account", body }));
    });
    pages.get("/:application/:path{.*}?", (c) => {
      const { application, path } = c.req.param();
      const name = Object.hasOwn(APPLICATIONS, application) ? APPLICATIONS[application] : undefined;
      if (!name) throw notFound("Application");
      return c.html(renderStandIn(name, toTitle(path)));
    });
  });

export const createDownloads = () =>
  createRoutes(describeError, (downloads) => {
    downloads.get("/:path{.+}", (c) =>
      c.html(
        renderPage({
          title: "Desktop application",
          body: html`<main class="card">
<h1>The desktop application</h1>
<p>The sandbox has no installers. On this machine the application starts with <code>npm run desktop</code>.</p>
</main>`,
        }),
      ),
    );
  });
