/*
 * Turns a rich-text document into React elements by recursion: a node is either an element, whose
 * children are rendered first and then wrapped according to its type, or a leaf of text. Links and
 * HTML snippets come from messages, so their addresses and markup pass through the link check and
 * the e-mail sanitizer before they reach the page.
 */
import { Heading } from "@/design-system/heading/Heading";
import { Link } from "@/design-system/link/Link";
import { Text } from "@/design-system/text/Text";
import { safeLink } from "@/foundation/links/safe-link";
import type { RichTextDocument, RichTextElement, RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { HEADING_STYLES } from "./heading-styles";
import { MarkedText } from "./MarkedText";
import styles from "./RenderedRichTextObject.module.css";
import { isElement, isInlineNode, isLeaf } from "./rich-text-document";
import { EXTERNAL_LINK, parseEmailDocument, sanitizeEmailHtml } from "./sanitize-email-html";

/** A ticket's rich-text document, read-only. */
export function RenderedRichTextObject({ richTextObj }: { richTextObj: RichTextDocument }) {
  return (
    <div className={styles["rendered-rich-text-object"]}>
      {richTextObj.map((node, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nodes have no IDs, and a sent document never changes.
        <div key={index}>
          <RenderedNode node={node} />
        </div>
      ))}
    </div>
  );
}

function RenderedNode({ node }: { node: RichTextNode }) {
  if (isElement(node)) return <RenderedElement element={node} />;
  // A node with neither children nor text shows nothing instead of throwing.
  if (!isLeaf(node)) return null;
  // Text without marks needs no span of its own.
  if (!(node.bold || node.italic || node.underline || node.strikethrough || node.code)) return node.text;
  return (
    <MarkedText leaf={node} className={node.italic ? styles.italic : undefined}>
      {node.text}
    </MarkedText>
  );
}

function RenderedElement({ element }: { element: RichTextElement }) {
  // biome-ignore lint/suspicious/noArrayIndexKey: nodes have no IDs, and a sent document never changes.
  const children = element.children.map((node, index) => <RenderedNode key={index} node={node} />);
  // Headings are looked up before the switch, which therefore has no cases for them.
  const heading = HEADING_STYLES[element.type];
  if (heading) return <Heading size={heading.size}>{children}</Heading>;
  switch (element.type) {
    // A paragraph gets no element of its own, so a line break ends it. This also gives an empty
    // paragraph its line.
    case "paragraph":
      // The signature's blocks end their own lines.
      if (!element.children.every(isInlineNode) && element.signature) return children;
      return (
        <>
          {children} <br />
        </>
      );
    case "block-quote":
      return <blockquote>{children}</blockquote>;
    case "bulleted-list":
      return <ul>{children}</ul>;
    case "numbered-list":
      return <ol>{children}</ol>;
    case "list-item":
      return <li>{children}</li>;
    case "link": {
      // If the address is rejected, the link's text stays readable as plain content.
      const href = safeLink(element.url, { inMessage: true });
      if (!href) return children;
      return (
        <Link href={href} {...EXTERNAL_LINK}>
          {children}
        </Link>
      );
    }
    case "image":
      // An empty alternative text is replaced as well, not just a missing one.
      return <img src={element.url} alt={element.alt || "image"} width={element.width} height={element.height} />;
    case "mention":
      return (
        <>
          <Text semiBold>@{element.agentName}</Text> {children}
        </>
      );
    case "htmlSnippet": {
      // Sanitizing happens twice. Parsing gives an inert document, or undefined if the snippet is
      // too costly to lay out; the second pass then drops style sheets, classes and IDs, which
      // would otherwise affect the page around it.
      const snippet = element.content && parseEmailDocument(element.content)?.querySelector("body");
      if (!snippet) return null;
      return (
        <div
          className={styles["html-snippet"]}
          // biome-ignore lint/security/noDangerouslySetInnerHtml: sanitized here, and contained by its box.
          dangerouslySetInnerHTML={{ __html: sanitizeEmailHtml(snippet.innerHTML) }}
        />
      );
    }
    case "textVariable":
      // With a string as its pattern, replace changes just the first match: "{{name}}" becomes
      // "{name}", but a second variable in the same content would keep its double braces.
      return element.content?.replace("{{", "{").replace("}}", "}");
    default:
      return children;
  }
}
