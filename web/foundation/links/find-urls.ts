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

/** People forget the blank after a full stop: "It is ready.It will arrive" names no website. */
const NEXT_SENTENCE = /^(?![Ww]ww\.)[^/?#]*\.[A-Z][a-z]+$/;

/** The URLs and e-mail addresses in a text, with or without a scheme. */
export function findUrls(text: string): UrlMatch[] {
  const matches = detector().match(text) ?? [];
  return matches.flatMap((match) => {
    if (match.schema) return match;
    // The detector would take a URL without a scheme for an insecure one.
    return NEXT_SENTENCE.test(match.text) ? [] : { ...match, url: `https://${match.text}` };
  });
}
