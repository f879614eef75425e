/*
 * Shows the chat's composer actions in a collapsible row, built with the toolbar as their
 * analytics placement and disabled according to the toolbar's context.
 */
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { CollapsibleToolbarActions } from "../../toolbar/CollapsibleToolbarActions";
import { useToolbarDisabled } from "../../toolbar/toolbar-context";
import { type ChatActionsProps, useChatComposerActions } from "./use-chat-composer-actions";

export function ChatToolbarActions(props: ChatActionsProps) {
  const actions = useChatComposerActions(props, AnalyticsPlacement.TOOLBAR);
  return <CollapsibleToolbarActions actions={actions} disabled={useToolbarDisabled().disabled} />;
}
