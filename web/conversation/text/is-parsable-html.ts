const TAG = /<(\/?)([a-z][a-z\d]*)/gi;
const FORMATTING = /^(?:a|b|big|code|em|font|i|nobr|s|small|strike|strong|tt|u)$/;
/** With this effort, a browser takes 0.1 to 0.4 s. */
const MAX_EFFORT = 1_000_000;
/** A browser builds each of many parts, also where it isn't shown. */
const WIDGET = /<(audio|canvas|details|input|marquee|meter|progress|select|textarea|video)\b/gi;
const MAX_WIDGETS = 100;

/**
 * Whether HTML from outside can be parsed without blocking the page. A browser opens formatting that isn't closed yet again
 * in every block behind it, and takes longer for each the more there are. So a small text can fill the memory.
 */
export function isParsableHtml(html: string): boolean {
  if ((html.match(WIDGET)?.length ?? 0) > MAX_WIDGETS) return false;
  const open = new Map<string, number>();
  let allOpen = 0;
  let effort = 0;
  for (const [, closing, tag = ""] of html.matchAll(TAG)) {
    const name = tag.toLowerCase();
    const count = open.get(name) ?? 0;
    if (FORMATTING.test(name) && (!closing || count > 0)) {
      const change = closing ? -1 : 1;
      open.set(name, count + change);
      allOpen += change;
    }
    effort += allOpen ** 2;
  }
  return effort <= MAX_EFFORT;
}
