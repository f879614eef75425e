/**
 * Finds web addresses in plain text and cuts the text at them. The offsets count in the original
 * text and end where the trimmed link ends, so the segments joined together give back the input.
 */
const URL_PATTERN = /(?:https?:\/\/|www\.)[-a-z0-9@:%._+~#=]{1,256}\.[a-z0-9()]{1,63}\b[-a-z0-9()@:%_+.~#?&/=]*/gi;

/** The sentence's own punctuation after a link. */
const trimLink = (link: string) => link.replace(link.includes("(") ? /[.:?]+$/ : /[.:?)]+$/, "");

export function findUrlsInText(text: string): { index: number; lastIndex: number; url: string }[] | null {
  const found = [...text.matchAll(URL_PATTERN)].flatMap(({ 0: match, index }) => {
    const link = trimLink(match);
    const url = /^www\./i.test(link) ? `https://${link}` : link;
    return URL.canParse(url) ? { index, lastIndex: index + link.length, url: new URL(url).href } : [];
  });
  return found.length > 0 ? found : null;
}

export function splitTextByLinks(text: string): { text: string; url?: string }[] {
  const segments = [];
  let end = 0;
  for (const { index, lastIndex, url } of findUrlsInText(text) ?? []) {
    segments.push({ text: text.slice(end, index) }, { text: text.slice(index, lastIndex), url });
    end = lastIndex;
  }
  return [...segments, { text: text.slice(end) }].filter((segment) => segment.text !== "");
}
