import { LinkifyIt } from "linkify-it";
import { singleton } from "@/foundation/config/singleton";
import { NEWER_TOP_LEVEL_DOMAINS } from "./top-level-domains";

export const LINK_ATTRIBUTES = { target: "_blank", rel: "nofollow noopener" } as const;

/** Every URL that comes with a message or a card must pass this test before it becomes a link. */
export function isUnsafeHref(href: string): boolean {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: browsers skip these characters when they read a scheme.
  return /^(javascript|data):/i.test(href.replace(/^[\u0000-\u0020]+|[\t\n\r]/g, ""));
}

const EMAIL = /^[^\s/]+@[^\s/]+\.\S+$/;
// "shop.example:8080" is a host with a port, "tel:123" a scheme.
const SCHEME = /^([a-z][a-z\d+-]*:|[a-z][a-z\d+.-]*:\/\/)/i;

/** Returns where a Markdown link leads, or null when it must be shown as text. */
export function resolveHref(href: string | undefined): string | null {
  const target = href?.trim();
  if (!target || isUnsafeHref(target)) return null;
  if (SCHEME.test(target)) return target;
  return EMAIL.test(target) ? `mailto:${target}` : `https://${target}`;
}

const detector = singleton(() => new LinkifyIt({ fuzzyLink: true }).tlds(NEWER_TOP_LEVEL_DOMAINS, true));

export interface UrlMatch {
  index: number;
  lastIndex: number;
  url: string;
  text: string;
}

export function findUrls(text: string): UrlMatch[] {
  const matches = detector().match(text) ?? [];
  // The detector would take an address without a scheme for an insecure one.
  return matches.map((match) => (match.schema ? match : { ...match, url: `https://${match.text}` }));
}
