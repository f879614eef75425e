/*
 * Offers two ways to the Copilot for a customer: a tab beside a list, and a button on a customer
 * card that asks a ready-made question. The button doesn't talk to the tab directly: it leaves the
 * question in the store under a context id, and the panel of that context picks it up.
 */
import { useLocation } from "react-router";
import { Button } from "@/design-system/button/Button";
import { COPILOT_TAB, useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { Copilot } from "@/icons/lib/Copilot";
import { track } from "@/services/analytics/analytics.instance";
import { NoCustomerSelected } from "../panel/NoCustomerSelected";
import { queueQuestion, TELL_ME_ABOUT_THIS_CUSTOMER } from "./copilot-conversation";
import { openCopilotBox } from "./copilot-focus";
import { CopilotTab } from "./copilot-tab";

/** The Copilot's tab beside a list of customers. */
export function CustomerCopilot({ customerId }: { customerId: string | undefined }) {
  // The customer's own id doubles as the context id here, which gives each customer a thread of
  // their own.
  if (customerId) return <CopilotTab contextId={customerId} entityMode="customer" customerId={customerId} />;
  return <NoCustomerSelected description="Get more insights about the customer with Copilot" />;
}

/** For a customer card in a details column that has the Copilot's tab. */
export function TellMeAboutThisCustomerButton({ contextId }: { contextId: string }) {
  const { setSelectedTab } = useDetailsColumn();
  const { pathname } = useLocation();
  function ask(): void {
    track().tellMeAboutThisCustomerClicked({ placement: "details_panel", path: pathname });
    // The question can be queued before its panel is mounted, because it waits in the store.
    queueQuestion(contextId, TELL_ME_ABOUT_THIS_CUSTOMER);
    setSelectedTab(COPILOT_TAB);
    openCopilotBox();
  }
  return (
    <Button kind="secondary" size="sm" icon={Copilot} fullWidth onClick={ask}>
      {TELL_ME_ABOUT_THIS_CUSTOMER}
    </Button>
  );
}
