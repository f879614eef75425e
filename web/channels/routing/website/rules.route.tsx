/*
 * Shows the website widget's rules on their own channel page, using the list path as the base for
 * editor links.
 */
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { autoAccessRulesQuery } from "@/services/configuration/auto-access/auto-access.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { ChatRoutingChannel } from "../chat-routing-channel";
import { RulesPage } from "../list/RulesPage";
import { WebsiteWidgetRulesContent } from "./list/WebsiteWidgetRulesContent";

const LIST_PATH = chatRoutingPaths.list(ChatRoutingChannel.WebsiteWidget);

export function loader(): null {
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  // Not awaited, so the page opens at once and its list shows the loading state until the rules
  // arrive.
  void autoAccessRulesQuery.prefetch();
  return null;
}

export default function WebsiteRulesRoute() {
  return (
    <RulesPage editorBasePath={LIST_PATH}>
      <WebsiteWidgetRulesContent editorBasePath={LIST_PATH} />
    </RulesPage>
  );
}
