import { redirect } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export const clientLoader = () => redirect(SettingsPaths.CHANNEL("twilio"));

export default function TwilioRest() {
  return null;
}
