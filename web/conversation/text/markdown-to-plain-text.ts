/*
 * Parses Markdown into a tree and joins the text of its nodes from the leaves up, with options for
 * links, paragraph breaks and embedded HTML. Input that fails the parsing check is returned
 * unchanged.
 */
import type { Link, Nodes } from "mdast";
import { fromMarkdown } from "mdast-util-from-markdown";
import { normalizeEncodedEmphasis } from "@/design-system/rich-text/normalize-encoded-emphasis";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { htmlToPlainText } from "./html-to-plain-text";

export interface PlainTextOptions {
  /** Leaves an empty line between top-level blocks. */
  keepParagraphBreaks?: boolean;
  /** Names of HTML tags that `stripHtml` leaves in, such as the marks around search matches. */
  keepTags?: readonly string[];
  stripHtml?: boolean;
  /** Keeps the URLs of links. Without it, only their text remains. */
  linkFormat?: "markdown" | "text-and-url";
}

function convertLink({ url }: Link, text: string, { linkFormat }: PlainTextOptions, keptTags: string[]): string {
  if (linkFormat) {
    // A bare URL or mail address would otherwise appear twice.
    if (url === text || url === `mailto:${text}`) return text;
    return linkFormat === "markdown" ? `[${text}](${url})` : `${text} (${url})`;
  }
  // A search match inside a URL would otherwise be invisible.
  const hasKeptTag = (value: string) => keptTags.some((tag) => value.includes(tag));
  return hasKeptTag(url) && !hasKeptTag(text) ? `${text} (${url})` : text;
}

export function markdownToPlainText(markdown: string, options: PlainTextOptions = {}): string {
  if (!isParsableMarkdown(markdown)) return markdown;
  // Holds the opening and closing form of each name, which are compared with the text literally.
  const keptTags = (options.keepTags ?? []).flatMap((name) => [`<${name}>`, `</${name}>`]);

  function convert(node: Nodes): string {
    const parts = "children" in node ? node.children.map(convert) : [];
    switch (node.type) {
      case "root":
        return parts.join(options.keepParagraphBreaks ? "\n\n" : "\n");
      case "list":
        // The position is added to the list's start: a list that starts at 3 numbers its second
        // item 3 + 1 = 4. Without a start, it begins at 1.
        return parts.map((item, at) => `${node.ordered ? `${(node.start ?? 1) + at}.` : "-"} ${item}`).join("\n");
      case "listItem":
      case "blockquote":
        return parts.join("\n");
      case "link":
        return convertLink(node, parts.join(""), options, keptTags);
      case "image":
      case "imageReference":
        return node.alt ?? "";
      case "break":
        return "\n";
      case "html":
        // A node stays only if it is exactly one kept tag. A tag with attributes, or a whole HTML
        // block that contains a kept tag, is converted like other HTML.
        return options.stripHtml && !keptTags.includes(node.value) ? htmlToPlainText(node.value) : node.value;
      default:
        // Text and code carry a value; containers such as paragraphs and emphasis pass on their
        // children's text.
        return "value" in node ? node.value : parts.join("");
    }
  }

  return convert(fromMarkdown(normalizeEncodedEmphasis(markdown)));
}
