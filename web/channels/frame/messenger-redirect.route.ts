/*
 * Redirects to the settings page of the messenger channel and carries the request's query string
 * along.
 */
import { type LoaderFunctionArgs, redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

const MessengerRedirectLoader = ({ request }: LoaderFunctionArgs) =>
  redirect(`${SettingsPaths.CHANNEL("messenger")}${new URL(request.url).search}`);

export const loader = MessengerRedirectLoader;
