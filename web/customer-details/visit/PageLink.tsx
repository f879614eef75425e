import { useEffect, useState } from "react";
import { Link } from "@/design-system/link/Link";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { safeLink } from "@/foundation/links/safe-link";
import { websiteLink } from "@/foundation/links/website-link";
import type { VisitedPage } from "@/services/agent-chat/customer.types";
import styles from "./Visit.module.css";

const HOVER_DELAY = 600;

interface PageLinkProps {
  page: VisitedPage;
  /** The page of the business's website by default. */
  address?: string;
}

/** A page's title on one line. The visitor's browser reports the URL, so only an http or https one is linked. */
export function PageLink({ page: { url, title }, address = websiteLink(url) }: PageLinkProps) {
  // The tooltip is mounted only while it shows, since a list has a link in every row.
  const [hovered, setHovered] = useState<Element | null>(null);
  const [anchor, setAnchor] = useState<Element | null>(null);
  useEffect(() => {
    if (!hovered) return setAnchor(null);
    const timer = setTimeout(() => setAnchor(hovered), HOVER_DELAY);
    return () => clearTimeout(timer);
  }, [hovered]);
  const href = safeLink(address);
  const text = title || url;
  return (
    <>
      <span
        className={styles["page-link"]}
        onPointerEnter={({ currentTarget }) => setHovered(currentTarget)}
        onPointerLeave={() => setHovered(null)}
      >
        {href ? (
          <Link href={href} target="_blank" rel="noopener noreferrer" onClick={(event) => event.stopPropagation()}>
            {text}
          </Link>
        ) : (
          text
        )}
      </span>
      {anchor && (
        <Tooltip kind="invert" placement="top" portal isVisible referenceElement={anchor}>
          <strong>{text}</strong>
          <br />
          <span className={styles["page-link__url"]}>{url}</span>
        </Tooltip>
      )}
    </>
  );
}
