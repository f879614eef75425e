import type { ReactNode } from "react";
import ReactMarkdown, { type Options } from "react-markdown";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { ContentBoundary } from "../content-boundary/ContentBoundary";

interface MarkdownProps extends Omit<Options, "children"> {
  children: string;
  /** What is shown of a text that can't be parsed; by default the text as it was written. */
  plainText?: ReactNode;
  /** Replaces the usual limits. */
  isParsable?: (text: string) => boolean;
}

/** Markdown from outside. Whatever it holds, it doesn't affect its surroundings. */
export function Markdown({ plainText, isParsable = isParsableMarkdown, children, ...options }: MarkdownProps) {
  const fallback = plainText ?? <div style={keepWhiteSpace(children)}>{children}</div>;
  if (!isParsable(children)) return fallback;
  return (
    <ContentBoundary fallback={fallback} resetKeys={[children]}>
      <ReactMarkdown {...options}>{children}</ReactMarkdown>
    </ContentBoundary>
  );
}
