/*
 * Lists links as rows that open outside the widget.
 */
import { safeLink } from "@/foundation/links/safe-link";
import { ForwardChevron } from "../../forms/steps/arrows";
import { ListCard, NEW_TAB, RowLink, RowText } from "../view-parts";

export function LinksCard({ links }: { links: { label: string; url: string }[] }) {
  return (
    <ListCard>
      {links.map(({ label, url }) => {
        // A URL without a usable result loses its row. The key joins label and URL, so two links
        // may share a label.
        const href = safeLink(url, { inMessage: true });
        return (
          href && (
            <RowLink key={`${label} ${url}`} href={href} {...NEW_TAB}>
              <RowText>{label}</RowText>
              <ForwardChevron />
            </RowLink>
          )
        );
      })}
    </ListCard>
  );
}
