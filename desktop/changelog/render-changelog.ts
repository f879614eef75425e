/*
 * Turns parsed release notes, or a short message, into an HTML string. Small helpers build nested
 * blocks from the inside out, and both entry points pass their result through the same frame with
 * logo and heading. Text from the change log is escaped where it enters the markup, because the
 * wrapping helpers insert their content unchanged.
 */
import type { ChangelogVersion } from "./parse-changelog";

const LOGO =
  '<svg class="changelog-logo" viewBox="0 0 40 40" width="32" height="32" fill="none" aria-hidden="true">' +
  '<rect width="40" height="40" rx="9" fill="#f00"/>' +
  '<path d="M12.5 21.7V28.4M12.5 11.6H21.5a5.3 5.3 0 0 1 0 10.6H12.5ZM22.7 22.2 28 28.4" ' +
  'stroke="#fcfcf7" stroke-width="5.6" stroke-linecap="round" stroke-linejoin="round"/></svg>';

const ENTITIES: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };

/**
 * One pass replaces each sign once, so the ampersand of a new entity isn't escaped again: a<b
 * becomes a&lt;b, not a&amp;lt;b.
 */
export const escapeHtml = (text: string): string => text.replace(/[&<>"']/g, (sign) => ENTITIES[sign] ?? sign);

/** Bold text and code, as release notes mark them. */
const renderItem = (item: string): string =>
  escapeHtml(item)
    .replace(/\*\*(.+?)\*\*/g, "<strong>$1</strong>")
    .replace(/`(.+?)`/g, "<code>$1</code>");

const block = (name: string, content: string): string => `<div class="changelog-${name}">${content}</div>`;
const sectionTitle = (title: string): string => `<h3 class="changelog-section-title">${escapeHtml(title)}</h3>`;

function frame(blocks: string): string {
  const title = '<h1 class="changelog-header-title">What\'s New</h1>';
  const header = `<header class="changelog-header">${block("header-left", LOGO + title)}</header>`;
  return block("container", header + block("content", blocks));
}

interface Message {
  /** As HTML, like the detail. */
  text: string;
  detail?: string;
  title?: string;
}

export function renderMessage({ text, detail, title }: Message): string {
  // Text and detail go in as they are, so callers must escape outside data themselves;
  // sectionTitle escapes the title. An empty detail adds no paragraph.
  const paragraphs = `<p>${text}</p>${detail ? `<p>${detail}</p>` : ""}`;
  const section = (title ? sectionTitle(title) : "") + block("section-content", paragraphs);
  return frame(block("version", block("version-content", block("section", section))));
}

/**
 * Rendered once, when the module loads, so it must stay below the constants that it uses, such as
 * LOGO and block.
 */
export const NO_UPDATES = renderMessage({ text: "<em>No updates available yet.</em>" });

function renderVersion({ version, date, sections }: ChangelogVersion): string {
  const tag = `<span class="changelog-version-tag">v.${escapeHtml(version)}</span>`;
  const day = `<span class="changelog-version-date">${escapeHtml(date)}</span>`;
  const content = sections.map(({ title, items }) => {
    // The item is escaped before its marks become tags, so **a<b** gives a bold a&lt;b.
    const entries = items.map((item) => `<li>${renderItem(item)}</li>`).join("");
    return sectionTitle(title) + block("section-content", `<ul>${entries}</ul>`);
  });
  const header = block("version-header", tag + day);
  return block("version", header + block("version-content", block("section", content.join(""))));
}

export function renderChangelog(versions: ChangelogVersion[]): string {
  return versions.length === 0 ? NO_UPDATES : frame(versions.map(renderVersion).join(""));
}
