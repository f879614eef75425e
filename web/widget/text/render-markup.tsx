import type { ReactNode } from "react";
import { type AnchorHTMLAttributes, type ComponentType, cloneElement, createElement, isValidElement } from "react";
import { findUrls } from "@/foundation/links/find-urls";
import { LINK_ATTRIBUTES, resolveHref } from "./link-rules";
import type { MarkupElement, MarkupNode } from "./parse-markdown";

export type LinkComponent = ComponentType<AnchorHTMLAttributes<HTMLAnchorElement> & { href: string }>;

function renderLink(href: string, children: ReactNode, key: string | number, Link?: LinkComponent): ReactNode {
  return Link ? (
    <Link key={key} href={href}>
      {children}
    </Link>
  ) : (
    <a key={key} href={href} {...LINK_ATTRIBUTES}>
      {children}
    </a>
  );
}

/** Nobody writes more to be followed, and each takes its time to render. */
const MAX_LINKS = 500;

/** Turns the bare URLs of a text into links. */
export function linkTextNode(text: string, keyPrefix: string, linkComponent?: LinkComponent): ReactNode {
  const matches = findUrls(text);
  if (matches.length === 0 || matches.length > MAX_LINKS) return text;
  const pieces = matches.flatMap((match, at) => [
    text.slice(matches[at - 1]?.lastIndex ?? 0, match.index),
    renderLink(match.url, match.text, `${keyPrefix}${at}`, linkComponent),
  ]);
  const shown = [...pieces, text.slice(matches.at(-1)?.lastIndex)].filter((piece) => piece !== "");
  return shown.length === 1 ? shown[0] : shown;
}

/** Turns URLs into links in elements that are already built, but not inside their links and buttons. */
export function linkChildren(children: ReactNode, linkComponent?: LinkComponent): ReactNode {
  let count = 0;
  function link(node: ReactNode): ReactNode {
    if (typeof node === "string") return node ? linkTextNode(node, `parse${count++}match`, linkComponent) : null;
    if (Array.isArray(node)) return node.map(link);
    if (!isValidElement<{ children?: ReactNode }>(node) || node.type === "a" || node.type === "button") return node;
    const key = `parse${count++}`;
    const content = node.props.children;
    return content === undefined ? cloneElement(node, { key }) : cloneElement(node, { key }, link(content));
  }
  return link(children);
}

/** Builds one allowed element around its rendered children. A link without a safe target is only its content. */
export function renderElement(
  { tagName, attrs }: Pick<MarkupElement, "tagName" | "attrs">,
  children: ReactNode,
  key: string | number,
  linkComponent?: LinkComponent,
): ReactNode {
  if (tagName === "br") return <br key={key} />;
  if (tagName !== "a")
    return createElement(tagName, { key, start: tagName === "ol" ? attrs.start : undefined }, children);
  const href = resolveHref(attrs.href);
  return href ? renderLink(href, children, key, linkComponent) : children;
}

/** With a `limit`, the text ends after that many characters. */
export function renderMarkupNodes(nodes: MarkupNode[], linkComponent?: LinkComponent, limit?: number): ReactNode {
  let remaining = limit ?? Number.POSITIVE_INFINITY;

  function render(siblings: MarkupNode[], isInsideLink: boolean): ReactNode[] {
    return siblings.map((node, index) => {
      if (remaining <= 0) return null;
      if (typeof node !== "string") {
        return renderElement(node, render(node.children, isInsideLink || node.tagName === "a"), index, linkComponent);
      }
      const text = node.slice(0, remaining);
      remaining -= text.length;
      return isInsideLink ? text : linkTextNode(text, `${index}-`, linkComponent);
    });
  }
  return render(nodes, false);
}
