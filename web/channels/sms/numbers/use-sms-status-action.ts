/*
 * Supplies two hooks for one phone number: one carries out the action that a status asks for, the
 * other finds the routing rule that includes the number. Neither holds state of its own; they
 * combine the router, the support chat and the routing rules query.
 */
import { useNavigate } from "react-router";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { smsRouting } from "@/services/channel-routing/channel-routing";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import type { SmsStatusAction } from "./sms-number-status";

export function useSmsStatusAction(phoneNumberId: string): (action: SmsStatusAction) => void {
  const navigate = useNavigate();
  const supportChat = useWidgetState();
  return (action) => {
    // The number's id goes into the path. `void` drops the result of navigate, so nothing waits
    // for the navigation to finish.
    if (action === "setup-keyword-replies") void navigate(smsPaths.keywordReplies(phoneNumberId));
    if (action === "register-brand") void navigate(smsPaths.brandRegistration(phoneNumberId));
    if (action === "contact-support") toggleChatWidget(supportChat);
  };
}

/** The first rule that routes the number. `path` leads to it, or to the list of rules if there is none. */
export function useSmsRoutingRuleAssignment(phoneNumberId: string) {
  const { query, rules } = smsRouting.useRules();
  // A rule without `phone_number_ids` counts as not matching.
  const assignedRuleId = rules.find((rule) => rule.phone_number_ids?.includes(phoneNumberId))?.id;
  // While the rules are loading, an undefined `assignedRuleId` does not yet mean that the number
  // has no rule, so check `areRoutingRulesLoading` first.
  return {
    assignedRuleId,
    areRoutingRulesLoading: query.isLoading,
    path: assignedRuleId === undefined ? chatRoutingPaths.list("sms") : chatRoutingPaths.rule("sms", assignedRuleId),
  };
}
