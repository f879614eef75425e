/*
 * Sums up the contact on offer with avatar, message and unseen count, and leads to the view that
 * `getContactTargetView` picks. When the store yields no contact data, an apology takes the place
 * of all that.
 */
import { Info } from "@/icons/lib/Info";
import { WidgetActionButton } from "../../elements/buttons";
import { useWidgetStore } from "../../store/store-context";
import { getContactCardData } from "../contact-card-data";
import { getContactTargetView } from "../contact-options";
import { useStoreValue } from "../use-store-value";
import { Card } from "../view-parts";
import { AgentLine, ContactAvatar, SummaryRow, SummaryText, UnseenCount } from "./ContactSummary";

export function ContactCard() {
  const store = useWidgetStore();
  const contact = useStoreValue(getContactCardData);
  const targetView = getContactTargetView(store);
  if (!contact) {
    return (
      <Card>
        <SummaryRow>
          <Info width={24} height={24} aria-hidden />
          <SummaryText>{store.localize("sorry_no_option_to_contact_us")}</SummaryText>
        </SummaryRow>
      </Card>
    );
  }
  // Unseen messages take priority over the target: with 2 waiting the button opens the chat, with
  // 0 the target view. If there is no target view, the button is left out.
  return (
    <Card>
      <SummaryRow>
        <ContactAvatar avatarUrl={contact.avatarUrl} currentAgentName={contact.agentName} size={34} />
        <AgentLine {...contact} lines={2} />
        <UnseenCount count={contact.unseenMessagesCount} />
      </SummaryRow>
      {targetView && (
        <WidgetActionButton onClick={() => store.setCurrentView(contact.unseenMessagesCount > 0 ? "Chat" : targetView)}>
          {contact.ctaText}
        </WidgetActionButton>
      )}
    </Card>
  );
}
