import { html, raw } from "hono/html";
import type { HtmlEscapedString } from "hono/utils/html";
import commonStyle from "./page.css?raw";

export type Markup = HtmlEscapedString | Promise<HtmlEscapedString>;

interface PageParts {
  title: string;
  body: Markup;
  /** Inserted unescaped, so never pass user input. */
  style?: string;
  script?: string;
}

/** A whole page of the sandbox's own, in its plain style for light and dark. */
export const renderPage = ({ title, body, style = "", script }: PageParts): Markup => html`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title}</title>
<link rel="icon" href="data:,">
<style>${raw(commonStyle + style)}</style>
</head>
<body>${body}${script ? html`<script type="module">${raw(script)}</script>` : ""}</body>
</html>`;
