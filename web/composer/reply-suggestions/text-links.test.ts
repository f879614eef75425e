/*
 * Pins down that a segment's `text` stays exactly as typed, while its `url` gains a scheme, a
 * lower-case host and a path, and that surrounding brackets and full stops stay outside the link.
 */
import { expect, test } from "vitest";
import { splitTextByLinks } from "./text-links";

test.each([
  ["No link here.", [{ text: "No link here." }]],
  ["WWW.shop.example", [{ text: "WWW.shop.example", url: "https://www.shop.example/" }]],
  ["https://ferns.photography", [{ text: "https://ferns.photography", url: "https://ferns.photography/" }]],
  [
    "See (www.shop.com/a?b=1).",
    [{ text: "See (" }, { text: "www.shop.com/a?b=1", url: "https://www.shop.com/a?b=1" }, { text: ")." }],
  ],
  ["HTTP://Shop.com", [{ text: "HTTP://Shop.com", url: "http://shop.com/" }]],
])("splits %s", (text, segments) => expect(splitTextByLinks(text)).toEqual(segments));
