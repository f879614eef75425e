/*
 * Assembles the contacts screen in layers: an access check, the state of the details column, the
 * state of the list, and then the list beside the details. The segment comes from
 * ActiveSegmentProvider, and the customer id in the URL decides whether there are details at all.
 * The page and the details both read the list state from one context, so they agree on the current
 * customer. Each layer uses hooks that depend on the one around it, which fixes the nesting order.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { detailsPanelIds, useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { ListDetailsLayout } from "@/design-system/list/ListDetailsLayout";
import { PageLayout } from "@/design-system/page/Page";
import { showToast } from "@/design-system/toast/toasts";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { DetailsColumnProvider } from "@/routing/details-column/DetailsColumnProvider";
import { Product } from "@/services/accounts/products/products";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { LoadingDetailsColumn } from "../details/LoadingDetailsColumn";
import { CustomersHeader } from "../header/CustomersHeader";
import { CustomerTotal } from "../header/CustomerTotal";
import { CustomerRowModals } from "../row/CustomerRowModals";
import { useActiveSegmentContext } from "../segments/ActiveSegmentProvider";
import { type ContactSegment, ContactSegmentId, CustomerSegmentKind } from "../segments/customer-segment";
import styles from "./Contacts.module.css";
import { ContactsSearch } from "./ContactsSearch";
import { CustomerListContextProvider, useCustomerList } from "./customer-list-context";
import { ContactsFiltersBar } from "./filters/ContactsFiltersBar";
import { LeadsBanner } from "./LeadsBanner";
import { ContactsTable } from "./table/ContactsTable";

/**
 * The details are a separate chunk that is fetched when a customer is first opened. The content
 * boundary in ContactsScreen shows the loading column meanwhile.
 */
const CustomerDetailsLayout = lazyWithRetry(
  async () => (await import("./details/CustomerDetailsLayout")).CustomerDetailsLayout,
);

/**
 * Takes its data from useCustomerList, so it has to be rendered below CustomerListContextProvider.
 */
function ContactsPage() {
  const { segment, total, isReplacing, request } = useCustomerList();
  return (
    <PageLayout header={<CustomersHeader activeSegment={segment} />} width="wide" fill>
      <div className={styles.screen}>
        {segment.id === ContactSegmentId.Leads && <LeadsBanner />}
        <div className={styles.toolbar}>
          <ContactsSearch />
          <ContactsFiltersBar />
        </div>
        {(total !== undefined || !request.isError) && <CustomerTotal total={total} isFetching={isReplacing} />}
        <div className={styles.list}>
          <CustomerRowModals>
            <ContactsTable />
          </CustomerRowModals>
        </div>
      </div>
    </PageLayout>
  );
}

/**
 * Separate from ContactsRoute because useDetailsColumn needs the DetailsColumnProvider that
 * ContactsRoute renders. The scroll position goes back to the top when another customer becomes
 * current.
 */
function ContactsScreen({ segment }: { segment: ContactSegment }) {
  const { customerId } = useParams();
  const { scrollToTop } = useDetailsColumn();
  return (
    <CustomerListContextProvider
      segment={segment}
      onCustomerChange={scrollToTop}
      onCustomerUnresolvable={() => showToast({ kind: "error", content: "Customer not found" })}
    >
      <ListDetailsLayout
        detailsLabel="Customer details"
        list={<ContactsPage />}
        details={
          customerId && (
            <ContentBoundary loadingFallback={<LoadingDetailsColumn />}>
              <CustomerDetailsLayout customerId={customerId} />
            </ContentBoundary>
          )
        }
      />
    </CustomerListContextProvider>
  );
}

/** The customers of a contact segment, with the details of one of them. */
export function ContactsRoute() {
  const { activeSegment } = useActiveSegmentContext();
  const canView = usePermission(Permission.ViewCustomers);
  // The expanded state and the selected tab are held here, above ContactsScreen, which is keyed by
  // segment. Switching segments therefore discards the list state but leaves the details column as
  // the agent set it.
  const [isExpanded, setIsExpanded] = useState(true);
  const [selectedTab, setSelectedTab] = useState<string>(detailsPanelIds.customerList);
  // Must stay below the hooks, which have to run in the same order on each render. It also narrows
  // the segment to the contact kind that ContactsScreen accepts.
  if (activeSegment.type !== CustomerSegmentKind.Contact) return null;
  // The product is named only for agents who lack the permission to view customers.
  return (
    <RestrictAccess product={canView ? undefined : Product.Quintaro} header="Customers">
      <DetailsColumnProvider
        panelId={detailsPanelIds.customerList}
        {...{ isExpanded, setIsExpanded, selectedTab, setSelectedTab }}
      >
        <ContactsScreen key={activeSegment.id} segment={activeSegment} />
      </DetailsColumnProvider>
    </RestrictAccess>
  );
}
