import { useMemo } from "react";
import { RecentConversationsCard } from "@/customer-details/conversations/RecentConversationsCard";
import { RECENT_CONVERSATIONS_CARD } from "@/customer-details/conversations/recent-conversations";
import { CustomerCopilot, TellMeAboutThisCustomerButton } from "@/customer-details/copilot/CustomerCopilot";
import { useCopilotDetailsPanelItem } from "@/customer-details/copilot/copilot-tab";
import { CustomerCard } from "@/customer-details/customer-card/CustomerCard";
import { useCustomerEdits } from "@/customer-details/customer-card/use-customer-edits";
import { CustomerDrawerHost } from "@/customer-details/drawer/CustomerDrawerHost";
import {
  useAccountPropertyCards,
  useCustomerPropertiesPanelItems,
} from "@/customer-details/fields/cards/use-customer-field-cards";
import { DetailsCardList } from "@/customer-details/panel/DetailsCardList";
import { DetailsError, DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { getVisitCards } from "@/customer-details/visit/visit-cards";
import { DetailsPanel, type DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { DetailsTooltip, useOpenDetailsShortcut } from "@/design-system/details-column/details-shortcuts";
import { Icon } from "@/design-system/icon/Icon";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getCustomerChatId } from "@/services/agent-chat/customers/get-customer-chat-id";
import { useCustomer } from "@/services/customer-data/merged-customers.get";

/** Where `ListDetailsLayout` gives the details the list's place. */
const NARROW = "(width <= 704px)";

function VisitorCards({ customer }: { customer: Customer }) {
  const chatId = getCustomerChatId(customer);
  const edits = useCustomerEdits(customer, "traffic", chatId);
  const fieldCards = useCustomerPropertiesPanelItems({ customer, location: "traffic" });
  const accountCards = useAccountPropertyCards(customer);
  return (
    <>
      <CustomerCard
        {...edits}
        {...{ customer, chatId }}
        editable
        additionalActions={<TellMeAboutThisCustomerButton contextId={customer.id} />}
      />
      <DetailsCardList
        cards={[
          ...fieldCards,
          ...accountCards,
          { id: RECENT_CONVERSATIONS_CARD, content: <RecentConversationsCard customer={customer} /> },
          ...getVisitCards(customer),
        ]}
        section="traffic"
      />
    </>
  );
}

function VisitorDetails({ customerId }: { customerId: string }) {
  const { customer, isLoading, refetch } = useCustomer(useMemo(() => ({ id: customerId }), [customerId]));
  // Pushes and the stored profile both say when the customer was created; the id alone is all that the URL has.
  if (customer?.created_at || customer?.visit) return <VisitorCards customer={customer} />;
  if (isLoading) return <DetailsSkeleton />;
  return <DetailsError message="Couldn't load customer details." onRetry={() => void refetch()} />;
}

export function TrafficDetailsColumn({ customerId, onClose }: { customerId: string; onClose: () => void }) {
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab, resizeConfig, detailsPanelScrollRef } =
    useDetailsColumn();
  const isNarrow = useMediaQuery(NARROW);
  useOpenDetailsShortcut({
    detailsTabName: resizeConfig.panelId,
    onExpand: setIsExpanded,
    onTabSelect: setSelectedTab,
  });
  const copilotItem = useCopilotDetailsPanelItem(() => <CustomerCopilot customerId={customerId} />);
  const items: DetailsPanelItem[] = [
    {
      key: resizeConfig.panelId,
      label: "Details",
      iconElement: <Icon source={AccountCircle} />,
      showTooltip: true,
      tooltipContent: <DetailsTooltip />,
      // The key ends edits with their customer, so that none is saved for the next one.
      renderItem: () => <VisitorDetails key={customerId} customerId={customerId} />,
    },
    copilotItem,
  ];
  return (
    <CustomerDrawerHost customerId={customerId}>
      {(isDrawerOpen) => (
        <DetailsPanel
          {...{ items, resizeConfig, onClose }}
          selectedItem={selectedTab}
          onItemSelect={setSelectedTab}
          isExpanded={isExpanded || isNarrow || isDrawerOpen}
          onExpand={() => setIsExpanded(true)}
          onCollapse={() => setIsExpanded(false)}
          scrollRef={detailsPanelScrollRef}
          disableInitialItemsAnimation
          isFullPage={isNarrow}
          inert={isDrawerOpen}
        />
      )}
    </CustomerDrawerHost>
  );
}
