import { Fragment, type ReactNode } from "react";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { findUrls } from "@/foundation/links/find-urls";
import { safeLink } from "@/foundation/links/safe-link";

interface TextLink {
  start: number;
  end: number;
  href: string;
}

/** The URLs in a plain text, as the customer's widget finds them. */
export const findWebLinks = (text: string): TextLink[] =>
  findUrls(text).flatMap(({ index, lastIndex, url }) => {
    const href = safeLink(url);
    return href ? [{ start: index, end: lastIndex, href }] : [];
  });

interface LinkedTextProps {
  text: string;
  /** How the text within and between the links is rendered. */
  children: (piece: string) => ReactNode;
}

/** Plain text whose URLs can be clicked. */
export function LinkedText({ text, children: renderText }: LinkedTextProps) {
  const links = findWebLinks(text);
  return (
    <>
      {links.map(({ start, end, href }, at) => (
        <Fragment key={start}>
          {renderText(text.slice(links[at - 1]?.end ?? 0, start))}
          <ExternalLink href={href}>{renderText(text.slice(start, end))}</ExternalLink>
        </Fragment>
      ))}
      {renderText(text.slice(links.at(-1)?.end ?? 0))}
    </>
  );
}
