/*
 * Fills the screen of a view without tickets: the header with the view's title, the options menu
 * and the new ticket button, then either the e-mail promo or the usual empty text.
 */
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { Flex } from "@/design-system/flex/Flex";
import { AddNewTicketButton } from "../../views/AddNewTicketButton";
import { getTicketViewTitle } from "../../views/system-view-list";
import { TicketListOptionsMenu } from "../../views/TicketListOptionsMenu";
import { useTicketView } from "../../views/use-ticket-view";
import { EmailChannelPromo, useEmailPromoVariant } from "./EmailChannelPromo";
import { TicketListEmptyState } from "./TicketListEmptyState";

/** A view without tickets, in place of the columns. The header stays, so that tickets and views can still be managed. */
export function TicketViewEmptyPage() {
  const view = useTicketView();
  // Undefined means that no promo applies, and TicketListEmptyState takes its place. The header is
  // the same in both cases.
  const promoVariant = useEmailPromoVariant();
  return (
    <>
      <ContentHeader
        title={<ContentHeaderTitle as="h1">{getTicketViewTitle(view)}</ContentHeaderTitle>}
        rightNode={
          <Flex alignItems="center" gap="var(--spacing-2)">
            <TicketListOptionsMenu />
            <AddNewTicketButton />
          </Flex>
        }
      />
      {promoVariant ? <EmailChannelPromo variant={promoVariant} /> : <TicketListEmptyState />}
    </>
  );
}
