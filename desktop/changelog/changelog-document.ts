/*
 * Wraps rendered release notes in a complete HTML document. Content, styles and theme are inserted
 * as given, so the content must arrive as finished markup with its text already escaped.
 */
import type { HostTheme } from "../contract";
import { escapeHtml } from "./render-changelog";

export const CHANGELOG_TITLE = "What's New";
/** Release notes need nothing but their own styles. */
const CONTENT_SECURITY_POLICY = "default-src 'none'; style-src 'unsafe-inline'; img-src data:";

const HEADERS = {
  "Content-Security-Policy": CONTENT_SECURITY_POLICY,
  "X-Content-Type-Options": "nosniff",
  "X-Frame-Options": "DENY",
  "X-XSS-Protection": "1; mode=block",
  "Referrer-Policy": "no-referrer",
};

export function buildChangelogDocument(content: string, styles: string, theme: HostTheme): string {
  // The document comes without a server response, so the policy travels in meta elements. It must
  // stand before the styles, as it doesn't apply to what precedes it.
  const headers = Object.entries(HEADERS).map(
    ([name, value]) => `<meta http-equiv="${name}" content="${escapeHtml(value)}">`,
  );
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="UTF-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
${headers.join("\n")}
<title>${escapeHtml(CHANGELOG_TITLE)}</title>
<style>${styles}</style>
</head>
<body data-theme="${theme}">
${content}
</body>
</html>`;
}
