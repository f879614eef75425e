/*
 * Shows the install code as a page of its own for the website whose uuid is in the query string.
 * The code state sits in the page so that the panel can change it while the layout watches the
 * copied flag. Closing leads to the website settings.
 */
import { useNavigate, useSearchParams } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { WidgetInstallationPageLayout } from "../flow/WidgetInstallationPageLayout";
import { WidgetInstallationPageSkeleton } from "../flow/WidgetInstallationPageSkeleton";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { InstallCodePanel, useInstallCode } from "./InstallCodePanel";

/**
 * Shared by the layout and the panel, so that both report their events under the same placement.
 */
const placement = WidgetInstallationPlacement.WEBSITES_WIZARD_COPY_CODE_VIEW;

export default function GetCodePage() {
  const [params] = useSearchParams();
  const navigate = useNavigate();
  const code = useInstallCode();
  return (
    <WidgetInstallationPageLayout
      websiteUuid={params.get("uuid") ?? ""}
      heading="Get your code for"
      analytics={{ method: "manual", placement }}
      actionTrigger={code.wasActionTriggered}
      skeleton={
        <WidgetInstallationPageSkeleton
          bars={[
            [240, 24],
            [320, 16],
            [568, 338],
            [568, 72],
          ]}
        />
      }
      showStatusTag
      onClose={() => navigate(SettingsPaths.WEBSITES)}
    >
      <InstallCodePanel {...code} placement={placement} />
    </WidgetInstallationPageLayout>
  );
}
