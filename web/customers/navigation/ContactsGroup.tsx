/*
 * Lists the contact segments in the side navigation with the number of customers that match each.
 * The group builds one query string from the remembered sort and the current search, and gives it
 * to all the links, so that both survive a change of segment. Each link requests its own count.
 */
import { range } from "es-toolkit";
import { useSearchParams } from "react-router";
import { isVipFeatureNew, VipNewBadge } from "@/customer-details/vip/use-vip-customer-action-item";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { useMergedCustomerCount } from "@/services/customer-data/merged-customers.list";
import { useRememberedContactsSort } from "../contacts/contacts-sort";
import { getContactSegmentFilters, useContactSegments } from "../segments/contact-segments";
import { type ContactSegment, ContactSegmentId } from "../segments/customer-segment";
import styles from "./navigation.module.css";
import { SegmentLink } from "./SegmentLink";

const SKELETON_ROWS = range(5);

function ContactLink({ segment, search }: { segment: ContactSegment; search: string }) {
  // A segment without filters sends no request and shows 0. With filters the count stays
  // undefined, and so hidden, until data arrives. The search text plays no part in it.
  const filters = getContactSegmentFilters(segment);
  const { data } = useMergedCustomerCount({ filters }, { enabled: filters !== undefined });
  const tag = segment.id === ContactSegmentId.Vip && isVipFeatureNew() && <VipNewBadge />;
  return <SegmentLink {...{ segment, search, tag }} count={filters ? data?.count : 0} />;
}

/** Only for those who may see contacts. */
export function ContactsGroup() {
  const sort = useRememberedContactsSort();
  const { segments, isPending } = useContactSegments();
  const query = useSearchParams()[0].get("query");
  // A missing or empty query adds no parameter. The text is encoded on the way: "a b" becomes
  // `query=a+b`.
  const search = String(new URLSearchParams({ ...sort, ...(query && { query }) }));
  return (
    <SideNavigationGroup id="customers-contacts" label="Contacts" isCollapsible defaultOpen>
      {isPending
        ? SKELETON_ROWS.map((row) => <SkeletonText key={row} height={28} animated className={styles.skeleton} />)
        : segments.map((segment) => <ContactLink key={segment.id} {...{ segment, search }} />)}
    </SideNavigationGroup>
  );
}
