/*
 * Sends the bare forms address on to the pre-chat tab and keeps the query, so that a chosen
 * `group` survives the redirect.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const loader = ({ request }: LoaderFunctionArgs) =>
  redirect(SettingsPaths.FORMS_PRE_CHAT + new URL(request.url).search);
