import { html, raw } from "hono/html";
import style from "./hosted-app.css?raw";
import commonScript from "./hosted-app.js?raw";
import { type Markup, renderPage } from "./page";

interface HostedApp {
  application: string;
  title: string;
  /** Runs after `hosted-app.js` and uses its functions. */
  script: string;
}

/** Renders an application that the page shows in a frame. It signs in with the token in its URL. */
export const renderHostedApp = ({ application, title, script }: HostedApp): Markup =>
  renderPage({
    title,
    style,
    script,
    body: html`<main class="hosted" data-application="${application}">
<h1>${title}</h1>
<p class="alarm" role="alert"></p>
<div id="content"></div>
</main><script type="module">${raw(commonScript)}</script>`,
  });
