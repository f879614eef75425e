import { LinkifyIt } from "linkify-it";
import { singleton } from "../config/singleton";
import { NEWER_TOP_LEVEL_DOMAINS } from "./top-level-domains";

const detector = singleton(() => new LinkifyIt({ fuzzyLink: true }).tlds(NEWER_TOP_LEVEL_DOMAINS, true));

export interface UrlMatch {
  index: number;
  lastIndex: number;
  url: string;
  text: string;
}

/** The URLs and e-mail addresses in a text, with or without a scheme. */
export function findUrls(text: string): UrlMatch[] {
  const matches = detector().match(text) ?? [];
  // The detector would take a URL without a scheme for an insecure one.
  return matches.map((match) => (match.schema ? match : { ...match, url: `https://${match.text}` }));
}
