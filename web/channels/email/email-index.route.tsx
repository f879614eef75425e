import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Redirect } from "@/routing/Redirect";
import { EmailTableSkeleton } from "./table/EmailTable";

/** Stays on screen while the first tab loads. */
export default function EmailSettingsRedirect() {
  return (
    <>
      <Redirect to={SettingsPaths.EMAIL_FORWARDING} />
      <EmailTableSkeleton />
    </>
  );
}
