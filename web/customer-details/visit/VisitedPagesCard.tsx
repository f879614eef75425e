/*
 * Shows the pages of a customer's visit as a timeline, newest first, with the time spent on each.
 * The pages in the store and the visit are merged by listVisitedPages, and the card cuts the
 * result to a few until it is expanded. Items still receive the full count, because their dots and
 * lines depend on their place in the whole visit, not in the visible part.
 */
import { useState } from "react";
import { Badge } from "@/design-system/badge/Badge";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { MAX_LAST_PAGES, useCustomerPagesStore } from "@/stores/customer-pages";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import { PageLink } from "./PageLink";
import { TimeSpent } from "./TimeSpent";
import styles from "./Visit.module.css";
import { listVisitedPages, type TimedPage } from "./visited-pages";

const COLLAPSED_COUNT = 3;

interface VisitedPageItemProps {
  page: TimedPage;
  /** 0 for the newest page. */
  index: number;
  /** Of the whole visit, also those that aren't shown. */
  numberOfPages: number;
}

/**
 * A full list holds the starting page and MAX_LAST_PAGES later ones. With a limit of 20 that makes
 * 21 pages: index 20 is the starting page, index 19 gets the dotted line, and the note about the
 * limit stands between them.
 */
function VisitedPageItem({ page, index, numberOfPages }: VisitedPageItemProps) {
  // At the limit, pages between the starting page and the latest ones may have been dropped.
  const isPageLimitReached = numberOfPages === MAX_LAST_PAGES + 1;
  // Indexes run from the newest page, so the last one is the starting page when the list is full.
  // No line leaves the oldest page, since nothing follows it.
  const isOldest = index === numberOfPages - 1;
  const segment = isPageLimitReached && index === numberOfPages - 2 ? "dotted" : "solid";
  return (
    <>
      {isOldest && isPageLimitReached && (
        <li className={styles.page} data-dot="empty" data-segment="dotted">
          <span className={styles.secondary}>Showing last 20 pages</span>
        </li>
      )}
      <li
        className={styles.page}
        data-dot={index === 0 && !page.left_at ? "current" : undefined}
        data-segment={isOldest ? undefined : segment}
      >
        <PageLink page={page} />
        <span className={styles.secondary}>
          {page.opened_at && <TimeSpent from={page.opened_at} to={page.left_at} />}
        </span>
      </li>
    </>
  );
}

export function VisitedPagesCard({ customer }: { customer: Customer }) {
  // If the store has no pages for the customer, listVisitedPages falls back on those of the visit.
  const stored = useCustomerPagesStore((store) => store.getPages(customer.id));
  const [isExpanded, setIsExpanded] = useState(false);
  const pages = listVisitedPages(getVisit(customer), stored);
  if (pages.length === 0) return null;
  // With 5 pages this is 2, the number on the button. With 3 or fewer it is zero or negative, and
  // the button is left out.
  const moreCount = pages.length - COLLAPSED_COUNT;
  // The slice starts at the newest page, so an index means the same whether the list is collapsed
  // or expanded. The key needs the opening time because a visitor can open the same URL more than
  // once.
  return (
    <DraggableDetailsCard
      toggleAriaLabel="Visited pages"
      label={
        <Text as="div" bold className={styles.label}>
          Visited pages
          <Badge kind="tertiary" count={pages.length} max={MAX_LAST_PAGES} />
        </Text>
      }
    >
      <ol aria-label="Visited pages" className={styles.pages}>
        {(isExpanded ? pages : pages.slice(0, COLLAPSED_COUNT)).map((page, index) => (
          <VisitedPageItem
            key={`${customer.id} ${page.opened_at} ${page.url}`}
            {...{ page, index }}
            numberOfPages={pages.length}
          />
        ))}
      </ol>
      {moreCount > 0 && (
        <Button
          kind="link"
          size="sm"
          icon={isExpanded ? ChevronUp : ChevronDown}
          iconPosition="right"
          onClick={() => setIsExpanded(!isExpanded)}
        >
          {isExpanded ? "Hide" : `Show ${countOf(moreCount, "more page")}`}
        </Button>
      )}
    </DraggableDetailsCard>
  );
}
