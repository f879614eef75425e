import font from "@fontsource-variable/inter/files/inter-latin-wght-normal.woff2?inline";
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

const fontFace = `@font-face { font-family: Inter; font-weight: 100 900; src: url("${font}") format("woff2"); }`;

/** A whole page of the sandbox's own, with the application's font and colours, for light and dark. */
export const renderPage = ({ title, body, style = "", script }: PageParts): Markup => html`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title}</title>
<link rel="icon" href="data:,">
<style>${raw(fontFace + commonStyle + style)}</style>
</head>
<body>${body}${script ? html`<script type="module">${raw(script)}</script>` : ""}</body>
</html>`;
