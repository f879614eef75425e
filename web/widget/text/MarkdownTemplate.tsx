/*
 * Renders a markdown string as React nodes, optionally inside a root element, and parses again
 * only when an input changes. A template that can't be parsed or rendered to nodes is logged and
 * shown as plain text.
 */
import { createElement, type ElementType, type ReactNode, useMemo } from "react";
import { logError } from "@/foundation/observability/log-error";
import { parseMarkdown } from "./parse-markdown";
import { type LinkComponent, renderMarkupNodes } from "./render-markup";

interface MarkdownTemplateProps {
  template: string;
  /** The element around the result; none by default. */
  root?: { component: ElementType; props?: object };
  preserveLists?: boolean;
  /** The most characters to show. */
  limit?: number;
  linkComponent?: LinkComponent;
}

function renderMarkdown({ template, preserveLists, limit, linkComponent }: MarkdownTemplateProps): ReactNode {
  // Covers parsing and building the nodes. An error thrown later, while React renders a link
  // component, isn't caught here.
  try {
    return renderMarkupNodes(parseMarkdown(template, { preserveLists }), linkComponent, limit);
  } catch (error) {
    logError(`Error while rendering markdown: '${template}'`, error);
    return template;
  }
}

export function MarkdownTemplate({ template, root, preserveLists, limit, linkComponent }: MarkdownTemplateProps) {
  // A `linkComponent` created anew on each render would defeat this cache.
  const content = useMemo(
    () => renderMarkdown({ template, preserveLists, limit, linkComponent }),
    [template, preserveLists, limit, linkComponent],
  );
  return root ? createElement(root.component, root.props, content) : content;
}
