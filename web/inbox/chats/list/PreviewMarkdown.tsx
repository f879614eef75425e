/*
 * Turns a formatted message into one line for a chat row. Its start is parsed as Markdown with the
 * GFM extension, a plugin replaces HTML nodes with their text, and the component map then draws
 * the elements inline.
 */
import type { Nodes } from "mdast";
import type { ReactNode } from "react";
import type { Components } from "react-markdown";
import remarkGfm from "remark-gfm";
import { htmlToPlainText } from "@/conversation/text/html-to-plain-text";
import { Markdown } from "@/design-system/rich-text/Markdown";
import styles from "./PreviewMarkdown.module.css";

const Inline = ({ children }: { children?: ReactNode }) => <span>{children}</span>;
/**
 * The trailing space keeps blocks apart: the paragraphs "Hi" and "there" read "Hi there", not
 * "Hithere".
 */
const Block = ({ children }: { children?: ReactNode }) => <span>{children} </span>;

const BLOCKS = ["p", "h1", "h2", "h3", "h4", "h5", "h6", "ul", "blockquote", "pre", "table", "thead", "tbody", "tr"];
const INLINES = ["strong", "em", "del", "td", "th"];

const renderAs = (component: typeof Inline, names: string[]) =>
  Object.fromEntries(names.map((name) => [name, component]));

/** Flattens all markdown elements into one line of text. */
const previewMarkdownComponents: Components = {
  ...renderAs(Block, BLOCKS),
  ...renderAs(Inline, INLINES),
  // A link without text shows its address.
  a: ({ href, children }) => <span>{children || href}</span>,
  ol: ({ children }) => <span className={styles.ordered}>{children}</span>,
  li: ({ children }) => <span className={styles.item}>{children} </span>,
  br: () => " ",
  hr: () => " ",
  img: ({ alt }) => <span>{alt}</span>,
  code: ({ children }) => <code className={styles.code}>{children}</code>,
};

/** Of HTML the text shows, as it does in the message. */
const showTextOfHtml = () =>
  function convert(node: Nodes): void {
    // Changes the node in place, so its parent's list of children stays as it is while forEach
    // walks it.
    if (node.type === "html") Object.assign(node, { type: "text", value: htmlToPlainText(node.value) });
    else if ("children" in node) node.children.forEach(convert);
  };

/** More than the widest list shows. */
const MAX_LENGTH = 300;

export function PreviewMarkdown({ children }: { children: string }) {
  // Cut before parsing, which caps the work: of 5,000 characters the parser sees the first 300.
  const start = children.slice(0, MAX_LENGTH);
  return (
    <Markdown remarkPlugins={[remarkGfm, showTextOfHtml]} components={previewMarkdownComponents} plainText={start}>
      {start}
    </Markdown>
  );
}
