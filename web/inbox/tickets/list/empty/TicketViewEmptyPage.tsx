import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { ContentHeaderTitle } from "@/design-system/content-header/ContentHeaderTitle";
import { getTicketViewTitle } from "../../views/system-view-list";
import { TicketListOptionsMenu } from "../../views/TicketListOptionsMenu";
import { useTicketView } from "../../views/use-ticket-view";
import { EmailChannelPromo, useEmailPromoVariant } from "./EmailChannelPromo";
import { TicketListEmptyState } from "./TicketListEmptyState";

/** A view without tickets, in place of the columns. The header stays, so that the view can still be edited. */
export function TicketViewEmptyPage() {
  const view = useTicketView();
  const promoVariant = useEmailPromoVariant();
  return (
    <>
      <ContentHeader
        title={<ContentHeaderTitle as="h1">{getTicketViewTitle(view)}</ContentHeaderTitle>}
        rightNode={<TicketListOptionsMenu />}
      />
      {promoVariant ? <EmailChannelPromo variant={promoVariant} /> : <TicketListEmptyState />}
    </>
  );
}
