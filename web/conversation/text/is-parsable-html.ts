const FORMATTING = /<(\/?)(a|b|big|code|em|font|i|nobr|s|small|strike|strong|tt|u)\b/gi;
const MAX_REOPENED = 50_000;
/** A browser builds each of many parts, also where it isn't shown. */
const WIDGET = /<(audio|canvas|details|input|marquee|meter|progress|select|textarea|video)\b/gi;
const MAX_WIDGETS = 100;

/**
 * Whether HTML from outside can be parsed without blocking the page. A browser opens formatting that is never closed
 * again in every block behind it, so a small text can fill the memory.
 */
export function isParsableHtml(html: string): boolean {
  if ((html.match(WIDGET)?.length ?? 0) > MAX_WIDGETS) return false;
  const unclosed = new Map<string, number>();
  for (const [, closing, tag = ""] of html.matchAll(FORMATTING)) {
    const name = tag.toLowerCase();
    unclosed.set(name, Math.max(0, (unclosed.get(name) ?? 0) + (closing ? -1 : 1)));
  }
  const reopenedPerBlock = [...unclosed.values()].reduce((sum, count) => sum + count, 0);
  return reopenedPerBlock * html.split("<").length <= MAX_REOPENED;
}
