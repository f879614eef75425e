/*
 * Offers to continue the chat in the mobile app, with a button that runs the given showMoment
 * callback. Renders nothing when the transfer is not available.
 */
import styled from "@emotion/styled";
import { DeviceMobile } from "@/icons/lib/DeviceMobile";
import { WidgetActionButton } from "../../elements/buttons";

export interface ChatTransfer {
  available: boolean;
  /**
   * Greys out the button but leaves the offer in place; getChatTransfer sets it while the chat has
   * no server id.
   */
  disabled: boolean;
  showMoment: () => void;
}

const Offer = styled.div(({ theme }) => ({
  display: "flex",
  flexDirection: "column",
  gap: 8,
  paddingTop: 12,
  borderTop: `1px solid ${theme.colors.borderSubtle}`,
  color: theme.colors.secondaryTextColor,
  fontSize: 13,
}));

export function MobileAppOffer({ chatTransfer }: { chatTransfer: ChatTransfer }) {
  if (!chatTransfer.available) return null;
  return (
    <Offer>
      Prefer mobile notifications?
      <WidgetActionButton
        variant="default"
        aria-label="Download app"
        disabled={chatTransfer.disabled}
        onClick={chatTransfer.showMoment}
      >
        <DeviceMobile width={18} height={18} aria-hidden />
        Get reply via mobile app
      </WidgetActionButton>
    </Offer>
  );
}
