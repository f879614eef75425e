import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";

export default function TwilioRest() {
  return <Navigate to={SettingsPaths.CHANNEL("twilio")} replace />;
}
