import type { Components } from "react-markdown";
import remarkGfm from "remark-gfm";
import { Heading } from "@/design-system/heading/Heading";
import { Link } from "@/design-system/link/Link";
import { Markdown } from "@/design-system/rich-text/Markdown";
import { safeLink } from "@/foundation/links/safe-link";
import styles from "./MarkdownPreview.module.css";

/** The address as a safe link; empty when it has none. */
function resolve(address: string, baseUrl: string | undefined): string {
  return URL.canParse(address, baseUrl) ? (safeLink(new URL(address, baseUrl).href) ?? "") : "";
}

const RENDERERS: Components = {
  h1: ({ children }) => (
    <Heading as="h1" size="lg">
      {children}
    </Heading>
  ),
  h2: ({ children }) => (
    <Heading as="h2" size="md">
      {children}
    </Heading>
  ),
  h3: ({ children }) => (
    <Heading as="h3" size="sm">
      {children}
    </Heading>
  ),
  h4: ({ children }) => (
    <Heading as="h4" size="xs">
      {children}
    </Heading>
  ),
  h5: ({ children }) => (
    <Heading as="h5" size="2xs">
      {children}
    </Heading>
  ),
  h6: ({ children }) => (
    <Heading as="h6" size="3xs">
      {children}
    </Heading>
  ),
  hr: () => "---",
  pre: ({ children }) => children,
  a: ({ href, children }) =>
    href ? (
      <Link href={href} title={href} target="_blank" rel="noopener noreferrer">
        {children}
      </Link>
    ) : (
      children
    ),
  img: ({ alt, src }) => `[${alt ?? ""}] ${src ?? ""}`,
  table: ({ children }) => (
    <div className={styles.table}>
      <table>{children}</table>
    </div>
  ),
};

interface MarkdownPreviewProps {
  /** Markdown from outside, such as a crawled page. Nothing in it is loaded or run. */
  children: string;
  /** Where the document came from, for its relative links. */
  baseUrl?: string;
}

export function MarkdownPreview({ children, baseUrl }: MarkdownPreviewProps) {
  return (
    <div className={styles.preview}>
      <Markdown
        ignoresHtml
        components={RENDERERS}
        remarkPlugins={[remarkGfm]}
        urlTransform={(url, attribute) => (attribute === "href" ? resolve(url, baseUrl) : url)}
      >
        {children}
      </Markdown>
    </div>
  );
}
