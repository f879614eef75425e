import { Navigate } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { EmailTableSkeleton } from "./table/EmailTable";

/** Stays on screen while the first tab loads. */
export default function EmailSettingsRedirect() {
  return (
    <>
      <Navigate to={SettingsPaths.EMAIL_FORWARDING} replace />
      <EmailTableSkeleton />
    </>
  );
}
