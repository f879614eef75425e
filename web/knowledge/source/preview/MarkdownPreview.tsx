import { memo, startTransition, useEffect, useMemo, useState } from "react";
import type { Components } from "react-markdown";
import remarkGfm from "remark-gfm";
import { Heading } from "@/design-system/heading/Heading";
import { Link } from "@/design-system/link/Link";
import { Markdown } from "@/design-system/rich-text/Markdown";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { safeLink } from "@/foundation/links/safe-link";
import { cutMarkdown } from "./cut-markdown";
import { gatherFootnotes } from "./gather-footnotes";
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

/** Cutting a text with this many marks takes 0.2 s. Books have fewer. */
const MAX_MARKS = 50_000;
/** A table gets as many cells in every row as its first one has. This many take 0.2 s. */
const MAX_CELLS = 5000;

function isParsable(text: string): boolean {
  if (!isParsableMarkdown(text)) return false;
  const rows = text.split("\n").map((line) => line.split("|").length - 1);
  return rows.length * Math.max(...rows) <= MAX_CELLS;
}

interface MarkdownPreviewProps {
  /** Markdown from outside, such as a crawled page. Nothing in it is loaded or run. */
  children: string;
  /** Where the document came from, for its relative links. */
  baseUrl?: string;
}

const Part = memo(function Part({ children, baseUrl }: MarkdownPreviewProps) {
  return (
    <Markdown
      isParsable={isParsable}
      components={RENDERERS}
      remarkPlugins={[remarkGfm]}
      urlTransform={(url, attribute) => (attribute === "href" ? resolve(url, baseUrl) : url)}
    >
      {children}
    </Markdown>
  );
});

/** A long document appears part by part, and never blocks the page for longer than one takes. */
export function MarkdownPreview({ children, baseUrl }: MarkdownPreviewProps) {
  const parts = useMemo(
    () => (isParsableMarkdown(children, MAX_MARKS) ? cutMarkdown(gatherFootnotes(children), isParsable) : [children]),
    [children],
  );
  const [shown, setShown] = useState(1);
  useEffect(() => {
    if (shown < parts.length) startTransition(() => setShown(shown + 1));
  }, [shown, parts]);
  return (
    <div className={styles.preview}>
      {parts.slice(0, shown).map((part, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no other identity.
        <Part key={at} baseUrl={baseUrl}>
          {part}
        </Part>
      ))}
    </div>
  );
}
