/*
 * Redirects users who work on tickets only to the ticket tags, and the rest to the chat tags.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import { useWorksOnTicketsOnly } from "@/services/permissions/use-works-on-tickets-only";

export default function TagsRedirect() {
  return <Redirect to={useWorksOnTicketsOnly() ? SettingsPaths.TAGS_TICKET : SettingsPaths.TAGS_CHAT} />;
}
