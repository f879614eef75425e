import { useNavigate } from "react-router";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import { queueQuestion, TELL_ME_ABOUT_THIS_CUSTOMER } from "./copilot-conversation";
import { useOpenCopilot } from "./copilot-tab";

/** Returns a function that opens a customer's details at `detailUrl` and asks the Copilot about them. */
export function useAskCopilotAboutCustomer(placement: string) {
  const navigate = useNavigate();
  const openCopilot = useOpenCopilot();
  return (customerId: string, detailUrl: string): void => {
    track().tellMeAboutThisCustomerClicked({ placement, path: getCurrentPath() });
    queueQuestion(customerId, TELL_ME_ABOUT_THIS_CUSTOMER);
    openCopilot("button");
    void navigate(detailUrl);
  };
}
