import type { ReactNode } from "react";
import type { Components } from "react-markdown";
import rehypeRaw from "rehype-raw";
import rehypeSanitize from "rehype-sanitize";
import { safeLink } from "@/foundation/links/safe-link";
import { Link } from "../link/Link";
import { limitHtmlPlugin } from "./limit-html-plugin";
import { lineBreakPlugin } from "./line-break-plugin";
import { listNumberingPlugin } from "./list-numbering-plugin";
import { Markdown } from "./Markdown";
import { markWordsPlugin } from "./mark-words-plugin";
import styles from "./RichText.module.css";

/**
 * The allowlist for untrusted text: other elements are reduced to their content. Relative URLs pass, for renderers that
 * handle them; the default one only links absolute URLs.
 */
const ALLOWED = {
  tagNames: ["strong", "b", "a", "ul", "ol", "li", "code", "pre", "em", "i", "u", "p", "br", "del", "mark"],
  attributes: { a: ["href"], ol: ["start"] },
  protocols: { href: ["http", "https", "mailto", "tel", "sms"] },
  strip: ["script", "style"],
};

const RENDERERS: Components = {
  strong: ({ children }) => <strong>{children}</strong>,
  b: ({ children }) => <strong>{children}</strong>,
  a: ({ href, children }) => {
    const url = safeLink(href, { inMessage: true });
    if (!url) return children;
    return (
      <Link href={url} target="_blank" rel="noopener noreferrer">
        {children}
      </Link>
    );
  },
  ul: ({ children }) => <ul className={styles.list}>{children}</ul>,
  ol: ({ start, children }) => (
    <ol className={styles.list} start={start}>
      {children}
    </ol>
  ),
  li: ({ children }) => <li>{children}</li>,
  code: ({ children }) => <code className={styles.code}>{children}</code>,
  pre: ({ children }) => <pre className={styles["code-block"]}>{children}</pre>,
  em: ({ children }) => <em className={styles.italic}>{children}</em>,
  i: ({ children }) => <em className={styles.italic}>{children}</em>,
  u: ({ children }) => <u className={styles.underline}>{children}</u>,
  p: ({ children }) => <p className={styles.paragraph}>{children}</p>,
  del: ({ children }) => children,
};

interface RichTextProps {
  /** Markdown, with a little HTML; elements are shown as they are. */
  children: ReactNode;
  /** Renderers that replace the default ones, by element name. */
  components?: Components;
  /** Takes the place of a text that can't be parsed. */
  plainText?: ReactNode;
  /** Matches the words to mark, in a group of its own. */
  marked?: RegExp;
}

export function RichText({ children, components, plainText, marked }: RichTextProps) {
  if (typeof children !== "string") return children;
  // Reading a text again for its HTML costs more than everything else.
  const html = children.includes("<") ? [limitHtmlPlugin, rehypeRaw] : [];
  return (
    <Markdown
      plainText={plainText}
      components={{ ...RENDERERS, ...components }}
      rehypePlugins={[
        ...html,
        [rehypeSanitize, ALLOWED],
        lineBreakPlugin,
        listNumberingPlugin,
        [markWordsPlugin, marked],
      ]}
      urlTransform={(url) => url}
    >
      {children}
    </Markdown>
  );
}
