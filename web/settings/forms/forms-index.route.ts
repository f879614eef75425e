import { type ClientLoaderFunctionArgs, redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const clientLoader = ({ request }: ClientLoaderFunctionArgs) =>
  redirect(SettingsPaths.FORMS_PRE_CHAT + new URL(request.url).search);

export default function FormsRedirect() {
  return null;
}
