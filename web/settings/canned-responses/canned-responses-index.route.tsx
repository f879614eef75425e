/*
 * Makes the choice while rendering: whoever works on tickets only is redirected to the ticket
 * responses, everybody else to the chat responses.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import { useWorksOnTicketsOnly } from "@/services/permissions/use-works-on-tickets-only";

export default function CannedResponsesRedirect() {
  const path = useWorksOnTicketsOnly() ? SettingsPaths.CANNED_RESPONSES_TICKET : SettingsPaths.CANNED_RESPONSES_CHAT;
  return <Redirect to={path} />;
}
