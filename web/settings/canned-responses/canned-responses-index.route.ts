/*
 * Sends a signed-in user from the index to the ticket responses if they work on tickets only,
 * otherwise to the chat responses, from the route's loader.
 */
import { redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { checkWorksOnTicketsOnly } from "@/services/permissions/works-on-tickets-only";

export const loader = signedInLoader(async () =>
  redirect(
    (await checkWorksOnTicketsOnly()) ? SettingsPaths.CANNED_RESPONSES_TICKET : SettingsPaths.CANNED_RESPONSES_CHAT,
  ),
);
